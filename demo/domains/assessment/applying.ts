/*
 * Serves the applicant's side of reviews: a member files an application, follows it, and hands it
 * to another reviewer or withdraws it while nobody has taken it. `own` limits lookups to the
 * caller's orders, and `untaken` narrows them to status 0, which `statusOf` works out from the
 * order. The last two operations stand apart: through them a shop's owner decides on profile
 * changes that clerks have asked for.
 */
import { secondText } from '@/common/dates'
import type { ClerkChangeRequest, OwnOrder } from '../../../src/common/api/records/review'
import type { PageData } from '../../../src/common/lib/http'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { isOwner, me, memberById, memberByName } from '../../people'
import { detailOf } from './reviewing'
import { typeNames } from './samples'
import { COLLEAGUE, openOrder, ordersOf, seatsOf, statusOf } from './store'

/** Minutes after which an order that nobody has taken is reported to its applicant. */
const OVERDUE = 24 * 60

const ownOrders = ({ world, uid }: Call) => ordersOf(world).filter((order) => order.uid === uid)

/**
 * The default also applies when `untaken` passes on an undefined id, so `cancelExamine` goes by
 * the request's `id`.
 */
function own(call: Call, id = call.params.id) {
  const order = ownOrders(call).find((one) => one.id === Number(id))
  if (!order) throw new Refusal('审核单不存在')
  return order
}

function untaken(call: Call, id?: unknown) {
  const order = own(call, id)
  if (statusOf(order) !== 0) throw new Refusal('审核员已接单或审核单已结束，无法操作')
  return order
}

/**
 * Three open requests of the sample clerk and a settled one, 804, which `examineClerk` refuses.
 */
function seedChanges(world: World): ClerkChangeRequest[] {
  const { uid, userlogo, username, realname } = memberByName(world, 'clerk')!
  const request = (id: number, type: number, field: string) => ({
    id,
    uid,
    type,
    status: 0,
    msg: `店员${username}申请修改${field}`,
  })
  return [
    { ...request(801, 2, '名称'), before_username: username, after_username: '晓燕 & 前台#1' },
    { ...request(802, 1, '头像'), before_avatar: userlogo, after_avatar: '/uploads/avatar/7.svg' },
    { ...request(803, 3, '真名'), before_real_name: realname, after_real_name: '陈小燕' },
    { ...request(804, 2, '名称'), status: 1, before_username: '小陈', after_username: username },
  ]
}

/** The requests of the clerks of the caller's shop; only its owner gets them. */
const clerkChanges = (call: Call) =>
  call.world
    .slice('clerkChanges', seedChanges)
    .filter(({ uid }) => isOwner(me(call)) && memberById(call.world, Number(uid))?.shopid === call.shopId)

export const applying: Domain = {
  'GET /api/examine/applyMaterial': (call) => {
    const info = { ...call.params, username: me(call).username, time: secondText(call.world.time()) }
    openOrder(call.world, { type: 1, uid: call.uid, contents: { info } })
  },

  'GET /api/dr/myExamineList': (call): PageData<OwnOrder> => {
    const rows = ownOrders(call).map((order) => ({
      id: order.id,
      name: typeNames.get(order.type)!,
      status: statusOf(order),
      checker_level: order.level,
      is_accept: statusOf(order) === 0 ? 2 : 1,
    }))
    // A missing status becomes NaN and matches no row.
    const inTab = rows.filter(({ status }) => status === Number(call.params.status))
    return pageOf(inTab, call.params.page)
  },
  'GET /api/dr/myExamineInfo': (call) => detailOf(call.world, own(call), seatsOf(own(call))[0]!),
  'GET /api/dr/detectOrders': (call) =>
    ownOrders(call)
      .filter((order) => statusOf(order) === 0 && order.changed < call.world.time(-OVERDUE))
      .map(({ id }) => id),
  'GET /api/dr/updateChecker': (call) => {
    const ids = String(call.params.examine_ids).split(',')
    // The ids are all looked up before the first order changes: if the second of "7001,7002" is
    // refused, the first stays as it was.
    for (const order of ids.map((id) => untaken(call, id))) {
      // One new seat replaces the old ones. Its uid lies above COLLEAGUE and those seated so far:
      // if the highest of these is 20205, 20206 follows, so a replaced reviewer does not return.
      order.seats = [{ uid: Math.max(COLLEAGUE, ...order.seats.map(({ uid }) => uid)) + 1 }]
      // Restarts the 24 hours that `detectOrders` measures.
      order.changed = call.world.time()
    }
  },
  'GET /api/dr/cancelExamine': (call) => {
    untaken(call).isCancelled = true
    return answer({ msg: '审核单已撤回' })
  },

  'POST /api/examine/examineListShop': (call) => pageOf(clerkChanges(call), call.params.page),
  'POST /api/examine/examineClerk': (call) => {
    const change = clerkChanges(call).find(({ id }) => id === Number(call.params.id))
    // Also reached when the list holds no such request for this caller, for instance because they
    // are not the owner.
    if (change?.status !== 0) throw new Refusal('该申请已处理')
    // 1 means decided, not granted: a rejected request gets it too.
    change.status = 1
    if (Number(call.params.status) !== 2) return answer({ msg: '已拒绝' })
    const clerk = memberById(call.world, Number(change.uid))!
    // A request carries just the field it is about, so 803 changes `realname` and the other two
    // keep their values.
    clerk.userlogo = change.after_avatar ?? clerk.userlogo
    clerk.username = change.after_username ?? clerk.username
    clerk.realname = change.after_real_name ?? clerk.realname
    return answer({ msg: '已同意' })
  },
}

/*
 * Serves the reviewer's side of the orders: the queue, the detail, decisions, edits to an order's
 * contents and the reviewer's settings. Handlers that work on one order start from assigned, which
 * finds the caller's seat on it; those that change the seat go through undecided, which also
 * refuses closed work and stamps the time. Orders and seats are the stored objects themselves, so
 * a change made here shows at once in the queue and in the applicant's endpoints.
 */
import type {
  ChainLink,
  QueuePage,
  ReviewerSettings,
  ReviewInfo,
  ReviewOrderDetail,
} from '../../../src/common/api/records/review'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { memberById } from '../../people'
import { settleGuarantee } from './guarantees'
import { gradeOf } from './interviews'
import { typeNames } from './samples'
import {
  COLLEAGUE,
  hasDecided,
  ordersOf,
  perMember,
  REVIEWER_INTERVIEW,
  type ReviewOrder,
  type Seat,
  seatsOf,
  statusOf,
  TRAINER_INTERVIEW,
} from './store'

/**
 * Types 10 and 19 carry info as a list of names and values, and some orders have none. Both give
 * an empty object, so callers can read single fields without checking.
 */
const infoOf = ({ contents: { info } }: ReviewOrder): ReviewInfo => (Array.isArray(info) ? {} : (info ?? {}))

/** The order as it looks from one reviewer's seat. */
export function detailOf(world: World, order: ReviewOrder, seat: Seat): ReviewOrderDetail {
  const { id, type, uid, contents } = order
  // The applicant must be a known member, or reading the name fails.
  const { phone, realname } = memberById(world, uid)!
  const confirmed = seat.isConfirmed ? 2 : 1
  // Score and confirmation come from the given seat, so two interviewers of one applicant each see
  // their own. Types without an entry here keep their stored info.
  const interviews: Record<number, ReviewInfo> = {
    [REVIEWER_INTERVIEW]: { ...infoOf(order), interview_confirm: confirmed },
    [TRAINER_INTERVIEW]: { uid, realname, phone, fraction: seat.score ?? '', examine_confirm: confirmed },
  }
  // Contents are spread first so that the computed fields win, above all info. The other reviewer
  // is found by comparing objects, so the seat passed in must be the one from the order and not a
  // copy.
  return {
    ...contents,
    id,
    type,
    uid,
    phone,
    other: seatsOf(order).find((one) => one !== seat)?.uid,
    status: statusOf(order),
    is_examine: Number(hasDecided(seat)),
    adopt: hasDecided(seat) ? (seat.isPassed ? 4 : 5) : 1,
    info: interviews[type] ?? contents.info,
  }
}

/**
 * Gives one entry for each seat, with handed-on seats and cancelled orders included, because the
 * queue has a tab for them.
 */
const queueOf = ({ world, uid }: Call) =>
  ordersOf(world).flatMap((order) =>
    order.seats.filter((seat) => seat.uid === uid).map((seat) => ({ order, seat })),
  )

/**
 * An order on which the caller has no seat is refused in the same way as an id that doesn't exist.
 */
function assigned(call: Call, id = call.params.id) {
  const found = queueOf(call).find(({ order }) => order.id === Number(id))
  if (!found) throw new Refusal('审核单不存在')
  return found
}

/** An order on which the reviewer still has to act. */
function undecided(call: Call) {
  const { order, seat } = assigned(call)
  if (order.isCancelled || seat.isHandedOn) throw new Refusal('该审核单已取消或已转移')
  if (hasDecided(seat)) throw new Refusal('该单您已审核')
  // Stamped only after the checks, so a refused call leaves the time alone. In interviews the
  // stamp also restarts the wait before actForInterviewers steps in.
  order.changed = call.world.time()
  return { order, seat }
}

/**
 * 0 pending, 1 in progress, 2 completed, 3 handed over. This is about one seat, unlike statusOf,
 * which judges the whole order. Handed-on and cancelled come first, so a decided seat on a
 * cancelled order still lands in 3.
 */
function tabOf({ order, seat }: { order: ReviewOrder; seat: Seat }) {
  if (seat.isHandedOn || order.isCancelled) return 3
  if (hasDecided(seat)) return 2
  return seat.isTaken ? 1 : 0
}

function queue(call: Call): QueuePage {
  // The parameter is a place in the list from examineListType, not a type number: 20 picks the
  // twentieth key, which is type 21. With 0 or no value the lookup finds nothing and all types are
  // kept.
  const type = [...typeNames.keys()][Number(call.params.type2) - 1]
  const entries = queueOf(call).filter(({ order }) => !type || order.type === type)
  const inTab = (tab: number) => entries.filter((entry) => tabOf(entry) === tab)
  const rows = inTab(Number(call.params.type1)).map(({ order, seat }) => ({
    id: order.id,
    status: statusOf(order),
    username: memberById(call.world, order.uid)!.username,
    examine: typeNames.get(order.type)!,
    checker_level: order.level,
    con_status: tabOf({ order, seat }) === 0 ? 2 : 1,
    oneself: Number(order.uid === call.uid),
  }))
  // The counts respect the type filter but not the page, so the tab badges stay the same while
  // paging.
  const count = (tab: number) => inTab(tab).length
  const num = { pending: count(0), progress: count(1), completed: count(2), handover: count(3) }
  return { ...pageOf(rows, call.params.page), num }
}

/** Superiors beyond the third come first, the farthest in front; then the nearest three. */
function chainOf(uid: number): ChainLink[] {
  // Uid 20100 has no superiors and 20105 has five; any other uid gets the nearest three. For 20105
  // the first link is level 5 with relationUid 20105 + 11000 + 5 = 31110.
  const levels = { 20100: [], 20105: [5, 4, 1, 2, 3] }[uid] ?? [1, 2, 3]
  const relations = [['同事', '同乡'], ['亲属'], [], ['朋友'], []]
  return levels.map((level) => ({
    level,
    relationUid: uid + 11000 + level,
    connection: relations[level - 1]!.map((connection_name) => ({ connection_name })),
  }))
}

/**
 * The keys are the codes that a client sends as opertype. They have gaps, and a code without an
 * entry changes nothing.
 */
const permissions = {
  1: 'shop_identity',
  2: 'sale_qual',
  5: 'group_rule',
  6: 'dine_rule',
  7: 'goods_rule',
  8: 'sticky_rule',
} as const

/**
 * The order matters: examineSetting picks a switch by its place, counted from 1.
 */
const switches = ['order_taking', 'primary_order', 'intermediate_order', 'senior_order'] as const
/**
 * Returns the stored object, so examineSetting changes the settings by assigning to it.
 */
const settingsOf = ({ world, uid }: Call) =>
  perMember(world, 'reviewerSettings', uid, () => ({
    order_taking: 2,
    primary_order: 2,
    intermediate_order: 1,
    senior_order: 1,
  }))

export const reviewing: Domain = {
  'GET /api/examine/examineListType': () => ['全部', ...typeNames.values()],
  'GET /api/examine/examineList': queue,
  'GET /api/examine/examineDetail': (call) => {
    const { order, seat } = assigned(call)
    return detailOf(call.world, order, seat)
  },
  'GET /api/examine/confirmOrder': (call) => {
    undecided(call).seat.isTaken = true
  },
  'GET /api/examine/transferExamine': (call) => {
    const { order, seat } = undecided(call)
    seat.isHandedOn = true
    // Handed-on seats stay in the list and count here, so each transfer brings a new uid: with one
    // seat it is 20031 + 1 + 1 = 20033.
    order.seats.push({ uid: COLLEAGUE + order.seats.length + 1 })
  },
  'GET /api/examine/confirmInterview': (call) => {
    Object.assign(undecided(call).seat, { isTaken: true, isConfirmed: true })
  },
  'GET /api/examine/checkerResult': (call) => {
    const { order, seat } = undecided(call)
    seat.isTaken = true
    // 2 passes and any other value rejects. Either one counts as a decision, so undecided refuses
    // a second call for the same seat.
    seat.isPassed = Number(call.params.adopt) === 2
    // A decision on type 15 is also passed on to the guarantee between the two members, whichever
    // way it went.
    if (order.type === 15) settleGuarantee(call.world, infoOf(order).uid, order.uid, seat.isPassed)
    return answer({ msg: '审核成功' })
  },

  'GET /api/examine/examineOperation': (call) => {
    const { operation } = assigned(call).order.contents
    const field = permissions[Number(call.params.opertype) as keyof typeof permissions]
    // Orders without an operation record are left as they are, without an error.
    if (operation && field) operation[field] = Number(call.params.switch) === 1 ? 1 : 0
  },
  'GET /api/examine/examineClerkOperation': (call) => void undecided(call),
  'GET /api/examine/setUserTransfer': (call) => {
    // Takes several row ids joined by commas, such as 301,302. They are compared as text, and
    // filter keeps the stored rows, so the assignment below reaches the order.
    const ids = String(call.params.userId ?? '').split(',')
    const rows = infoOf(assigned(call).order).masterlink?.filter(({ id }) => ids.includes(String(id)))
    if (!rows?.length) throw new Refusal('请选择达人')
    for (const row of rows) row.uid_level = 1
  },
  'GET /api/examine/talentChange': (call) => {
    const { order } = assigned(call, call.params.examine_id)
    // Looks a row up by its uid, whereas setUserTransfer goes by row id.
    const row = infoOf(order).masterlink?.find(({ uid }) => uid === Number(call.params.uid))
    if (!row) throw new Refusal('达人不存在')
    row.subordinate = 1
  },
  'GET /api/examine/findTopRelation': ({ params }) => chainOf(Number(params.otheruid ?? params.finduid)),
  'GET /api/examine/customerCommissionRefund': (call) => void assigned(call),
  'GET /api/examine/scoreDeduct': ({ world, params }) => {
    const member = memberById(world, Number(params.uid))
    if (!member) throw new Refusal('该用户不存在')
    // Written as a negation so that text that isn't a number is refused along with zero and
    // negative amounts.
    if (!(Number(params.score) > 0)) throw new Refusal('请输入扣除积分数量')
    member.score -= Number(params.score)
    return answer({ msg: '扣除成功' })
  },

  'GET /api/examine/examineSettingInfo': (call): ReviewerSettings => ({
    ...settingsOf(call),
    type: gradeOf(call),
  }),
  'GET /api/examine/examineSetting': (call) => {
    // 1 to 4 are valid; anything else finds no switch and is refused.
    const field = switches[Number(call.params.type) - 1]
    if (!field) throw new Refusal('参数错误')
    settingsOf(call)[field] = Number(call.params.status)
  },
}

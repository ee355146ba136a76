/*
 * Runs the course of a clerk's employment and merges in the handlers for counselors, rights,
 * shifts and sub-accounts. A member's request puts a relation into state 1 or 3, and the owner's
 * answer goes through decide, which also updates the member record by employ or release.
 * relationIn guards the owner's steps by comparing the present state with the expected one.
 */
import type { ClerkRow } from '@/common/api/clerk'
import type { HandOver } from '@/common/api/records/staff'
import { answer, type Call, type Domain, Refusal, type SamplePage } from '../../domain'
import { me, memberById, shopById } from '../../people'
import { shopOf } from '../shop'
import { counselors } from './counselors'
import { rights } from './rights'
import { shifts } from './shifts'
import {
  colleaguesOf,
  employ,
  employeeOf,
  ownShopId,
  recruitsOf,
  relationsOf,
  release,
  setRelation,
} from './store'
import { subAccounts } from './subAccounts'

/**
 * Tests existence but not membership, unlike shopOf, because an applicant does not belong to the
 * shop yet.
 */
function wantedShop({ world, params }: Call) {
  const shop = shopById(world, Number(params.shop_id))
  if (!shop) throw new Refusal('店铺不存在')
  return shop
}

function askToJoin(call: Call) {
  const { id } = wantedShop(call)
  if (me(call).shops.includes(id)) throw new Refusal('您已是该店铺成员')
  // An earlier relation to this shop is reused, so someone refused or released can apply again.
  setRelation(call.world, me(call), id, 1)
  return answer({ msg: '申请已提交，等待店长处理' })
}

function askToLeave(call: Call) {
  // shopOf refuses anyone outside the shop before the state changes. setRelation returns the
  // stored relation, so setting takenUsers on it is the save.
  const relation = setRelation(call.world, me(call), shopOf(call, call.params.shop_id).id, 3)
  relation.takenUsers = String(call.params.userRelation).split(',').filter(Boolean).map(Number)
}

/** The relation of the member whom the owner names, if it is in the expected state. */
function relationIn(call: Call, uid: unknown, state: number | undefined) {
  const shopId = ownShopId(call)
  const relation = relationsOf(call.world).find((one) => one.uid === Number(uid) && one.shopId === shopId)
  // An expected state of undefined matches no relation, so a decision without an entry in
  // decidedFrom is refused here too.
  if (!relation || relation.apply_status !== state) throw new Refusal('店员状态已变化，请刷新')
  return relation
}

/** The state from which each of the owner's decisions starts. */
const decidedFrom: Record<number, number> = { 2: 1, 5: 1, 4: 3, 6: 3 }

function decide(call: Call) {
  const state = Number(call.params.apply_status)
  // Releasing (4) requires state 3, for example; repeating it fails because the relation is then
  // already at 4.
  const { uid, shopId } = relationIn(call, call.params.uid, decidedFrom[state])
  const member = memberById(call.world, uid)!
  setRelation(call.world, member, shopId, state)
  // Only acceptance and release alter the member's shops; the refusals 5 and 6 change the state
  // alone.
  if (state === 2) employ(member, shopId)
  if (state === 4) release(member, shopId)
}

export const operations: Domain = {
  ...counselors,
  ...rights,
  ...shifts,
  ...subAccounts,

  'GET /api/dr/clerkGetShopInfo': (call) => {
    const { id, shopname, shopaddress } = wantedShop(call)
    return { id, shopname, address: shopaddress }
  },
  'GET /api/dr/clerk': (call) =>
    Number(call.params.apply_status) === 3 ? askToLeave(call) : askToJoin(call),
  'GET /api/dr/quickStoreEntry': askToJoin,
  'GET /api/dr/myJuniorAllList': ({ params }) => recruitsOf(params.type),

  'GET /api/pos/clerkList': (call) => {
    const { id } = shopOf(call)
    const data: ClerkRow[] = relationsOf(call.world)
      .filter(({ shopId }) => shopId === id)
      .map(({ uid, apply_status, adopt }) => {
        // apply_status is taken from the relation, since the member record shows just the state
        // set last, perhaps for another shop.
        const { username, is_stop_service, txim_merchant_account } = memberById(call.world, uid)!
        return { uid, username, is_stop_service, txim_merchant_account, apply_status, adopt }
      })
    // Goes by membership and not by state, so a clerk who has asked to leave still counts while an
    // applicant does not.
    const serving = data.filter(({ uid }) => memberById(call.world, Number(uid))!.shops.includes(id))
    // The coupon forms read these two: the receiving channels, and the days of the claim rule.
    return answer({ data, coupon_data: serving.map(({ uid }) => ({ id: uid, uid })), set: 30 })
  },
  'GET /api/dr/shopkeeper': decide,
  'GET /api/dr/shopScanClerk': (call): HandOver => {
    const { uid, shopId, takenPromoters, takenUsers } = relationIn(call, call.params.uid, 3)
    // With taken users 30200 and 30202, the first and third recruits of type 2 get clerkischoice 1
    // and the others 0.
    const marked = (type: number, taken: number[]) =>
      recruitsOf(type).map((one) => ({ ...one, clerkischoice: Number(taken.includes(Number(one.uid))) }))
    return {
      masterlist: marked(1, takenPromoters),
      userList: marked(2, takenUsers),
      clerklist: colleaguesOf(call.world, shopId, uid),
    }
  },
  'GET /api/pos/clerkStopService': (call) => {
    employeeOf(call, call.params.uid).is_stop_service = Number(call.params.operation) === 2 ? 2 : 1
  },
  'GET /api/pos/expelledClerk': (call) => {
    // Only a clerk in state 2 can be put up for dismissal. release is not called, so the shop
    // stays in the member's list.
    const { uid, shopId } = relationIn(call, call.params.clerk, 2)
    setRelation(call.world, memberById(call.world, uid)!, shopId, 7)
  },
}

export const pages: SamplePage[] = [
  { address: 'package/shop/clerk/index/index?type=0', text: '方可欣' },
  { address: 'package/shop/clerk/index/index?type=1', text: '前台收银' },
  { address: 'package/shop/clerk/authority/index?id=10005&type=0', text: '菜品编辑' },
  { address: 'package/shop/info/authority/authority', text: '收银管理的权限' },
  { address: 'package/shop/counselor/index/index', text: '高远' },
  { address: 'package2/ucenter/cashierManagement/cashierManagement', text: '陈晓燕' },
]

import type { Recruit } from '@/common/api/records/centre'
import { type Call, Refusal, type World } from '../../domain'
import { type Member, memberById, memberByName, membersOf, requireOwner } from '../../people'
import { shopOf } from '../shop'

/** How a member stands to a shop as its clerk. */
export interface Relation {
  uid: number
  shopId: number
  /** 1 asks to join, 2 clerk, 3 asks to leave, 4 released, 5 and 6 refused, 7 dismissal under review. */
  apply_status: number
  /** 0: under review elsewhere. */
  adopt: 0 | 1
  /** The recruited promoters and users whom a leaving clerk takes along. */
  takenPromoters: number[]
  takenUsers: number[]
}

const relation = (uid: number, shopId: number, apply_status: number): Relation => ({
  uid,
  shopId,
  apply_status,
  adopt: 1,
  takenPromoters: [],
  takenUsers: [],
})

/** The job numbers of the members who are sub-accounts, by their uid. */
export const subAccountsOf = (world: World) =>
  world.slice('sub-accounts', () => new Map([[memberByName(world, 'cashier')!.uid, '08']]))

function seedRelations(world: World) {
  const relations = membersOf(world)
    .filter(
      ({ uid, is_clerk, apply_status }) => (is_clerk === 1 || apply_status) && !subAccountsOf(world).has(uid),
    )
    .map(({ uid, shopid, apply_status }) => relation(uid, shopid || 1001, apply_status || 2))
  const of = (account: string) => relations.find(({ uid }) => uid === memberByName(world, account)?.uid) ?? {}
  Object.assign(of('clerk-pending'), { adopt: 0 })
  Object.assign(of('clerk-leaving'), { takenPromoters: [30100], takenUsers: [30200, 30202, 30203] })
  return [...relations, relation(memberByName(world, 'rider')!.uid, 1001, 0)]
}

export const relationsOf = (world: World) => world.slice('clerk relations', seedRelations)

/** The id of the current shop, for what only its owner may do. */
export function ownShopId(call: Call) {
  const { id } = shopOf(call)
  requireOwner(call, '只有店长可以操作')
  return id
}

/** A clerk or sub-account of the owner's shop. */
export function employeeOf(call: Call, uid: unknown) {
  const member = memberById(call.world, Number(uid))
  if (!member?.shops.includes(ownShopId(call)) || member.is_clerk !== 1) throw new Refusal('没有这位店员')
  return member
}

/** The clerks in office, who can take something over from the given member. */
export const colleaguesOf = (world: World, shopId: number, except: number) =>
  relationsOf(world)
    .filter((one) => one.shopId === shopId && one.apply_status === 2 && one.uid !== except)
    .map(({ uid }) => ({ uid, username: memberById(world, uid)!.username }))

/** A new clerk can take orders and money; the management tab is granted separately. */
export function employ(member: Member, shopId: number) {
  member.shops.push(shopId)
  member.shopid ||= shopId
  Object.assign(member, {
    identity_text: '店员',
    is_clerk: 1,
    is_pass: 1,
    identity_authority: 1,
    cash_status: 1,
  })
}

export function release(member: Member, shopId: number) {
  member.shops = member.shops.filter((id) => id !== shopId)
  member.shopid = member.shops[0] ?? 0
  if (member.shopid) return
  const rights = { is_manage: 0, identity_authority: 0, cash_status: 0, is_exempt: 0, is_stop_service: 1 }
  Object.assign(member, rights, { identity_text: '会员', is_clerk: 0, is_pass: 0 })
}

/** Sets the state of a relation, which it creates if need be, and shows it in the member's record. */
export function setRelation(world: World, member: Member, shopId: number, state: number) {
  const relations = relationsOf(world)
  let found = relations.find((one) => one.uid === member.uid && one.shopId === shopId)
  if (!found) relations.push((found = relation(member.uid, shopId, state)))
  found.apply_status = member.apply_status = state
  member.clerk_status = state === 1 ? 1 : 0
  return found
}

const names = {
  promoters: ['郑小满', '冯一川'],
  users: ['王阿姨', '李思远', '高青禾', '小宋', '唐雨桐', '老潘', '叶知秋', '黄小鱼'],
}

/** The promoters (1) or users (2) whom a member has recruited; the same for every member. */
export const recruitsOf = (type: unknown): Recruit[] =>
  (Number(type) === 1 ? names.promoters : names.users).map((username, index) => ({
    uid: 30000 + 100 * Number(type) + index,
    username,
    juniorcount: (index * 7 + 3) % 12,
    phone: `1550001${Number(type)}${100 + index * 37}`,
  }))

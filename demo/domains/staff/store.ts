import type { Recruit } from '@/common/api/records/centre'
import type { World } from '../../domain'
import { type Member, membersOf } from '../../people'

/** How a member stands to a shop as its clerk. */
export interface Relation {
  uid: number
  shopId: number
  /** 1 asks to join, 2 clerk, 3 asks to leave, 4 released, 5 and 6 refused, 7 dismissal under review. */
  apply_status: number
  /** 0: under review elsewhere. */
  adopt: 0 | 1
  /** The recruited users whom a leaving clerk takes along. */
  takenUsers: number[]
}

const relation = (uid: number, shopId: number, apply_status: number): Relation => ({
  uid,
  shopId,
  apply_status,
  adopt: 1,
  takenUsers: [],
})

export const relationsOf = (world: World) =>
  world.slice('clerk relations', () =>
    membersOf(world)
      .filter(({ is_clerk }) => is_clerk === 1)
      .flatMap(({ uid, shops }) => shops.map((shopId) => relation(uid, shopId, 2))),
  )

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

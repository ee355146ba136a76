import type { Colleague, HandedRecruit } from '@/common/api/records/staff'
import type { Id } from '@/common/lib/http'
import { listOf, sameCode } from '@/common/values'

/** How the promoters, or the users, of a leaving clerk are divided. */
export interface Division {
  recruits: HandedRecruit[]
  /** Those who go with the clerk, in the order of the list. */
  taken: Id[]
  /** Takes over the others. */
  successor?: Colleague
}

/** The division that the clerk has asked for. */
export function proposedDivision(list?: HandedRecruit[] | null): Division {
  const recruits = listOf(list)
  const taken = recruits.filter(({ clerkischoice }) => sameCode(clerkischoice, 1)).map(({ uid }) => uid)
  return { recruits, taken }
}

export function leftBehind({ recruits, taken }: Division) {
  const gone = new Set(taken)
  return recruits.filter(({ uid }) => !gone.has(uid))
}

export const handOverParams = (promoters: Division, users: Division) => ({
  content: promoters.taken.join(','),
  otherclerk: promoters.successor?.uid ?? 0,
  shop_relation: users.taken.join(','),
  userclerk: users.successor?.uid ?? 0,
})

import type { ReviewInfo, ReviewOrderDetail } from '@/common/api/records/review'
import { sameCode } from '@/common/values'
import type { StatusTable } from '@/components'

/** The review types that have controls or rules of their own. `contents.ts` has the rows of all types. */
const types = { shop: 3, reviewerInterview: 5, chain: 6, clerkRelation: 9, trainerInterview: 21 }

export const isType = (order: ReviewOrderDetail, name: keyof typeof types) =>
  sameCode(order.type, types[name])

/** `info` of the types for which it is a record. */
export const infoOf = ({ info }: ReviewOrderDetail): ReviewInfo => (Array.isArray(info) ? {} : (info ?? {}))

/** A clerk has left the shop: the promoters whom they referred are to be shared out. */
export const isParting = (order: ReviewOrderDetail) =>
  isType(order, 'clerkRelation') && sameCode(infoOf(order).apply_status, 4)

/** What a reviewer chooses beside the decision. */
export interface ReviewChoices {
  /** Chain: the superior's id as typed, and whether the relation to them is within the shop. */
  superior: string
  isInShop: boolean
  /** Parting clerk: 1 to 3, or 0 while none is chosen. */
  allocation: number
}

export const noChoices = (): ReviewChoices => ({ superior: '', isInShop: false, allocation: 0 })

/** An order's status as its applicant reads it. */
export const orderStatuses: StatusTable = {
  0: { text: '待审核', tone: 'brand' },
  1: { text: '审核中', tone: 'brand' },
  2: { text: '已完成', tone: 'success' },
  3: { text: '已取消', tone: 'plain' },
}

export const clerkChangeStatuses: StatusTable = {
  0: { text: '待审核', tone: 'brand' },
  1: { text: '已完成', tone: 'success' },
}

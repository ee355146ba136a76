/*
 * Turns the codes of an order into the step its page offers, and builds the checks and the request
 * body for a pass. Both of these look at the order's type: a chain order must name a superior, and
 * that superior then travels in the request.
 */
import type { ReviewOrderDetail } from '@/common/api/records/review'
import type { Check } from '@/common/checks'
import { sameCode } from '@/common/values'
import { infoOf, isParting, isType, type ReviewChoices } from '@/features/review/types'

/** What the foot of the page offers. */
export function nextStep(order: ReviewOrderDetail) {
  const { examine_confirm, interview_confirm } = infoOf(order)
  const isTrainerInterview = isType(order, 'trainerInterview')
  if (sameCode(order.status, 2)) return undefined
  if (sameCode(order.is_examine, 1)) return 'decided'
  // An undecided order has is_examine 0. A trainer interview must also have examine_confirm 2
  // before anything is offered.
  if (!sameCode(order.is_examine, 0) || (isTrainerInterview && !sameCode(examine_confirm, 2)))
    return undefined
  return isType(order, 'reviewerInterview') && !sameCode(interview_confirm, 2) ? 'confirmInterview' : 'decide'
}

export const passChecks = (order: ReviewOrderDetail, choices: ReviewChoices): Check[] => [
  [isParting(order) && !choices.allocation, '请选择分配方时'],
  [isType(order, 'chain') && !choices.superior, '请输入上级id'],
]

/** A pass never carries the remark. */
export const passRequest = (order: ReviewOrderDetail, { superior, isInShop }: ReviewChoices) => ({
  id: order.id,
  adopt: 2,
  note: '',
  ...(isType(order, 'chain') && { relationuid: superior, develop: isInShop ? 2 : 1 }),
})

import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import type { CardContext } from './context'

/** Indexes of the tabs that offer batch actions. */
export const batchTabs = [0, 2, 3]

/** 0 completion, 1 receipt, 2 shipment. */
export type BatchKind = 0 | 1 | 2
const ELIGIBLE = ['is_collect', 'is_receipt', 'piliang_fahuo'] as const
export const isEligible = (order: ShownOrder, kind: BatchKind) => sameCode(order[ELIGIBLE[kind]], 1)

/** In batch mode a card can only be ticked; its other controls are inactive. */
export function batchOf(order: ShownOrder, context: CardContext) {
  const { variant, orderOverAllShow, tabIndex, batchButtonMenuId = 0 } = context
  const isCovered = variant === 'order' && orderOverAllShow === true && batchTabs.includes(tabIndex)
  return { isCovered, isEligible: isCovered && isEligible(order, batchButtonMenuId) }
}

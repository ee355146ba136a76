import type { ShownOrder } from '@/common/api/records/order'
import type { CardContext } from './context'

const TABS_WITH_BATCHES = [0, 2, 3]
const ELIGIBLE = ['is_collect', 'is_receipt', 'piliang_fahuo'] as const

/** While a batch is being picked the cards only take ticks. */
export function batchOf(order: ShownOrder, context: CardContext) {
  const { variant, orderOverAllShow, tabIndex, batchButtonMenuId = 0 } = context
  const isOn = variant === 'order' && orderOverAllShow === true && TABS_WITH_BATCHES.includes(tabIndex)
  return { isCovered: isOn, isEligible: isOn && order[ELIGIBLE[batchButtonMenuId]] === 1 }
}

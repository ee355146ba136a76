/*
 * Chooses the tags of an order card. `tagsOf` searches the payment table and then the progress
 * tables that `progressTables` selects by card variant and designation, and takes the first
 * matching row of each search.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isClosed, isDesignated } from '../kinds'
import type { CardContext } from './context'
import { isExactly } from './exact'
import {
  designatedProgress,
  designatedReservationProgress,
  ordinaryProgress,
  type Tag,
  type TagRow,
} from './progress'

const isCancelled = (order: ShownOrder) => order.status >= 4
const isInRefund = (order: ShownOrder) => order.order_type_name === 'refund'

/** Only the order card shows refund and cancellation tags. */
const ending: TagRow[] = [
  ['已取消', 'grey', isCancelled],
  ['待处理(退款)', 'crimson', (order) => isInRefund(order) && isExactly(order.is_reback, 1, 4)],
  ['待处理', 'crimson', (order) => isInRefund(order) && isExactly(order.is_reback, 2)],
]

/**
 * Such an order is cancelled too, so it shows 已退款 beside 已取消; the row for 待处理 also matches but
 * stands lower.
 */
const isRefunded = (order: ShownOrder, { variant }: CardContext) =>
  variant === 'order' && isCancelled(order) && isInRefund(order) && isExactly(order.is_reback, 2)

/**
 * Designated orders lose the tag on the order card from status 3 on, but keep it in other
 * variants. Other orders lose it once overdue or in one of the listed refund states, whatever the
 * variant.
 */
function isUnpaid(order: ShownOrder, { variant }: CardContext) {
  if (!sameCode(order.paystatus, 0) || (variant === 'order' && isClosed(order))) return false
  if (isDesignated(order)) return variant !== 'order' || order.status < 3
  return !order._overtime && !isExactly(order.is_reback, 1, 2, 4)
}

const isPaidOnDelivery = (order: ShownOrder, { variant }: CardContext) =>
  isDesignated(order) ? variant === 'order' && sameCode(order.cash_on_delivery, 1) : variant === 'folded'

/**
 * Every order that passes the second row also passes the third, so 货到付款 must stand above 待支付 to be
 * seen.
 */
const payment: TagRow[] = [
  ['已退款', 'teal', isRefunded],
  ['货到付款', 'orange', (order, context) => isUnpaid(order, context) && isPaidOnDelivery(order, context)],
  ['待支付', 'orange', isUnpaid],
]

/**
 * `ending` comes first so that a cancelled order shows 已取消 even if a rider row matches as well.
 */
function progressTables(order: ShownOrder, { variant }: CardContext) {
  if (variant !== 'order') return isDesignated(order) ? [designatedReservationProgress] : [ordinaryProgress]
  return [ending, isDesignated(order) ? designatedProgress : ordinaryProgress]
}

/** At most two tags, one for money and one for progress, so that neither hides the other. */
export function tagsOf(order: ShownOrder, context: CardContext): Tag[] {
  // A slice instead of a lookup gives an empty list when nothing matches, so the spread below adds
  // no tag.
  const first = (rows: TagRow[]) => rows.filter(([, , applies]) => applies(order, context)).slice(0, 1)
  return [...first(payment), ...first(progressTables(order, context).flat())].map(([text, tone]) => ({
    text,
    tone: order._overtime ? 'red' : tone,
  }))
}

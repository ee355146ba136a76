import type { OrderInfo, OrderList, OrderTabId, ShownOrder } from '@/common/api/records/order'
import { listOf, sameCode } from '@/common/values'
import { type CardVariant, freshFlags } from '@/features/orders/card/context'

/** An order on the board, with the kind of card that it gets there. */
export type BoardOrder = ShownOrder & { variant: CardVariant }

/** Seconds before its deadline from which a new order is marked. */
const WARNING = 300

const hasDeadline = ({ order_type, is_designated, reservation_id }: OrderInfo) =>
  sameCode(order_type, 1, 2) && !Number(is_designated) && !Number(reservation_id)

export const isOverdue = (order: OrderInfo, now: number) => hasDeadline(order) && order.overtime <= now
const isLate = (order: OrderInfo, now: number) => hasDeadline(order) && order.overtime - now < WARNING

/** A new order that has reached its warning time since it was read. */
export const hasTurnedLate = (order: BoardOrder, now: number) => !order._overtime && isLate(order, now)

/** Seconds until the next order reaches its warning time or deadline; 0 if a deadline has passed. */
export function untilNextDeadline(orders: OrderInfo[], now: number) {
  const moments = orders.filter(hasDeadline).map(({ overtime }) => {
    const left = overtime - now
    return left < WARNING ? Math.max(0, left) : left - WARNING + 1
  })
  return moments.length ? Math.min(...moments) : undefined
}

/** Sort rank. 0 (marked `zedie`) and 1 (monthly package without parcels) go into the collapsible group. */
function rankOf({ zedie, is_auto_status, package_num }: OrderInfo) {
  if (sameCode(zedie, 1)) return 0
  return sameCode(is_auto_status, 1) && sameCode(package_num, 0) ? 1 : 2
}

/** The orders of an answer as the board shows them: the reservations, folded ones first, then all others. */
export function boardOrders(
  { yuye_list, list }: Pick<OrderList, 'yuye_list' | 'list'>,
  tab: OrderTabId,
  now: number,
): BoardOrder[] {
  const show = (order: OrderInfo, variant: CardVariant): BoardOrder => ({
    ...order,
    ...freshFlags,
    variant,
    _overtime: tab === 'wait' && isLate(order, now),
  })
  const reservations = [...listOf(yuye_list)].sort((one, other) => rankOf(one) - rankOf(other))
  return [
    ...reservations.map((order) => show(order, rankOf(order) < 2 ? 'folded' : 'reservation')),
    ...listOf(list).map((order) => show(order, 'order')),
  ]
}

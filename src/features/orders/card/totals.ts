/*
 * Gathers the figures for an order card's summary. Reservations that are not designated get a
 * count of service times from `ofReservation`; all other orders get an amount, a payment state and
 * notes.
 */
import type { OrderListName, ShownOrder } from '@/common/api/records/order'
import { ifKnown, sameCode } from '@/common/values'
import { isDesignated, isReservation } from '../kinds'
import type { CardContext } from './context'

export interface Totals {
  amount?: string
  isPaid?: boolean
  /** How often the service was paid, or is owed. */
  times?: { label: string; count: number }
  isCashOnDelivery?: boolean
  notes: string[]
}

/** 代送 and 取件. */
const TIMES: Partial<Record<OrderListName, string>>[] = [
  { waitsend: '预付', is_send: '欠费', over: '已付' },
  { over: '已付' },
]

function ofReservation(order: ShownOrder): Totals {
  // `rev_type` selects the row and the order's list the label: 0 with `is_send` gives 欠费, whereas
  // 1 with `is_send` gives nothing, and `times` stays undefined.
  const label = TIMES[order.rev_type]?.[order.order_type_name]
  const notes = [ifKnown`下单：${order.addtime}`]
  if (order.refresh_time) notes.push(`刷新：${order.refresh_time}`)
  return { times: label ? { label, count: order.package_rate } : undefined, notes }
}

export function totalsOf(order: ShownOrder, { variant }: CardContext): Totals {
  const isGoods = isDesignated(order)
  if (isReservation(order) && !isGoods) return ofReservation(order)
  const isOrderCard = variant === 'order'
  // An order without a goods list counts as 共0件; undesignated orders get no notes.
  const notes = isGoods ? [`共${order.order_goods?.length ?? 0}件`] : []
  if (isGoods && isOrderCard) notes.push(ifKnown`下单${order.posttime}`)
  return {
    amount: ifKnown`￥${order.allcost}`,
    isPaid: sameCode(order.paystatus, 1),
    isCashOnDelivery:
      isGoods &&
      isOrderCard &&
      sameCode(order.designated_status, 2) &&
      sameCode(order.huodaofukuan, 1) &&
      order.status < 4,
    notes,
  }
}

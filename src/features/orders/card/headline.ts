/*
 * Words the top line of a card: what kind of order it is and which time matters for it.
 * `headlineOf` tests the kinds from special to general, and the first match decides, so an order
 * that counts as both designated and a reservation reads as designated. The order card words
 * several kinds differently from the other variants.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { minuteText } from '@/common/dates'
import { sameCode } from '@/common/values'
import { parcelKind } from '../format'
import { isBill, isClosed, isCouponUse, isDesignated, isReservation, isWriteOff, ORDER_TYPES } from '../kinds'
import type { CardContext } from './context'

/** The kind of order and its due time. */
interface Headline {
  kind?: string
  label?: string
  time: string
  isLate?: boolean
}

function ofDesignated(order: ShownOrder, { variant }: CardContext): Headline {
  if (variant !== 'order') return { kind: '自提', label: '下单时间：', time: order.posttime }
  if (sameCode(order.song_mode, 1)) return { time: '立即送' }
  // An empty `zt_format` is passed on as it is, so that no 预计 … 送达 appears without a time in it.
  return { time: order.zt_format && `预计 ${order.zt_format} 送达`, isLate: order.zt_timeout > 0 }
}

const ofReservation = (order: ShownOrder): Headline => ({
  label: `${parcelKind(order)}：`,
  time: order.reservation_time,
})

function ofMeal(order: ShownOrder, { variant }: CardContext): Headline {
  const isOrderCard = variant === 'order'
  const kind = isOrderCard && sameCode(order.sell_type, 3) ? '快递订单' : ORDER_TYPES[order.order_type]
  // Closed orders get the neutral 时间 whatever `isbefore` says, so this return has to come first.
  if (isOrderCard && isClosed(order)) return { kind, label: '时间：', time: order.posttime }
  return { kind, label: sameCode(order.isbefore, 1) ? '下单时间：' : '送达时间：', time: order.posttime }
}

export function headlineOf(order: ShownOrder, context: CardContext): Headline {
  if (isDesignated(order)) return ofDesignated(order, context)
  if (isReservation(order)) return ofReservation(order)
  if (!isBill(order) && !isWriteOff(order)) return ofMeal(order, context)

  // Only bills and write-offs get this far. Coupon uses are the only kind timed by `overtime`;
  // what remains is a payment and uses `posttime`.
  if (isCouponUse(order)) {
    const kind = sameCode(order.order_type_source, 1) ? '核销团购券' : '核销优惠券'
    return { kind, label: '核销时间：', time: minuteText(order.overtime) }
  }
  return {
    kind: context.variant === 'order' && sameCode(order.is_external, 1) ? '外部买单' : '堂食买单',
    label: sameCode(order.isbefore, 1) ? '买单时间：' : '送达时间：',
    time: order.posttime,
  }
}

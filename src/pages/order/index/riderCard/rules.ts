/*
 * Derives what a rider's card shows from the codes in its record: the footer, the next place and
 * the time line of an order. The functions keep no state. Footer and destination look at the first
 * order that ordersOf yields, so a card with several orders is judged by that one.
 */
import type { RiderCard, RiderOrderItem } from '@/common/api/records/order'
import { ifKnown, sameCode } from '@/common/values'
import { ordersOf } from './orders'

export type Control = '联系' | '复制' | '转单' | '直接送达' | '更换自提点送达' | '取消订单'
export type Step = '抢单' | '点击取货' | '拍照送达'

interface Footer {
  shown: Control[]
  /** Behind "更多". */
  more: Control[]
  /**
   * Absent where the card has no step to offer, for example when is_arrears of the first order is
   * 2 in status 2 or 8.
   */
  step?: Step
}

/** The parcels still lie at the pickup place. */
export const isBeforePickup = (card: RiderCard) => sameCode(card.rider_order_status, 0, 1)

/** A group-buy order on its way to a self-pickup point. */
const isTuangouZitiOrder = (order?: RiderOrderItem) =>
  sameCode(order?.is_designated, 1) &&
  sameCode(order?.zt_go_type, 0) &&
  Boolean(order?.ziti_master_ids?.length)

/** What a card offers; nothing once it is cancelled. */
export function footerOf(card: RiderCard): Footer | undefined {
  const [first] = ordersOf(card)
  const shown: Control[] = ['联系']
  // Created anew on each call, so the push in case 2 cannot reach the footer of another card.
  const more: Control[] = ['复制', '转单']
  const delivery = sameCode(first?.is_arrears, 0, 1) ? '拍照送达' : undefined
  // A switch compares strictly, so Number is what lets a status of '2' reach case 2.
  switch (Number(card.rider_order_status)) {
    case 0:
      return { shown: ['联系', '复制'], more: [], step: '抢单' }
    case 1:
      return { shown, more: [...more, '直接送达', '取消订单'], step: '点击取货' }
    case 2:
      more.push('直接送达')
      if (isTuangouZitiOrder(first)) more.push('更换自提点送达')
      return { shown, more, step: delivery }
    case 8:
      return { shown, more, step: delivery }
    case 4:
      return undefined
    default:
      return { shown, more }
  }
}

/** Where the rider has to go next. */
export const nextPlaceOf = (card: RiderCard) =>
  isBeforePickup(card) ? card.shop_info : ordersOf(card)[0]?.shop_info

/**
 * The order of the checks matters: song_mode 1 wins over a send_time, and a send_time wins over
 * the remaining minutes. With 25 minutes and a deadline of 11:35 the text is 25分钟内（11:35送达）; with
 * 0 it starts with 已超时 and isLate is true.
 */
export function timeLineOf(order: RiderOrderItem) {
  if (sameCode(order.song_mode, 1))
    return { text: ifKnown`${order.addtime_format} 下单 ` + '立即送', isLate: false }
  if (order.send_time) return { text: `预 ${order.send_time} 取货`, isLate: false }
  const isLate = sameCode(order.remaining_minutes, 0)
  return {
    text:
      (isLate ? '已超时' : ifKnown`${order.remaining_minutes}分钟内`) + ifKnown`（${order.deadline}送达）`,
    isLate,
  }
}

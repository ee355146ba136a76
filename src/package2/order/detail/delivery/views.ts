/*
 * Translates platform and rider deliveries into one common view, so both tracking pages can be
 * drawn alike. Each kind has its own tables, keyed by its state code, for the texts, and a list of
 * conditions for the buttons. The two sets of codes differ in meaning: 3 is an accepted order on a
 * platform but a delivered one for a rider.
 */
import type { PlatformDelivery, RiderDelivery } from '@/common/api/records/delivery'
import { clockText } from '@/common/dates'
import { ifKnown, sameCode } from '@/common/values'
import type { CardTone } from '@/features/orders/card/progress'

export type DeliveryButton = '加小费' | '取消配送订单' | '订单已完成' | '商家自配' | '重新发单'

/** What both tracking pages show at the top, and the shop's buttons. */
export interface DeliveryView {
  title: string
  tag?: { text: string; tone: CardTone }
  /** A grey line under the title. */
  note?: string
  /** Unix seconds, while a courier is awaited; 0 when the start is unknown. */
  waitingSince?: number
  /** Who carries the order, or a text while nobody does. */
  courier: { name?: string; phone?: string } | string
  buttons: DeliveryButton[]
}

/**
 * The order of the rows is the order of the buttons.
 */
const offered = (rows: [DeliveryButton, boolean][]) => rows.filter(([, when]) => when).map(([text]) => text)

const platformTags: Record<string, DeliveryView['tag']> = {
  1: { text: '商家自配送', tone: 'teal' },
  2: { text: '订单已完成', tone: 'green' },
  3: { text: '骑手已接单', tone: 'teal' },
  4: { text: '等待接单', tone: 'orange' },
  5: { text: '订单已取消', tone: 'grey' },
  6: { text: '商家已退款', tone: 'grey' },
}
/**
 * The empty text for 5 is deliberate data: `??` keeps it, so a cancelled delivery shows no
 * courier. Labels not listed here fall through to the courier's name and phone.
 */
const withoutCourier: Record<string, string> = { 1: '商家自配送中', 4: '等待骑手接单', 5: '' }

/**
 * Label 4 with `has_addtip` '1' is running and takes a tip, so it offers 取消配送订单 and 加小费, and
 * `waitingSince` is set.
 */
export function platformView(delivery: PlatformDelivery): DeliveryView {
  const { label, info } = delivery
  const takesTip = sameCode(delivery.has_addtip, 1)
  // Decided by exclusion, so a label unknown to the tables also counts as running and can be
  // cancelled.
  const isRunning = !sameCode(label, 1, 2, 5, 6)
  return {
    title: delivery.status,
    tag: platformTags[label],
    note: takesTip ? '正在扩大呼叫范围……' : undefined,
    waitingSince: sameCode(label, 4) ? Number(delivery.addtime) || 0 : undefined,
    courier: withoutCourier[label] ?? { name: info?.transporterName, phone: info?.transporterPhone },
    buttons: offered([
      ['取消配送订单', isRunning],
      ['加小费', isRunning && takesTip],
      ['订单已完成', sameCode(label, 2)],
      ['商家自配', sameCode(label, 5)],
      ['重新发单', !sameCode(label, 1) && sameCode(delivery.has_again, 1)],
    ]),
  }
}

/**
 * A status missing here leaves the view without a tag, and its title holds no more than the day
 * number.
 */
const riderStates: Record<string, [title: string, tag: string, tone: CardTone]> = {
  0: ['正在寻找骑手，待骑手接单', '等待接单', 'orange'],
  1: ['骑手已接单，待骑手取货', '骑手已接单', 'teal'],
  2: ['骑手已取货，待送达', '骑手已取货', 'teal'],
  3: ['骑手已送达', '订单已完成', 'green'],
  5: ['订单取消', '订单已取消', 'grey'],
  8: ['配送取消', '配送已取消', 'grey'],
  9: ['重新发单', '商家重新发单', 'orange'],
}
/**
 * As with platforms, an empty text hides the rider; states 1, 2 and 3 show one.
 */
const withoutRider: Record<string, string> = { 0: '等待骑手接单', 5: '', 8: '', 9: '' }

/**
 * State 9 can still be cancelled, while state 8 offers own delivery or a new call instead.
 */
export function riderView({ status, order_info, rider_info }: RiderDelivery): DeliveryView {
  const state = riderStates[status]
  return {
    title: ifKnown`#${order_info.daycode} ` + (state?.[0] ?? ''),
    tag: state && { text: state[1], tone: state[2] },
    note: sameCode(status, 1) ? '骑手正在取货……' : undefined,
    waitingSince: sameCode(status, 0) ? Number(order_info.zt_fadan_time) || 0 : undefined,
    courier: withoutRider[status] ?? { name: rider_info?.username, phone: rider_info?.phone },
    buttons: offered([
      ['取消配送订单', !sameCode(status, 3, 5, 8)],
      ['订单已完成', sameCode(status, 3)],
      ['商家自配', sameCode(status, 8)],
      ['重新发单', sameCode(status, 8)],
    ]),
  }
}

/** "HH:MM:SS"; the hours may grow past two digits. */
export function timeWaited(since: number, now: number) {
  // `since` 0 means unknown and must not be subtracted, or the wait would span decades. The lower
  // bound of 0 covers a `now` that lies before the start.
  const seconds = since ? Math.max(0, now - since) : 0
  // Hours have no modulo, so they keep growing past a day. 3665 seconds give 1, 61 % 60 = 1 and 5.
  const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
  return clockText(parts)
}

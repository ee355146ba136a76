/*
 * Runs `tagsOf` on a table of orders and compares the texts of the resulting tags, joined by
 * spaces. A case states only the fields that matter to it; the rest comes from `blankOrder`,
 * `freshFlags` and the `board` context. The fragments build on one another, so a change to one
 * affects several cases.
 */
import { expect, it } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { type CardContext, freshFlags } from './context'
import { tagsOf } from './tags'

const board: CardContext = {
  variant: 'order',
  tabIndex: 0,
  userInfo: {},
  show_table_number: 1,
  dish_ready_to_fastdone: 0,
}
/**
 * The errand cases need this tab: on the board's own tab 0, the same order yields no tag.
 */
const preparing = { tabIndex: 2 }
const unpaid = { paystatus: 0 }
/**
 * The status is left to each case: with `is_reback` 2, status 3 gives 待处理, while status 4 gives
 * 已退款 and 已取消.
 */
const refund = { order_type_name: 'refund', is_reback: 2 } as const
const errand = { order_type: 2, status: 1 }
/**
 * A positive `reservation_id` and a status below 3 satisfy `isToStock`, so `is_stock_up` alone
 * decides between 待备货 and 已备货.
 */
const parcel = { reservation_id: 5, status: 1 }
const stocked = { ...parcel, is_stock_up: 1 }
const rider = { zt_send_type: 2, status: 1 }
const shop = { is_designated: 1, designated_name_status: 1, status: 1 }
/**
 * Address status 7 hands the decision to `sort_status`: as it stands the order reads 待站点收, with
 * `sort_status` 1 it reads 待完成.
 */
const passedOn = { ...shop, designated_status: 2, designated_address_status: 7 }

/**
 * In `tags` the payment text comes before the progress text, and an empty string means that no row
 * matched.
 */
const cases: [name: string, order: Partial<ShownOrder>, tags: string, context?: Partial<CardContext>][] = [
  ['new and paid', {}, ''],
  ['unpaid', unpaid, '待支付'],
  ['unpaid near the deadline', { ...unpaid, _overtime: true }, '订单即将超时'],
  ['served but not paid', { ...unpaid, status: 3 }, '待支付 已完成'],
  ['meal awaited', errand, '等待出餐,剩余', preparing],
  ['meal late', { ...errand, is_time_out: 1 }, '出餐已超时', preparing],
  ['meal awaited, on another tab', errand, ''],
  ['refund asked', { ...refund, is_reback: 1, status: 2 }, '待处理(退款)'],
  ['refund handled', { ...refund, status: 3 }, '待处理'],
  ['refunded', { ...refund, status: 4 }, '已退款 已取消'],
  ['parcel to stock', parcel, '待备货'],
  ['parcel stocked', stocked, '已备货'],
  ['parcel that may be stocked again', { ...stocked, cx_beihuo: 1 }, '已备货(可重新备货)'],
  ['parcel under way', { ...stocked, designated_status: 1 }, '配送中'],
  ['parcel waiting for a rider', { ...stocked, ...rider }, '待骑手接单'],
  ['rider coming', { ...stocked, ...rider, zt_send_id: 7, zt_send_status: 1 }, '已接单'],
  ['rider under way', { ...stocked, ...rider, zt_send_id: 7, zt_send_status: 2 }, '配送中'],
  ['unpaid reservation', { ...parcel, ...unpaid }, '待支付 待备货', { variant: 'reservation' }],
  ['unpaid folded reservation', { ...parcel, ...unpaid }, '货到付款 待备货', { variant: 'folded' }],
  ['refund among reservations', { ...refund, reservation_id: 5, status: 4 }, '', { variant: 'reservation' }],

  ['shop to stock', shop, '未备货'],
  ['shop stocked', { ...shop, photo_list_status: 1 }, '已备货'],
  ['shop under way', { ...shop, designated_status: 1 }, '自配送中'],
  [
    'shop under way, among reservations',
    { ...shop, designated_status: 1 },
    '订单已发货',
    { variant: 'reservation' },
  ],
  ['cash on delivery', { ...shop, ...unpaid, cash_on_delivery: 1 }, '货到付款'],
  ['to stock, rider wanted', { ...shop, ...rider }, '待备货待接单'],
  ['to stock, rider coming', { ...shop, ...rider, zt_send_id: 7, zt_send_status: 1 }, '待备货已接单'],
  ['station to receive', passedOn, '待站点收'],
  ['station to complete', { ...passedOn, sort_status: 1 }, '待完成'],
  ['handed over', { ...passedOn, designated_address_status: 2, sort_status: 3, status: 3 }, '已完成'],
  ['at the pickup point', { ...shop, designated_name_status: 2, designated_status: 1 }, '可自提'],
  ['at the sorting point', { ...shop, designated_name_status: 3 }, '分拣点未签收'],
  ['cancelled above all', { ...shop, ...rider, status: 4, order_type_name: 'cancel' }, '已取消'],
]

it.each(cases)('%s', (_name, order, tags, context) => {
  // The case is spread last so that its fields override the blank order and the flags.
  const shown = { ...blankOrder, ...freshFlags, ...order }
  expect(
    tagsOf(shown, { ...board, ...context })
      .map(({ text }) => text)
      .join(' '),
  ).toBe(tags)
})

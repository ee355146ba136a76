/*
 * Decides which progress label an order card shows, by means of ordered tables whose rows hold a
 * text, a tone and a test. Small predicates on rider, stock and station state feed the rows, and
 * factories such as `isAt` return a test bound to fixed codes. `tagsOf` takes the first row that
 * matches, so moving a row changes the label wherever two tests overlap. The two tables for
 * designated orders share the rows for points and for stocking and differ in what lies between
 * them.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isClosed, isErrand, isReservation } from '../kinds'
import { type CardContext, TAB_WAITSEND } from './context'

export type CardTone = 'orange' | 'red' | 'crimson' | 'rose' | 'green' | 'teal' | 'grey'

export interface Tag {
  text: string
  tone: CardTone
}

/** In a table of tags, the first matching row is shown. */
export type TagRow = [
  text: string,
  tone: CardTone,
  applies: (order: ShownOrder, context: CardContext) => boolean,
]

/** Followed by the countdown. */
export const MEAL_AWAITED = '等待出餐,剩余'
export const MEAL_LATE = '出餐已超时'

const isWithRider = (order: ShownOrder) =>
  sameCode(order.zt_send_type, 2) && order.status <= 4 && order.order_type_name !== 'refund'
const hasRider = (order: ShownOrder) => order.zt_send_id > 0
const isRiderWanted = (order: ShownOrder) => isWithRider(order) && !hasRider(order)
/**
 * A rider order with a `zt_send_id` but a `zt_send_status` other than 1 or 2 matches none of the
 * rider tests and falls through to the later rows.
 */
const isRiderComing = (order: ShownOrder) =>
  isWithRider(order) && hasRider(order) && sameCode(order.zt_send_status, 1)
const isRiderUnderWay = (order: ShownOrder) =>
  isWithRider(order) && hasRider(order) && sameCode(order.zt_send_status, 2)

const isToStock = (order: ShownOrder) => isReservation(order) && order.status < 3
/**
 * Stocked orders still pass `isToStock`, so the row for 待备货 has to ask for `is_stock_up` 0 itself.
 * From status 3 on, neither test holds.
 */
const isStocked = (order: ShownOrder) => isToStock(order) && sameCode(order.is_stock_up, 1)

/**
 * Depends on the tab as well as the order: the same errand gets no meal tag elsewhere.
 * `is_time_out` then chooses between the two meal texts.
 */
const isMealDue = (order: ShownOrder, { tabIndex }: CardContext) =>
  isErrand(order) && tabIndex === TAB_WAITSEND

/**
 * With `cx_beihuo` 1, the rows for a wanted or coming rider step aside, so a stocked parcel reads
 * 已备货(可重新备货) instead. A rider under way wins regardless. The deadline warning stands last and
 * appears only if no other row matches.
 */
export const ordinaryProgress: TagRow[] = [
  ['配送中', 'rose', isRiderUnderWay],
  ['已接单', 'green', (order) => isRiderComing(order) && !sameCode(order.cx_beihuo, 1)],
  ['待骑手接单', 'rose', (order) => isRiderWanted(order) && !sameCode(order.cx_beihuo, 1)],
  ['已备货(可重新备货)', 'rose', (order) => isStocked(order) && sameCode(order.cx_beihuo, 1)],
  ['配送中', 'rose', (order) => isStocked(order) && sameCode(order.designated_status, 1)],
  ['已备货', 'rose', (order) => isStocked(order) && !sameCode(order.zt_send_type, 2)],
  ['待备货', 'crimson', (order) => isToStock(order) && sameCode(order.is_stock_up, 0)],
  [MEAL_LATE, 'red', (order, context) => isMealDue(order, context) && sameCode(order.is_time_out, 1)],
  [MEAL_AWAITED, 'orange', (order, context) => isMealDue(order, context) && sameCode(order.is_time_out, 0)],
  ['已完成', 'grey', (order) => sameCode(order.status, 3)],
  ['订单即将超时', 'orange', (order) => order._overtime],
]

type Applies = TagRow[2]

/** Matches an order's progress at the place that handles it: 1 the shop, 2 a pickup point, 3 a sorting point. */
const isAt =
  (place: number, progress: number): Applies =>
  (order, { variant }) =>
    sameCode(order.designated_name_status, place) &&
    sameCode(order.designated_status, progress) &&
    !(variant === 'order' && isClosed(order))

/**
 * Without `photos`, the photo state is ignored. Unpaid orders never match, so they show only their
 * payment tag here, and `zt_send_type` 0 keeps rider orders out.
 */
const isInShop =
  (progress: number, photos?: number): Applies =>
  (order, context) =>
    isAt(1, progress)(order, context) &&
    !sameCode(order.paystatus, 0) &&
    sameCode(order.zt_send_type, 0) &&
    (photos === undefined || sameCode(order.photo_list_status, photos))

const isStillHere = (photos: number, order: ShownOrder) =>
  sameCode(order.designated_status, 0) && sameCode(order.photo_list_status, photos)

/** Matches the progress of an order that has been passed on to a station. */
const isAtStation = (progress: number, order: ShownOrder) =>
  order.status <= 4 &&
  order.order_type_name !== 'refund' &&
  sameCode(order.designated_status, 2) &&
  (sameCode(order.designated_address_status, progress) ||
    (sameCode(order.designated_address_status, 7) && sameCode(order.sort_status, progress)))

/**
 * The address status 2 keeps these orders apart from `isAtStation`, which accepts the requested
 * progress, here 0 or 1, or else 7 together with `sort_status`.
 */
const isThroughStation = (order: ShownOrder) =>
  sameCode(order.status, 3) &&
  order.order_type_name !== 'refund' &&
  sameCode(order.designated_status, 2) &&
  sameCode(order.designated_address_status, 2) &&
  sameCode(order.sort_status, 3)

/**
 * Each row fixes a different pair of place and progress, so these rows exclude each other and
 * their own order is free.
 */
const atPoints: TagRow[] = [
  ['待送达', 'green', isAt(3, 2)],
  ['待配送', 'green', isAt(3, 1)],
  ['分拣点未签收', 'teal', isAt(3, 0)],
  ['可自提', 'green', isAt(2, 1)],
  ['自提点未签收', 'teal', isAt(2, 0)],
]

const stocking: TagRow[] = [
  ['已备货', 'rose', isInShop(0, 1)],
  ['未备货', 'rose', isInShop(0, 0)],
]

/**
 * The cash row must precede 已完成: both rest on `isThroughStation`, and a delivered order with
 * `cash_on_delivery` 1 would otherwise read as completed.
 */
export const designatedProgress: TagRow[] = [
  ...atPoints,
  ['货到待付款', 'crimson', (order) => isThroughStation(order) && sameCode(order.cash_on_delivery, 1)],
  ['已完成', 'grey', isThroughStation],
  ['待完成', 'green', (order) => isAtStation(1, order)],
  ['待站点收', 'green', (order) => isAtStation(0, order)],
  ['配送中', 'rose', isRiderUnderWay],
  ['已接单', 'green', (order) => isRiderComing(order) && isStillHere(1, order)],
  ['待备货已接单', 'rose', (order) => isRiderComing(order) && isStillHere(0, order)],
  ['待骑手接单', 'rose', (order) => isRiderWanted(order) && isStillHere(1, order)],
  ['待备货待接单', 'rose', (order) => isRiderWanted(order) && isStillHere(0, order)],
  ['自配送中', 'teal', isInShop(1)],
  ...stocking,
]

/** For designated orders among the reservation orders. */
export const designatedReservationProgress: TagRow[] = [
  ...atPoints,
  ['订单已发货', 'teal', isInShop(1)],
  ...stocking,
]

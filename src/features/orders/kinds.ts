import type { OrderInfo } from '@/common/api/records/order'
import { sameCode } from '@/common/values'

/** Names by `order_type`. */
export const ORDER_TYPES = ['', '堂食即时就餐', '堂食跑腿', '堂食预约']

/** Predicates on an order that several rules share. */
export const isDesignated = (order: Pick<OrderInfo, 'is_designated'>) => sameCode(order.is_designated, 1)
export const isReservation = (order: OrderInfo) => order.reservation_id > 0
export const isErrand = (order: Pick<OrderInfo, 'order_type'>) => sameCode(order.order_type, 2)
/** Paid at the counter or by a code on the table, without dishes. */
export const isBill = (order: Pick<OrderInfo, 'buyeraddress'>) => order.buyeraddress === '买单'
/** The order records a coupon redemption. */
export const isWriteOff = (order: Pick<OrderInfo, 'is_verification'>) => sameCode(order.is_verification, 1)
/** 1 a group-buy coupon, 2 another one. */
export const isCouponUse = (order: OrderInfo) => isWriteOff(order) && sameCode(order.order_type_source, 1, 2)
export const isServedInShop = (order: OrderInfo) =>
  sameCode(order.isbefore, 1) && sameCode(order.is_goshop, 1)
/** Refunded or cancelled, or about to be. */
export const isClosed = ({ order_type_name: list }: OrderInfo) => list === 'refund' || list === 'cancel'

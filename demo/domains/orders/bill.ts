/*
 * Works out an order's bill in cents: goods plus fees, less what the discount rows take off,
 * turned back by `fromCents` at the very end. A row's cents come from the vouchers, from the goods
 * or from the amount stored in `order.adjust` under the row's id.
 */
import type { SetMeal, UsedCoupon } from '@/common/api/records/orderDetail'
import { fromCents, toCents } from '@/common/values'
import type { DemoOrder } from './sample'

export interface Voucher extends UsedCoupon {
  money: string
  goods_list?: SetMeal['goods_list']
}

/** What a cashier can take off a dine-in bill. */
export const collectionRows = [
  { id: 11, type: 1, customize_name: '在线支付' },
  { id: 12, type: 2, customize_name: '团购券' },
  { id: 13, type: 7, customize_name: '整单折扣' },
  { id: 14, type: 3, customize_name: '抹零' },
  { id: 15, type: 4, customize_name: '店长优惠' },
]

export const goodsCents = ({ order_goods }: DemoOrder) =>
  order_goods.reduce((sum, { goodscost, goodscount }) => sum + toCents(goodscost) * goodscount, 0)

/** The cents that each row takes off. */
export function discountsOf(order: DemoOrder) {
  const centsOf = ({ id, type }: (typeof collectionRows)[number]) => {
    const given = Number(order.adjust[id] ?? 0)
    if (type === 2) return order.vouchers.reduce((sum, { money }) => sum + toCents(money), 0)
    // `given` is the tenths of the price still to be paid: 8.5 on goods of 10000 cents takes off
    // 10000 * 1.5 / 10 = 1500. Zero means no discount and stops here, because the formula would
    // take off everything.
    if (type === 7) return given && Math.round((goodsCents(order) * (10 - given)) / 10)
    return type === 1 ? 0 : toCents(given)
  }
  return collectionRows.map((row) => ({ ...row, cents: centsOf(row) }))
}

export const sumOf = (rows: { cents: number }[]) => rows.reduce((sum, { cents }) => sum + cents, 0)

/** `allcost`: work it out again whenever goods or discounts change. */
export function totalOf(order: DemoOrder) {
  const fees = toCents(order.bagcost) + toCents(order.addpscost)
  return fromCents(Math.max(0, goodsCents(order) + fees - sumOf(discountsOf(order))))
}

/*
 * Turns an order into the labelled amounts of its bill. Each helper builds the rows of one group,
 * with conditions choosing the rows that suit the kind of order, and groups left without rows are
 * dropped at the end. The closing total is worked out apart from the groups.
 */
import type { AmountRow, OrderDetailInfo } from '@/common/api/records/orderDetail'
import { type Figure, ifKnown, isSet, listOf, type MaybeList, sameCode } from '@/common/values'
import type { Fact } from '@/components'
import { isBill, isErrand, isWriteOff } from '@/features/orders/kinds'
import { isDineIn, isPaid } from './detail'

const row = (label: string, yuan?: Figure | null): Fact => ({ label, value: ifKnown`￥${yuan}` })
const sum = (label: string, yuan?: Figure | null): Fact => ({ ...row(label, yuan), tone: 'strong' })
const rows = (list: MaybeList<AmountRow>) =>
  listOf(list).map(({ receive_name, money }) => row(receive_name, money))
/**
 * The facts are built before the condition is looked at, so building them must work for orders
 * that won't show them.
 */
const onlyIf = (condition: boolean, ...facts: Fact[]) => (condition ? facts : [])

function feesOf(info: OrderDetailInfo): Fact[] {
  const subtotal: Fact = { label: isBill(info) ? '消费小计' : '小计', value: info.shopcost, tone: 'strong' }
  // Delivery and packing fees get rows of their own only on errand orders with `isbefore` 1.
  const isBrought = sameCode(info.isbefore, 1) && isErrand(info)
  return [
    ...onlyIf(isBrought, row('配送费', info.addpscost), row('打包费', info.bagcost)),
    ...onlyIf(
      isBill(info),
      row('消费总额', info.shopcost),
      row('不参与优惠金额', info.preferential_total || 0),
    ),
    ...onlyIf(!isWriteOff(info), subtotal),
    ...onlyIf(!isDineIn(info), sum('订单打包费', info.dabaofei)),
  ]
}

function discountsOf(info: OrderDetailInfo): Fact[] {
  // A discount of "5" reads ￥-5, while "0.00" stays ￥0.00 and gets no minus sign.
  const discounts = listOf(info.discount_list).map(({ receive_name, money }) =>
    row(receive_name, Number(money) ? `-${money}` : money),
  )
  // A write-off order shows only the sum, so this group is never empty.
  return [...onlyIf(!isWriteOff(info), ...discounts), sum('优惠金额', info.discount_amount)]
}

/** The groups of the bill: fees, discounts, payments, and what the settlement card is charged. */
export const amountsOf = (info: OrderDetailInfo) =>
  [
    feesOf(info),
    discountsOf(info),
    onlyIf(!sameCode(info.order_type_source, 2), ...rows(info.pay_list), sum('支付金额', info.pay_amount)),
    onlyIf(
      isPaid(info) && isSet(info.settlement_cost),
      ...rows(info.settlement_list),
      sum('结算卡扣费', info.settlement_cost),
    ),
  ].filter((group) => group.length)

/**
 * Undefined for a write-off order, which has no closing total. Otherwise payment decides between
 * what the shop receives and what is still owed.
 */
export function totalOf(info: OrderDetailInfo) {
  if (isWriteOff(info)) return undefined
  return isPaid(info) ? row('实收商户', info.real_income) : row('待支付', info.allcost)
}

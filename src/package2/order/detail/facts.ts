/*
 * Derives from one `Detail` what the page says about an order: its labelled facts, its notes, whom
 * to call, and whether dishes may be returned. The functions are pure and share no state. Facts
 * that do not apply stay in the list with a falsy `when`, so whoever draws the list has to honour
 * that field.
 */
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import { isSet, sameCode } from '@/common/values'
import type { Fact } from '@/components'
import { isBill, isDesignated, isErrand, isWriteOff, ORDER_TYPES } from '@/features/orders/kinds'
import { allowsCorrections, type Detail, isDineIn, isPaid } from './detail'

/**
 * `order_type_source` is the index. Position 0 is a filler, so that codes 1 and 2 hit their names.
 */
const WRITE_OFF_TYPES = ['', '直接核销团购券', '直接核销优惠券']

/**
 * The first match wins, so the order of the checks matters: a bill with `is_external` 2 and
 * `order_type` 1 is called 外店买单, not by its entry in `ORDER_TYPES`. A designated order whose
 * `ziti_method` is neither 0 nor 1 falls through to the last line.
 */
function typeOf(info: OrderDetailInfo) {
  if (isWriteOff(info)) return WRITE_OFF_TYPES[info.order_type_source]
  if (info.is_external > 0) return '外店买单'
  if (info.content === '直接买单') return '线上买单'
  if (isDesignated(info) && sameCode(info.ziti_method, 0)) return '团购自提'
  if (isDesignated(info) && sameCode(info.ziti_method, 1)) return '团购自提(送货上门)'
  return sameCode(info.sell_type, 3) ? '快递订单' : ORDER_TYPES[info.order_type]
}

function paymentOf(info: OrderDetailInfo) {
  // Checked before the payment state, so an order paid on delivery keeps this wording after it has
  // been paid.
  if (sameCode(info.cash_on_delivery_o, 1)) return '货到付款'
  return isPaid(info) ? '立即支付' : '未支付'
}

/**
 * The shop's setting comes first. After that, either a table code on an order with `isbefore` 1 or
 * a write-off of source 1 is enough.
 */
const showsTable = ({ info, shop }: Detail) =>
  sameCode(shop.show_table_number, 1) &&
  ((isSet(info.buycode) && sameCode(info.isbefore, 1)) ||
    (isWriteOff(info) && sameCode(info.order_type_source, 1)))

/** The separator is a backslash and the letter n, not a line break. */
export const notesOf = ({ othertext }: OrderDetailInfo) => (othertext ? othertext.split('\\n') : [])

/** When, what kind, which table, which wishes. */
export function factsOf(detail: Detail): Fact[] {
  const { info } = detail
  const isOrdered = !isWriteOff(info)
  return [
    {
      label: sameCode(info.isbefore, 1) ? '就餐时间' : '配送时间',
      value: info.posttime,
      when: isOrdered && !isErrand(info) && !isBill(info),
    },
    { label: '核销时间', value: info.addtime, when: !isOrdered },
    { label: '订单号', value: info.dno },
    { label: '类型', value: typeOf(info) },
    { label: '支付方式', value: paymentOf(info) },
    { label: '操作员', value: info.shop_name, when: !isOrdered },
    {
      label: '扫码来源：',
      value: isBill(info) ? '店铺买单码' : info.shop_name,
      when: isOrdered && !isErrand(info) && info.shop_name,
    },
    {
      label: '买单码来源：',
      value: info.external_shopname,
      when: sameCode(info.is_external, 2) && info.external_shopname,
    },
    { label: '桌号：', value: info.buycode, slot: 'table', when: showsTable(detail) },
    {
      label: '推荐送达',
      value: sameCode(info.address_type, 1) ? '自提点' : '分拣点',
      when: Number(info.address_type),
    },
    {
      label: '送达时间',
      value: sameCode(info.song_mode, 1) ? '立即送' : info.goods_get_time,
      tone: 'strong',
      when: info.goods_get_time,
    },
    { label: '备注', value: info.content, tone: 'brand' },
    { label: '追加备注', slot: 'notes', when: info.othertext },
  ]
}

export const mayReturnDishes = (detail: Detail) =>
  sameCode(detail.rights.identity_authority, 1) &&
  !detail.isHistory &&
  allowsCorrections(detail) &&
  ![isErrand, isBill, isWriteOff].some((is) => is(detail.info))

/** Whom to call about an order that is delivered or collected. */
export function contactOf(info: OrderDetailInfo) {
  if (isDineIn(info) || isWriteOff(info)) return undefined
  if (!isDesignated(info)) return { name: info.buyername, phone: info.buyerphone, canChat: true }
  // If `designated_info` is missing, the result is still an object, with no name and an empty
  // phone, rather than an error.
  const { designated_name_status, user_info } = info.designated_info ?? {}
  const label = sameCode(designated_name_status, 2) ? '提货人' : undefined
  return { label, name: user_info?.name, phone: user_info?.phone ?? '', canChat: false }
}

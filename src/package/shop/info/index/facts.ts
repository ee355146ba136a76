/*
 * Turns a shop record into labelled texts, grouped into four cards for display. Codes are looked
 * up in tables by findCode, switches are compared with 1, and fees and lock periods have helpers
 * of their own because they need a text for the unset case. Nothing is changed in the record, so
 * the facts can be built anew from it whenever it changes.
 */
import type { ShopInfo } from '@/common/api/records/shop'
import { dayText } from '@/common/dates'
import { ifKnown, isFilled, listOf, sameCode } from '@/common/values'
import type { Fact } from '@/components'
import {
  BINDINGS,
  deliversAtOnce,
  DISTANCES,
  FEE_GROUPS,
  type FeeGroup,
  findCode,
  immediateHours,
  lockPeriod,
} from '@/features/shop/record'

/**
 * A code that is not listed gives no name, and the fact then has the value undefined.
 */
const DELIVERY_MODES = [
  { code: 0, name: '平台配送' },
  { code: 1, name: '商家配送' },
]

/**
 * Pairs of label and field, shown in this order. A field that is missing or holds anything but
 * code 1 reads 关闭. The const assertion keeps the field names exact, so that they can index the
 * shop record.
 */
const SWITCHES = [
  ['堂食', 'is_reservation'],
  ['堂食跑腿', 'dine_errand_switch'],
  ['团购功能', 'group_buy_switch'],
  ['H5桌号码', 'code_h5_switch'],
  ['是否允许用户自提', 'is_ziti'],
  ['自动接单', 'is_autopreceipt'],
  ['自动发配送单', 'auto_send_order'],
] as const

function feeText(shop: ShopInfo, { fee, range, each }: FeeGroup) {
  // Tests for a filled fee, not a truthy one, so a fee of 0 with a range of 3 reads "¥0 / 3km /
  // 每km¥0" and does not fall through to the default.
  if (isFilled(shop[fee])) return `¥${shop[fee]} / ${shop[range] || 0}km / 每km¥${shop[each] || 0}`
  // Shows the shop's general delivery fees instead: 3.00 and 2 with no each_fee give
  // "¥3.00/2km/¥0".
  return `未设置（用默认：\n¥${shop.min_fee || 0}/${shop.min_range || 0}km/¥${shop.each_fee || 0}）`
}

/** The editor saves a missing period as "0~0". */
function lockFact(period?: string): Fact {
  const { start, end } = lockPeriod(period ?? '')
  // The end alone decides: 0 means that no period was chosen, whatever the start says.
  return { label: '不可调低费率时间段', value: end ? `${dayText(start)} ~ ${dayText(end)}` : '未选择' }
}

/** The shop's settings, card by card. */
export const factsOf = (shop: ShopInfo): Record<string, Fact[]> => ({
  基本信息: [
    { label: '店铺编号', value: shop.id },
    { label: '第三方桌码绑定', value: findCode(BINDINGS, shop.table_number_redirect)?.name },
    { label: '联系电话', value: shop.shopphone },
    { label: '人均消费', value: shop.per_person && `¥${shop.per_person.join('~')}` },
    { label: '店铺地址', value: shop.shopaddress },
    { label: '服务', slot: 'labels', when: listOf(shop.labels).length },
  ],
  配送设置: [
    { label: '配送方式', value: findCode(DELIVERY_MODES, shop.sendtype)?.name },
    { label: '配送距离', value: findCode(DISTANCES, shop.delivery_distance)?.name },
    { label: '立即送开关', value: deliversAtOnce(shop) ? '已开启' : '已关闭' },
    { label: '立即送可用时间段', value: immediateHours(shop, '默认使用平台') },
    { label: '上门配送费·初始价', value: shop.min_fee },
    { label: '起始公里数', value: ifKnown`${shop.min_range}Km内` },
    { label: '上门配送费·每超1KM加收', value: shop.each_fee },
    { label: '起送价', value: ifKnown`¥${shop.limitcost}` },
    { label: '订单打包费', value: ifKnown`¥${shop.dabaofei}` },
    ...FEE_GROUPS.map((group) => ({ label: `配送费组合·\n${group.name}`, value: feeText(shop, group) })),
  ],
  功能开关: SWITCHES.map(([label, field]) =>
    sameCode(shop[field], 1) ? { label, value: '开启', tone: 'success' } : { label, value: '关闭' },
  ),
  提成率: [
    { label: '当前堂食提成率', value: ifKnown`${shop.today_dine_rate}%` },
    { label: '明日堂食提成率', value: ifKnown`${shop.tomorrow_dine_rate}%` },
    lockFact(shop.activity_time1),
    { label: '当前外卖提成率', value: ifKnown`${shop.today_takeaway_rate}%` },
    { label: '明日外卖提成率', value: ifKnown`${shop.tomorrow_takeaway_rate}%` },
    lockFact(shop.activity_time2),
    { label: '当前团购提成率', value: ifKnown`${shop.today_group_rate}%` },
    { label: '明日团购提成率', value: ifKnown`${shop.tomorrow_group_rate}%` },
  ],
})

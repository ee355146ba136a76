import type { ReservationDetail } from '@/common/api/records/stocking'
import { ifKnown, sameCode } from '@/common/values'
import type { Fact } from '@/components'

export const isPickup = ({ rev_type_type }: ReservationDetail) => sameCode(rev_type_type, 1)

export const isMerged = ({ is_merge_rev }: ReservationDetail) => Boolean(Number(is_merge_rev))

export const factsOf = (info: ReservationDetail): Fact[] => [
  { label: '类型', value: isPickup(info) ? '预约取件' : '预约代送' },
  {
    label: '是否同意放家门口',
    value: sameCode(info.to_home, 1) ? '是' : '否',
    tone: 'danger',
    when: sameCode(info.to_home, 1, 2),
  },
  { label: isPickup(info) ? '预计取件时间' : '预计送达时间', value: info.time },
  { label: '预约订单号', value: info.dno },
  { label: '下单手机号', value: info.bindPhone },
]

const feeStates: Record<number, string> = { 1: '预付', 2: '欠费', 3: '已付', 4: '待扣' }

/** The lines of the fee card; nothing for an order without a fee. */
export function feeOf(info: ReservationDetail) {
  const state = feeStates[info.rev_arrear_type]
  if (!state) return undefined
  const coupons: Record<number, string> = {
    1: ifKnown`满${info.yh_limit}次减${info.yhnum}次服务费`,
    2: ifKnown`优惠${info.yhnum}折`,
  }
  const coupon = sameCode(info.is_use_juan, 1) && coupons[info.yh_class]
  return {
    title: isPickup(info) && sameCode(info.rev_arrear_type, 1) ? '' : `实际${state}`,
    coupon: coupon ? `${state}${info.estimated_count ?? ''}次服务费；${coupon}` : '',
  }
}

/** How the station can go on with the order. Riders only read it, and a merged order follows the one it went into. */
export function stockingOf(info: ReservationDetail, from: string) {
  if (from !== 'order' || Number(info.merge_rev_id)) return undefined
  if (sameCode(info.orderstatus, 2)) return { text: '修改备货', type: 'stockUp', canReject: false }
  if (!sameCode(info.orderstatus, 1)) return undefined
  return {
    text: sameCode(info.is_again_restock, 1) ? '重新备货' : '备货',
    type: 'unStockUp',
    canReject: true,
  }
}

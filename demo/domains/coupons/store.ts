import dayjs from 'dayjs'
import type { CouponRecord } from '@/common/api/records/coupon'
import { type Call, Refusal, type World } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { allGoodsOf, newId } from '../goods/catalogue'
import { sampleCoupons } from './seed'

export interface DemoCoupon {
  id: number
  /** 1 to 9, or 999 for a voucher pack. */
  kind: number
  /** 0 under review, 1 refused, 2 approved. */
  quan_status: number
  /** When the review of a new coupon ends, in unix seconds. */
  approvesAt?: number
  record: CouponRecord
}

const REVIEW_SECONDS = 5

/** The coupon products of a shop, newest first. Splice the list to delete one. */
export function couponsOf(world: World, shopId: number) {
  const coupons = world.slice(`coupons ${shopId}`, () => (shopId === SAMPLE_SHOP ? sampleCoupons() : []))
  for (const coupon of coupons)
    if (coupon.approvesAt && coupon.approvesAt <= world.time()) coupon.quan_status = 2
  return coupons
}

/** A coupon of the caller's shop. */
export function couponById({ world, shopId }: Call, id: unknown) {
  const coupon = couponsOf(world, shopId).find((one) => one.id === Number(id))
  if (!coupon) throw new Refusal('优惠券不存在')
  return coupon
}

/** The record as a form reads it. Its `name` is made up from the amounts for the kinds that have none. */
export function recordOf({ world, shopId }: Call, { kind, record }: DemoCoupon): CouponRecord {
  const goods = allGoodsOf(world, shopId).find(({ id }) => id === Number(record.goodsid))
  const names: Record<number, string> = {
    1: `满${record.limitcontent}减${record.controlcontent}元`,
    2: `${goods?.name ?? '商品'}${record.controlcontent}折券`,
    5: `${record.controlcontent}元代金券`,
    6: `${record.controlcontent}元购${record.juan_money}元券`,
    999: `${record.juan_money}元代金券`,
  }
  return {
    ...record,
    name: names[kind] ?? (record.name || '预约优惠券'),
    goods_name: goods?.name,
    startendtime: dayjs(record.endtime).diff(record.starttime, 'day') + 1,
  }
}

const unlimited = (count: unknown) => (count === '' || count === undefined ? -1 : count)

/** Stores the body of a save; without an id it makes a new coupon, which goes to review. */
export function saveCoupon(call: Call, kind: number, id: unknown) {
  const { product, numberofdiners, typeofmeal, quannum, active_limit, ...rest } = call.params
  const record = {
    ...rest,
    product_ids: product,
    number_of_diners: numberofdiners,
    type_of_meal: typeofmeal,
    quannum: unlimited(quannum),
    active_limit: unlimited(active_limit),
  } as CouponRecord
  if (Number(id)) {
    const stored = couponById(call, id)
    return Object.assign(stored, { kind, record: { ...stored.record, ...record } })
  }

  const { world, shopId } = call
  const coupon: DemoCoupon = {
    id: newId(world),
    kind,
    quan_status: 0,
    approvesAt: world.time() + REVIEW_SECONDS,
    record,
  }
  couponsOf(world, shopId).unshift(coupon)
  return coupon
}

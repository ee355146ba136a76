/** The coupons that customers hold, and the operations of the campaign centre and of sending one. */
import type { CouponFigures, CouponProduct, OfferedCoupon, SoldCoupon } from '@/common/api/records/coupon'
import { minuteText } from '@/common/dates'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { customer } from '../orders/sample'
import { orderById, ownOrder } from '../orders/store'
import { liveProducts, termsOf } from './products'
import { couponById, couponsOf, type DemoCoupon, recordOf } from './store'

export const UNUSED = 0
export const USED = 1
const EXPIRED = 2

interface DemoSold extends SoldCoupon {
  /** The order of its latest write-off. */
  orderId?: number
}

/** The first ten sample products have sold 14 each, of which the first five are unused. */
const samples = (world: World) =>
  Array.from({ length: 14 }, (_, index): DemoSold => ({
    username: customer(world, index).username,
    status: index < 5 ? UNUSED : index % 4 ? USED : EXPIRED,
    creattime: minuteText(world.time(-613 * (14 - index))),
  }))

/** Oldest first. The id in a coupon's code is that of its product, followed by its place here in two digits. */
export function soldOf(world: World, productId: number) {
  const sold = world.slice(`sold coupons ${productId}`, () =>
    productId > 700 && productId <= 710 ? samples(world) : [],
  )
  // A write-off is undone on its order, which gives the coupon back.
  for (const one of sold)
    if (one.orderId) one.status = orderById(world, one.orderId)?.status === 3 ? USED : UNUSED
  return sold
}

/** The list for sending has kinds of its own. */
const OFFERED_KINDS: Record<number, number> = { 2: 4, 3: 5, 4: 5, 5: 1, 6: 2, 7: 5, 999: 1 }

function offered(call: Call, coupon: DemoCoupon): OfferedCoupon {
  const { starttime = '', endtime = '', iffective, yxtime, per_use_num } = coupon.record
  return {
    id: coupon.id,
    quan_type: OFFERED_KINDS[coupon.kind] ?? 3,
    name: termsOf(call, coupon).name,
    salenum: soldOf(call.world, coupon.id).length,
    start: starttime,
    end: endtime,
    yxtime: iffective || yxtime || 30,
    per_use_num: per_use_num || 1,
  }
}

/** The coupons that a shop can send or share. */
export const offeredCoupons = (call: Call) => liveProducts(call).map((coupon) => offered(call, coupon))

export const soldOperations: Domain = {
  'GET /api/pos/goodsJuanActivities': (call) => {
    const products = couponsOf(call.world, call.shopId).map((coupon): CouponProduct => {
      const { name, coupon_name, status = 1 } = recordOf(call, coupon)
      const { id, kind, quan_status } = coupon
      return {
        id,
        type: kind,
        quan_status,
        status,
        name: String(name),
        coupon_name: String(coupon_name ?? ''),
      }
    })
    return pageOf(products, call.params.page)
  },
  'GET /api/pos/goodsJuanStatistics': (call): CouponFigures => {
    const { id, record } = couponById(call, call.params.id)
    const sold = soldOf(call.world, id)
    const delnum = sold.filter(({ status }) => status === USED).length
    return { quannum: record.quannum ?? -1, paynum: sold.length, delnum }
  },
  'GET /api/pos/goodsJuanDetailPay': (call) =>
    pageOf(soldOf(call.world, couponById(call, call.params.id).id).toReversed(), call.params.page),
  'GET /api/pos/delCoupon': (call) => {
    const coupons = couponsOf(call.world, call.shopId)
    coupons.splice(coupons.indexOf(couponById(call, call.params.juan_id)), 1)
  },
  'GET /api/pos/issuingCoupon': (call) => {
    const { username, status } = ownOrder(call, call.params.orderid)
    if (status !== 3) throw new Refusal('订单完成后才能发券')
    const { id } = couponById(call, call.params.juan_id)
    soldOf(call.world, id).push({ username, status: UNUSED, creattime: minuteText(call.world.time()) })
    return answer({ msg: '发送成功' })
  },
}

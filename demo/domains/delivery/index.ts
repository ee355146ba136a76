/*
 * Shows one order as its rider sees it: how far it has got, where to fetch and bring it, and which
 * others go the same way. progressOf reduces the order's fields to one status, which then decides
 * the photos and remarks that are included. The platform's operations are joined in here, so both
 * ways of delivery are exported together.
 */
import type { RiderDelivery } from '@/common/api/records/delivery'
import type { Call, Domain, SamplePage } from '../../domain'
import { me, memberById } from '../../people'
import { numberOf } from '../orderDetail/record'
import { destinationOf } from '../orders/places'
import { pickupPlace, riderMoney } from '../orders/riders'
import type { DemoOrder } from '../orders/sample'
import { orderById, ordersOf, ownOrder, sampleOrderId } from '../orders/store'
import { platform } from './platform'

function progressOf({ status, zt_send_type, zt_send_id, zt_send_status }: DemoOrder) {
  // Tested first, because a finished or closed order has its answer whatever its rider fields
  // still say.
  if (status > 2) return status === 3 ? 3 : 5
  if (zt_send_type !== 2) return 8
  return zt_send_id ? zt_send_status : 0
}

function riderDelivery(call: Call): RiderDelivery {
  const { world, params, link } = call
  // A rider finds an order by its id alone, whichever shop it belongs to. Everyone else goes
  // through ownOrder, as does a rider whose id finds nothing.
  const order = (me(call).is_rider && orderById(world, params.orderid)) || ownOrder(call, params.orderid)
  const status = progressOf(order)
  const rider = memberById(world, order.zt_send_id)
  // Orders of the same shop, at the same stage and for the same destination; the order itself is
  // left out.
  const together = ordersOf(world, order.shopid).filter(
    (other) =>
      other !== order &&
      other.zt_send_type === 2 &&
      progressOf(other) === status &&
      destinationOf(other).id === destinationOf(order).id,
  )
  const photo = [link('/uploads/goods/fruit.svg')]
  return {
    status,
    order_info: { id: order.id, daycode: order.daycode, zt_fadan_time: order.zt_fadan_time ?? order.created },
    rider_info: rider && { username: rider.username, phone: rider.phone },
    get_addresss: pickupPlace(call, order.shopid),
    send_addresss: destinationOf(order),
    order_list: together.map((other) => ({ id: other.id, dno: numberOf(other) })),
    ...((status === 2 || status === 3) && { pickup_photo: photo, pick_remark: '货物已清点' }),
    ...(status === 3 && { service_photo: photo, service_remark: '已放到自提点货架' }),
    rider_money: riderMoney(order),
  }
}

export const operations: Domain = { ...platform, 'GET /api/pos/shopOrderRiderDetail': riderDelivery }

/**
 * Looked up by condition, so that the sample pages open an order in a state that fits them.
 */
const withCourier = sampleOrderId(({ courier_since }) => courier_since > 0)
const withRider = sampleOrderId(({ zt_send_status }) => zt_send_status === 1)

export const pages: SamplePage[] = [
  { address: `package2/order/detail/deliveryDatail?id=${withCourier}`, text: '当前配送所需金额' },
  { address: `package2/order/detail/addtip?id=${withCourier}`, text: '结算卡余额' },
  { address: `package2/order/detail/riderDeliveryDatail?id=${withRider}`, text: '骑手已接单，待骑手取货' },
  { address: `package/order/map/index?id=${withCourier}&type=2`, text: '你的位置' },
]

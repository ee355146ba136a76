/*
 * Plays the courier platform: it shows a delivery, takes tips, cancels, sends again and moves the
 * courier on a map. No delivery state is stored; labelOf derives it from the order, and orderIn
 * uses that label to decide whether an action is allowed. Tips are kept apart in cents, and each
 * change to one is booked on the shop's settlement card.
 */
import type { PlatformDelivery, Tracking } from '@/common/api/records/delivery'
import { fromCents, toCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { shopById } from '../../people'
import { balanceOf, book, movementKind, settlementCardOf } from '../money/ledger'
import { goodsCents } from '../orders/bill'
import { destinationOf } from '../orders/places'
import { couriers, type DemoOrder } from '../orders/sample'
import { CHANGED, changeOrder, ownOrder } from '../orders/store'

const [BY_SHOP, DONE, ACCEPTED, WAITING, CANCELLED, REFUNDED] = [1, 2, 3, 4, 5, 6]
/**
 * The labels above are the indexes here, so both must keep the same order; the empty entry fills
 * place 0.
 */
const STATES = ['', '商家自行配送', '已送达', '骑手配送中', '等待骑手接单', '配送已取消', '订单已退款']

function labelOf({ status, is_reback, ps_way, courier_since }: DemoOrder) {
  if (status > 3) return is_reback === 2 ? REFUNDED : CANCELLED
  if (status === 3) return DONE
  // Has to stand before the next test: an order that the shop delivers itself may have no
  // courier_since and would count as cancelled.
  if (ps_way === 1) return BY_SHOP
  if (!courier_since) return CANCELLED
  return status === 2 ? ACCEPTED : WAITING
}

/** Cents, by order id. */
const tipsOf = ({ world }: Call) => world.slice('courier tips', () => new Map<number, number>())

/** The order, if it is in one of these states. */
function orderIn(call: Call, ...labels: number[]) {
  const order = ownOrder(call, call.params.order_id)
  // The label is not enough, for CANCELLED also covers closed orders with a status above 3, which
  // must not be sent again.
  if (order.status > 2 || !labels.includes(labelOf(order))) throw new Refusal(CHANGED)
  return order
}

/** The settlement card pays the difference to the tip before, or gets it back. */
function setTip(call: Call, { id }: DemoOrder, tip: number) {
  // Raising a tip from 200 to 500 gives -300, a charge; cancelling it then gives +500. With no
  // difference nothing is booked.
  const cents = (tipsOf(call).get(id) ?? 0) - tip
  const movement = { kind: movementKind.errandFee, name: cents < 0 ? '配送小费' : '退回小费', cents }
  if (cents) book(call.world, settlementCardOf(call.world, call.shopId), movement)
  tipsOf(call).set(id, tip)
}

function delivery(call: Call) {
  const order = ownOrder(call, call.params.order_id)
  const label = labelOf(order)
  // Without a qishou the id picks the courier, so an order shows the same one at each reading.
  const { psusername, psphone } = order.qishou ?? couriers[order.id % couriers.length]!
  // The fee follows from the id: 6 to 8 yuan in steps of a half, so an id ending in 3 gives 6 + 3
  // / 2 = 7.5.
  const body: PlatformDelivery = {
    status: STATES[label]!,
    label,
    has_addtip: Number(label === WAITING),
    has_again: Number(label === CANCELLED && order.status < 3),
    addtime: order.courier_since,
    info:
      label === ACCEPTED || label === DONE
        ? { transporterName: psusername, transporterPhone: psphone }
        : null,
    delivery_fee: 6 + (order.id % 5) / 2,
    tip: (tipsOf(call).get(order.id) ?? 0) / 100,
    balance: fromCents(balanceOf(settlementCardOf(call.world, call.shopId))),
  }
  return answer({ ...body })
}

function addTip(call: Call) {
  const order = orderIn(call, WAITING)
  const tip = toCents(String(call.params.tip))
  // The amount sent is the new total, not an extra: after 2 yuan, 3 yuan charges 1 more, and 2
  // again is refused.
  if (tip <= (tipsOf(call).get(order.id) ?? 0)) throw new Refusal('小费需大于上次添加的金额')
  if (tip > goodsCents(order)) throw new Refusal('小费不能超过商品金额')
  setTip(call, order, tip)
  return answer({ msg: '添加小费成功' })
}

function cancelDelivery(call: Call) {
  const order = orderIn(call, WAITING, ACCEPTED)
  setTip(call, order, 0)
  // A courier_since of 0 is what makes labelOf answer CANCELLED, and status 1 keeps the order
  // open, so reOrder accepts it.
  const undone = { status: 1, isqueren: 0, courier_since: 0, qishou: null, label_errands: '配送已取消' }
  changeOrder(call.world, order, undone)
  return answer({ msg: '已取消配送' })
}

function reOrder(call: Call) {
  const sent = { isqueren: 1, courier_since: call.world.time(), label_errands: '等待骑手接单' }
  // orderIn runs before the change and throws if the delivery is not cancelled. The new
  // courier_since then moves a status 1 order to WAITING.
  changeOrder(call.world, orderIn(call, CANCELLED), sent)
  return answer({ msg: '已重新发单' })
}

/** Each reading moves the courier a twentieth of the way from the shop to the customer. */
function runningMap(call: Call): Tracking {
  const order = ownOrder(call, call.params.order_id)
  const shop = shopById(call.world, order.shopid)!
  const { lat, lng } = destinationOf(order)
  // A destination without coordinates falls back to those of the shop, which leaves the courier
  // standing there.
  const home = { lat: Number(lat) || shop.lat, lng: Number(lng) || shop.lng }
  const trip = call.world.slice(`trip ${order.id}`, () => ({ steps: 5 }))
  // Steps start at 5, so the first reading gives 5 / 20, a quarter of the way, and the sixteenth
  // arrives; the minimum stops it there. The count also goes up while nobody is on the road.
  const share = Math.min(trip.steps++ / 20, 1)
  const isOnRoad = order.status < 3 && (order.courier_since > 0 || order.zt_send_id > 0)
  return {
    shopLat: shop.lat,
    shopLng: shop.lng,
    userLat: home.lat,
    userLng: home.lng,
    userAvatar: call.link(order.logo),
    transporterLat: isOnRoad ? shop.lat + (home.lat - shop.lat) * share : '',
    transporterLng: isOnRoad ? shop.lng + (home.lng - shop.lng) * share : '',
    transporterAvatar: '',
  }
}

export const platform: Domain = {
  'GET /api/pos/addTip': delivery,
  'POST /api/pos/addTip': addTip,
  'GET /api/pos/cancelDelivery': cancelDelivery,
  'POST /api/order/reOrder': reOrder,
  'GET /api/order/RunningMap': runningMap,
}

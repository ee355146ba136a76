/*
 * Answers the detail-page requests for a single order: reading it, editing notes, phone or desk,
 * returning dishes, and refunding. Each request first finds the order, through readable for pages
 * that only show it and through ownOrder for changes. Most edits then go through amend with a
 * label and the changed fields, while a refund changes the whole purchase at once.
 */
import type { RefundInfo } from '@/common/api/order'
import { answer, type Call, type Controls, type Domain, Refusal, type SamplePage } from '../../domain'
import { me } from '../../people'
import { CHANGED, changeOrders, orderById, ownOrder, storeOf } from '../orders/store'
import { amend } from './change'
import { collection, pay } from './collection'
import { detailOf, lineId, purchaseOf } from './record'
import { reservationDetailOf } from './reservation'

/** A rider reads the orders of every shop. An order that was merged into another can still be read. */
function readable(call: Call) {
  const { world, params } = call
  // The second search covers the whole store list, where ids are numbers, so the parameter is
  // converted before the strict comparison.
  const order =
    orderById(world, params.orderid) ?? storeOf(world).orders.find(({ id }) => id === Number(params.orderid))
  if (!order || !(me(call).is_rider || order.shopid === call.shopId)) throw new Refusal('订单不存在')
  return order
}

function refund(call: Call) {
  const order = ownOrder(call, call.params.orderid)
  // A completed order (status 3) can still be refunded; only a higher status is refused.
  if (order.status > 3) throw new Refusal(CHANGED)
  // The payment state of this one order decides for the whole purchase: 2 when paid, 0 when there
  // is nothing to give back.
  const is_reback = order.paystatus ? 2 : 0
  changeOrders(call.world, purchaseOf(call, order), () => ({ status: 4, is_reback }))
  return answer({ msg: is_reback ? '退款成功' : '订单已取消' })
}

function reviewRefund(call: Call) {
  const { orderid, status, reason } = call.params
  const order = ownOrder(call, orderid)
  if (order.is_reback !== 4) throw new Refusal(CHANGED)
  // Any status other than 2 counts as a rejection and needs no refund.
  if (Number(status) === 2) return refund(call)
  return amend(call, order, `拒绝退款：${String(reason)}`, { is_reback: 3 })
}

function returnDishes(call: Call) {
  const order = ownOrder(call, call.params.orderid)
  if (order.status > 3) throw new Refusal('订单已取消，不能退菜')
  // Works on copies, so a refusal halfway through the list leaves the stored order as it was.
  const left = order.order_goods.map((goods) => ({ ...goods }))
  for (const { id, goodsid, goodscount } of call.params.goodslist as Record<string, number>[]) {
    const line = left.find((goods, index) => lineId(order, index) === id && goods.id === goodsid)
    // Repeated entries count against what is left: of 3 portions, returning 2 and then 2 again is
    // refused, because 2 is more than 1.
    if (!line || !goodscount || goodscount > line.goodscount) throw new Refusal(CHANGED)
    line.goodscount -= goodscount
  }
  // Emptied lines are dropped only here, since lineId depends on positions staying put during the
  // loop.
  return amend(call, order, '退菜', { order_goods: left.filter(({ goodscount }) => goodscount) })
}

export const operations: Domain = {
  ...collection,
  'GET /api/pos/orderDetail': (call) => {
    const order = readable(call)
    return order.reservation_id ? reservationDetailOf(call, order) : detailOf(call, order)
  },
  'GET /api/pos/saveReservationPhone': (call) => {
    const revphone = String(call.params.phone)
    if (!/^1\d{10}$/.test(revphone)) throw new Refusal('手机号格式不正确')
    return amend(call, ownOrder(call, call.params.id), '修改手机号', { revphone })
  },
  'GET /api/pos/refundInfo': (call): RefundInfo => ({
    reason: '商品与描述不符',
    cost: readable(call).allcost,
    content: '收到时已经洒了，麻烦处理一下',
  }),
  'GET /api/pos/reviewRefund': reviewRefund,
  'GET /api/pos/Chargeback': refund,
  'POST /api/order/retreatmakeOrder': returnDishes,
  'GET /api/pos/addNotes': (call) => {
    const order = ownOrder(call, call.params.order_id)
    return amend(call, order, '追加备注', { notes: [...order.notes, String(call.params.content)] })
  },
  'GET /api/pos/dineSetOrder': (call) => {
    const { order_id, number, desk } = call.params
    const seats = { people_number: Number(number), buycode: String(desk) }
    return amend(call, ownOrder(call, order_id), '修改', seats)
  },
  'GET /api/order/saveDeskCode': (call) =>
    amend(call, ownOrder(call, call.params.id), '换桌', { buycode: String(call.params.code) }),
}

export const controls: Controls = { pay: (world, { order }) => pay(world, order) }

export const pages: SamplePage[] = [
  { address: 'package2/order/detail/index?id=49001', text: '加一把宝宝椅' },
  { address: 'package2/order/detail/retreat?id=49001', text: '鲜虾砂锅粥' },
]

/*
 * Moves orders from one state to the next on behalf of the shop. dealOrder hands rider actions on,
 * and otherwise looks up a named step, checks that it fits the order and stores the fields the
 * step returns. A shipment may first stop at a question about merging, which mergeOrder then
 * settles with the choices kept from the first request. Courier calls and batch operations check
 * the state in the same way before they change anything, so a repeated or outdated request ends in
 * a Refusal.
 */
import dayjs from 'dayjs'
import { fromCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { balanceOf, settlementCardOf } from '../money/ledger'
import { isPaid, progressOf } from './lists'
import { riderActions } from './riders'
import { couriers, type DemoOrder } from './sample'
import { CHANGED, changeOrder, changeOrders, delivered, idsOf, ordersOf, ownOrder } from './store'

type Params = Call['params']

interface Step {
  /**
   * Tested before change is called, so change may rely on the state it describes.
   */
  fits(order: DemoOrder): boolean
  /** What becomes of the order. */
  change(order: DemoOrder, params: Params): Partial<DemoOrder>
  /**
   * The message for the phone after success.
   */
  done: string
  /** The answer to the second phone. */
  late?: string
}

const isOpen = ({ status }: DemoOrder) => status < 3
/**
 * Accepted and not yet ended; unlike the step over, it does not ask for status 2 first.
 */
const isServed = ({ status, is_make, order_type }: DemoOrder) => status < 3 && is_make === 1 && order_type > 0
/**
 * With name status 3 the goods have arrived at step 2, otherwise at step 1.
 */
const hasArrived = ({ designated_name_status: place, designated_status: step }: DemoOrder) =>
  step === (place === 3 ? 2 : 1)

function canShip(order: DemoOrder) {
  // Once a rider has been asked to come, the shop can no longer ship the order itself.
  if (!isOpen(order) || !isPaid(order) || order.zt_send_type === 2) return false
  // A reservation must be stocked first and ships once, since any step above 0 rules it out.
  if (order.reservation_id) return order.is_stock_up === 1 && !order.designated_status
  // An order with name status 3 passes here at steps 0 and 1 and stops at 2; others stop at 1.
  return order.is_designated === 1 && !hasArrived(order)
}

/** The shop takes it on its way itself, or a rider is asked to come. */
function ship(order: DemoOrder, { send_type, send_time, is_sorting, shelf_number, desc }: Params) {
  // A missing or unreadable value becomes NaN, which falls back to 0.
  const zt_go_type = Number(is_sorting) || 0
  // Asking for a rider leaves designated_status alone, as the goods have not moved yet.
  if (Number(send_type) === 2)
    return { zt_send_type: 2, zt_fadan_time: dayjs().unix(), send_time: String(send_time ?? ''), zt_go_type }
  // Moves one step on from the order's own position, so it has to be worked out for each order
  // separately.
  const designated_status = order.designated_status + 1
  return shelf_number
    ? { designated_status, shelf_number: String(shelf_number), shop_desc: String(desc ?? '') }
    : { designated_status, zt_go_type }
}

/**
 * Built per call because some steps need the clock of this world.
 */
const stepsOf = (world: World): Record<string, Step> => ({
  domake: {
    fits: (order) => progressOf(order) === 'wait',
    change: () => ({ status: 1, is_make: 1, meal_time: world.time(15) }),
    done: '接单成功',
    late: '该订单已被处理，请勿重复接单',
  },
  unmake: {
    fits: (order) => isOpen(order) && (order.order_type > 0 || order.ziti_button_status === 1),
    change: () => ({ status: 4 }),
    done: '订单已取消',
  },
  send: {
    fits: ({ status, is_make, order_type }) => status === 1 && is_make === 1 && order_type > 0,
    change: () => ({ status: 2 }),
    done: '已出餐',
  },
  over: {
    fits: ({ status, order_type }) => status === 2 && order_type > 0,
    change: () => ({ status: 3, suretime: world.time() }),
    done: '订单已完成',
  },
  shipping: { fits: canShip, change: ship, done: '操作成功' },
  service: {
    fits: (order) => isOpen(order) && isPaid(order) && hasArrived(order),
    change: () => delivered(world),
    done: '订单已送达',
  },
  beihuo: {
    fits: (order) => isOpen(order) && !order.photo_list_status,
    // Anything that is not a list is stored as no photos, so readers can count on an array.
    change: (_, { photos }) => ({ photo_list_status: 1, photos: Array.isArray(photos) ? photos : [] }),
    done: '备货成功',
  },
  close: { fits: ({ zedie }) => zedie === 1, change: () => ({ zedie: 0 }), done: '已取消折叠' },
  shop_cancel: {
    // The rider can be called off only while zt_send_status is 0 or 1; all three rider fields then
    // go back to 0.
    fits: ({ zt_send_type, zt_send_status }) => zt_send_type === 2 && zt_send_status < 2,
    change: () => ({ zt_send_type: 0, zt_send_id: 0, zt_send_status: 0 }),
    done: '已取消骑手配送',
  },
})

/** The customer's other orders that could go along. */
const mergeable = (world: World, order: DemoOrder) =>
  ordersOf(world, order.shopid).filter(
    (other) =>
      other !== order &&
      order.designated_name_status === 1 &&
      other.designated_name_status === 1 &&
      other.buyeruid === order.buyeruid &&
      other.designated_address_id === order.designated_address_id &&
      !other.designated_status &&
      canShip(other),
  )

/** What was chosen for a shipment while the merge question is open. */
const shipments = (world: World) => world.slice('open shipments', () => new Map<number, Params>())

function dealOrder(call: Call) {
  const { world, params } = call
  // Comes before ownOrder, since a rider works on orders of other shops and sends rider_ids
  // instead of orderid.
  const riderAction = riderActions[String(params.dostring)]
  if (riderAction) return riderAction(call)
  const order = ownOrder(call, params.orderid)
  const step = stepsOf(world)[String(params.dostring)]
  if (!step) throw new Refusal('操作非法')
  // Checked before the general condition, so the shop reads that payment is missing and not merely
  // that the state has changed.
  if (params.dostring === 'over' && order.payresult === '在线支付未付')
    throw new Refusal('订单未付款，无法确认')
  if (!step.fits(order)) throw new Refusal(step.late ?? CHANGED)

  const others = params.dostring === 'shipping' ? mergeable(world, order).length : 0
  if (others) {
    // Nothing is changed yet; the choices wait under the order's id until mergeOrder is called.
    shipments(world).set(order.id, params)
    return answer({ data: { status: 1 }, msg: `该用户还有${others}笔同地址订单待发货，是否合并配送？` })
  }
  // Cancelling one order of a shared purchase cancels all of them; a purchase of 0 means the order
  // stands alone.
  const isWhole = params.dostring === 'unmake' && order.purchase > 0
  const touched = isWhole ? ordersOf(world).filter(({ purchase }) => purchase === order.purchase) : [order]
  changeOrders(world, touched, (one) => step.change(one, params))
  return answer({ data: { status: 0 }, msg: step.done })
}

function mergeOrder(call: Call) {
  const { world, params } = call
  const order = ownOrder(call, params.orderid)
  const shipment = shipments(world).get(order.id)
  // The order may have moved on while the question was open, so it is checked again.
  if (!shipment || !canShip(order)) throw new Refusal(CHANGED)
  // The companions are searched afresh, and any type other than 1 ships this order alone.
  const together = Number(params.type) === 1 ? mergeable(world, order) : []
  changeOrders(world, [order, ...together], (one) => ship(one, shipment))
  return answer({ msg: together.length ? '已合并发货' : '操作成功' })
}

/** An accepted order that still needs somebody to bring it. */
function courierless(call: Call, id: unknown) {
  const order = ownOrder(call, id)
  if (order.status !== 1 || !order.is_make || order.isqueren || order.order_type !== 2) {
    throw new Refusal(CHANGED)
  }
  return order
}

function confirmRider(call: Call) {
  const { world, params } = call
  const order = courierless(call, params.orderid)
  // Takes the next courier and wraps round after the last. If the order has none, findIndex gives
  // -1 and the first courier is chosen.
  const next = couriers[(couriers.findIndex((one) => one === order.qishou) + 1) % couriers.length]!
  const decisions: Record<string, [Partial<DemoOrder>, string]> = {
    1: [{ isqueren: 1, courier_since: world.time(), label_errands: '骑手正在赶来' }, '已确认骑手'],
    2: [{ qishou: next }, `已更换为${next.psusername}`],
    3: [
      { ps_way: 1, status: 2, qishou: null, show_label: '商家配送', label_errands: '配送中' },
      '已出餐，由商家配送',
    ],
  }
  const decision = decisions[String(params.decision)]
  if (!decision) throw new Refusal('操作非法')
  changeOrder(world, order, decision[0])
  return answer({ msg: decision[1] })
}

function orderErrands(call: Call) {
  const { world, params } = call
  const order = courierless(call, params.order_id)
  // An unknown or missing type finds no label and is refused below.
  const show_label = { 1: '达达配送', 2: '聚单客配送', 3: '达达、聚单客配送' }[Number(params.type)]
  if (!show_label) throw new Refusal('请选择配送方式')
  const sent = { isqueren: 1, courier_since: world.time(), show_label, label_errands: '等待骑手接单' }
  changeOrder(world, order, sent)
  return answer({ msg: '已呼叫骑手' })
}

function estimatedFreight(call: Call) {
  const { id, tips, allcost } = ownOrder(call, call.params.order_id)
  // The last digit of the id varies the price: for order 49001 the remainder is 1, which adds
  // 0.50, so the first brand costs 7.00 and the fourth 9.40.
  const fee = (yuan: number) => (yuan + (id % 5) / 2).toFixed(2)
  const brands = ['顺丰同城', '闪送', 'UU跑腿', '蜂鸟即配'].map((brand_name, i) => ({
    brand: String(i + 1),
    brand_name,
    total_fee: fee(6.5 + i * 0.8),
  }))
  return {
    tips,
    dada_balance: fromCents(balanceOf(settlementCardOf(call.world, call.shopId))),
    budget_dada: fee(6),
    budget_dada_especial: fee(Number(allcost) > 100 ? 11 : 9),
    budget_judan: brands[0]!.total_fee,
    budget_judan_max: brands.at(-1)!.total_fee,
    budget_judan_list: brands,
  }
}

/** Does the same to each of the orders that still allows it. */
function batch(call: Call, ids: unknown, fits: Step['fits'], change: Step['change']) {
  // An id that ownOrder refuses stops the whole batch before any change, whereas orders in the
  // wrong state are just skipped.
  const orders = idsOf(ids)
    .map((id) => ownOrder(call, id))
    .filter(fits)
  // An empty selection is refused too, so the reported count is at least 1.
  if (!orders.length) throw new Refusal(CHANGED)
  changeOrders(call.world, orders, (order) => change(order, call.params))
  return orders.length
}

export const actions: Domain = {
  'GET /api/pos/dealOrder': dealOrder,
  'POST /api/pos/dealOrder': dealOrder,
  'GET /api/pos/mergeOrder': mergeOrder,
  'GET /api/pos/confirmRider': confirmRider,
  'POST /api/order/orderErrands': orderErrands,
  'GET /api/order/estimatedFreight': estimatedFreight,
  'GET /api/order/collectMoney': (call) => {
    const paid = { status: 3, suretime: call.world.time() }
    const offline = { ...paid, paystatus: 1, payresult: '线下收款' }
    // Orders paid earlier keep their payment method; only unpaid ones are marked as collected
    // offline.
    const count = batch(call, call.params.ids, isServed, ({ paystatus }) => (paystatus ? paid : offline))
    return answer({ msg: `已完成${count}笔订单` })
  },
  'POST /api/pos/batchConfirmReceipt': (call) => {
    // Receipt is the first step, so it applies only while designated_status is still 0.
    const isDue = (order: DemoOrder) =>
      order.designated_name_status > 1 && !order.designated_status && canShip(order)
    const count = batch(call, call.params.ids, isDue, () => ({ designated_status: 1 }))
    return answer({ msg: `已收货${count}笔订单` })
  },
  'POST /api/pos/shopBulkShipment': (call) => {
    const count = batch(call, call.params.orderids, canShip, ship)
    return answer({ msg: `已发货${count}笔订单` })
  },
  'GET /api/pos/printOrder': (call) => {
    // Called for its check alone: an order that is not the shop's own is refused.
    ownOrder(call, call.params.order_id)
    return answer({ msg: '已发送到打印机' })
  },
  'GET /api/pos/cancelCoupon': (call) => {
    const order = ownOrder(call, call.params.id)
    if (!order.is_verification || order.status !== 3) throw new Refusal('该核销已撤销')
    changeOrder(call.world, order, { status: 4 })
    return answer({ msg: '已撤销核销' })
  },
}

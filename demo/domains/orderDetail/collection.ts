/*
 * Settles orders at the shop: discounts, vouchers, the guest's payment, closing and reopening.
 * Staff actions load the order with a check of its state and pass their changes to `amend`, which
 * works out the total again and logs them. `pay` stands apart, as the guest acts there: it goes to
 * `changeOrder` directly and leaves the total alone. The payment check counts its calls per order
 * and in the end calls `pay` itself.
 */
import { toCents } from '@/common/values'
import { answer, type Call, type Domain, open, Refusal, type World } from '../../domain'
import { discountsOf, goodsCents, sumOf, type Voucher } from '../orders/bill'
import type { DemoOrder } from '../orders/sample'
import { CHANGED, changeOrder, orderById, ordersOf, ownOrder } from '../orders/store'
import { amend } from './change'

/**
 * Used vouchers are recognised by object identity, so orders must hold these very objects; a copy
 * would count as unused.
 */
const vouchers: Voucher[] = [
  {
    coupon_id: 88123,
    coupon_type: 3,
    coupon_name: '双人暖心套餐',
    money: '30.00',
    goods_list: [
      { type: '主食', goods: [{ name: '招牌砂锅粥', num: 1 }] },
      {
        type: '小菜',
        goods: [
          { name: '虾饺皇', num: 1 },
          { name: '蒜蓉时蔬', num: 1 },
        ],
      },
    ],
  },
  { coupon_id: 88124, coupon_type: 999, coupon_name: '10元代金券', money: '10.00' },
]

/**
 * Guards the actions that change what is owed: a paid order, or one with a status above 3, is
 * refused as changed.
 */
function unpaidOrder(call: Call, id: unknown) {
  const order = ownOrder(call, id)
  if (order.paystatus || order.status > 3) throw new Refusal(CHANGED)
  return order
}

function adjustCost(call: Call) {
  const order = unpaidOrder(call, call.params.orderid)
  const given = Object.entries(JSON.parse(String(call.params.adjust)) as Record<string, unknown>)
  // Written as a negation so that NaN is caught as well: 'abc' fails `>= 0` just as -1 does.
  if (given.some(([, value]) => !(Number(value) >= 0))) throw new Refusal('请输入正确的金额')
  const adjust = Object.fromEntries(given.map(([id, value]) => [id, String(value)]))
  // Tries the new values on a copy, so a refusal below leaves the order as it was.
  const discounts = discountsOf({ ...order, adjust })
  if (discounts.some(({ cents }) => cents < 0)) throw new Refusal('折扣需在0到10之间')
  // Discounts equal to the goods are allowed; an order brought down to 0 can then be closed by
  // `orderBill`.
  if (sumOf(discounts) > goodsCents(order)) throw new Refusal('优惠金额不能大于订单金额')
  return amend(call, order, '调整优惠', { adjust })
}

function writeOff(call: Call) {
  const { id, type, order_id } = call.params
  const order = unpaidOrder(call, order_id)
  const voucher = vouchers.find((one) => one.coupon_id === Number(id) && one.coupon_type === Number(type))
  if (!voucher) throw new Refusal('券码无效')
  // Looks through all orders of the world, this one included, so a voucher counts once overall.
  if (ordersOf(call.world).some((other) => other.vouchers.includes(voucher))) throw new Refusal('该券已核销')
  const { body } = amend(call, order, '核销', { vouchers: [...order.vouchers, voucher] })
  return answer({ ...body, data: { money: voucher.money } })
}

export function pay(world: World, id: unknown) {
  const order = orderById(world, id)
  if (!order) throw new Refusal('订单不存在')
  // A repeated scan ends quietly, without a second log entry.
  if (order.paystatus) return
  const entry = { content: '扫码支付', username: order.username, create_time: world.time() }
  changeOrder(world, order, { paystatus: 1, payresult: '微信支付', log: [...order.log, entry] })
}

/** How often a phone has asked whether an order is paid. */
const checks = (world: World) => world.slice('payment checks', () => new WeakMap<DemoOrder, number>())
/** With nobody to scan the code, the sample guest pays by this check. */
const PATIENCE = 3

function checkPayment(call: Call) {
  const { world } = call
  const order = ownOrder(call, call.params.order_id)
  // Counts 1 and 2 report the order as it stands; the third pays it first.
  const count = (checks(world).get(order) ?? 0) + 1
  if (count >= PATIENCE) pay(world, order.id)
  // Reads `paystatus` after `pay`, so it depends on `changeOrder` updating this same object. A
  // paid order goes back to 0, and after a reversed settlement the count starts afresh.
  checks(world).set(order, order.paystatus ? 0 : count)
  return { paid: order.paystatus === 1 }
}

export const collection: Domain = {
  'GET /api/pos/orderCostAdjust': adjustCost,
  'GET /api/pos/goodsJuanDetailDel': writeOff,
  'GET /api/pos/memberCouponCancel': (call) => {
    const order = unpaidOrder(call, call.params.order_id)
    const left = order.vouchers.filter(({ coupon_id }) => coupon_id !== Number(call.params.id))
    // Equal lengths mean the filter removed nothing, so the voucher was not on this order.
    if (left.length === order.vouchers.length) throw new Refusal('该券未核销')
    return amend(call, order, '取消核销', { vouchers: left })
  },
  'GET /api/pos/orderPayable': (call) =>
    amend(call, unpaidOrder(call, call.params.orderid), '开启用户支付', { is_payable: 1 }),
  'GET /api/payment/collectionCode': open(({ world, params }) => pay(world, params.orderid)),
  'POST /api/payment/check': checkPayment,
  'GET /api/pos/orderBill': (call) => {
    const order = unpaidOrder(call, call.params.order_id)
    // Closes only what vouchers or discounts cover in full; anything still owed has to be paid.
    if (toCents(order.allcost) > 0) throw new Refusal('订单还有未付金额')
    return amend(call, order, '结单', { paystatus: 1, payresult: '优惠抵扣', status: 3, is_make: 1 })
  },
  'GET /api/pos/Reverse_settlement': (call) => {
    // Uses `ownOrder`, since a settled order is normally paid and `unpaidOrder` would refuse it.
    // Vouchers and discounts stay on the reopened order.
    const order = ownOrder(call, call.params.orderid)
    if (order.status !== 3) throw new Refusal(CHANGED)
    return amend(call, order, '反结算', { paystatus: 0, payresult: '餐后付款', status: 2 })
  },
}

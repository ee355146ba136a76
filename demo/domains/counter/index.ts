/*
 * Connects the shop menu and the cart to orders for a clerk who orders on behalf of guests. A
 * first order takes the cart as batch 0 and is marked as unpaid; dishes added later join the same
 * order under a higher batch number. Both ways go through `checkOut`, which empties the cart.
 */
import type { ShopMenu } from '@/common/api/records/menu'
import { type Call, type Domain, Refusal, type SamplePage } from '../../domain'
import { shopById } from '../../people'
import { goodsOnSale } from '../goods/catalogue'
import { amend } from '../orderDetail/change'
import { createOrder } from '../orders'
import { ownOrder } from '../orders/store'
import { addGoods, cartOf, checkOut, reduceGoods, shopCart } from './cart'
import { inMenuForm } from './menu'

function shopShowMenu(call: Call): ShopMenu {
  const shop = shopById(call.world, Number(call.params.shopid))
  if (!shop) throw new Refusal('店铺不存在')
  const shopinfo = { shopname: shop.shopname, goodattrdefault: String(shop.goodattrdefault) }
  return {
    shopinfo,
    goodstype: inMenuForm(call, goodsOnSale(call.world, shop.id)),
  }
}

/** A new order that is paid after the meal. */
function create(call: Call) {
  const { world, shopId, params } = call
  // This must come before `checkOut`, which would turn an empty cart into an order without goods.
  if (!cartOf(call).size) throw new Refusal('购物车为空')
  const changes = {
    order_goods: checkOut(call, 0),
    people_number: Number(params.people),
    buycode: String(params.desk_code),
    content: String(params.remark),
    is_behalf_customers: 1,
    paystatus: 0,
    payresult: '餐后付款',
  }
  return { order_id: createOrder(world, { shopId, kind: 'dinein', changes }).id }
}

function addcreate(call: Call) {
  const order = ownOrder(call, call.params.orderid)
  // An order with a status above 2 is refused before the cart is emptied, so the chosen dishes
  // stay in it.
  if (order.status > 2) throw new Refusal('订单已结束，不能加菜')
  // Goods without a batch count as 0. An order with only its first goods gives 1, one with batches
  // 0 and 1 gives 2, and the leading 0 keeps Math.max from returning -Infinity for an empty list.
  const batch = Math.max(0, ...order.order_goods.map(({ batch = 0 }) => batch)) + 1
  return amend(call, order, '加菜', { order_goods: [...order.order_goods, ...checkOut(call, batch)] })
}

export const operations: Domain = {
  'GET /api/wxsite/shopShowMenu': shopShowMenu,
  'GET /api/cart/shopCart': shopCart,
  'GET /api/cart/addGoods': addGoods,
  'GET /api/cart/reduceGoods': reduceGoods,
  'GET /api/cart/removeShopCart': (call) => cartOf(call).clear(),
  'POST /api/order/create': create,
  'GET /api/order/addcreate': addcreate,
}

export const pages: SamplePage[] = [
  { address: 'package/order/menu/index?title=代客点餐', text: '招牌砂锅粥' },
  { address: 'package/order/payment/index/index?shopId=1001', text: '周记砂锅粥' },
]

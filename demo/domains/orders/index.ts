import type { Domain, World } from '../../domain'
import { shopById } from '../../people'
import { actions } from './actions'
import { orderList } from './lists'
import { reservations } from './reservations'
import { riders } from './riders'
import { addOrder, type DemoOrder, type OrderKind } from './sample'
import { storeOf } from './store'

export { changeOrder, orderById } from './store'

export interface NewOrder {
  shopId: number
  /** A believable one when not given. */
  kind?: OrderKind
  /** Fields that this order has of its own. */
  changes?: Partial<DemoOrder>
}

/** What comes in on a usual day: the more often listed, the more frequent. */
const usual: OrderKind[] = ['dinein', 'dinein', 'dinein', 'delivery', 'delivery', 'errand', 'shop', 'pickup']

/** A customer orders: the phones of the shop ring and show it. */
export function createOrder(world: World, { shopId, kind, changes }: NewOrder) {
  const { orders } = storeOf(world)
  const drawn = usual[Math.floor(world.random() * usual.length)]!
  const order = addOrder(world, orders, { shopId, kind: kind ?? drawn, changes })
  world.push({ shopId }, { type: 1, isbefore: order.isbefore })
  world.refreshOrders(shopId)
  return order
}

/** Many orders at once, for measuring. */
export function fillShop(world: World, shopId: number, count: number, kind: OrderKind = 'dinein') {
  const { orders } = storeOf(world)
  for (let i = 0; i < count; i++) addOrder(world, orders, { shopId, kind, ago: i / 60 })
  world.refreshOrders(shopId)
}

export const operations: Domain = {
  'GET /api/pos/appOrder': orderList,
  ...actions,
  ...reservations,
  ...riders,

  'GET /api/pos/setSpeak': ({ world, shopId }) => ({ open: shopById(world, shopId)?.is_speak ?? 1 }),
  'POST /api/pos/setSpeak': ({ world, shopId }) => {
    const shop = shopById(world, shopId)
    if (shop) shop.is_speak = Number(shop.is_speak === 0)
  },
  'GET /api/pos/courierPrinterInfo': () => ({ name: '配送单打印机' }),
  'GET /api/pos/courierDeliveryShopPrinterInfo': () => ({ name: '配送单打印机' }),
}

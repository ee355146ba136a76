import { Refusal, type World } from '../../domain'
import { DemoWorld } from '../../world'
import type { DemoOrder } from './sample'
import { seedOrders } from './seed'
import { stageOf } from './stage'

interface Label {
  id: number
  title: string
  buyeruid: number
  shopid: number
}

export interface Store {
  orders: DemoOrder[]
  labels: Label[]
}

export const storeOf = (world: World) => world.slice<Store>('orders', seedOrders)

const MINUTE = 60

/** What happens by itself: nobody accepted it, the platform's courier came, the courier arrived. */
function passTime(order: DemoOrder, now: number) {
  const isNew = order.status < 2 && !order.is_make && !order.is_designated && !order.reservation_id
  if (isNew && order.overtime + 10 * MINUTE < now) order.status = 4
  if (!order.courier_since || order.status > 2) return
  const waited = now - order.courier_since
  if (waited > 3 * MINUTE) Object.assign(order, { status: 2, label_errands: '骑手配送中' })
  if (waited > 15 * MINUTE) {
    Object.assign(order, { status: 3, label_errands: '已送达', suretime: order.courier_since + 15 * MINUTE })
  }
}

/** The orders of one shop, or of all. */
export function ordersOf(world: World, shopId?: number) {
  const now = world.time()
  const orders = storeOf(world).orders.filter(
    (order) => !order.merged_into && (!shopId || order.shopid === shopId),
  )
  for (const order of orders) passTime(order, now)
  return orders
}

export const orderById = (world: World, id: unknown) =>
  ordersOf(world).find((order) => order.id === Number(id))

/** The id of a seeded order of the sample shop, for the table of pages. */
export const sampleOrderId = (fits: (order: DemoOrder) => boolean) =>
  ordersOf(new DemoWorld({ refreshOrders() {}, push() {} }), 1001).find(fits)!.id

/** One of the shop's own orders. */
export function ownOrder({ world, shopId }: { world: World; shopId: number }, id: unknown) {
  const order = orderById(world, id)
  if (!order || order.shopid !== shopId) throw new Refusal('订单不存在')
  return order
}

/** No rider is awaited or under way any more. */
const endRide = ({ zt_send_id }: DemoOrder) => (zt_send_id ? { zt_send_status: 3 } : { zt_send_type: 0 })

/** Changes orders, and the phones of their shops hear of it once. */
export function changeOrders(
  world: World,
  orders: DemoOrder[],
  change: (order: DemoOrder) => Partial<DemoOrder>,
) {
  for (const order of orders) {
    const before = stageOf(order)
    Object.assign(order, change(order))
    if (stageOf(order) !== before)
      order.log.push({ content: stageOf(order), username: order.shopname, create_time: world.time() })
    if (order.status > 2) Object.assign(order, endRide(order))
  }
  for (const shopId of new Set(orders.map(({ shopid }) => shopid))) world.refreshOrders(shopId)
}

export const changeOrder = (world: World, order: DemoOrder, changes: Partial<DemoOrder>) =>
  changeOrders(world, [order], () => changes)

/** Ids joined by commas, or a list of them. */
export const idsOf = (given: unknown) =>
  String(given ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number)

export function groupBy<Item, Key>(items: Item[], keyOf: (item: Item) => Key) {
  const groups = new Map<Key, Item[]>()
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item])
  return [...groups]
}

/** The refusal when another phone was faster. */
export const CHANGED = '订单状态已变化，请刷新后重试'

export const delivered = (world: World) => ({
  status: 3,
  designated_status: 2,
  designated_address_status: 2,
  sort_status: 3,
  suretime: world.time(),
})

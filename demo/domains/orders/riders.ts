/*
 * Serves the rider's pages and actions. `riderStatus` reduces an order to one number from 0 to 4,
 * and the tabs, the counts and the checks in `taken` use it. A run goes from grabbing to pickup to
 * delivery; each action first lets `taken` check its orders and then changes them together, so
 * that a refusal leaves them as they were. `riderAppOrder` filters orders, groups them into cards,
 * then filters, sorts and pages the cards.
 */
import type {
  RiderCard,
  RiderLineGroup,
  RiderOrderItem,
  RiderOrderList,
  RiderPlace,
  SamePlaceOrder,
} from '@/common/api/records/order'
import type { BusyCourier, NearbyPoints } from '@/common/api/records/station'
import dayjs from 'dayjs'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { pageOf } from '../../paging'
import { memberById, shopById } from '../../people'
import { destinationOf, kmBetween, pickupPoints, pointLogo } from './places'
import type { DemoOrder } from './sample'
import { changeOrders, delivered, groupBy, idsOf, orderById, ordersOf } from './store'

/**
 * In seconds: an order is due 90 minutes after it was created.
 */
const PROMISE = 90 * 60
const NO_LINE = '未编号'

/** Where a rider's order stands: 0 new, 1 grabbed, 2 picked up, 3 delivered, 4 cancelled. */
function riderStatus({ status, zt_send_id, zt_send_status }: DemoOrder) {
  if (status > 3) return 4
  if (status === 3) return 3
  // Without a rider the order is new, whatever `zt_send_status` holds.
  return zt_send_id ? zt_send_status : 0
}

/** The rider's tabs by the key sent. */
const tabStatus: Record<string, number> = { 1: 0, 2: 1, 5: 2, 3: 3, 4: 4 }

/** Orders that ask for a rider and are free or this rider's. */
const ridersOrders = ({ world, uid }: Call, status: number) =>
  ordersOf(world).filter(
    (order) =>
      order.zt_send_type === 2 && riderStatus(order) === status && (status === 0 || order.zt_send_id === uid),
  )

/** Every shop that rider orders come from has a place on a delivery line. */
export function pickupPlace({ world }: Call, shopId: number): RiderPlace {
  const { id, shopname, shopaddress, shopphone, lat, lng } = shopById(world, shopId)!
  const line_no = { 1000: '3', 1001: '12', 1002: '7' }[id] ?? ''
  return { id, shopname, contactname: shopname, address: shopaddress, phone: shopphone, line_no, lat, lng }
}

/**
 * A weight of 5 pays 3 + 2.5, as the text '5.50'.
 */
export const riderMoney = ({ weight }: DemoOrder) => (3 + weight / 2).toFixed(2)

function riderOrder({ world }: Call, order: DemoOrder): RiderOrderItem {
  const shop_info = destinationOf(order)
  // Half an hour after ordering, 60 minutes remain; past the deadline the rest stays at 0.
  const deadline = order.created + PROMISE
  return {
    id: order.id,
    daycode: order.daycode,
    zt_send_daycode: 0,
    shop_info,
    line_no: shop_info.line_no,
    distance_km: kmBetween(shopById(world, order.shopid)!, shop_info),
    highlight: order.song_mode === 1,
    rider_money: riderMoney(order),
    package_num: order.package_num || order.order_goods.length,
    weight: order.weight,
    song_mode: order.song_mode,
    addtime_format: order.addtime,
    send_time: order.send_time,
    remaining_minutes: Math.max(0, Math.floor((deadline - world.time()) / 60)),
    deadline: dayjs.unix(deadline).format('HH:mm'),
    huodaofukuan_status: order.cash_on_delivery ? 1 + order.paystatus : 0,
    tags: order.reservation_id ? ['代送'] : ['团购'],
    reservation_id: order.reservation_id,
    is_arrears: order.is_arrears,
    is_designated: order.is_designated,
    zt_go_type: order.zt_go_type,
    ziti_master_ids: order.is_designated ? String(order.designated_address_id) : '',
    designated_address_id: order.designated_address_id,
    ziti_method: order.ziti_method,
  }
}

/**
 * Rounded to one decimal, as sums of fractions drift: 0.1 + 0.2 would show 0.30000000000000004.
 */
const weigh = (orders: { weight: number }[]) =>
  Math.round(orders.reduce((sum, { weight }) => sum + weight, 0) * 10) / 10

/**
 * The heading takes its name from the group's first order, so the sequence of `orders` decides it.
 */
const lineGroups = (orders: RiderOrderItem[]): RiderLineGroup[] =>
  groupBy(orders, ({ line_no }) => line_no || NO_LINE).map(([line_no, order]) => ({
    line_no,
    statistics: {
      order_count: order.length,
      total_weight: weigh(order),
      shop_name: line_no === NO_LINE ? '' : `${order[0]!.shop_info.shopname}方向`,
    },
    order,
  }))

/** Route sharing: places and lines that the rider's running orders already have. */
function shared(call: Call): (order: DemoOrder) => boolean {
  // Grabbed and picked up orders of this rider. When there are none, a chosen trait matches
  // nothing and the list is empty.
  const running = [1, 2].flatMap((status) => ridersOrders(call, status))
  const traits: Record<string, (order: DemoOrder) => unknown> = {
    same_destination: (order) => destinationOf(order).id,
    same_pickup: ({ shopid }) => shopid,
    same_pickup_line: ({ shopid }) => pickupPlace(call, shopid).line_no,
    same_send_line: (order) => destinationOf(order).line_no,
  }
  // Unknown names drop out, and so does the empty one that splitting '' yields; with nothing
  // chosen there is no filter.
  const chosen = String(call.params.shunlu ?? '')
    .split(',')
    .flatMap((name) => traits[name] ?? [])
  // One shared trait is enough. An empty line number matches nothing, so two places without a line
  // do not count as one route.
  return (order) =>
    !chosen.length ||
    chosen.some((trait) => running.some((other) => trait(other) && trait(other) === trait(order)))
}

function riderAppOrder(call: Call): RiderOrderList {
  const { params } = call
  const status = tabStatus[String(params.type)] ?? 0
  // 0 stands for an unknown position; the cards then get distance 0 and so stay within a distance
  // limit.
  const here = { lat: Number(params.lat) || 0, lng: Number(params.lng) || 0 }
  const from = Number(params.line_no_from) || 0
  const to = Number(params.line_no_to) || Infinity

  // What is still to be picked up is grouped by pickup place alone.
  const isGrouped = status < 2
  const found = ridersOrders(call, status).filter(isGrouped ? shared(call) : () => true)
  // A card covers all of a shop's orders up to pickup, and a single order afterwards.
  const cards = groupBy(found, (order) => (isGrouped ? String(order.shopid) : `${order.shopid} ${order.id}`))
    .map(([, orders]): RiderCard => {
      const place = pickupPlace(call, orders[0]!.shopid)
      const items = orders.map((order) => riderOrder(call, order))
      const package_num = items.reduce((sum, item) => sum + item.package_num, 0)
      const distance_km = here.lat ? kmBetween(here, place) : 0
      return {
        rider_order_status: status,
        shop_info: { ...place, distance_km, package_num, weight: weigh(items) },
        shop_pickup_tags: items.length > 1 ? ['多单同取'] : [],
        order: isGrouped ? lineGroups(items) : items,
      }
    })
    .filter(({ shop_info: { distance_km, line_no } }) => {
      const line = Number(line_no) || 0
      const isOnLine = (!from && to === Infinity) || (line >= from && line <= to)
      // Line and distance narrow new orders only; what a rider has already taken stays listed
      // wherever it is.
      return status > 0 || (isOnLine && (!params.distance || distance_km <= Number(params.distance)))
    })

  // Puts places without a line last by default, but first in sorting 2, which runs downwards.
  const line = ({ shop_info }: RiderCard) => Number(shop_info.line_no) || 999
  const sortings: Record<number, (one: RiderCard, other: RiderCard) => number> = {
    2: (one, other) => line(other) - line(one),
    3: (one, other) => one.shop_info.distance_km - other.shop_info.distance_km,
  }
  cards.sort(sortings[Number(params.all_search)] ?? ((one, other) => line(one) - line(other)))

  // Counts orders before route sharing, line and distance filter them, while `total` counts the
  // cards left.
  const count = (status: number) => ridersOrders(call, status).length
  return {
    list: pageOf(cards, params.page).list,
    total: cards.length,
    wait_num: count(0),
    send_num: count(1),
    over_num: count(3),
  }
}

/** The orders of a rider's action; refused as a whole when one of them has gone. */
function taken(call: Call, ids: unknown, statuses: number[]) {
  // Ids that find no order are left out. `every` would accept an empty list, hence the test of the
  // length below.
  const orders = idsOf(ids).flatMap((id) => orderById(call.world, id) ?? [])
  const isMine = (order: DemoOrder) =>
    order.zt_send_type === 2 &&
    statuses.includes(riderStatus(order)) &&
    (!order.zt_send_id || order.zt_send_id === call.uid)
  if (!orders.length || !orders.every(isMine)) throw new Refusal('订单已被处理，请刷新后重试')
  return orders
}

/** The actions of the rider's cards, by their `dostring`. */
export const riderActions: Record<string, (call: Call) => unknown> = {
  jiedan: (call) => {
    const orders = taken(call, call.params.rider_ids, [0])
    changeOrders(call.world, orders, () => ({ zt_send_id: call.uid, zt_send_status: 1 }))
    return answer({ msg: '抢单成功' })
  },
  quhuo: (call) => {
    const orders = taken(call, call.params.rider_ids, [1])
    // Both fields matter: `zt_send_status` 2 moves the order on to the rider's next tab, and
    // `designated_status` 1 lets `canFinish` accept a stocked delivery.
    changeOrders(call.world, orders, () => ({ zt_send_status: 2, designated_status: 1 }))
    return answer({ msg: '取货成功' })
  },
  songda: (call) => {
    const { orderid, rider_ids, photos, new_designated_address_id: moved } = call.params
    // Status 1 is allowed too, so a rider can deliver without having reported the pickup.
    const orders = taken(call, rider_ids || orderid, [1, 2])
    if (!Array.isArray(photos) || !photos.length) throw new Refusal('请拍照片后再点击送达')
    if (orders.some(({ is_arrears }) => is_arrears)) throw new Refusal('该用户欠费')
    // New photos go after those already there. When `moved` is missing or no number, the pickup
    // point stays.
    changeOrders(call.world, orders, (order) => ({
      ...delivered(call.world),
      photos: [...order.photos, ...(photos as DemoOrder['photos'])],
      designated_address_id: Number(moved) || order.designated_address_id,
    }))
    return answer({ msg: '已送达' })
  },
  quxiao: (call) => {
    // Possible only before pickup. Clearing both fields makes the order new again for all riders.
    const orders = taken(call, call.params.orderid, [1])
    changeOrders(call.world, orders, () => ({ zt_send_id: 0, zt_send_status: 0 }))
    return answer({ msg: '已取消，订单回到新订单' })
  },
}

const samePlace = (order: DemoOrder): SamePlaceOrder => ({
  id: order.id,
  dno: String(order.daycode),
  zt_send_daycode: 0,
  zt_weight: order.weight,
  line_no: destinationOf(order).line_no,
})

export const riders: Domain = {
  'GET /api/pos/riderAppOrder': riderAppOrder,
  'GET /api/pos/riderSamePickupList': (call) => {
    const chosen = idsOf(call.params.order_ids)
    const others = ridersOrders(call, 1).filter(
      ({ id, shopid }) => shopid === Number(call.params.shopid) && !chosen.includes(id),
    )
    return { list: others.map(samePlace) }
  },
  'GET /api/pos/riderSameDeliveryList': (call) => {
    const order = orderById(call.world, call.params.order_id)
    if (!order) throw new Refusal('订单不存在')
    const place = destinationOf(order)
    // Compares objects, so `orderById` and `ordersOf` have to hand out the same ones. A home's
    // place id is the order's own, so two home deliveries to one address do not match.
    const others = ridersOrders(call, 2).filter(
      (other) => other !== order && destinationOf(other).id === place.id,
    )
    return { list: others.map(samePlace), delivery_line_no: place.line_no }
  },
  'GET /api/pos/riderNearbyPickup': ({ params, link }): NearbyPoints => {
    const points = pickupPoints.map((point) => ({
      ...point,
      shoplogo: link(pointLogo(point)),
      service_type: point.line_no ? ['冷藏', '保温箱'] : [],
    }))
    // Without a known point, `current` is empty and every `juli` is blank.
    const current = points.find(({ id }) => id === Number(params.shopid))
    const list = points.map((point) => ({ ...point, juli: current ? `${kmBetween(current, point)}km` : '' }))
    return { current: current ?? {}, list }
  },
  'GET /api/pos/courierDeliveryRiderPrintList': ({ world, shopId, uid: self }): BusyCourier[] => {
    // A rider also brings what other shops have given out.
    const isSeen = ({ shopid, zt_send_id }: DemoOrder) => shopid === shopId || zt_send_id === self
    // Status 1 or 2 implies a rider, so no group forms for `zt_send_id` 0.
    const running = ordersOf(world).filter((order) => isSeen(order) && [1, 2].includes(riderStatus(order)))
    return groupBy(running, ({ zt_send_id }) => zt_send_id).map(([uid, orders]) => {
      const { username = '', phone = '' } = memberById(world, uid) ?? {}
      return { uid, username, phone, is_self: uid === self, delivery_count: orders.length }
    })
  },
  'POST /api/pos/printCourierDeliveryOrders': () => answer({ msg: '已发送到打印机' }),
}

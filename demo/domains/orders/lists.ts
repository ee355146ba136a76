/*
 * Answers the order pages of a shop: filters its orders by time, tab, sub-tab, age and search,
 * sorts them and dresses each row for display. `progressOf` derives an order's list from its
 * fields on every call, and the tabs, the counts and the reservation actions rest on that answer,
 * so a change there moves orders in all of them. Reservations are kept apart from the paged rows
 * unless a start time is given. The counters come from the time-filtered orders, before tab or
 * search narrow them.
 */
import dayjs from 'dayjs'
import type { OrderInfo, OrderList, OrderListName, OrderTabId } from '@/common/api/records/order'
import type { Call } from '../../domain'
import { pageOf } from '../../paging'
import { shopById } from '../../people'
import { destinationOf, kmBetween } from './places'
import type { DemoOrder } from './sample'
import { groupBy, ordersOf, storeOf } from './store'

/** The list in which an order's progress puts it. */
export function progressOf(order: DemoOrder): OrderListName {
  // The sequence of these tests matters: closed and finished orders leave first, and a reservation
  // is judged by its stocking alone, even when it also has a pickup point.
  if (order.status > 3) return order.is_reback === 2 ? 'refund' : 'cancel'
  if (order.status === 3) return 'over'
  if (order.reservation_id) return order.is_stock_up ? 'is_send' : 'waitsend'
  if (order.is_designated) {
    // With `designated_name_status` 3 the first step is not enough: `designated_status` 1 gives 1
    // > 1, so the order still waits, while with another value 1 > 0 sends it. A rider's pickup
    // (`zt_send_status` 2) sends it either way.
    const stepsBefore = order.designated_name_status === 3 ? 1 : 0
    return order.designated_status > stepsBefore || order.zt_send_status === 2 ? 'is_send' : 'waitsend'
  }
  if (order.status === 2) return 'is_send'
  return order.is_make ? 'waitsend' : 'wait'
}

type Test = (order: DemoOrder) => boolean
const any: Test = () => true

/**
 * Closed orders no longer ask, but a finished one with status 3 can, and then stands under both
 * 'over' and 'refund'.
 */
const wantsRefund: Test = ({ is_reback, status }) => status <= 3 && (is_reback === 1 || is_reback === 4)
export const isPaid: Test = ({ paystatus, cash_on_delivery }) => paystatus === 1 || cash_on_delivery === 1

/** An order whose refund is asked for stands in two lists until that is settled. */
export const isIn =
  (tab: OrderTabId): Test =>
  (order) =>
    tab === 'all' || progressOf(order) === tab || (tab === 'refund' && wantsRefund(order))

/** The sub-tabs of 待完成, by the value sent. */
const sendTypes = {
  1: ({ reservation_id, rev_type }: DemoOrder) => reservation_id > 0 && rev_type === 0,
  2: ({ reservation_id, rev_type }: DemoOrder) => reservation_id > 0 && rev_type === 1,
  3: ({ designated_name_status: place }: DemoOrder) => place === 1 || place === 3,
  4: ({ designated_name_status: place }: DemoOrder) => place === 2,
  5: ({ is_arrears }: DemoOrder) => is_arrears === 1,
}

/**
 * Counts midnights, not spans of 24 hours: an order of 23:50 is one day old at 00:10.
 */
const daysOld = ({ created }: DemoOrder) =>
  dayjs().startOf('day').diff(dayjs.unix(created).startOf('day'), 'day')
const sendTimes: Record<number, Test> = {
  1: (order) => daysOld(order) > 1,
  2: (order) => daysOld(order) === 1,
  3: (order) => daysOld(order) === 0,
}

/** The customer's group-buy orders that wait at the station; they go along with the parcels. */
export const groupBuysOf = ({ world, shopId }: Call, { buyeruid }: DemoOrder) =>
  ordersOf(world, shopId).filter(
    (order) => order.designated_name_status === 2 && order.buyeruid === buyeruid && order.status < 3,
  )

/** How many of them can be stocked, and how many are. */
export function groupBuyCounts(call: Call, order: DemoOrder) {
  const groupBuys = groupBuysOf(call, order)
  return {
    yuji_tuangou_num: groupBuys.length,
    yibei_tuangou_num: groupBuys.filter(({ ziti_beihuo }) => ziti_beihuo).length,
  }
}

/** An order as the pages get it. */
export function present(call: Call, order: DemoOrder, tab: OrderTabId): OrderInfo {
  const { world, link } = call
  // Within a tab the row takes the tab's name, so a running order listed under 'refund' counts as
  // closed here and shows the customer's whole phone number instead of the last four digits.
  const list = tab === 'all' ? progressOf(order) : tab
  const isClosed = list === 'refund' || list === 'cancel'
  const isServed = order.is_goshop === 1 && order.is_make === 1 && order.status < 3
  // Paid and without a step taken. `designated_name_status` then decides which of `is_receipt` and
  // `piliang_fahuo` can be set, never both.
  const isUntouched =
    order.is_designated === 1 && order.status < 3 && !order.designated_status && isPaid(order)
  const isShipped = order.designated_name_status === 1
  return {
    ...order,
    order_type_name: list,
    logo: link(order.logo),
    order_goods: order.order_goods.map((goods) => ({ ...goods, img: goods.img && link(goods.img) })),
    buyerphone: isClosed ? order.userphone : order.userphone.slice(-4),
    designated_info: {
      user_info: { name: order.buyername, phone: order.userphone },
      business_info: { name: destinationOf(order).shopname, address: destinationOf(order).address },
      ...order.designated_info,
    },
    is_time_out: Number(order.order_type === 2 && order.meal_time <= world.time()),
    is_collect: Number(isServed && order.buyeraddress !== '买单' && !wantsRefund(order)),
    is_receipt: Number(isUntouched && !isShipped),
    piliang_fahuo: Number(isUntouched && isShipped && order.zt_send_type !== 2),
    ...(order.reservation_id > 0 && groupBuyCounts(call, order)),
    label_list: storeOf(world)
      .labels.filter(({ buyeruid }) => buyeruid === order.buyeruid)
      .map(({ title }) => title),
  }
}

type Compare = (one: DemoOrder, other: DemoOrder) => number
/**
 * `daycode` settles the sequence of orders created in the same second.
 */
export const newestFirst: Compare = (one, other) => other.created - one.created || other.daycode - one.daycode

function sorting({ world, shopId, params }: Call): Compare {
  const shop = shopById(world, shopId)!
  const distance = (order: DemoOrder) => {
    const place = destinationOf(order)
    // A place without coordinates counts as 0 km and so comes last in sorting 3, which starts with
    // the farthest.
    return place.lat ? kmBetween(shop, place) : 0
  }
  const sortings: Record<number, Compare> = {
    1: (one, other) => newestFirst(other, one),
    3: (one, other) => distance(other) - distance(one),
    4: (one, other) => one.shopname.localeCompare(other.shopname, 'zh'),
  }
  return sortings[Number(params.all_search)] ?? newestFirst
}

/** What is picked up comes first. Deliveries to one address follow each other, with a heading on the first. */
function groupByAddress(orders: DemoOrder[]) {
  // Sorts a copy to leave the caller's array alone. The sort is stable, so within pickups and
  // within deliveries the chosen sorting stays.
  const pickupsFirst = [...orders].sort((one, other) => other.rev_type - one.rev_type)
  // A pickup has its own id as key and thus forms a group of one with `is_head` 0; three
  // deliveries to one address share a group, each with `total` 3.
  const groups = groupBy(pickupsFirst, ({ rev_type, id, buyeraddress }) => (rev_type ? id : buyeraddress))
  return groups.flatMap(([, group]) =>
    group.map((order, i) => ({ ...order, is_head: Number(!i && !order.rev_type), total: group.length })),
  )
}

export function orderList(call: Call): OrderList {
  const { world, shopId, params } = call
  const { start, end, table, id } = params
  const tab = (params.type || 'all') as OrderTabId
  const page = Number(params.page) || 1
  // Other tabs ignore both filters even when they are sent: `Number(undefined)` finds no entry
  // below, and `any` lets everything through.
  const { issend_search_type: type, issend_search_time: time } = tab === 'is_send' ? params : {}

  // `start` counts in and `end` does not, so adjoining spans share no order.
  const orders = ordersOf(world, shopId).filter(
    ({ created }) => (!start || created >= Number(start)) && (!end || created < Number(end)),
  )
  const found = orders
    .filter(isIn(tab))
    .filter(sendTypes[Number(type) as keyof typeof sendTypes] ?? any)
    .filter(sendTimes[Number(time)] ?? any)
    .filter(({ buycode, daycode }) => !table || buycode === table || String(daycode) === table)
    .sort(sorting(call))
  // The history, which alone names days, gets all orders in one list.
  const isApart: Test = ({ reservation_id }) => reservation_id > 0 && start === undefined
  const reservations = found.filter(isApart)
  const others = found.filter((order) => !isApart(order))
  const headed = tab === 'is_send' ? groupByAddress(reservations) : reservations

  const paged = pageOf(others, page)
  // An order asked for by id is found whatever page it is on, but must still pass the filters
  // above.
  const asked = ({ id: own }: DemoOrder) => own === Number(id)
  const answer = (rows: DemoOrder[]) => rows.map((order) => present(call, order, tab))
  const waiting = orders.filter(isIn('waitsend'))
  const sent = orders.filter(isIn('is_send'))
  const count = (rows: DemoOrder[], test: Test) => rows.filter(test).length
  return {
    list: answer(id ? others.filter(asked) : paged.list),
    // Reservations are few: they all come with the first page.
    yuye_list: answer(id ? headed.filter(asked) : page === 1 ? headed : []),
    count: paged.count,
    wait_num: count(orders, isIn('wait')),
    wait_send_num: waiting.length,
    send_num: sent.length,
    over_num: count(orders, isIn('over')),
    refund_num: count(orders, isIn('refund')),
    address_count: new Set(sent.filter(sendTypes[1]).map(({ buyeraddress }) => buyeraddress)).size,
    is_pick: Number(orders.some(({ is_designated }) => is_designated)),
    have_batch: Number(waiting.some(({ order_type }) => order_type)),
    is_send: {
      daisong: count(sent, sendTypes[1]),
      qujian: count(sent, sendTypes[2]),
      shequtuangou: count(sent, sendTypes[3]),
      ziti: count(sent, sendTypes[4]),
      qianfei: count(sent, sendTypes[5]),
    },
    waitsend: {
      baowen: 0,
      jinrida: 0,
      lencang: 0,
      lendong: 0,
      daishou: count(waiting, sendTypes[4]),
      daisong: count(waiting, sendTypes[1]),
      weibei: count(waiting, ({ photo_list_status }) => !photo_list_status),
      yibei: count(waiting, ({ photo_list_status }) => photo_list_status > 0),
    },
  }
}

import type { OrderFlags, OrderInfo, OrderTabId, ShownOrder } from '@/common/api/records/order'

/** The three lists of a tab. */
export interface Rows {
  /** Reservation orders that are folded away. */
  new_yuye_list: ShownOrder[]
  yuye_list: ShownOrder[]
  list: ShownOrder[]
}

type ListName = keyof Rows
export const noRows: Rows = { new_yuye_list: [], yuye_list: [], list: [] }
export const allRows = ({ new_yuye_list, yuye_list, list }: Rows) => [...new_yuye_list, ...yuye_list, ...list]
export const mapRows = (rows: Rows, change: (list: ShownOrder[], name: ListName) => ShownOrder[]): Rows => ({
  new_yuye_list: change(rows.new_yuye_list, 'new_yuye_list'),
  yuye_list: change(rows.yuye_list, 'yuye_list'),
  list: change(rows.list, 'list'),
})

/** Seconds before its deadline from which a new order is marked. */
const WARNING = 300

const hasDeadline = ({ order_type, is_designated }: OrderInfo) =>
  (order_type === 1 || order_type === 2) && !is_designated

const isLate = (order: OrderInfo, tab: OrderTabId, now: number) =>
  tab === 'wait' && hasDeadline(order) && order.overtime - now < WARNING

/** Seconds until the marks of new orders change next; 0 when a deadline has passed. */
export function untilNextDeadline(orders: OrderInfo[], now: number) {
  const moments = orders
    .filter(hasDeadline)
    .map(({ overtime }) =>
      overtime - now > WARNING ? overtime - now - WARNING : Math.max(0, overtime - now),
    )
  return moments.length ? Math.min(...moments) : undefined
}

/** What the backend sent for a record, to tell whether it has changed since. */
const sent = new WeakMap<OrderInfo, string>()

export function withFlags(order: ShownOrder, flags: Partial<OrderFlags>): ShownOrder {
  const changed = { ...order, ...flags }
  sent.set(changed, sent.get(order) ?? '')
  return changed
}

/** Prepares orders for their cards. Those met before keep their ticks, and stay the same record if nothing changed. */
export function showOrders(orders: OrderInfo[], tab: OrderTabId, before: ShownOrder[], now: number) {
  const known = new Map(before.map((order) => [order.id, order]))
  return orders.map((order): ShownOrder => {
    const text = JSON.stringify(order)
    const old = known.get(order.id)
    const _overtime = isLate(order, tab, now)
    if (old && old._overtime === _overtime && sent.get(old) === text) return old
    const { overOrderCheck = false, moreButtonShow = false } = old ?? {}
    const shown = { ...order, _overtime, overOrderCheck, moreButtonShow }
    sent.set(shown, text)
    return shown
  })
}

/** Folded are those marked so, then monthly ones that nothing has arrived for. */
export function splitReservations(orders: ShownOrder[]) {
  const folded = orders.filter((order) => order.zedie === 1)
  const waiting = orders.filter(
    (order) => order.zedie !== 1 && order.is_auto_status === 1 && order.package_num === 0,
  )
  const new_yuye_list = [...folded, ...waiting]
  return { new_yuye_list, yuye_list: orders.filter((order) => !new_yuye_list.includes(order)) }
}

/** A further page: orders met before take their newer record. */
export function appendRows(old: ShownOrder[], read: ShownOrder[]) {
  const newer = new Map(read.map((order) => [order.id, order]))
  const kept = old.map((order) => newer.get(order.id) ?? order)
  const known = new Set(old.map((order) => order.id))
  return [...kept, ...read.filter((order) => !known.has(order.id))]
}

/** The first pages read anew: what stood among them and did not come again has left. */
export function renewRows(old: ShownOrder[], read: ShownOrder[], isAll: boolean) {
  if (isAll) return read
  const newer = new Set(read.map((order) => order.id))
  const end = old.findLastIndex((order) => newer.has(order.id))
  return [...read, ...old.slice(end + 1)]
}

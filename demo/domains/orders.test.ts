// @vitest-environment node
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import type { OrderList, OrderTabId, RiderCard, RiderOrderList } from '@/common/api/records/order'
import type { BusyCourier } from '@/common/api/records/station'
import { listOf, toCents } from '@/common/values'
import { Answer } from '../domain'
import { memberByName } from '../people'
import { DemoWorld } from '../world'
import { balanceOf, riderWalletOf } from './money/ledger'
import { createOrder, fillShop, operations as domain } from './orders'
import { riderMoney } from './orders/riders'
import type { DemoOrder, OrderKind } from './orders/sample'

const SHOP = 1002
/**
 * Both spies are handed to each new world, so the tests can see which shop was told to refresh and
 * which sound was sent.
 */
const refreshOrders = vi.fn()
const push = vi.fn()
let world: DemoWorld
// A fresh world per test keeps orders, wallets and open merge questions from leaking into the next
// one.
beforeEach(() => {
  refreshOrders.mockReset()
  push.mockReset()
  world = new DemoWorld({ refreshOrders, push })
})

/**
 * Calls an operation directly, without a server. By default it is user 1 in SHOP; the rider tests
 * pass another user and shop.
 */
function ask(operation: string, params: object = {}, shopId = SHOP, uid = 1) {
  const result = domain[operation]!({
    world,
    uid,
    shopId,
    params: params as Record<string, unknown>,
    // Paths come back unchanged, so results hold no host name.
    link: (path) => path,
  })
  // An Answer is unwrapped to its body, and plain data is returned as it is. A Refusal is thrown
  // and reaches the test through toThrow.
  return result instanceof Answer ? result.body : result
}

const list = (type: OrderTabId, params = {}, shopId = SHOP) =>
  ask('GET /api/pos/appOrder', { type, ...params }, shopId) as OrderList

const tabs = ['wait', 'waitsend', 'is_send', 'over', 'refund', 'cancel'] as const
/**
 * The cancel tab has no badge, so loops over these keys leave it out.
 */
const badges = {
  wait: 'wait_num',
  waitsend: 'wait_send_num',
  is_send: 'send_num',
  over: 'over_num',
  refund: 'refund_num',
} as const

/**
 * Returns each tab that shows the order, among its reservations or its other rows. Comparing with
 * a list of one tab therefore also proves that the order is missing from the others.
 */
const tabsOf = (id: number) =>
  tabs.filter((type) => {
    const { list: rows, yuye_list } = list(type, { id })
    return [...listOf(rows), ...listOf(yuye_list)].some((order) => order.id === id)
  })

/**
 * The last element is the tab in which the order must be found after the step.
 */
type Step = [operation: string, params: object, tab: string]
const deal = (dostring: string, tab: string, more = {}): Step => [
  'GET /api/pos/dealOrder',
  { dostring, ...more },
  tab,
]
const reservation = (type: number, tab: string, more = {}): Step => [
  'POST /api/pos/dealReservationOrder',
  { type, ...more },
  tab,
]
const accept = deal('domake', 'waitsend')

/**
 * Each walk names the tab where a new order of that kind first appears, followed by its steps in
 * order. A step may leave the order in its tab, as calling a courier for an errand does.
 */
const walks: [OrderKind, first: string, ...Step[]][] = [
  ['dinein', 'wait', accept, deal('send', 'is_send'), deal('over', 'over')],
  ['delivery', 'wait', accept, deal('send', 'is_send'), deal('over', 'over')],
  ['errand', 'wait', accept, ['POST /api/order/orderErrands', { type: 3, brands: ['1'] }, 'waitsend']],
  [
    'express',
    'wait',
    accept,
    ['GET /api/pos/confirmRider', { decision: 3 }, 'is_send'],
    deal('over', 'over'),
  ],
  ['booking', 'wait', accept, ['GET /api/order/collectMoney', {}, 'over']],
  [
    'shop',
    'waitsend',
    ['POST /api/pos/dealOrder', { dostring: 'beihuo', photos: ['/a.jpg'] }, 'waitsend'],
    deal('shipping', 'is_send', { is_sorting: 0, send_type: 0 }),
    deal('service', 'over'),
  ],
  ['pickup', 'waitsend', deal('shipping', 'is_send', { shelf_number: 'A1' }), deal('service', 'over')],
  [
    'sorting',
    'waitsend',
    ['POST /api/pos/batchConfirmReceipt', {}, 'waitsend'],
    deal('shipping', 'is_send'),
    deal('service', 'over'),
  ],
  [
    'reservation',
    'waitsend',
    reservation(2, 'is_send', { number: 2 }),
    deal('shipping', 'is_send', { is_sorting: 0, send_type: 0 }),
    reservation(3, 'over', { photos: ['/a.jpg'] }),
  ],
  ['collection', 'waitsend', reservation(2, 'is_send', { number: 1 }), reservation(3, 'over')],
]

test.each(walks)('the card of a new order (%s) leads it to its end', (kind, first, ...steps) => {
  const { id } = createOrder(world, { shopId: SHOP, kind })
  expect(tabsOf(id)).toEqual([first])
  let before = list('all')
  for (const [operation, params, tab] of steps) {
    const from = tabsOf(id)[0] as keyof typeof badges
    // Forgets the calls of creation and earlier steps, so that the check below counts this step
    // alone.
    refreshOrders.mockClear()
    // Operations read the id under different names, such as orderid, order_id or ids, so it is
    // sent under several of them.
    ask(operation, { id, ids: id, orderid: id, order_id: id, ...params })
    expect(tabsOf(id), operation).toEqual([tab])
    expect(refreshOrders).toHaveBeenCalledExactlyOnceWith(SHOP)

    const after = list('all')
    // When the tab stays the same, the two checks would demand one less and one more of the same
    // badge.
    if (tab !== from) {
      expect(after[badges[from]]).toBe(before[badges[from]] - 1)
      expect(after[badges[tab as keyof typeof badges]]).toBe(before[badges[tab as keyof typeof badges]] + 1)
    }
    // The next step is measured against this state, not against the one at the start.
    before = after
  }
  // Another phone that still shows the former state is refused.
  const [operation, params] = steps.at(-1)!
  // Repeats the last step on an order that has already taken it, so its condition no longer fits.
  expect(() => ask(operation, { id, ids: id, orderid: id, order_id: id, ...params })).toThrow('请刷新后重试')
})

test('an order is accepted once, and only by its own shop', () => {
  const { id } = createOrder(world, { shopId: SHOP, kind: 'dinein' })
  const accepting = { orderid: id, dostring: 'domake' }
  // To another shop the order does not exist, and the failed attempt must not use up the one
  // acceptance that follows.
  expect(() => ask('GET /api/pos/dealOrder', accepting, 1001)).toThrow('订单不存在')
  expect(ask('GET /api/pos/dealOrder', accepting)).toMatchObject({ msg: '接单成功' })
  // toThrow with a string accepts any message that contains it, so the start of the late answer
  // may vary.
  expect(() => ask('GET /api/pos/dealOrder', accepting)).toThrow('请勿重复接单')
})

test('pages hold every order once, and badges count what the tabs list', () => {
  fillShop(world, 1001, 23)
  const { count } = list('all', {}, 1001)
  // Guards the test itself: with too few pages, a repeated order could go unnoticed.
  expect(count).toBeGreaterThan(3)
  const pages = Array.from({ length: count }, (_, i) => list('all', { page: i + 1 }, 1001))
  const ids = pages.flatMap((page) => [page.list, page.yuye_list].flatMap(listOf)).map(({ id }) => id)
  // A set drops duplicates, so equal sizes mean that no order came twice, neither on two pages nor
  // in both lists of a page.
  expect(new Set(ids).size).toBe(ids.length)

  const listed = (type: OrderTabId) => {
    const { count, yuye_list } = list(type, {}, 1001)
    const rows = Array.from({ length: count }, (_, i) => list(type, { page: i + 1 }, 1001).list)
    // Ordinary rows are added up over the pages, while the reservations are taken once from the
    // first answer.
    return rows.flat().length + listOf(yuye_list).length
  }
  const board = list('all', {}, 1001)
  for (const tab of Object.keys(badges) as (keyof typeof badges)[]) {
    expect(board[badges[tab]], tab).toBe(listed(tab))
  }
  // An order asking for a refund is listed in the refund tab as well as in its own, so the tabs
  // together count two more than there are orders.
  expect(ids).toHaveLength(tabs.map(listed).reduce((sum, one) => sum + one) - 2) // two ask for their money back
})

test('amounts are the sum of what was ordered', () => {
  const { list: orders } = list('all', {}, 1001)
  for (const { allcost, order_goods, bagcost, addpscost } of orders as unknown as DemoOrder[]) {
    const sum = order_goods.reduce((all, one) => all + Number(one.goodscost) * one.goodscount, 0)
    // The texts are added as floating-point numbers, so a tiny difference is allowed. Bag and
    // delivery costs belong to the total.
    expect(Number(allcost)).toBeCloseTo(sum + Number(bagcost) + Number(addpscost), 5)
  }
})

test('a shipment asks first whether the orders of one customer go together', () => {
  // The same customer and the same pickup address are what makes two orders mergeable.
  const changes = { buyeruid: 7, designated_address_id: 2001 }
  const [one, other] = [1, 2].map(() => createOrder(world, { shopId: SHOP, kind: 'shop', changes }).id)
  const shipping = { orderid: one, dostring: 'shipping', is_sorting: 0, send_type: 0 }
  expect(ask('GET /api/pos/dealOrder', shipping)).toMatchObject({ data: { status: 1 } })
  // The question alone must not ship anything.
  expect(tabsOf(one!)).toEqual(['waitsend'])
  // Sends no shipping choices: those of the first request were kept and now apply to both orders.
  ask('GET /api/pos/mergeOrder', { orderid: one, type: 1 })
  expect([one, other].map((id) => tabsOf(id!)[0])).toEqual(['is_send', 'is_send'])
})

test('time goes on without the shop: couriers deliver, and orders that nobody accepts are cancelled', () => {
  // The clock is replaced before the orders are created, so that their times and any timers
  // started from here on follow it.
  vi.useFakeTimers()
  // Runs even when an expectation fails, so later tests get the real clock back.
  onTestFinished(() => void vi.useRealTimers())
  const [sent, ignored] = (['errand', 'dinein'] as const).map(
    (kind) => createOrder(world, { shopId: SHOP, kind }).id,
  )
  ask('GET /api/pos/dealOrder', { orderid: sent, dostring: 'domake' })
  ask('POST /api/order/orderErrands', { order_id: sent, type: 1 })
  // The minutes add up between calls: 4, then 16, then 46 since the start.
  const after = (minutes: number) => {
    vi.advanceTimersByTime(minutes * 60_000)
    return [sent, ignored].map((id) => tabsOf(id!)[0])
  }
  expect(after(4)).toEqual(['is_send', 'wait'])
  // After 16 minutes the errand has been delivered, but the order that nobody accepted is still
  // waiting.
  expect(after(12)).toEqual(['over', 'wait'])
  expect(after(30)).toEqual(['over', 'cancel'])
})

test('the parcel alert comes back until it is declined', () => {
  const changes = { is_stock_up: 1, taken_away: 1 }
  const [one, other] = [1, 2].map(() => createOrder(world, { shopId: SHOP, kind: 'collection', changes }).id)
  const alert = () => ask('GET /api/pos/alertKuaidiOrder')
  expect(alert()).toMatchObject({ alert_status: 1, list: [{ id: one }, { id: other }] })
  ask('GET /api/pos/finishKuaidiOrder', { ids: String(one) })
  // Finishing one parcel takes only that one off the alert.
  expect(alert()).toMatchObject({ alert_status: 1, list: [{ id: other }] })
  ask('GET /api/pos/refusedKuaidiOrder')
  expect(alert()).toMatchObject({ alert_status: 0 })
  // Declining silences the alert without completing the order that was left.
  expect([one, other].map((id) => tabsOf(id!)[0])).toEqual(['over', 'is_send'])
})

test('a rider grabs an order, picks it up and is paid for delivering it', () => {
  const { uid } = memberByName(world, 'rider')!
  // Type 2 is what a shipment sets when it asks for a rider, so the order starts out ready to be
  // grabbed.
  const changes = { zt_send_type: 2, designated_address_id: 2001 }
  const order = createOrder(world, { shopId: SHOP, kind: 'shop', changes })
  const { id } = order
  const board = (type: number) => ask('GET /api/pos/riderAppOrder', { type }, 1001, uid) as RiderOrderList
  // A card's item is either a group with its own list of orders or a single order; both are
  // flattened to ids.
  const idsOn = ({ order }: RiderCard) =>
    order.flatMap((item) => ('order' in item ? item.order.map((one) => one.id) : item.id))
  const idsIn = (type: number) => listOf(board(type).list).flatMap(idsOn)
  // Lists the board tabs in the order 1, 2, 5, 3, 4, so a result of one number also proves that
  // the order is in no other tab.
  const tabOf = () => [1, 2, 5, 3, 4].filter((type) => idsIn(type).includes(id))
  const act = (dostring: string, by = uid) =>
    ask('POST /api/pos/dealOrder', { dostring, rider_ids: String(id), photos: ['/a.jpg'] }, 1001, by)

  expect(tabOf()).toEqual([1])
  act('jiedan')
  expect(tabOf()).toEqual([2])
  // A second rider comes too late once the order is taken.
  expect(() => act('jiedan', uid + 1)).toThrow('订单已被处理')
  act('quhuo')
  // Picking up moves the order on both sides: to tab 5 for the rider and to the shipped tab for
  // the shop.
  expect([tabOf(), tabsOf(id)]).toEqual([[5], ['is_send']])
  const couriers = ask('GET /api/pos/courierDeliveryRiderPrintList', {}, 1001, uid) as BusyCourier[]
  // The count must equal the orders in tabs 2 and 5 together, and no second courier may be listed.
  expect(couriers).toMatchObject([{ uid, delivery_count: [2, 5].flatMap(idsIn).length }])
  // Only the difference is compared, since the wallet may already hold money.
  const before = balanceOf(riderWalletOf(world, uid))
  act('songda')
  expect(balanceOf(riderWalletOf(world, uid)) - before).toBe(toCents(riderMoney(order)))
  expect([tabOf(), tabsOf(id)]).toEqual([[3], ['over']])
  expect(
    listOf(list('over').list).find((order) => order.id === id)?.zt_send_status,
    'no longer under way',
  ).toBe(3)
})

test('a new order rings with the sound of its kind', () => {
  const sounds = (['delivery', 'dinein', 'errand'] as const).map((kind) => {
    createOrder(world, { shopId: SHOP, kind })
    // Read right after each creation, before the next order replaces the last call.
    return push.mock.lastCall
  })
  // The position in the list is the expected isbefore: delivery 0, dinein 1, errand 2.
  expect(sounds).toEqual([0, 1, 2].map((isbefore) => [{ shopId: SHOP }, { type: 1, isbefore }]))
})

/*
 * Runs the order board against a small backend in memory and checks what survives when orders are
 * read again: ticks, open menus, unchanged records, sub-tab counts and the scrolled part of the
 * list. `serve` logs the requested pages, so the tests can tell which parts were read and not just
 * what is shown. The last tests cover the deadline marks and the unpaid sum without a board.
 */
import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { orderApi } from '@/common/api/order'
import type { OrderInfo, OrderList, SendCounts } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { unpaidOf } from './batch'
import { type Board, useBoard } from './board'
import { boardOrders, untilNextDeadline } from './rows'

const order = (id: number, more: Partial<OrderInfo> = {}): OrderInfo => ({ ...blankOrder, id, ...more })

/** A backend with one order and two reservations a page; with an id it answers that order alone. */
function serve(orders: OrderInfo[], reservations: OrderInfo[] = []) {
  // The mock reads this object at each request, so a test changes the backend by assigning to it
  // between two calls.
  const shop = {
    orders,
    reservations,
    asked: [] as number[],
    is_send: undefined as Partial<SendCounts> | undefined,
  }
  vi.spyOn(orderApi, 'list').mockImplementation(async (query = {}) => {
    const { page, id } = query as { page: number; id?: number }
    shop.asked.push(page)
    const own = (row: OrderInfo) => row.id === id
    // Page 2 gives the second order and the third and fourth reservation. Orders are cloned, so a
    // record that stays identical on the board was kept there and not merely handed over again.
    const data = {
      list: structuredClone(id ? shop.orders.filter(own) : shop.orders.slice(page - 1, page)),
      yuye_list: id ? shop.reservations.filter(own) : shop.reservations.slice(2 * page - 2, 2 * page),
      count: shop.orders.length,
      is_send: shop.is_send,
    }
    return { code: 200, msg: '', data: data as OrderList }
  })
  return shop
}

it('keeps ticks, open menus and unchanged records when orders are read again', async () => {
  const shop = serve([order(1), order(2)])
  const board = useBoard()
  await board.initOrder()
  await board.list.value.more()
  board.setFlags(({ id }) => id === 1, { overOrderCheck: true })
  board.setFlags(({ id }) => id === 2, { moreButtonShow: true })
  const [first] = board.list.value.rows

  // Order 1 is equal but a new object, while order 2 has really changed.
  shop.orders = [order(1), order(2, { status: 1 })]
  await board.list.value.renew()
  // `toBe` compares identity: the unchanged order keeps its very record, and the changed one below
  // keeps its open menu.
  expect(board.list.value.rows[0]).toBe(first)
  expect(board.list.value.rows[1]).toMatchObject({ status: 1, moreButtonShow: true })

  // Unlike `renew`, this starts over with page 1, so order 2 is gone and the tick is lost.
  await board.initOrder()
  expect(board.list.value.rows).toMatchObject([{ id: 1, overOrderCheck: false }])
})

it.each<[string, (board: Board) => unknown]>([
  ['sorting', ({ filterId }) => (filterId.value = 1)],
  ['sub-tab or time', ({ is_send }) => (is_send.value = { type: 1, time: '' })],
])('does not show the former orders under another %s', async (_, choose) => {
  const shop = serve([order(1)])
  const board = useBoard()
  await board.initOrder()
  choose(board)
  // Not awaited yet, to look at the list while the request is still under way.
  const loading = board.initOrder()
  // The old rows are gone at once, but the list must not claim to be empty before the answer is
  // there.
  expect(board.list.value).toMatchObject({ rows: [], isEmpty: false })
  await loading
  expect(board.list.value.rows).toHaveLength(1)
  expect(shop.asked).toEqual([1, 1])
})

it('keeps the counts of the sub-tabs when an answer has none', async () => {
  const shop = serve([order(1)])
  const board = useBoard()
  shop.is_send = { daisong: 2 }
  await board.initOrder()
  // An answer without counts must not wipe those of the one before.
  shop.is_send = undefined
  await board.initOrder()
  expect(board.sendCounts.value).toEqual({ daisong: 2 })
})

it('replaces the card of an order in its place, or drops it when the order has left the tab', async () => {
  const shop = serve([order(1)], [order(2), order(3)])
  const board = useBoard()
  await board.initOrder()
  // Read by itself, a reservation may stand among the ordinary orders.
  Object.assign(shop, { orders: [order(2, { status: 1 })], reservations: [order(3, { status: 1 })] })
  // Order 1 is no longer known to the backend, so its card disappears. Order 2 now comes back
  // among the ordinary orders, yet its card must stay a reservation.
  await Promise.all([1, 2, 3].map(board.getOrderItemInfo))
  expect(board.list.value.rows).toMatchObject([
    { id: 2, status: 1, variant: 'reservation' },
    { id: 3, status: 1, variant: 'reservation' },
  ])
})

it('collects reservations over the pages, with those that are folded away apart', async () => {
  const idle = { is_auto_status: 1, package_num: 0 }
  // The reservations come as 3 and 4 on page 1 and 5 and 6 on page 2, so both groups have to be
  // gathered across pages.
  serve([order(1), order(2)], [order(3), order(4, idle), order(5, { ...idle, zedie: 1 }), order(6)])
  const board = useBoard()
  await board.initOrder()
  await board.list.value.more()
  const as = (variant: string) =>
    board.list.value.rows.filter((row) => row.variant === variant).map(({ id }) => id)
  // Orders 4 and 5 are folded, as both carry the idle values; the `zedie` of 5 makes no difference
  // here.
  expect([as('folded'), as('reservation'), as('order')]).toEqual([
    [4, 5],
    [3, 6],
    [1, 2],
  ])
})

describe('with more than one page', () => {
  /** 新订单 with all its pages loaded. */
  async function openBoard(shop: ReturnType<typeof serve>, scrollTop: number) {
    const board = useBoard()
    board.current.value = 1
    await board.initOrder()
    // Goes on until the list no longer reports more pages.
    while (board.list.value.status === 'more') await board.list.value.more()
    board.onScroll(scrollTop)
    // Forgets the requests made while loading, so the tests see just those of their own refreshes.
    shop.asked = []
    return board
  }

  it.each([
    ['in view', 2, 900, false, [1, 2, 3]],
    ['in view of a periodic check', 1, 900, true, [1]],
    ['near the top', 1, 0, false, [1]],
  ])(
    'keeps the oldest order and its tick when a new one comes in: %s',
    async (_, count, top, isBackground, asked) => {
      // A count of 2 takes both orders and a count of 1 just order 2, which is therefore the
      // oldest in each case.
      const shop = serve([order(1), order(2)].slice(-count))
      const board = await openBoard(shop, top)
      board.setFlags(({ id }) => id === 2, { overOrderCheck: true })
      // The newcomer pushes the others back by one place. With one order a page, three orders then
      // fill three pages, which the first case reads in full.
      shop.orders.unshift(order(9))
      await board.refresh(isBackground)
      expect(shop.asked).toEqual(asked)
      // Scrolled down and refreshed by hand, the board must catch up with the backend in the cases
      // that read just page 1 before.
      board.onScroll(900)
      await board.refresh()
      expect(board.list.value.rows.map(({ id }) => id)).toEqual(shop.orders.map(({ id }) => id))
      expect(board.list.value.rows.at(-1)!.overOrderCheck).toBe(true)
    },
  )

  it('reads a reservation of page 2 again at the top, where it is drawn', async () => {
    const shop = serve([order(1), order(2)], [order(3), order(4), order(5)])
    const board = await openBoard(shop, 0)
    // Takes away reservation 5, which came with page 2 but is drawn above the ordinary orders.
    shop.reservations.pop()
    await board.refresh(true)
    await board.refresh()
    await board.refresh()
    expect(board.list.value.rows.map(({ id }) => id)).toEqual([3, 4, 1, 2])
    // Over the three refreshes page 2 is asked for once, though the board is at the top
    // throughout.
    expect(shop.asked).toEqual([1, 1, 2, 1])
  })

  it('marks an order of page 2 without reading it, and follows it when overdue only while it is in view', async () => {
    // The clock is set in milliseconds and `overtime` is in seconds: this is second 5000, which is
    // 400 before the deadline of order 2.
    vi.setSystemTime(5000_000)
    onTestFinished(() => void vi.useRealTimers())
    const shop = serve([order(1), order(2, { order_type: 1, overtime: 5400 })])
    const board = await openBoard(shop, 0)
    // The deadline of second 5400 is now reached exactly.
    vi.setSystemTime(5400_000)
    await board.refresh(true)
    expect([board.list.value.rows[1]!._overtime, shop.asked]).toEqual([true, [1]])
    // At the top the overdue order calls for no further check, and page 1 is enough.
    expect([board.untilChange(), board.overduePages()]).toEqual([undefined, 1])
    board.onScroll(900)
    // Once scrolled to, the same order is due at once (0) and the reading has to include page 2.
    expect([board.untilChange(), board.overduePages()]).toEqual([0, 2])
  })
})

// The mark appears with 299 seconds left. From 1000 the next change is therefore 701 seconds away
// and from 300 just 1; once marked, the next change is the deadline itself, and after it the wait
// is 0.
it.each([
  ['far away', 1000, false, 701],
  ['a moment before the warning', 300, false, 1],
  ['near', 299, true, 299],
  ['passed', -60, true, 0],
])('marks a new order whose deadline is %s', (_, left, isMarked, next) => {
  const list = [order(1, { order_type: 1, overtime: 5000 + left })]
  expect(boardOrders({ list, yuye_list: [] }, 'wait', 5000)[0]!._overtime).toBe(isMarked)
  expect(untilNextDeadline(list, 5000)).toBe(next)
})

// The four unpaid amounts make 19.80, and the paid 99 is left out. Added as plain floating-point
// numbers, 0.1 and 0.2 would not give exactly 0.3.
it('adds up what is still to be paid to the cent', () => {
  const unpaid = ['12.5', '7', '0.1', '0.2'].map((allcost) => ({ paystatus: 0, allcost }))
  expect(unpaidOf([...unpaid, { paystatus: 1, allcost: '99' }])).toEqual({ count: 4, sum: '19.80' })
})

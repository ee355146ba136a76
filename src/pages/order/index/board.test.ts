import { expect, it, vi } from 'vitest'
import { orderApi } from '@/common/api/order'
import type { OrderInfo, OrderList } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { unpaidOf } from './batch'
import { useBoard } from './board'
import { boardOrders, untilNextDeadline } from './rows'

const order = (id: number, more: Partial<OrderInfo> = {}): OrderInfo => ({ ...blankOrder, id, ...more })

/** A backend with one order and two reservations a page; with an id it answers that order alone. */
function serve(orders: OrderInfo[], reservations: OrderInfo[] = []) {
  const shop = { orders, reservations }
  vi.spyOn(orderApi, 'list').mockImplementation(async (query = {}) => {
    const { page, id } = query as { page: number; id?: number }
    const own = (row: OrderInfo) => row.id === id
    const data = {
      list: structuredClone(id ? shop.orders.filter(own) : shop.orders.slice(page - 1, page)),
      yuye_list: id ? shop.reservations.filter(own) : shop.reservations.slice(2 * page - 2, 2 * page),
      count: shop.orders.length,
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

  shop.orders = [order(1), order(2, { status: 1 })]
  await board.list.value.renew()
  expect(board.list.value.rows[0]).toBe(first)
  expect(board.list.value.rows[1]).toMatchObject({ status: 1, moreButtonShow: true })

  await board.initOrder()
  expect(board.list.value.rows).toMatchObject([{ id: 1, overOrderCheck: false }])
})

it('replaces the card of an order, or drops it when the order has left the tab', async () => {
  const shop = serve([order(1)], [order(2)])
  const board = useBoard()
  await board.initOrder()
  Object.assign(shop, { orders: [], reservations: [order(2, { status: 1 })] })
  await Promise.all([1, 2].map(board.getOrderItemInfo))
  expect(board.list.value.rows).toMatchObject([{ id: 2, status: 1, variant: 'reservation' }])
})

it('collects reservations over the pages, with those that are folded away apart', async () => {
  const idle = { is_auto_status: 1, package_num: 0 }
  serve([order(1), order(2)], [order(3), order(4, idle), order(5, { ...idle, zedie: 1 }), order(6)])
  const board = useBoard()
  await board.initOrder()
  await board.list.value.more()
  const as = (variant: string) =>
    board.list.value.rows.filter((row) => row.variant === variant).map(({ id }) => id)
  expect([as('folded'), as('reservation'), as('order')]).toEqual([
    [4, 5],
    [3, 6],
    [1, 2],
  ])
})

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

it('adds up what is still to be paid to the cent', () => {
  const unpaid = ['12.5', '7', '0.1', '0.2'].map((allcost) => ({ paystatus: 0, allcost }))
  expect(unpaidOf([...unpaid, { paystatus: 1, allcost: '99' }])).toEqual({ count: 4, sum: '19.80' })
})

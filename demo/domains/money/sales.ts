/** What a shop has sold: the one source of statements, reports and statistics. Amounts are cents. */
import dayjs from 'dayjs'
import { dayText } from '@/common/dates'
import { toCents } from '@/common/values'
import type { World } from '../../domain'
import { allGoodsOf, type DemoGoods } from '../goods/catalogue'
import type { DemoOrder } from '../orders/sample'
import { ordersOf } from '../orders/store'
import { type Span, within } from './periods'

/**
 * A new channel needs an entry in both `channelNames` and `feePercent`, which their types enforce.
 */
export type Channel = 'dine' | 'errand' | 'takeaway' | 'group'
/** `card` is the platform's stored-value card. */
export type Payment = 'online' | 'card' | 'cash'

/**
 * `option` is filled for made-up sales only; lines from real orders leave it out.
 */
interface SoldLine {
  name: string
  option?: string
  count: number
}

/**
 * The common form of made-up sales and real orders. Both builders keep goods + bag + delivery -
 * discount equal to paid.
 */
export interface Sale {
  /**
   * Must read as a number, since the clerk statistics take it modulo 4.
   */
  number: string
  /**
   * Unix seconds, to be comparable with a `Span`.
   */
  time: number
  channel: Channel
  payment: Payment
  lines: SoldLine[]
  goods: number
  bag: number
  delivery: number
  discount: number
  /** Goods, bag and delivery, less the discount. */
  paid: number
  /**
   * At least 1 in both builders.
   */
  guests: number
  isRefunded: boolean
  isServed: boolean
}

/**
 * The order of the keys is also the order of channels in the bills.
 */
export const channelNames: Record<Channel, string> = {
  dine: '堂食',
  errand: '跑腿',
  takeaway: '外卖',
  group: '团购',
}

/**
 * Applied to each sale and rounded: a takeaway of 3450 cents costs 172.5, so 173.
 */
const feePercent: Record<Channel, number> = { dine: 1, errand: 1, takeaway: 5, group: 3 }

export const total = <Item>(items: Item[], centsOf: (item: Item) => number) =>
  items.reduce((sum, item) => sum + centsOf(item), 0)
export const paidIn = (sales: Sale[]) => total(sales, ({ paid }) => paid)
/** The platform's service fee; it takes none on cash. */
export const feesOf = (sales: Sale[]) =>
  total(sales, ({ paid, channel, payment }) =>
    payment === 'cash' ? 0 : Math.round((paid * feePercent[channel]) / 100),
  )
/** What the shop pays the couriers of its errand orders. */
export const errandFeesOf = (sales: Sale[]) => only(sales, { channel: 'errand' }).length * 450

/**
 * An omitted criterion compares the sale with itself and so lets all pass.
 */
export const only = (sales: Sale[], { channel, payment }: { channel?: Channel; payment?: Payment }) =>
  sales.filter(
    (sale) => sale.channel === (channel ?? sale.channel) && sale.payment === (payment ?? sale.payment),
  )

/**
 * The ledger books its opening top-up 61 days ago, just before the first of these days.
 */
const DAYS = 60

function pastSale(world: World, menu: DemoGoods[], day: dayjs.Dayjs, serial: number): Sale {
  const below = (limit: number) => Math.floor(world.random() * limit)
  const pick = <Item>(items: Item[]) => items[below(items.length)]!
  // Repeats act as weights: half dine-in, a quarter takeaway, an eighth each for errand and group.
  const channel = pick<Channel>(['dine', 'dine', 'dine', 'dine', 'takeaway', 'takeaway', 'errand', 'group'])
  const lines = Array.from({ length: 1 + below(3) }, () => {
    // The first dishes of the menu sell best.
    const { name, cost, product_attr } = menu[below(1 + below(menu.length))]!
    const option = pick(product_attr.find(({ is_required }) => is_required === 1)?.child ?? [undefined])
    return { name, option: option?.attrname, count: 1 + below(2), price: toCents(option?.price ?? cost) }
  })
  // Uses the price of the option where there is one, otherwise that of the dish.
  const goods = total(lines, ({ price, count }) => price * count)
  const isBrought = channel === 'takeaway' || channel === 'errand'
  const [bag, delivery] = isBrought ? [100, 300] : [0, 0]
  // From 6000 cents of goods on, 500 are taken off, but not for group purchases.
  const discount = channel !== 'group' && goods >= 6000 ? 500 : 0
  // Serial 0 falls between 07:00 and 07:24 and serial 34 between 21:10 and 21:34, so a sale stays
  // within its day and serials rise with time.
  return {
    number: day.format('YYMMDD') + String(1001 + serial),
    time: day.add(7 * 60 + serial * 25 + below(25), 'minute').unix(),
    channel,
    payment: pick<Payment>(['online', 'online', 'online', 'card', channel === 'dine' ? 'cash' : 'online']),
    lines,
    goods,
    bag,
    delivery,
    discount,
    paid: goods + bag + delivery - discount,
    guests: 1 + below(4),
    isRefunded: !below(40),
    isServed: true,
  }
}

/** The days before the backend started are made up; from that midnight on, the orders count. */
const pastOf = (world: World, shopId: number) =>
  world.slice(`sales ${shopId}`, () => {
    const today = dayjs().startOf('day')
    const menu = allGoodsOf(world, shopId).slice(0, 20)
    // Runs from 60 days ago to yesterday. An empty menu gives no sales, as there would be no dish
    // to pick.
    const days = menu.length ? Array.from({ length: DAYS }, (_, index) => today.add(index - DAYS, 'day')) : []
    const sales = days.flatMap((day) =>
      Array.from({ length: 22 + Math.floor(world.random() * 14) }, (_, serial) =>
        pastSale(world, menu, day, serial),
      ),
    )
    // The boundary is kept with the sales, so the past and the real orders neither overlap nor
    // leave a gap.
    return { sales, until: today.unix() }
  })

/**
 * The group mark is tested first and wins over the order type.
 */
function channelOf({ is_designated, order_type, isbefore }: DemoOrder): Channel {
  if (is_designated) return 'group'
  if (order_type !== 2) return 'dine'
  return isbefore === 2 ? 'errand' : 'takeaway'
}

function saleOf(order: DemoOrder): Sale {
  const [paid, bag, delivery] = [toCents(order.allcost), toCents(order.bagcost), toCents(order.addpscost)]
  const listed = total(order.order_goods, ({ goodscost, goodscount }) => toCents(goodscost) * goodscount)
  // A paid bill has an amount but no dishes.
  const goods = Math.max(listed, paid - bag - delivery)
  // The goods are at least what was paid without bag and delivery, so the discount is never
  // negative. Goods of 6200 and 5700 paid give 500; a bill without dishes gives 0. Orders not paid
  // in cash count as card when their id divides by five.
  return {
    number: String(order.id),
    time: order.created,
    channel: channelOf(order),
    payment: order.payresult.includes('现金') ? 'cash' : Number(order.id) % 5 ? 'online' : 'card',
    lines: order.order_goods.map(({ goodsname, goodscount }) => ({ name: goodsname, count: goodscount })),
    goods,
    bag,
    delivery,
    discount: goods + bag + delivery - paid,
    paid,
    guests: Number(order.people_number) || 1,
    isRefunded: order.status > 3,
    isServed: order.status > 1,
  }
}

/** The sales of a period, newest first, with the refunded ones apart. */
export function salesOf({ world, shopId }: { world: World; shopId: number }, span: Span = [0, Infinity]) {
  const past = pastOf(world, shopId)
  const recent = ordersOf(world, shopId).filter(
    (order) => order.shopid === shopId && order.created >= past.until,
  )
  // Merging comes before the sort because callers such as `byDay` and the paged lists rely on
  // newest first.
  const all = [...past.sales, ...recent.map(saleOf)].filter(within(span)).sort((a, b) => b.time - a.time)
  return { sales: all.filter((sale) => !sale.isRefunded), refunds: all.filter((sale) => sale.isRefunded) }
}

/** Pairs of a day ("YYYY-MM-DD") and its sales, in the order given. */
export function byDay(sales: Sale[]) {
  // A Map keeps the order of insertion, so newest-first sales give newest-first days.
  const days = new Map<string, Sale[]>()
  for (const sale of sales) {
    const day = dayText(sale.time)
    days.set(day, [...(days.get(day) ?? []), sale])
  }
  return [...days]
}

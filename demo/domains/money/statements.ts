/** Income is settled at the midnight after its day. Online payments lose their fee; card fees go to the card. */
import dayjs from 'dayjs'
import type {
  Amounts,
  CardIncome,
  DailyIncomes,
  History,
  HistoryRow,
  IncomeSummary,
  RealTimeIncome,
  SettledBills,
  ShopBills,
  Turnover,
  UnsettledBills,
} from '@/common/api/records/money'
import { secondText } from '@/common/dates'
import { fromCents } from '@/common/values'
import type { Call, Domain } from '../../domain'
import { pageOf } from '../../paging'
import { daySpan, lastDays, monthSpan, type Span } from './periods'
import {
  byDay,
  type Channel,
  channelNames,
  feesOf,
  only,
  paidIn,
  type Payment,
  type Sale,
  salesOf,
} from './sales'

/** What went through the platform: everything but cash and free orders. */
const platformIncome = (call: Call, span: Span) =>
  salesOf(call, span).sales.filter(({ payment, paid }) => paid && payment !== 'cash')
/**
 * Still gross and still single sales; fees come off later in `net`.
 */
const incomeOf = (call: Call, payment: Payment, span: Span) => only(platformIncome(call, span), { payment })
/**
 * Cuts the span at the last second before today, because today is not settled yet. A span that
 * starts today thus becomes empty and gives no bills.
 */
const settled = (call: Call, payment: Payment, [from, to]: Span) =>
  byDay(incomeOf(call, payment, [from, Math.min(to, lastDays(1)[0] - 1)]))
/**
 * Covers today whatever period was asked for.
 */
const unsettled = (call: Call, payment: Payment) => incomeOf(call, payment, lastDays(1))

const onlineFees = (sales: Sale[]) => feesOf(only(sales, { payment: 'online' }))
/**
 * For dine-in, 10000 cents paid online give 99.00 after the 1% fee, but paid by card they stay
 * 100.00, since the ledger books card fees as movements of their own.
 */
const net = (sales: Sale[]) => fromCents(paidIn(sales) - onlineFees(sales))

/**
 * The fee entry is left out when there is none, as with card payments.
 */
const sumsOf = (sales: Sale[]): Amounts => ({
  营业额: fromCents(paidIn(sales)),
  ...(onlineFees(sales) ? { 服务费: fromCents(-onlineFees(sales)) } : {}),
})

/**
 * Channels without a sale get no entry, and the rest follow the order of `channelNames`.
 */
function sumsByChannel(sales: Sale[]) {
  const channels = (Object.keys(channelNames) as Channel[]).filter(
    (channel) => only(sales, { channel }).length,
  )
  return Object.fromEntries(
    channels.map((channel) => [channelNames[channel], sumsOf(only(sales, { channel }))]),
  )
}

/**
 * One bill per settled day, the newest first; a day without such sales has no bill.
 */
const bills = (call: Call, payment: Payment, span: Span) =>
  settled(call, payment, span).map(([statement_date, sales]) => ({
    statement_date,
    shop_amount: net(sales),
    sums: sumsByChannel(sales),
  }))

/**
 * Holds at most today's entry and is empty before the first sale of the day.
 */
const waitingByDay = (call: Call, payment: Payment): Amounts =>
  Object.fromEntries(byDay(unsettled(call, payment)).map(([day, sales]) => [day, net(sales)]))

/**
 * Requests name their dates in one of two ways. A bound missing in both leaves that side open.
 */
const periodOf = ({ params }: Call) =>
  daySpan(params.start_date ?? params.start, params.end_date ?? params.end)
const monthOf = ({ params }: Call) => monthSpan(dayjs(`${String(params.month)}-1`))

/**
 * Rows are built for the requested page only. `cost` is what the guest paid and `actual_cost` the
 * same less the online fee, and a sale from today is marked as waiting for settlement.
 */
function history(sales: Sale[], page: unknown, size: number): History {
  const { list, count } = pageOf(sales, page, size)
  const rowOf = (sale: Sale): HistoryRow => ({
    name: `${channelNames[sale.channel]}订单`,
    statusname: sale.time < lastDays(1)[0] ? '' : '待结算',
    creatdate: secondText(sale.time),
    adddate: secondText(sale.time),
    cost: fromCents(sale.paid),
    actual_cost: net([sale]),
  })
  return { list: list.map(rowOf), totalpages: count }
}

/**
 * The `t1` paths deal with online payments, `shopBalanceLog` and `balanceInfo` with the card.
 */
export const statementOperations: Domain = {
  'GET /api/pos/t1/summary': (call): IncomeSummary => ({
    income: fromCents(paidIn(incomeOf(call, 'online', periodOf(call)))),
    freeze: '0.00',
  }),
  'GET /api/pos/t1/unstatementDateSum': (call) => waitingByDay(call, 'online'),
  'GET /api/pos/t1/getShopBills': (call): ShopBills => ({
    statement_amount: net(unsettled(call, 'online')),
    bills: bills(call, 'online', periodOf(call)),
  }),
  'GET /api/pos/shopBalanceLog': (call): CardIncome => ({
    current_amount: net(incomeOf(call, 'card', periodOf(call))),
    freeze: '0.00',
    statement_amount: net(unsettled(call, 'card')),
    list: { no_settlement: waitingByDay(call, 'card'), bills: bills(call, 'card', periodOf(call)) },
  }),
  'GET /api/pos/t1/getShopBillDetails': (call): SettledBills => ({
    bills: bills(call, 'online', monthOf(call)),
  }),
  'GET /api/pos/balanceInfo': (call): SettledBills => ({ bills: bills(call, 'card', monthOf(call)) }),
  'GET /api/pos/t1/getShopUnstatementDetails': (call): UnsettledBills => ({
    bills: byDay(unsettled(call, 'online')).map(([active_date, sales]) => ({
      active_date,
      shop_amount: net(sales),
      sums: sumsOf(sales),
    })),
  }),
  'GET /api/pos/stream': (call): Turnover => {
    // `month` counts from 1 but dayjs counts from 0, hence the 13. In March, month 5 gives (2 + 13
    // - 5) % 12 = 10 months back, last year's May, and month 3 gives 0, the current month.
    const { month, listType, page } = call.params
    // A month that is still to come this year means that of last year.
    const latest = dayjs().subtract((dayjs().month() + 13 - Number(month)) % 12, 'month')
    // The sum covers the whole month, the list only one page of it.
    const sales = incomeOf(call, listType === '1' ? 'card' : 'online', monthSpan(latest))
    return {
      sum_amount: fromCents(paidIn(sales)),
      list: pageOf(sales, page, 20).list.map(({ paid, number, time }) => ({
        actual_cost: fromCents(paid),
        order_ids: number,
        addtime: time,
      })),
    }
  },

  'GET /api/pos/Realtimebilling': (call): RealTimeIncome => {
    // Online and card sales together; the day's sum is gross and does not depend on the page.
    const sales = platformIncome(call, lastDays(1))
    return { ...history(sales, call.params.page, 20), seame_day: fromCents(paidIn(sales)) }
  },
  'GET /api/pos/Orderincome': (call): DailyIncomes => {
    // Online and card income fall into one sum per day, after online fees.
    const days = byDay(platformIncome(call, daySpan(call.params.starttime, call.params.endtime)))
    return { list: days.map(([time, sales]) => ({ time, actual_cost: net(sales) })) }
  },
  'GET /api/pos/shopHistory': (call) => {
    // With a date, the whole day comes as a single page, and `|| 1` keeps the page size above zero
    // on a day without sales. Without one, both bounds are open and the full history is paged by
    // 20.
    const { time, page } = call.params
    const sales = platformIncome(call, daySpan(time, time))
    return time ? history(sales, 1, sales.length || 1) : history(sales, page, 20)
  },
}

/*
 * Answers the report and statistics requests of a shop by computing them from its sales. Each
 * handler turns its parameters into a span of unix seconds, gets sales and refunds from `salesOf`,
 * narrows them by channel or payment and sums cents, which become text only at the end. No figure
 * is stored here, so reports agree with the statements, which read the same sales. Refunded sales
 * come as a separate list and count only where a handler asks for them.
 */
import dayjs from 'dayjs'
import type {
  BusinessFigures,
  BusinessReport,
  GoodsSales,
  Performance,
  Reconciliation,
  ReportOrder,
  SoldGoods,
} from '@/common/api/records/reports'
import { fromCents } from '@/common/values'
import { answer, type Call, type Domain } from '../../domain'
import { catalogueOf, type DemoGoods } from '../goods/catalogue'
import { daySpan, lastDays, type Span } from './periods'
import {
  type Channel,
  channelNames,
  errandFeesOf,
  feesOf,
  only,
  paidIn,
  type Payment,
  type Sale,
  salesOf,
  total,
} from './sales'

/**
 * Zero becomes "￥0" without decimals.
 */
const yuan = (cents: number) => (cents ? `￥${fromCents(cents)}` : '￥0')
/** The report leaves out the lines of what did not occur. */
const ifAny = (cents: number) => (cents ? yuan(cents) : '')
const discountIn = (sales: Sale[]) => total(sales, ({ discount }) => discount)
const guestsIn = (sales: Sale[]) => total(sales, ({ guests }) => guests)
/**
 * The price before the discount: with 5700 paid and 500 off, 6200 was due.
 */
const due = (sales: Sale[]) => paidIn(sales) + discountIn(sales)
/**
 * Deducts the fees of card payments too, unlike `net` in statements.ts, which deducts online fees
 * only. Here the result is still in cents.
 */
const net = (sales: Sale[]) => paidIn(sales) - feesOf(sales)
/**
 * With nobody to divide by, `among &&` yields 0 and so "￥0" instead of a division by zero.
 */
const average = (sales: Sale[], among: number) => yuan(among && paidIn(sales) / among)
/**
 * Expects unix seconds. A missing bound becomes NaN, which no time compares with, so the span then
 * matches nothing.
 */
const spanOf = ({ params }: Call): Span => [Number(params.start), Number(params.end)]

/** What arrives today for yesterday's sales. Dine-in payments take the D+1 way, all others T+1. */
function reconciliation(call: Call): Reconciliation {
  // The same day passed as both bounds makes `daySpan` cover it from midnight to its last second.
  const yesterday = dayjs().subtract(1, 'day')
  const { sales } = salesOf(call, daySpan(yesterday.format(), yesterday.format()))
  const online = only(sales, { payment: 'online' })
  const d1 = only(online, { channel: 'dine' })
  const t1 = online.filter(({ channel }) => channel !== 'dine')
  // The two ways name their sums differently: `d1_total` is gross and `d1_arrive` net, while
  // `t1_total` is net and `no_statement` gross. One dine-in sale of 10000 cents with a fee of 100
  // gives 100.00 and 99.00.
  return {
    today: dayjs().format('MM月DD日'),
    yesterday: yesterday.format('MM月DD日'),
    d1_arrive: fromCents(net(d1)),
    d1_total: fromCents(paidIn(d1)),
    d1_tax: fromCents(feesOf(d1)),
    t1_total: fromCents(net(t1)),
    no_statement: fromCents(paidIn(t1)),
    kuari_t1: '0.00',
    t1_tax: fromCents(feesOf(t1)),
    ppk_pay: fromCents(paidIn(only(sales, { payment: 'card' }))),
  }
}

function businessReport(call: Call): BusinessReport {
  const { sales, refunds } = salesOf(call, spanOf(call))
  // An argument left out does not narrow, so `part()` is every sale and `part(undefined, 'card')`
  // all card sales.
  const part = (channel?: Channel, payment?: Payment) => only(sales, { channel, payment })
  const paid = (channel?: Channel, payment?: Payment) => ifAny(paidIn(part(channel, payment)))
  // Negated because the report shows fees as deductions. No fee gives an empty text.
  const cardFee = (channel?: Channel) => ifAny(-feesOf(part(channel, 'card')))
  const online = (channel?: Channel) => net(part(channel, 'online'))
  // Group purchases count as eaten in the shop for orders, guests and averages, though the payment
  // lines below list them apart.
  const [inShop, errand, takeaway] = [[...part('dine'), ...part('group')], part('errand'), part('takeaway')]
  // The settlement total is online and card income after fees, less the courier costs. Cash stays
  // out because it never passes through the platform. The T+1 share is all online income minus the
  // dine-in part, so the two shares add up to the online total.
  return {
    receivable_cost: yuan(due(sales)),
    order_num: sales.length,
    actual: yuan(paidIn(sales)),
    recieve_log: [],
    refund_cost: yuan(paidIn(refunds)),
    refund: refunds.length,
    refund_settlement: yuan(0),
    refund_settlement_num: 0,
    dine_order_num: inShop.length,
    order_capita_consumption: average(inShop, inShop.length),
    dine_people_num: guestsIn(inShop),
    per_capita_consumption: average(inShop, guestsIn(inShop)),
    dine_errands_num: errand.length,
    order_errands_consumption: average(errand, errand.length),
    dine_people_errands: guestsIn(errand),
    per_errands_consumption: average(errand, guestsIn(errand)),
    waimai_order_num: takeaway.length,
    waimai_actual: yuan(paidIn(takeaway)),
    waimai_goods_cost: yuan(total(takeaway, ({ goods }) => goods)),
    waimai_pei_cost: yuan(total(takeaway, ({ delivery }) => delivery)),
    waimai_bag_cost: yuan(total(takeaway, ({ bag }) => bag)),
    20221007: {
      tangshidaodian: yuan(due(inShop)),
      yingshoupaotui: yuan(due(errand)),
      waimaiyingshou: yuan(due(takeaway)),
    },
    20221018: {
      tangshi_daodian: yuan(paidIn(inShop)),
      tangshi_xianshang: paid('dine', 'online'),
      panpuka_zhifu: paid('dine', 'card'),
      fuwufeu_jiesuanka: cardFee('dine'),
      tuangouzhifu: paid('group', 'online'),
      tuangou_hpp_zhifu: paid('group', 'card'),
      shishou_tuangou_fuwufei: cardFee('group'),
      xianjin_zhifu: paid(undefined, 'cash'),
    },
    20221209: {
      tangshi_paotui: yuan(paidIn(errand)),
      tangshi_paotui_xianshang: paid('errand', 'online'),
      tangshi_paotui_ppk_pay: paid('errand', 'card'),
      tangshi_peisongfei: ifAny(-errandFeesOf(errand)),
      paotui_fuwufei: cardFee('errand'),
    },
    20230201: {
      zong_youhui: yuan(discountIn(sales)),
      tangshi_youhui: yuan(discountIn(inShop)),
      youhui_arr: discountIn(inShop) ? [{ name: '满减优惠', money: yuan(discountIn(inShop)) }] : [],
      paotui: yuan(discountIn(errand)),
      paotui_manjian_youhui: ifAny(discountIn(errand)),
      waimai: yuan(discountIn(takeaway)),
      waimai_manjian_youhui: ifAny(discountIn(takeaway)),
    },
    20230224: {
      jiesuan_huizong: yuan(online() + net(part(undefined, 'card')) - errandFeesOf(sales)),
      jiesuan_d1: ifAny(online('dine')),
      d1_tangshi: yuan(online('dine')),
      jiesuan_t1: ifAny(online() - online('dine')),
      t1_waimai: yuan(online('takeaway')),
      t1_tuangou: yuan(online('group')),
      t1_tangshi: ifAny(online('errand')),
      panpu_card: paid(undefined, 'card'),
      jiesuanka_fuweifei: cardFee(),
      jiesuan_peisongfei: ifAny(-errandFeesOf(sales)),
    },
    20230406: { status: 1, data: reconciliation(call) },
  }
}

/** 1, 7 and 30 are numbers of days; 3 stands for the given dates. */
const chosenSpan = (period: unknown, start: unknown, end: unknown) =>
  period === '3' ? daySpan(start, end) : lastDays(Number(period) || 1)

/**
 * `isCounted` narrows the sales to one clerk; without it the whole shop counts.
 */
function performance(call: Call, isCounted: (sale: Sale) => boolean = () => true): Performance {
  const counted = (span: Span) => salesOf(call, span).sales.filter(isCounted)
  // Rolling spans that end today, not calendar weeks or months.
  const [day, week, month] = [counted(lastDays(1)), counted(lastDays(7)), counted(lastDays(30))]
  // These dates affect the commission alone, which is 1% of what was paid, so 250000 cents earn
  // 2500. Without a start date it is taken from the last 30 days.
  const { starttime, endtime } = call.params
  return {
    daycost: fromCents(paidIn(day)),
    daycount: day.length,
    weekcost: fromCents(paidIn(week)),
    weekcount: week.length,
    monthcost: fromCents(paidIn(month)),
    monthcount: month.length,
    commission: fromCents(paidIn(starttime ? counted(daySpan(starttime, endtime)) : month) / 100),
  }
}

const portions = (lines: Sale['lines']) => total(lines, ({ count }) => count)

/**
 * Lines carry no goods id, so they are matched by name, and a renamed dish would lose its earlier
 * sales.
 */
function soldGoods({ id, name }: DemoGoods, allLines: Sale['lines']): SoldGoods {
  const lines = allLines.filter((line) => line.name === name)
  const optionOf = ({ option }: Sale['lines'][number]) => option ?? '默认'
  const gg_list = [...new Set(lines.map(optionOf))].map((option) => ({
    name: option,
    count: portions(lines.filter((line) => optionOf(line) === option)),
  }))
  // The breakdown by option is added only if some line has a real option; otherwise it would hold
  // nothing but the default entry.
  const hasOptions = lines.some(({ option }) => option)
  return { goodsid: id, goodsname: name, goodscount: portions(lines), ...(hasOptions && { gg_list }) }
}

/**
 * `dishes` is the sheet chosen by `type`, while the three counts are given whatever the type.
 */
function goodsSales(call: Call): GoodsSales {
  const { sales: period, type, salesStart, salesEnd } = call.params
  const { sales } = salesOf(call, chosenSpan(period, salesStart, salesEnd))
  // Keeps the catalogue's order of categories, puts the best-selling dishes first and drops dishes
  // and categories without sales. What the catalogue does not list is missing from the totals too.
  const sheetOf = (chosen: Sale[]) => {
    const lines = chosen.flatMap((sale) => sale.lines)
    return catalogueOf(call.world, call.shopId)
      .map(({ name, goods }) => ({
        name,
        goods_list: goods
          .map((one) => soldGoods(one, lines))
          .filter(({ goodscount }) => goodscount)
          .sort((a, b) => b.goodscount - a.goodscount),
      }))
      .filter(({ goods_list }) => goods_list.length)
  }
  // The order matters: `type` 1, 2 and 3 pick all, served and unserved, and the counts below are
  // unpacked in the same order.
  const sheets = [sales, sales.filter((sale) => sale.isServed), sales.filter((sale) => !sale.isServed)].map(
    sheetOf,
  )
  const [goods, serving, no_meal] = sheets.map((sheet) =>
    total(
      sheet.flatMap(({ goods_list }) => goods_list),
      ({ goodscount }) => goodscount,
    ),
  )
  return { goods, serving, no_meal, dishes: sheets[Number(type) - 1] }
}

/**
 * Reports success without printing; the daily report and the sales export share it.
 */
const printed = () => answer({ msg: '已发送到打印机' })

export const reportOperations: Domain = {
  'GET /api/pos/businessReport': (call) => ({ orderData: businessReport(call) }),
  'GET /api/pos/dailyReport': printed,
  'GET /api/pos/reportList': (call): ReportOrder[] => {
    // Type 3 lists refunds, type 1 shows the price before discount, and other types show what was
    // paid. Filter 2 keeps takeaway, another non-empty filter keeps everything else, and an empty
    // one keeps all.
    const { type, filter } = call.params
    const { sales, refunds } = salesOf(call, spanOf(call))
    return (type === '3' ? refunds : sales)
      .filter(({ channel }) => !filter || (channel === 'takeaway') === (filter === '2'))
      .map((sale) => ({
        dno: sale.number,
        cost: yuan(type === '1' ? due([sale]) : sale.paid),
        title: sale.isRefunded ? '退款' : channelNames[sale.channel],
      }))
  },
  'GET /api/pos/shopStatistics': (call): BusinessFigures & Performance => {
    // The chosen span sets the count, cost and refunds; the day, week and month figures ignore it.
    const { business, businessStart, businessEnd } = call.params
    const { sales, refunds } = salesOf(call, chosenSpan(business, businessStart, businessEnd))
    return {
      ...performance(call),
      count: sales.length,
      cost: fromCents(paidIn(sales)),
      refund: refunds.length,
    }
  },
  // Each clerk is credited with every fourth order.
  'GET /api/pos/clerkerStatistics': (call) =>
    performance(call, ({ number }) => Number(number) % 4 === Number(call.params.clerkid) % 4),
  'GET /api/pos/shopGoodSales': goodsSales,
  'GET /api/pos/shopSalesExport': printed,
}

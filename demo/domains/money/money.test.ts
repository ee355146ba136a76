// @vitest-environment node
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import type { CardIncome, IncomeSummary, ShopBills, WalletBalance } from '@/common/api/records/money'
import type { BusinessFigures, BusinessReport } from '@/common/api/records/reports'
import { sumYuan } from '@/common/values'
import { memberByName } from '../../people'
import { DemoWorld } from '../../world'
import { operations } from '.'

/**
 * Both tests share this world, and its two callbacks do nothing.
 */
const world = new DemoWorld({ refreshOrders() {}, push() {} })

/**
 * Calls a handler directly as the named member. The result is cast, not checked, so a wrong type
 * argument goes unnoticed.
 */
function ask<Data>(operation: string, params: Record<string, unknown>, account = 'owner') {
  const { uid, shopid } = memberByName(world, account)!
  return operations[operation]!({ world, uid, shopId: shopid, params, link: (path) => path }) as Data
}

/**
 * Drops the currency sign, so report figures and the plain amounts of statements can be added and
 * compared as the same kind of text.
 */
const sum = (...figures: unknown[]) => sumYuan(figures.map((figure) => String(figure).replace('￥', '')))

// These are the day counts that the statistics accept as presets. Today is included, so 7 starts
// six days ago.
test.each([1, 7, 30])('overview, report and statistics of %i days agree to the fen', (days) => {
  const first = dayjs()
    .subtract(days - 1, 'day')
    .startOf('day')
  const dates = { start_date: first.format('YYYY-MM-DD'), end_date: dayjs().format('YYYY-MM-DD') }
  const online = ask<IncomeSummary>('GET /api/pos/t1/summary', dates)
  const { bills = [], statement_amount } = ask<ShopBills>('GET /api/pos/t1/getShopBills', dates)
  const card = ask<CardIncome>('GET /api/pos/shopBalanceLog', {
    start: dates.start_date,
    end: dates.end_date,
  })
  const statistics = ask<BusinessFigures>('GET /api/pos/shopStatistics', { business: String(days) })
  // The report takes its bounds as unix seconds, unlike the date texts above.
  const bounds = { start: first.unix(), end: dayjs().endOf('day').unix() }
  const { orderData: report } = ask<{ orderData: BusinessReport }>('GET /api/pos/businessReport', bounds)
  const settlement = report[20230224]!

  expect([sum(report.actual), report.order_num]).toEqual([statistics.cost, statistics.count])
  // Online income is gross, and the card amount loses no fee either, so adding cash gives
  // everything paid.
  expect(sum(online.income, card.current_amount, report[20221018]!.xianjin_zhifu)).toBe(statistics.cost)
  expect(sum(report.actual, report[20230201]!.zong_youhui)).toBe(sum(report.receivable_cost))
  // Fees are rounded per sale, so splitting the period into settled days and today cannot shift a
  // cent.
  expect(sum(statement_amount, ...bills.map((bill) => bill.shop_amount))).toBe(
    sum(settlement.jiesuan_d1, settlement.jiesuan_t1),
  )
})

test('a withdrawal is refused for a clerk, above the balance, below one yuan and to an unknown card', () => {
  // Returns a function, because `toThrow` has to make the call itself.
  const withdraw = (change: object, account: string) => () =>
    ask('POST /api/payment/master_withdraw', { amount: 10, bank_id: 1, master_type: 8, ...change }, account)
  const balance = () => ask<WalletBalance>('GET /api/pos/riderCostLog', { type: 1 }, 'rider').shop_cost
  const before = balance()
  expect(withdraw({ master_type: 4 }, 'clerk')).toThrow('您不是店主')
  // One cent above the balance is already too much.
  expect(withdraw({ amount: Number(before) + 0.01 }, 'rider')).toThrow('余额不足')
  expect(withdraw({ amount: -5 }, 'rider')).toThrow('最低提现金额')
  expect(withdraw({ bank_id: 9 }, 'rider')).toThrow('银行卡不存在')
  // The refused requests must leave no movement behind.
  expect(balance()).toBe(before)
})

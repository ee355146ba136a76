/*
 * Joins the demo handlers for wallets, statements and reports into one table and lists sample
 * pages of the money domain, each with an address and a text, some with the account to use.
 * Handlers are looked up by method and path. Dates in the page list count back from the moment the
 * module loads, so they fall on days for which the sales are generated.
 */
import dayjs from 'dayjs'
import type { Domain, SamplePage } from '../../domain'
import { reportOperations } from './reports'
import { statementOperations } from './statements'
import { walletOperations } from './wallets'

export { controls } from './wallets'

/**
 * Keys are method plus path. If two tables shared a key, the later spread would silently win, so
 * keep them distinct.
 */
export const operations: Domain = { ...walletOperations, ...statementOperations, ...reportOperations }

/**
 * Computed once on import, so `day`, `period` and the texts below all speak of the same day.
 */
const yesterday = dayjs().subtract(1, 'day')
const day = yesterday.format('YYYY-MM-DD')
/**
 * These bounds are milliseconds, whereas spans in periods.ts hold unix seconds.
 */
const period = `startTime=${yesterday.startOf('day').valueOf()}&endTime=${yesterday.endOf('day').valueOf()}`
/**
 * Serves both as a page of its own and as the place where the verify page leads.
 */
const cardForm = 'package/ucenter/account/addIdCard/addIdCard'

/**
 * Texts with dates rest on the generated sales. The report detail expects yesterday's YYMMDD
 * followed by "10", since made-up numbers end in 1001 plus a serial of at most 34, that is 1001 to
 * 1035.
 */
export const pages: SamplePage[] = [
  { address: 'package/shop/voucherBalance/voucherBalance', text: '日服务费' },
  { address: 'package/shop/voucherBalance/voucherBalance', account: 'clerk', text: '您不是店主' },
  { address: 'package/shop/voucherBalance/historyList', text: '提现' },
  { address: 'package/shop/riderVoucherBalance/voucherBalance', account: 'rider', text: '今日骑手收益总收' },
  { address: 'package/shop/riderVoucherBalance/historyList', account: 'rider', text: '提现' },
  { address: 'package2/ucenter/account/withdraw/index?type=0&cost=100.00', text: '100.00元' },
  {
    address: 'package2/ucenter/account/withdraw/index?type=0&cost=100.00',
    account: 'clerk',
    text: '您不是店主',
  },
  { address: 'package2/ucenter/account/withdraw/withdrawalsRecord', text: '收款账户信息有误' },
  { address: cardForm, text: '请绑定持卡人本人的银行卡' },
  { address: 'package/ucenter/account/addIdCard/verify', leadsTo: cardForm, text: '添加银行卡' },
  { address: 'package/ucenter/account/addIdCard/addSuccess', text: '添加成功' },
  { address: 'package/ucenter/recharge/recharge', text: 'UID:10001' },
  { address: 'package2/ucenter/account/withdraw/voucher/voucher?type=1&cost=128.60', text: '128.60' },
  { address: 'package2/ucenter/account/withdraw/voucher/record', text: '￥50.00' },

  { address: 'package2/ucenter/account/index/index', text: '总营业额' },
  { address: 'package/ucenter/account/BusinessFlow/BusinessFlow?listType=0', text: '总额 ￥' },
  {
    address: 'package/ucenter/account/BusinessFlow/platformBusinessFlow?type=0',
    text: `${dayjs().year()}年`,
  },
  { address: 'package/ucenter/account/BusinessFlow/platformUnstatementFlow', text: '待结算' },
  { address: 'package2/ucenter/account/balance-flow/balance-flow', text: '堂食订单' },
  { address: 'package/ucenter/account/withdrawal-record/withdrawal-record', text: '付款时间:' },
  { address: 'package2/ucenter/account/real-time-billing/real-time-billing', text: '总金额' },
  { address: 'package/ucenter/account/historical-bills/historical-bills', text: day },
  { address: `package/ucenter/account/details/details?adddate=${day}`, text: '堂食订单' },

  { address: 'package/shop/businessReport/index', text: `${yesterday.format('MM月DD日')}营业额结算` },
  { address: `package/shop/businessReport/detail?type=2&${period}`, text: `${yesterday.format('YYMMDD')}10` },
  { address: 'package/shop/businessReport/statementDescription', text: '畔铺卡提现：' },
  { address: 'package/shop/statistics/statistics', text: '菜品备货统计' },
  { address: 'package2/report/index/index?clerkid=10005', text: '店员总佣金收益' },
  { address: 'pages/Vip/detail/detail', text: '编号：55555555' },
]

/*
 * Describes two wallets as plain data of one shape: texts, requests, history page and record
 * kinds, so that code written for `Wallet` can serve either.
 */
import { storeApi } from '@/common/api/store'
import { requireOwner } from '@/features/account/owner'
import type { PagePath } from '@/platform/navigation'

/**
 * The code is the position in this list, so inserting or moving a label changes the codes after it
 * and what the rider's filter picks.
 */
const kinds = ['全部', '畔铺卡结算', '提现', '充值', '后台发畔铺卡补贴金', '付跑腿费', '服务费'].map(
  (label, code) => ({
    label,
    code,
  }),
)

/** What tells the shop's settlement card from a rider's wallet. */
export interface Wallet {
  title: string
  balanceLabel: string
  totalLabel: string
  /** Fails for a user who may not see it. */
  guard?: () => Promise<void>
  readBalance: typeof storeApi.shopCostLog
  readMonth: typeof storeApi.shopAllCostLog
  historyPage: PagePath
  kinds: typeof kinds
  canTopUp?: boolean
  master_type?: number
}

/**
 * `guard` holds the function uncalled, so importing this object checks nothing.
 */
export const settlementCard: Wallet = {
  title: '结算卡',
  balanceLabel: '结算卡余额（元）',
  totalLabel: '结算卡总收',
  guard: requireOwner,
  readBalance: storeApi.shopCostLog,
  readMonth: storeApi.shopAllCostLog,
  historyPage: '/package/shop/voucherBalance/historyList',
  kinds,
  canTopUp: true,
}

/**
 * Codes 0, 2 and 5 keep 全部, 提现 and 付跑腿费.
 */
export const riderWallet: Wallet = {
  title: '骑手钱包',
  balanceLabel: '骑手余额（元）',
  totalLabel: '骑手收益总收',
  readBalance: storeApi.riderCostLog,
  readMonth: storeApi.riderAllCostLog,
  historyPage: '/package/shop/riderVoucherBalance/historyList',
  kinds: kinds.filter(({ code }) => [0, 2, 5].includes(code)),
  master_type: 8,
}

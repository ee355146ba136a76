import type { Id, PageData } from '@/common/lib/http'

// Amounts are yuan as text, and are shown as they come.

export interface IncomeSummary {
  income: string
  freeze: string
}

export interface SettledBill {
  statement_date: string
  shop_amount: string
}

export interface ShopBills {
  /** The balance that waits for settlement. */
  statement_amount?: string
  bills?: SettledBill[]
}

/** Amounts by day, or by the name of an item. */
export type Amounts = Record<string, string>

/** Income paid with the stored-value card. */
export interface CardIncome {
  current_amount: string
  freeze: string
  statement_amount?: string
  list?: { no_settlement?: Amounts; bills?: SettledBill[] }
}

export interface SettledBills {
  /** `sums` holds the items of each group. */
  bills?: (SettledBill & { sums?: Record<string, Amounts> })[]
}

export interface UnsettledBills {
  bills?: { active_date: string; shop_amount: string; sums?: Amounts }[]
}

export interface Turnover {
  sum_amount: string
  /** `addtime` is unix seconds. */
  list?: { actual_cost: string; order_ids: string; addtime: number }[]
}

export interface HistoryRow {
  name: string
  statusname?: string
  /** When it was paid, and when settled. */
  creatdate: string
  adddate: string
  cost: string
  actual_cost: string
}

export interface History {
  list?: HistoryRow[]
  totalpages: number
}

export interface RealTimeIncome extends History {
  /** The running total. */
  seame_day: string
}

export interface DailyIncomes {
  list?: { time: string; actual_cost: string }[]
}

/** A settlement card or rider wallet, with the movements of a period. */
export interface WalletBalance extends PageData<{ name: string; date: string; cost: string }> {
  /** The balance, and what may be withdrawn of it. */
  seame_day: string
  shop_cost: string
  /** The income of the period. */
  current_amount: string
  min_money: string
  max_money: string
}

export interface WalletMonth extends PageData<{ name: string; time: string; cost: string }> {
  income_amount: string
  withdraw_amount: string
}

export interface BankCard {
  id: Id
  account_bank_name: string
  card_number: string
}

export interface Withdrawal {
  id: Id
  withdraw_amount: string
  fee_amount: string
  update_time: string
  /** 1 in progress, 2 paid, 3 failed, 4 waiting for the user's confirmation in WeChat. */
  status: number
  fail_reason?: string
  wxpay_mchid?: string
  wxpay_appid?: string
  wxpay_package_info?: string
}

/** Referral reward that was turned into voucher credit. */
export interface Conversion {
  bdcost: string
  bdliyou: string
  /** Unix seconds. */
  addtime: number | string
}

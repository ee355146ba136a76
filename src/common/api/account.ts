import type {
  Amounts,
  BankCard,
  CardIncome,
  Conversion,
  DailyIncomes,
  History,
  IncomeSummary,
  RealTimeIncome,
  SettledBills,
  ShopBills,
  Turnover,
  UnsettledBills,
  Withdrawal,
} from '@/common/api/records/money'
import { call, get, HTTP, type PageData, post } from '@/common/lib/http'

class Account extends HTTP {
  /** The account summary of a period, settled the day after. */
  init = get<IncomeSummary, 'start_date' | 'end_date'>('/api/pos/t1/summary')
  /** The shop's settlement bills of a period. */
  getShopBills = get<ShopBills, 'start_date' | 'end_date'>('/api/pos/t1/getShopBills')
  /** The amounts not yet settled, by day. */
  unstatementDateSum = call<Amounts>('/api/pos/t1/unstatementDateSum')
  /** The platform bills of a month that are not settled yet. */
  getShopT1UnstatementDetails = get<UnsettledBills, 'month'>('/api/pos/t1/getShopUnstatementDetails')
  /** The settled platform bills of a month. */
  getShopBillDetails = get<SettledBills, 'month'>('/api/pos/t1/getShopBillDetails')
  /** The settled bills of a month for income paid with the stored-value card. */
  balanceInfo = get<SettledBills, 'month' | 'type'>('/api/pos/balanceInfo')
  /** The shop's balance and income overview of a period. */
  shopBalanceLog = get<CardIncome, 'start' | 'end'>('/api/pos/shopBalanceLog')
  /** One page of real-time billing records. */
  realtimebilling = get<RealTimeIncome, 'page' | 'loadMore'>('/api/pos/Realtimebilling')
  /** The historical bills: all (2) or of a period (3). */
  orderincome = get<DailyIncomes, 'type' | 'starttime' | 'endtime'>('/api/pos/Orderincome')
  /** The shop's history: one day, or page by page. */
  shopmx = get<History, 'time' | 'page' | 'loadMore'>('/api/pos/shopHistory')
  /** One page of a month's business flow, with its total. */
  stream = get<Turnover, 'page' | 'type' | 'listType' | 'month'>('/api/pos/stream')
  /** The shop's voucher balance log. */
  shopCostLog = get('/api/pos/shopCostLog')
  /** Settles the balance through the bank acquirer. */
  balanceSettlement = get('/api/ums/balanceSettlement')
  /** Withdraws money to a bank card or wallet. */
  withdraw = post<unknown, 'amount' | 'bank_id' | 'master_type' | 'pageType'>('/api/payment/master_withdraw')
  /** One page of withdrawal records. */
  withdrawLogs = get<{ logs?: Withdrawal[] }, 'page' | 'time' | 'type'>('/api/usercost/withdraw-logs')
  /** Brings a withdrawal up to date. */
  syncWithdrawStatus = get<unknown, 'withdraw_log_id'>('/api/wxpay_transfer/sync_withdraw_status')
  /** Whether transfers to the member's WeChat wallet are authorised (1). */
  checkTransferAuthStatus = call<{ auth_status?: number }>('/api/wxpay_transfer/check_auth_status')
  /** Where the member authorises WeChat transfers. */
  getTransferAuthorizationUrl = get('/api/wxpay_transfer/get_authorization_url')
  /** The member's bank cards. */
  getBankList = call<BankCard[]>('/api/dr/getBankList')
  /** Sends the SMS code for a new bank card. */
  getCode = get<unknown, 'phone' | 'type' | 'platform'>('/api/getCode')
  /** Checks the SMS code for a new bank card. */
  proveCode = get<unknown, 'phone' | 'type' | 'platform' | 'code'>('/api/yz/proveCode')
  /** Adds a bank card: its form with the checked SMS code. */
  bankAdd = get('/api/dr/bankAdd')
  /** Deletes a bank card. */
  bankDel = get<unknown, 'id'>('/api/dr/bankDel')
  /** Tops up the voucher balance. */
  rechargeCost = get<unknown, 'cost'>('/api/dr/rechargeCost')

  /** One page of the voucher records. */
  cardPackageList(page: number) {
    return this.request<PageData<Conversion>>({ url: '/api/dr/cardPackageList', data: { page } })
  }
}

export const accountApi = new Account()

/*
 * Reads the account figures for one kind of income and brings two different answers into the same
 * shape: three amounts and two lists of labelled rows. `incomeKinds` ties each kind to its reader,
 * so the calling code can treat both alike.
 */
import { accountApi } from '@/common/api/account'
import type { Amounts, SettledBill } from '@/common/api/records/money'
import { listOf } from '@/common/values'

type Days = { start: string; end: string }

/**
 * Each key of `unsettled` becomes a label, so { a: '5' } gives one row labelled "a". Missing
 * amounts give no rows.
 */
const rowsOf = (unsettled?: Amounts, bills?: SettledBill[]) => ({
  unsettled: Object.entries(unsettled ?? {}).map(([label, value]) => ({ label, value })),
  settled: listOf(bills).map((bill) => ({ label: bill.statement_date, value: bill.shop_amount })),
})

async function readT1({ start, end }: Days) {
  const period = { start_date: start, end_date: end }
  // The requests run side by side, and one failure fails the whole read. The unsettled sum is
  // asked for without a period.
  const [{ data: summary }, { data: unsettled }, { data: settled }] = await Promise.all([
    accountApi.init(period),
    accountApi.unstatementDateSum(),
    accountApi.getShopBills(period),
  ])
  return {
    income: summary.income,
    freeze: summary.freeze,
    waiting: settled.statement_amount,
    ...rowsOf(unsettled, settled.bills),
  }
}

async function readCard(days: Days) {
  const { data } = await accountApi.shopBalanceLog(days)
  return {
    income: data.current_amount,
    freeze: data.freeze,
    waiting: data.statement_amount,
    ...rowsOf(data.list?.no_settlement, data.list?.bills),
  }
}

/** The two kinds of income, by the `type` that names them in addresses. */
export const incomeKinds = [
  { type: 0, name: 'T+1收益', tag: 'T+1', headline: '总营业额', read: readT1 },
  { type: 1, name: '畔铺卡收益', tag: '畔铺卡', headline: '畔铺收益', read: readCard },
] as const

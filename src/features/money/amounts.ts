import type { Check } from '@/common/checks'
import { toCents } from '@/common/values'
import type { Query } from '@/platform/address'
import { emitEvent } from '@/platform/events'

declare module '@/platform/events' {
  interface AppEvents {
    /** Money has been withdrawn or converted: pages that show a balance load again. */
    handleInit: void
  }
}

/** How a page that has moved money ends, as options of `useAction`. */
export const thenLeave = {
  mask: '提交中',
  countsTwice: true,
  back: 1500,
  afterBack: () => emitEvent('handleInit'),
}

/** The balance that the opening page handed over. It counts only together with `type`. */
export const balanceIn = ({ type, cost }: Query) => (type !== undefined && cost) || '0'

export function amountChecks(typed: string, balance: string, purpose: '提现' | '充值'): Check[] {
  const cents = toCents(parseFloat(typed))
  return [
    [cents <= 0, `请输入${purpose}金额`],
    [cents > toCents(balance), `${purpose}金额不能超过可用余额`],
  ]
}

/** Rewards are converted in whole yuan, or all at once. */
export function convertible(typed: string, balance: string) {
  const yuan = parseFloat(typed)
  if (Number.isNaN(yuan)) return typed
  return toCents(yuan) < toCents(balance) ? String(Math.trunc(yuan)) : balance
}

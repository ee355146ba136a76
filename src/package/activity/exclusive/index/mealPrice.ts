import { isSet, toCents } from '@/common/values'
import type { Draft } from '@/features/coupons/form/draft'

export const BY_DISCOUNT = 1
export const BY_AMOUNT = 2

/** A set meal has two prices that are entered alike, each in fields of its own. */
export const priceFields = {
  usual: {
    method: 'choice_type',
    paid: 'actual_payment',
    discount: 'zekou',
    amountOff: 'controlcontent',
    full: 'now_cost',
  },
  oldCustomers: {
    method: 'old_choice_type',
    paid: 'old_actual_payment',
    discount: 'old_zekou',
    amountOff: 'old_customer_cost',
    full: 'old_now_cost',
  },
} as const

export type PriceFields = (typeof priceFields)[keyof typeof priceFields]

/** The meal's full price, rounded down to one decimal. It keeps its value while an input is empty. */
export function fullPrice(draft: Draft, fields: PriceFields) {
  const byDiscount = draft[fields.method] === BY_DISCOUNT
  const paid = draft[fields.paid]
  const benefit = draft[byDiscount ? fields.discount : fields.amountOff]
  if (!isSet(paid) || !isSet(benefit)) return draft[fields.full]
  // In cents, since 88 / 0.88 is just under 100 in floating point.
  const tenths = byDiscount
    ? (toCents(paid) * 100) / toCents(benefit)
    : (toCents(paid) + toCents(benefit)) / 10
  return Number.isFinite(tenths) ? Math.floor(tenths) / 10 : ''
}

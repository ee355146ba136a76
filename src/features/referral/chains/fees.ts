import type { FeePayer, SendingFees } from '@/common/api/records/referral'
import { isFilled } from '@/common/values'

const FIELDS: (keyof SendingFees)[] = [
  'province_first_weight',
  'province_first_weight_fee',
  'province_overweight_fee',
  'outside_first_weight',
  'outside_first_weight_fee',
  'outside_overweight_fee',
]

/** A fee of 0 counts as filled in. */
export const isComplete = (fees: SendingFees) => FIELDS.every((field) => isFilled(fees[field]))

/** The whole kilograms of a typed first weight; empty when that is less than one. */
export function wholeKilograms(text: string) {
  const kilograms = parseInt(text.normalize('NFKC'), 10)
  return kilograms >= 1 ? String(kilograms) : ''
}

/** Only the fees of an express user are sent with a `type`. */
export const feeBody = (payer: FeePayer, isExpressUser: boolean) => ({
  ...Object.fromEntries(FIELDS.map((field) => [field, payer[field]])),
  subordinate_uid: payer.uid,
  ...(isExpressUser && { type: 2 }),
})

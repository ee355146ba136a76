/*
 * Covers the request body for delivery fees, the check that they are filled in, and the rounding
 * of a typed first weight.
 */
import { expect, test } from 'vitest'
import type { FeePayer } from '@/common/api/records/referral'
import { feeBody, isComplete, wholeKilograms } from './fees'

/**
 * Numbers and strings are mixed because the body must pass each value on unconverted.
 */
const fees = {
  province_first_weight: 1,
  province_first_weight_fee: '8.00',
  province_overweight_fee: 0,
  outside_first_weight: '2',
  outside_first_weight_fee: '12',
  outside_overweight_fee: '0',
}
/**
 * The strict comparison below also proves that the two extra payer fields are left out, and that
 * no `type` key remains for other users.
 */
const payer = { ...fees, uid: 7, courier_set: 1, platform_express_fee: '6.00' } as FeePayer

test('sends the six fees as they stand, with a type for express users only', () => {
  expect(feeBody(payer, true)).toStrictEqual({ ...fees, subordinate_uid: 7, type: 2 })
  expect(feeBody(payer, false)).toStrictEqual({ ...fees, subordinate_uid: 7 })
})

test('a fee of zero is filled in, an empty or missing one is not', () => {
  expect(isComplete(fees)).toBe(true)
  for (const empty of ['', null]) expect(isComplete({ ...fees, outside_overweight_fee: empty })).toBe(false)
})

// Fractions are cut off, not rounded: `'2.5'` gives `'2'`, while `'0.5'` falls to 0 and so becomes
// empty.
test.each([
  ['', ''],
  ['0', ''],
  ['0.5', ''],
  ['-3', ''],
  ['2.5', '2'],
  ['12', '12'],
])('the first weight "%s" becomes "%s"', (typed, kept) => expect(wholeKilograms(typed)).toBe(kept))

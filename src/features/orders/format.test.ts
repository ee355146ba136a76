/*
 * Pins down the grouping of phone numbers and the names of parcel services.
 */
import { expect, it } from 'vitest'
import { phonePart, parcelKind } from './format'

// The country code is not split off: 8613812345678 is cut after 861. Fewer than seven digits stay
// whole in the first piece.
it.each([
  ['13812345678', '138 1234 5678'],
  ['138****5678', '138 **** 5678'],
  ['+86 138-1234-5678', '861 3812 345678'],
  ['075512345678', '075 5123 45678'],
  ['10086', '10086  '],
  ['', '  '],
])('reads %s in three pieces without losing or doubling a digit', (phone, pieces) => {
  expect([phonePart(phone, 1), phonePart(phone, 2), phonePart(phone, 3)].join(' ')).toBe(pieces)
})

it.each([
  [1, 0, '取件'],
  [1, 1, '包月取件'],
  [0, 0, '代送'],
  [0, 1, '包月代送'],
])('rev_type %i with is_auto_status %i is %s', (rev_type, is_auto_status, kind) => {
  expect(parcelKind({ rev_type, is_auto_status })).toBe(kind)
})

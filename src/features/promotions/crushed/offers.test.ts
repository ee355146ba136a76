/*
 * Checks what the two activities send when coupons join, change or leave, and the limit on a flash
 * price. Both offers run through the same functions, so differences come from their fields and
 * params.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import {
  candidateOf,
  changeParams,
  flashSale,
  freeMeal,
  joinParams,
  priceCheck,
  removalParams,
} from './offers'

const coupon = {
  id: 5,
  name: '早茶',
  max: '15.00',
  new_member_limit: '0',
  is_new_member: 2,
  is_top: '1',
  num: 80,
}
/**
 * Flags become 0 or 1, so the 2 turns into 1. The coupon's own num of 80 is blanked, since both
 * activities ask for that field anew.
 */
const sent = { ...coupon, new_member_limit: 0, is_new_member: 1, is_top: 1, is_check: true, num: '' }

test.each([
  { offer: flashSale, typed: { money: '9.9' }, type: {} },
  { offer: freeMeal, typed: { iffective: '7' }, type: { type: 2 } },
])('$offer.title: the ticked coupons join with all their fields', ({ offer, typed, type }) => {
  const candidate = candidateOf(offer, coupon)
  // The first candidate stays unticked and must not appear in the set_list.
  const { set_list, ...rest } = joinParams(offer, [candidate, { ...candidate, ...typed, is_check: true }])
  expect(JSON.parse(set_list)).toStrictEqual([{ ...sent, ...typed }])
  expect(rest).toStrictEqual(type)
})

test('changes and removals name only the fields of their activity', () => {
  const entry = { crushed_id: 7, name: '早茶', money: '9', num: 3, iffective: 7, is_check: true }
  const entries = [entry, { ...entry, crushed_id: 8, is_check: false }, { ...entry, crushed_id: 9 }]
  expect(changeParams(flashSale, entry)).toStrictEqual({ crushed_id: 7, money: '9', num: 3 })
  expect(changeParams(freeMeal, entry)).toStrictEqual({ crushed_id: 7, num: 3, iffective: 7 })
  expect(removalParams(flashSale, entries)).toStrictEqual({ crushed_ids: '7,9' })
  expect(removalParams(freeMeal, entries)).toStrictEqual({ crushed_ids: '7,9', type: 2 })
})

// Prices compare as numbers: as text, "9" would exceed "15.00". An equal price passes, and a null
// maximum sets no limit.
test.each([
  ['16', '15.00', '不能大于原实付金额15.00'],
  ['15', '15.00', undefined],
  ['9', '15.00', undefined],
  ['9', null, undefined],
])('a flash price of %s against %s', (price, max, error) => {
  expect(firstError([priceCheck(price, max)])).toBe(error)
})

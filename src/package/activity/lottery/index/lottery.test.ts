/*
 * Checks how the lottery form validates its inputs and what it sends. One draft with inputs for
 * several prize types is reused under different types, which shows that leftovers of one type
 * don't reach another. The remaining cases cover the balance, the order of the messages and the
 * handling of channels.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import {
  balanceCheck,
  BLANK,
  bodyOf,
  checks,
  COUPON,
  formOf,
  newLottery,
  prizeChecks,
  prizeOf,
  RED_PACKET,
} from './lottery'

/**
 * The counts are keyed by prize type: '3' for red packets, '0' for coupons and none for a blank.
 */
const draft = { counts: { 1: '3', 2: '0' }, amount: '1.1', coupon: { id: 701, type: 1, name: '满50减8' } }
const empty = { id: '', num: '', cost: '', juan_id: '', juan_type: '', name: '' }
const blank = { ...empty, type: BLANK }

test.each([
  [RED_PACKET, { num: '3', cost: '1.1' }],
  [COUPON, { num: '0', juan_id: 701, juan_type: 1, name: '满50减8' }],
  [BLANK, {}],
])('a prize of type %i carries only its own inputs', (type, own) => {
  // The count '0' passes, since it is text that isn't empty.
  expect(firstError(prizeChecks({ ...draft, type }))).toBeUndefined()
  expect(prizeOf({ ...draft, type })).toStrictEqual({ ...empty, type, ...own })
})

// Each row takes away one input; the first has a count for red packets but none for coupons.
test.each([
  [{ type: COUPON, counts: { 1: '3' } }, '请输入数量'],
  [{ type: RED_PACKET, amount: '' }, '请输入红包金额'],
  [{ type: COUPON, coupon: undefined }, '请选择优惠券'],
])('a prize with %j: %s', (typed, error) => {
  expect(firstError(prizeChecks({ ...draft, ...typed }))).toBe(error)
})

// In cents, 110 × 3 = 330 equals the balance, whereas 1.1 * 3 in floating point is slightly above
// 3.3. An unknown balance blocks nothing.
test('three red packets of 1.10 fit a balance of exactly 3.30', () => {
  const prize = prizeOf({ ...draft, type: RED_PACKET })
  expect(firstError([balanceCheck(prize, '3.30')])).toBeUndefined()
  expect(firstError([balanceCheck(prize, null)])).toBeUndefined()
  expect(firstError([balanceCheck(prize, '3.29')])).toBe('结算卡余额不足,当前只有：3.29')
})

// Each row supplies what the row before it lacked, so the messages appear in the order of the
// checks.
test.each([
  [{}, '请输入活动名称'],
  [{ draw_name: '店庆' }, '请输入每人限抽次数'],
  [{ draw_name: '店庆', limit_num: '1', reward_list: [blank] }, '奖项最少要有2个'],
  [{ draw_name: '店庆', limit_num: '1', reward_list: [blank, blank] }, undefined],
])('a lottery with %j: %s', (typed, error) => {
  expect(firstError(checks(formOf({ ...newLottery(), ...typed })))).toBe(error)
})

// The result follows the order of the channels on offer. The text '13' matches the number 13, and
// 99 is dropped unless the offer is unknown.
test.each([
  [[11, 12, 13], '11,13'],
  [[], ''],
  [undefined, '13,99,11'],
])('with the channels %j on offer, a stored lottery goes back with "%s"', (offered, channel_ids) => {
  const stored = { ...newLottery(), id: 4, status: 2, channel_ids: ['13', 99, 11] }
  expect(bodyOf(formOf(stored, offered))).toStrictEqual({ ...stored, channel_ids })
})

/*
 * Pins down how backend values that mix numbers, texts and gaps are compared, added up and merged.
 */
import { expect, test } from 'vitest'
import { ifKnown, isYes, keepChanges, sameCode, sumYuan } from './values'

test.each([
  ['1', 1, true],
  [0, '0', true],
  ['', 0, false],
  [null, 0, false],
  [undefined, 0, false],
  [false, 0, false],
  ['00', 0, false],
])('%j is code %j: %s', (value, code, expected) => {
  expect(sameCode(value, code)).toBe(expected)
})

test('nothing, 0 and "0" say no; an id, a date and an amount say yes', () => {
  expect([null, undefined, '', 0, '0', false].filter(isYes)).toEqual([])
  expect(['7', 7, '2026-05-01', '0.50', true].filter(isYes)).toHaveLength(5)
})

// Halves round away from zero because the sign is set aside first: -1.005 becomes -101 cents. "--"
// is no number and adds 0.
test.each([
  [['8.1', 0.2], '8.30'],
  [['1.005'], '1.01'],
  [['-1.005'], '-1.01'],
  [['0.3', '-0.1', '-0.2'], '0.00'],
  [['', null, undefined, '--', '19.99'], '19.99'],
])('%j add up to %s', (amounts, sum) => {
  expect(sumYuan(amounts)).toBe(sum)
})

test.each([
  [0, '￥0~2'],
  [null, ''],
  [undefined, ''],
  ['', ''],
])('a text with the value %j reads %j', (value, text) => {
  expect(ifKnown`￥${value}~${2}`).toBe(text)
})

// These rows have no id, so their fields are merged singly: `percent` is 5 before and after and
// leaves the stored 6, while `lockedUntil` went from 1 to 8 and is copied.
test('a date that was only corrected does not bring back the former rate beside it', () => {
  const rates = (percent: number, lockedUntil: number) => [{ percent, lockedUntil }]
  expect(keepChanges(rates(6, 1), rates(5, 1), rates(5, 8))).toEqual(rates(6, 8))
})

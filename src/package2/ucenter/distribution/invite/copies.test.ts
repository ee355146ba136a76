/*
 * Runs typed text through parsing and checking together, expecting the first error or else the
 * parsed number of copies.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { copiesOf, copyChecks } from './copies'

test.each([
  ['', '请输入正确的整数'],
  ['abc', '请输入正确的整数'],
  ['0', '请输入正确的打印数量'],
  ['-2', '请输入正确的打印数量'],
  ['100', '一次最多打印99张'],
  ['99.9', 99],
  ['2.9', 2],
])('"%s" copies: %s', (typed, outcome) => {
  const copies = copiesOf(typed)
  expect(firstError(copyChecks(copies)) ?? copies).toBe(outcome)
})

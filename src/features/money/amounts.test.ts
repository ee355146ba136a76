/*
 * Checks the limits on a typed amount against the balance taken from the page's query, and the
 * rounding of conversions.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { amountChecks, balanceIn, convertible } from './amounts'

test.each([
  { typed: '', error: '请输入提现金额' },
  { typed: '0.00', error: '请输入提现金额' },
  { typed: '-5', error: '请输入提现金额' },
  { typed: '12.51', error: '提现金额不能超过可用余额' },
  { typed: '12.50', error: undefined },
  { typed: '9.', error: undefined },
  { typed: '1', query: { cost: '12.5' }, error: '提现金额不能超过可用余额' },
  { typed: '1', query: { type: '0', cost: 'undefined' }, error: '提现金额不能超过可用余额' },
])('withdrawing "$typed": $error', ({ typed, query = { type: '0', cost: '12.5' }, error }) => {
  // Where the query has no `type`, its cost is ignored and the balance is 0, so even 1 yuan is too
  // much.
  expect(firstError(amountChecks(typed, balanceIn(query as Record<string, string>), '提现'))).toBe(error)
})

test('a conversion takes whole yuan or the whole balance', () => {
  // 3.9 is below the balance and loses its fraction; 12 and 10.5 reach it and give the balance's
  // own text.
  expect(['3.9', '12', '10.5', ''].map((typed) => convertible(typed, '10.50'))).toEqual([
    '3',
    '10.50',
    '10.50',
    '',
  ])
})

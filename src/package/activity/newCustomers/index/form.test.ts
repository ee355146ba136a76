/*
 * Checks that a stored reduction survives reading and writing, and that a new one asks for the
 * amount before the agreement.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { bodyOf, checks, readForm } from './form'

// `startendtime` is needed for reading but isn't part of the body, so it is added to the input
// alone.
test('a stored reduction goes back unchanged', () => {
  const stored = { starttime: '2024-05-01', endtime: '2024-05-03', status: 1, controlcontent: 5 }
  expect(bodyOf(readForm({ ...stored, startendtime: 2 }), 1001)).toStrictEqual({ shopid: 1001, ...stored })
})

test.each([
  [{}, '请输入立减金额'],
  [{ amount: '3' }, '请勾选商家协议'],
  [{ amount: '3', hasAgreed: true }, undefined],
])('a new reduction with %j: %s', (typed, error) => {
  expect(firstError(checks({ ...readForm(null), ...typed }))).toBe(error)
})

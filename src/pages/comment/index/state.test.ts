/*
 * Runs through pairs of codes, showing that `is_delete` matters once `audit_status` is neither 0
 * nor 2.
 */
import { expect, it } from 'vitest'
import { stateTag } from './state'

it.each([
  [0, 1, '待审核', 'brand'],
  [2, 1, '已拒绝', 'danger'],
  [1, 1, '已拒绝，待平台处理', 'danger'],
  [1, 0, '已通过', 'success'],
  [1, 2, '已通过', 'danger'],
])('tags audit_status %i with is_delete %i as %s', (audit_status, is_delete, text, tone) => {
  expect(stateTag({ audit_status, is_delete })).toEqual({ text, tone })
})

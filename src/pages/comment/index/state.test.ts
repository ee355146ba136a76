import { expect, it } from 'vitest'
import { stateTag } from './state'

it.each([
  [0, 1, '待审核', false],
  [2, 1, '已拒绝', false],
  [1, 1, '已拒绝，待平台处理', false],
  [1, 0, '已通过', true],
  [1, 2, '已通过', false],
])('tags audit_status %i with is_delete %i as %s', (audit_status, is_delete, text, isGood) => {
  expect(stateTag({ audit_status, is_delete })).toEqual({ text, isGood })
})

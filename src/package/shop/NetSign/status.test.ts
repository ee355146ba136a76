/*
 * Checks that the review decides before the signing state: only an approved registration in state
 * 00 gets an active button, and state 01 gets none.
 */
import { expect, test } from 'vitest'
import { signingButton } from './status'

test.each([
  [0, '00', { text: '提交申请', isActive: false }],
  ['2', '00', { text: '网上签约', isActive: true }],
  [2, '99', { text: '网上签约', isActive: false }],
  [2, '03', { text: '签约完成', isActive: false }],
  [2, '01', undefined],
])('review %s and signing state %s give %j', (examine_status, state, button) => {
  expect(signingButton({ examine_status }, state)).toEqual(button)
})

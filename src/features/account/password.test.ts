/*
 * Checks the cleaning of typed passwords and the first message that each kind of password change
 * gives.
 */
import { describe, expect, it } from 'vitest'
import { checkAccountPassword, checkManagePassword, checkNewPassword, cleanPassword } from './password'

// The ideographic space counts as white space and is dropped, while the full-width ｗ lies outside
// the range of Chinese characters and stays.
it.each([
  ['a b\u3000\tc', 'abc'],
  ['ab中 1234', 'ab1234'],
  ['   ', ''],
  ['p@ss-ｗ', 'p@ss-ｗ'],
])('cleans "%s" to "%s"', (typed, kept) => expect(cleanPassword(typed)).toBe(kept))

describe('password changes tell the first thing that is wrong', () => {
  // The order of the checks shows where two faults meet: `abcde` against `abcdef` is both too
  // short and different, and the length is reported.
  it.each([
    ['', 'abcdef', 'abcdef', '请输入当前密码'],
    ['12345', 'abcdef', 'abcdef', '当前密码长度至少6位'],
    ['123456', '', '', '请输入新密码'],
    ['123456', 'abcde', 'abcde', '新密码长度至少6位'],
    ['123456', 'abcdef', '', '请确认新密码'],
    ['123456', 'abcdef', 'abcde', '确认新密码长度至少6位'],
    ['123456', 'abcdef', 'abcdeg', '确认新密码与新密码不一致'],
    ['123456', 'abcdef', 'abcdef', undefined],
  ])('account: %s / %s / %s', (current, next, again, message) =>
    expect(checkAccountPassword({ current, next, again })).toBe(message),
  )

  // `checkNewPassword` ignores the current password, and `checkManagePassword` accepts `123`
  // because it asks for no minimum length there.
  it.each([
    [checkNewPassword, '', undefined],
    [checkManagePassword, '', '请输入原密码'],
    [checkManagePassword, '123', undefined],
  ])('management: %o with the current "%s"', (check, current, message) =>
    expect(check({ current, next: 'abcdef', again: 'abcdef' })).toBe(message),
  )
})

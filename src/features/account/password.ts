import { type Check, firstError } from '@/common/checks'

/** Passwords hold neither white space nor Chinese characters. */
export const cleanPassword = (text: string) => text.replace(/[\s\u4e00-\u9fa5]/g, '')
/** For every field that sets a password: what another field would drop or cut could not be typed there again. */
export const passwordRules = { maxlength: 32, filter: cleanPassword }

const SHORTEST = 6
export const passwordHint = `密码长度至少${SHORTEST}个字符最多32个字符`
const present = (name: string, value: string, verb = '请输入'): Check => [!value, `${verb}${name}`]
const longEnough = (name: string, value: string): Check => [
  value.length < SHORTEST,
  `${name}长度至少${SHORTEST}位`,
]

export interface NewPassword {
  next: string
  again: string
}

const newPasswordChecks = ({ next, again }: NewPassword): Check[] => [
  present('新密码', next),
  longEnough('新密码', next),
  present('新密码', again, '请确认'),
  longEnough('确认新密码', again),
  [again !== next, '确认新密码与新密码不一致'],
]

export const checkNewPassword = (typed: NewPassword) => firstError(newPasswordChecks(typed))

/** Changing the account password validates the current one too. */
export const checkAccountPassword = (typed: NewPassword & { current: string }) =>
  firstError([
    present('当前密码', typed.current),
    longEnough('当前密码', typed.current),
    ...newPasswordChecks(typed),
  ])

/** Changing the management password only requires the current one to be filled in. */
export const checkManagePassword = (typed: NewPassword & { current: string }) =>
  firstError([present('原密码', typed.current), ...newPasswordChecks(typed)])

export const checkCancelPassword = ({ current, again }: { current: string; again: string }) =>
  firstError([present('原密码', current), [!again, '请再次输入原密码']])

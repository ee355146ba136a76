/*
 * Checks which message a card form gives first, by changing single fields of a form that passes.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { cardChecks, type CardForm } from './card'

const form: CardForm = {
  name: '周敏',
  cardNumber: '6222000011112222',
  phone: '13800001111',
  bank: { bank_name: '江城银行', bank_code: '1' },
  branch: { branch_name: '江城银行柳巷支行', branch_code: '17' },
  hasAgreed: true,
}

// Of several faults the earliest check is reported. The two phone numbers fail for a second digit
// of 2 and for having only ten digits.
test.each<[Partial<CardForm>, string | undefined]>([
  [{}, undefined],
  [{ name: ' ', cardNumber: '' }, '请输入持卡人'],
  [{ bank: undefined, branch: undefined }, '请选择银行'],
  [{ branch: undefined, phone: '' }, '请选择开户行'],
  [{ phone: '12800001111' }, '请输入正确的手机号'],
  [{ phone: '1380000111' }, '请输入正确的手机号'],
  [{ hasAgreed: false }, '请阅读用户协议并同意'],
])('a form with %o: %s', (change, error) => {
  expect(firstError(cardChecks({ ...form, ...change }))).toBe(error)
})

import { expect, it } from 'vitest'
import { getPhone } from './format'

it.each([
  ['13812345678', '138 1234 5678'],
  ['138****5678', '138 **** 5678'],
  ['+86 138-1234-5678', '861 3812 345678'],
  ['075512345678', '075 5123 45678'],
  ['10086', '10086  '],
  ['', '  '],
])('reads %s in three pieces without losing or doubling a digit', (phone, pieces) => {
  expect([getPhone(phone, 1), getPhone(phone, 2), getPhone(phone, 3)].join(' ')).toBe(pieces)
})

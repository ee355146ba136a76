/*
 * Pins how names break: fifteen characters leave eight for line two, cut to six plus dots; an
 * emoji counts once.
 */
import { expect, it } from 'vitest'
import { nameLines } from './compose'

it.each([
  ['1234567', ['1234567']],
  ['12345678', ['1234567', '8']],
  ['1234567abcdefg', ['1234567', 'abcdefg']],
  ['1234567abcdefgh', ['1234567', 'abcdef...']],
  ['123456🍜🍜', ['123456🍜', '🍜']],
])('breaks %s after seven characters', (name, lines) => {
  expect(nameLines(name, 7)).toEqual(lines)
})

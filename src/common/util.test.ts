/*
 * Feeds fixed inputs to the text helpers and compares exact results. The tables give one test per
 * row, and the shared links are built from `services.web`, the prefix that the code itself
 * compares with.
 */
import { describe, expect, test } from 'vitest'
import { services } from './config'
import { checkCustomContent, encryptMobile, getQueryVariable, isEmail, isMobile, queryParams } from './util'

// Spaces and "+" are stripped before matching but hyphens stay, so 138-1234-5678 fails the mobile
// pattern, and the landline one needs a leading 0.
test.each([
  ['13812345678', true],
  ['138 1234 5678', true],
  ['8613812345678', true],
  ['+86 13812345678', true],
  ['0575-88123456', true],
  ['138-1234-5678', false],
  ['12345', false],
])('mobile number %s: %s', (text, expected) => expect(isMobile(text)).toBe(expected))

test('a masked number keeps its first three and last two digits', () => {
  expect(encryptMobile('13812345678')).toBe('138******78')
  expect(encryptMobile('')).toBeNull()
})

test.each([
  ['zhou.min@example.com', true],
  ['"zhou min"@example.com', true],
  ['周敏@例子.中国', true],
  ['zhou@example', false],
  ['zhou..min@example.com', false],
])('mail address %s: %s', (text, expected) => expect(isEmail(text)).toBe(expected))

// A pattern that backtracks heavily would hang on these long texts; the wide limit allows for slow
// machines.
test('a long wrong mail address is refused at once', () => {
  const started = performance.now()
  expect(isEmail(`a@${'a.'.repeat(5000)}!`)).toBe(false)
  expect(isEmail(`"${' '.repeat(5000)}`)).toBe(false)
  expect(performance.now() - started).toBeLessThan(5000)
})

describe('queries', () => {
  test('are written without empty values', () => {
    expect(queryParams({ name: '', page: 0, ids: [1, 2], 店: 'a&b' }, true)).toBe(
      '?page=0&ids[]=1&ids[]=2&%E5%BA%97=a%26b',
    )
    expect(queryParams({}, true)).toBe('')
  })

  test('give the piece up to a second "="', () => {
    // "b=2=3" splits into b, 2 and 3, of which the second is given; the later b=4 is never
    // reached.
    expect(getQueryVariable('a=1&b=2=3&b=4', 'b')).toBe('2')
    expect(getQueryVariable('a=1', 'b')).toBe(false)
  })
})

// An unknown or missing `type` still makes a card, with null data; only a foreign prefix gives
// null itself.
test.each([
  [`${services.web}/coupon?id=3&type=1`, { type: 'target_inner', data: { title: '分享一张代金券' } }],
  [`${services.web}/x?type=5`, { type: 'target_inner', data: null }],
  [`${services.web}/x`, { type: 'target_inner', data: null }],
  ['https://example.com/?type=1', null],
])('chat text %s', (text, expected) => expect(checkCustomContent(text)).toEqual(expected))

/*
 * Checks that a bare number becomes px as a length but stays bare in a style, and that rpx is
 * converted even inside another `calc`.
 */
import { expect, it } from 'vitest'
import { addUnit, styleOf } from './units'

it.each([
  [12, '12px'],
  ['0', '0px'],
  ['', ''],
  ['50%', '50%'],
  ['24rpx -2.5rpx', 'calc(24 * var(--rpx)) calc(-2.5 * var(--rpx))'],
  ['calc(100% - 88rpx)', 'calc(100% - calc(88 * var(--rpx)))'],
])('%j is %j', (length, css) => expect(addUnit(length)).toBe(css))

it('leaves bare numbers of a style as they are', () => {
  expect(styleOf({ flex: 1, zIndex: '2', width: '10rpx' })).toEqual({
    flex: 1,
    zIndex: '2',
    width: 'calc(10 * var(--rpx))',
  })
})

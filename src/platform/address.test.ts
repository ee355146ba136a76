/*
 * Checks that a query is decoded exactly once and that formatting and parsing an address undo each
 * other.
 */
import { expect, it } from 'vitest'
import { formatAddress, parseAddress } from './address'

// Decoding `%252B` once gives `%2B`; a second pass would make it `+`. The lone `%` in `50%` stays
// as it is.
it.each([
  ['/package/order/menu/index?title=代客点餐', { title: '代客点餐' }],
  ['/pages/Search/Search?id=7&q=a%20b%26c', { id: '7', q: 'a b&c' }],
  ['/web?src=https%3A%2F%2Fx.cn%2F%3Fkey%3Da%252Bb%2526c', { src: 'https://x.cn/?key=a%2Bb%26c' }],
  ['package2/x?name=50%&empty=', { name: '50%', empty: '' }],
])('decodes the query of %s exactly once, also after a trip through the address bar', (url, query) => {
  const address = parseAddress(url)
  expect(address.query).toEqual(query)
  expect(parseAddress(formatAddress(address))).toEqual(address)
})

it('hands on params as they are', () => {
  const address = parseAddress('/x', { q: 'a+b %26#c', id: 0, missing: undefined })
  expect(parseAddress(formatAddress(address)).query).toEqual({ q: 'a+b %26#c', id: '0' })
})

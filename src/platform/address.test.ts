import { expect, it } from 'vitest'
import { formatAddress, parseAddress, readAddress } from './address'

it.each([
  ['/package/order/menu/index?title=代客点餐', { title: '代客点餐' }],
  [
    '/pages/Search/Search?id=7&q=https%3A%2F%2Fx.cn%2F%3Fa%3D1%26b%3D2',
    { id: '7', q: 'https%3A%2F%2Fx.cn%2F%3Fa%3D1%26b%3D2' },
  ],
  ['package2/x?name=50%&empty=', { name: '50%', empty: '' }],
])('keeps the query of %s as it is, also over the address bar', (url, query) => {
  const address = parseAddress(url)
  expect(address.query).toEqual(query)
  expect(readAddress(formatAddress(address))).toEqual(address)
})

/*
 * Checks how the text of a scanned code is split into fields, with nested and badly encoded
 * addresses.
 */
import { expect, it } from 'vitest'
import { readShopCode } from './scanned'

/**
 * Encoding hides its "?" and "&" from the outer split.
 */
const nested = encodeURIComponent('https://shop.example/t?type=16&id=7')

it.each([
  ['https://shop.example/?a=1#/?type=15&id=3&table=A1', { type: '15', id: '3', table: 'A1' }],
  ['type=15&id=a%20b=c', { type: '15', id: 'a%20b' }],
  [`https://shop.example/#/?type=1&shopid=9&q=${nested}`, { type: '16', id: '7', shopid: '9', q: nested }],
  ['type=15&q=%E0%A4%A', { type: '15', q: '%E0%A4%A' }],
])('reads %s', (text, fields) => {
  expect(readShopCode(text)).toEqual(fields)
})

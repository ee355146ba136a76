/*
 * Checks the plain text of the sales sheet, including goods that have no specifications.
 */
import { expect, test } from 'vitest'
import { sheetText } from './sheet'

test('the copied text indents goods and their specifications', () => {
  const gg_list = [
    { name: 'S1', count: 2 },
    { name: 'S2', count: 1 },
  ]
  const text = sheetText([
    { name: 'K', goods_list: [{ goodsid: 1, goodsname: 'A', goodscount: 3, gg_list }] },
    { name: 'L', goods_list: [{ goodsid: 2, goodsname: 'B', goodscount: 5 }] },
  ])
  // Categories start at the margin, goods four spaces in and specifications eight.
  expect(text).toBe('K\n    A    3份\n        S1    2份\n        S2    1份\nL\n    B    5份\n')
})

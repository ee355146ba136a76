/*
 * Builds choices with `firstChoice`, changes them with the two `with…` functions, and checks
 * price, ids and names of each result together.
 */
import { expect, it } from 'vitest'
import type { MenuGoods } from '@/common/api/records/menu'
import { firstChoice, normo_price, optionNames, specIds, withOptionalToggled, withRequired } from './options'

const large = { id: 40, attrname: '大份', cost: '18.00' }
/**
 * The id is text, and "100" would sort before "7" as text, so the expected '7,100' needs a numeric
 * comparison.
 */
const small = { id: '100', attrname: '小份', cost: '12.10' }
const egg = { id: 7, attrname: '加蛋', cost: '2.20' }
/**
 * An empty cost adds nothing: 18.00 with this option and the egg at 2.20 makes 20.20.
 */
const hot = { id: 12, attrname: '加辣', cost: '' }
const sizes = { name: '份量', childs: [large, small] }
const extras = { name: '加料', childs: [egg, hot] }

const dish = (product_attr: MenuGoods['product_attr']) =>
  firstChoice({ id: 1, cost: '15', have_det: '1', product_attr } as MenuGoods)
const sized = dish({ required: [sizes], not_required: [extras] })
const unsized = dish({ not_required: [extras] })
/**
 * Ticks from left to right, each on the result of the one before; egg, hot, egg therefore leaves
 * only hot.
 */
const tick = (choice: typeof sized, ...options: (typeof egg)[]) => options.reduce(withOptionalToggled, choice)

it.each([
  ['the first required option replaces the price', sized, '18.00', '40', '大份'],
  ['optional ones come on top', tick(sized, hot, egg), '20.20', '7,12,40', '大份,加辣,加蛋'],
  ['another size keeps the extras', withRequired(tick(sized, egg), 0, small), '14.30', '7,100', '小份,加蛋'],
  ['a second tap unticks', tick(sized, egg, hot, egg), '18.00', '12,40', '大份,加辣'],
  ['nothing chosen', unsized, '15.00', '', ''],
  ['without a required group the own price counts', tick(unsized, egg), '17.20', '7', '加蛋'],
  ['groups missing', dish(null), '15.00', '', ''],
  ['an empty required group', dish({ required: [{ name: '份量', childs: [] }] }), '15.00', '', ''],
])('%s', (_, choice, price, ids, names) => {
  expect([normo_price(choice), specIds(choice), optionNames(choice)]).toEqual([price, ids, names])
})

/*
 * Checks that `isUnchanged` overlooks notation and details that no action relies on, but notices a
 * new step, price or payment.
 */
import { expect, it } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { type CardHost, freshFlags } from '@/features/orders/card/context'
import { blankOrder } from '~demo/domains/orders/blank'
import { isUnchanged } from './unchanged'

const host: CardHost = {
  tabIndex: 0,
  userInfo: {},
  show_table_number: 1,
  dish_ready_to_fastdone: 0,
}
const served = { order_type: 1, pstype: 1, is_goshop: 1, is_make: 1, status: 2 }
const parcel = { reservation_id: 5, order_type_name: 'is_send', package_rate: 1 } as const

it.each<[string, Partial<ShownOrder>, Record<string, unknown>, boolean]>([
  ['the same figures, written differently', served, { allcost: 41.9, paystatus: '0', status: '2' }, true],
  ['a remark and an open menu', served, { shop_desc: '不要香菜', moreButtonShow: true }, true],
  ['accepted and served', {}, served, false],
  ['more dishes', served, { allcost: '60.70' }, false],
  ['paid online', served, { paystatus: 1 }, false],
  ['a parcel that is charged once more', parcel, { package_rate: 2 }, false],
])('%s', (_name, order, changes, same) => {
  // `order` completes the defaults into the order on the card, and `changes` laid over that gives
  // the one read later. In the first row 41.9 against '41.90' and '0' against 0 must count as
  // equal.
  const shown: ShownOrder = { ...blankOrder, ...freshFlags, allcost: '41.90', paystatus: 0, ...order }
  expect(isUnchanged({ ...shown, ...changes }, shown, host)).toBe(same)
})

/*
 * Fixes the fields sent when orders are picked up or delivered, alone or with others of the same
 * place. Whole requests are compared, so a field too many fails as well.
 */
import { expect, test } from 'vitest'
import { deliveryRequest, lacksReason, mergeOrders, type MergeOrder, pickupRequest } from './merge'

const proof = { remark: '放门卫', photos: ['/1.jpg'] }
const rowOf = (id: number) => ({ id, dno: `D${id}`, zt_send_daycode: 0, zt_weight: 1 })
const all = mergeOrders([rowOf(3), rowOf(4)])
/**
 * Changes a copy, so that `all` stays fully ticked for the other cases.
 */
const leave = (id: number, reason: string): MergeOrder[] =>
  all.map((order) => (order.id === id ? { ...order, check: false, reason } : order))

// An order left out drops from `rider_ids` but stays in `batch_all_ids`, and its reason is
// trimmed.
test.each([
  ['alone', [], { rider_ids: '1,2' }],
  ['with others', all, { rider_ids: '1,2,3,4', batch_all_ids: '1,2,3,4', not_pick_reason: '{}' }],
  [
    'without one of them',
    leave(3, ' 放不下 '),
    { rider_ids: '1,2,4', batch_all_ids: '1,2,3,4', not_pick_reason: '{"3":"放不下"}' },
  ],
])('orders are picked up %s', (_, others, ids) => {
  expect(pickupRequest([1, 2], others, proof)).toEqual({ dostring: 'quhuo', ...proof, ...ids })
})

const newPickupShop = { shopid: 2003, shopname: '学府雅居', originalShopname: '金桂苑' }

// The line number goes out only beside other orders, so '12' alone adds nothing. A new pickup
// point is sent without others too, by its `shopid`.
test.each([
  ['alone', { deliveryLineNo: '12' }, [], {}],
  ['to another pickup point', { newPickupShop }, [], { new_designated_address_id: 2003 }],
  [
    'without one of the same place',
    { deliveryLineNo: '12' },
    leave(4, '需单独配送'),
    {
      rider_ids: '1,3',
      batch_all_ids: '1,3,4',
      not_pick_reason: '{"4":"需单独配送"}',
      delivery_line_no: '12',
    },
  ],
])('an order is delivered %s', (_, place, others, fields) => {
  expect(deliveryRequest({ orderid: 1, ...place }, others, proof)).toEqual({
    dostring: 'songda',
    orderid: 1,
    ...proof,
    ...fields,
  })
})

test('an order is left out for a reason only', () => {
  // Blanks are trimmed away, so the last list counts as lacking a reason, while ticked orders need
  // none.
  expect([all, leave(3, '放不下'), leave(3, '  ')].map(lacksReason)).toEqual([false, false, true])
})

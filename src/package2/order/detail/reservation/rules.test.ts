/*
 * Checks which stocking button a reservation order gets and how its fee card is worded, starting
 * from an unmerged order with three estimated services.
 */
import { expect, test } from 'vitest'
import type { ReservationDetail } from '@/common/api/records/stocking'
import { feeOf, stockingOf } from './rules'

const infoOf = (changes: object) =>
  ({ merge_rev_id: 0, rev_type_type: 0, estimated_count: 3, yh_limit: 2, ...changes }) as ReservationDetail

// The text '0' for `merge_rev_id` has to count as not merged, though a plain truth test would take
// it for true. Status 3, a merged order and a rider each get no bar.
test.each([
  ['order', { orderstatus: 1 }, { text: '备货', type: 'unStockUp', canReject: true }],
  [
    'order',
    { orderstatus: 1, is_again_restock: 1 },
    { text: '重新备货', type: 'unStockUp', canReject: true },
  ],
  ['order', { orderstatus: '2', merge_rev_id: '0' }, { text: '修改备货', type: 'stockUp', canReject: false }],
  ['order', { orderstatus: 3 }, undefined],
  ['order', { orderstatus: 2, merge_rev_id: 7 }, undefined],
  ['rider', { orderstatus: 1 }, undefined],
])('the action bar from %s for %j', (from, changes, expected) => {
  expect(stockingOf(infoOf(changes), from)).toEqual(expected)
})

// In the third case, 3 estimated services, `yh_limit` 2 and `yhnum` 1 give '预付3次服务费；满2次减1次服务费'.
// Its title is empty because a pickup in state 1 shows none.
test.each([
  [{ rev_arrear_type: 0 }, undefined],
  [
    { rev_arrear_type: 1, is_use_juan: 0, yh_class: 1 },
    { title: '实际预付', coupon: '' },
  ],
  [
    { rev_arrear_type: 1, rev_type_type: 1, is_use_juan: 1, yh_class: 1, yhnum: 1 },
    { title: '', coupon: '预付3次服务费；满2次减1次服务费' },
  ],
  [
    { rev_arrear_type: 2, rev_type_type: 1, is_use_juan: 1, yh_class: 2, yhnum: 8 },
    { title: '实际欠费', coupon: '欠费3次服务费；优惠8折' },
  ],
])('the fee card of %j', (changes, expected) => {
  expect(feeOf(infoOf(changes))).toEqual(expected)
})

/*
 * Checks the stocking rules as pure functions on one shared record, which the cases vary by
 * spreading changes over it. They follow a stocking from the opened form to the request, then
 * cover repeated tries, merging and the question about friends.
 */
import { expect, test } from 'vitest'
import type { GroupBuyOrder, MergeRevInfo, MergeRevOrder } from '@/common/api/records/stocking'
import {
  formOf,
  mergedRequestOf,
  ordersToMerge,
  requestOf,
  stockingCheck,
  unconfirmedFriends,
  wholeNumber,
} from './rules'

const parcel = (id: number, more: Partial<MergeRevOrder> = {}) =>
  ({ id, buyeruid: id, is_stock_up: 0, package_num: 0, is_confirm_friend: 0, ...more }) as MergeRevOrder
const groupBuy = (id: number, ziti_beihuo: number) => ({ id, ziti_beihuo }) as GroupBuyOrder

const stocked = { is_stock_up: 1, package_num: 2 }
const record = {
  is_stock_up: 0,
  is_merge_rev: 0,
  package_num: 3,
  package_num1: 4,
  shelf_number: 'A-06',
  shop_desc: '易碎',
  photos: ['/a.jpg'],
  info: parcel(1),
  list: [parcel(11, stocked), parcel(12), parcel(13, { package_num: 3 })],
  zt_show_list: [groupBuy(21, 1), groupBuy(22, 0)],
} as Partial<MergeRevInfo> as MergeRevInfo

/**
 * A first stocking sends the three merge fields empty, whereas a change leaves them out. The
 * number starts at 0 here, at package_num1 (4) when stocking again, and at package_num (3) for a
 * change.
 */
const first = { number: 0, photos: [], shelf_number: '', orderId: '', kdAll: '', tgAll: '' }
test.each([
  ['a first stocking', {}, false, first],
  ['a stocking again', { is_again_restock: 1 }, false, { ...first, number: 4 }],
  ['a change', { is_stock_up: 1 }, true, { number: 3, photos: ['/a.jpg'], shelf_number: 'A-06' }],
])('%s sends what it opened with', (_, state, isChange, sent) => {
  const info = { ...record, ...state }
  expect(requestOf('1', info, formOf(info, isChange), isChange)).toEqual({
    ...{ type: 2, id: '1', text: '易碎', ids: '', beihuo_ids: '21' },
    ...sent,
  })
})

/**
 * The nulls must compare equal to the empty shelf and photo list that were sent: both sides join
 * to "2,,0".
 */
const asSent = { is_stock_up: 1, package_num: 2, shelf_number: null, photos: null }
const byColleague = { is_stock_up: 1, package_num: 5, shelf_number: 'C-01' }
test.each([
  ['a colleague has stocked it meanwhile', {}, byColleague, true],
  ['nothing has arrived', {}, {}, false],
  ['the first try has arrived', {}, asSent, false],
  ['a colleague has stocked as many, with a photo', {}, { ...asSent, photos: ['/b.jpg'] }, true],
  ['a colleague has changed it since the first try', asSent, byColleague, true],
])('another try to stock an order: %s', (_, shown, now, isRefused) => {
  // The form opens with 0, so the number is set to 2 to match what asSent holds.
  const sent = { ...requestOf('1', record, formOf(record, false), false), number: 2 }
  const of = (state: object) => ({ ...record, ...state }) as MergeRevInfo
  // The first element of a check is true when it fails, so true means that the new try is refused.
  expect(stockingCheck(of(shown), of(now), sent)[0]).toBe(isRefused)
})

test('an emptied shelf leaves the parcels where they are', () => {
  const form = { ...formOf(record, true), shelf_number: '' }
  expect(requestOf('1', record, form, true).shelf_number).toBe('A-06')
})

test('merged orders bring their parcels along; a merged order takes in no more', () => {
  const form = { ...formOf(record, false), number: 4, parcels: [13, 11] }
  const request = requestOf('1', record, form, false)
  const orders = ordersToMerge(record, form)
  // The ids follow the record's list, not the order of ticking (13, 11). The total is the 4 typed
  // here plus 2 and 3 from the merged orders, which makes 9.
  expect(mergedRequestOf(request, orders, 'HB1')).toEqual({
    ...request,
    ids: '11,13',
    orderId: 'HB1',
    kdAll: 9,
  })
  expect(ordersToMerge({ ...record, is_merge_rev: 1 }, form)).toEqual([])
})

const asks = { is_confirm_friend: 1 }
// Ticked orders come before the own one, and only the first order of each buyer counts. In the
// third case order 11 needs no question, which also silences order 13 of the same buyer.
test.each<[string, own: Partial<MergeRevOrder>, rows: MergeRevOrder[], ids: number[]]>([
  ['ticked orders and the own one', asks, [parcel(11, asks), parcel(12, asks)], [11, 1]],
  ['each buyer by the first order', {}, [parcel(11, asks), parcel(13, { ...asks, buyeruid: 11 })], [11]],
  ['nobody whose first order is known', {}, [parcel(11), parcel(13, { ...asks, buyeruid: 11 })], []],
  ['not the own buyer again', { ...asks, buyeruid: 11 }, [parcel(11)], []],
])('asks about %s', (_, own, list, ids) => {
  const info = { ...record, info: parcel(1, own), list }
  const form = { ...formOf(record, false), parcels: [11, 13] }
  expect(unconfirmedFriends(info, form).map(({ id }) => id)).toEqual(ids)
})

// Fractions are cut off, text that is no number counts as 0, and negatives are raised to 0.
test.each([
  ['2.6', 2],
  ['', 0],
  ['1.2.3', 0],
  ['-1', 0],
])('a count typed as "%s" is %i', (text, count) => expect(wholeNumber(text)).toBe(count))

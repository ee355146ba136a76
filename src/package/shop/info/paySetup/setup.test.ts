/*
 * Checks how payment settings turn into the bodies that are sent back. The tests pass sample
 * options and settings through `readSetup`, then compare what the body builders return, or whether
 * the preferred code is offered. `setupWith` supplies valid defaults, so a test names just the
 * settings it is about.
 */
import { expect, test } from 'vitest'
import type { PaymentSettings } from '@/common/api/records/paymentSetup'
import { newRowBody, offersPreference, readSetup, settingsBody, switchBody, TABLES } from './setup'

const methods = { 1: '在线', 2: '余额', 3: '到店' }
const options = {
  dine_place: {},
  order_complete: {},
  dine_scan: methods,
  takeaway: methods,
  reservation: methods,
}
/**
 * Type 9 makes this the offline code row, and status 2 means switched off.
 */
const row = { id: 4, type: 9, type_name: '', customize_name: '线下', is_fixed: 1, status: 2 }

const setupWith = (settings: Partial<PaymentSettings>) =>
  readSetup(options, {
    dine_place_order: 1,
    dine_order_complete: 2,
    default_payable: 2,
    preferred_method: 2,
    discount_set: [],
    receive_set: [],
    ...settings,
  })

// Code 8 has no option, so it is dropped: `['3', 1, 8]` becomes '1,3'. The takeaway methods were
// never set and become an empty text.
test('hidden choices go back as loaded, and methods in the order of their options', () => {
  expect(
    settingsBody(setupWith({ dine_scan_method: ['3', 1, 8], dine_reservation_method: [2] })),
  ).toStrictEqual({
    place_order: 1,
    order_complete: 2,
    default_payable: 2,
    preferred_method: 2,
    dine_scan: '1,3',
    takeaway: '',
    dine_reservation: '2',
  })
})

test('methods without options to tick go back as stored', () => {
  const settings = setupWith({ dine_scan_method: ['3', 1] })
  for (const dine_scan of [null, undefined])
    expect(settingsBody({ ...settings, options: { dine_scan } }).dine_scan).toBe('3,1')
})

// Only a type 9 row that is switched off blocks the choice. Without such a row, as with type 2, it
// stays open.
test.each([
  [[], true],
  [[row], false],
  [[{ ...row, status: 1 }], true],
  [[{ ...row, type: 2 }], true],
])('with the rows %j the preferred code can be chosen: %s', (receive_set, isOffered) => {
  expect(offersPreference(setupWith({ receive_set }))).toBe(isOffered)
})

// The word is added to a discount name that lacks it, and never to a name in the other table.
test.each([
  [TABLES[0], '老客', { type: 5, name: '老客优惠' }],
  [TABLES[0], '优惠日', { type: 5, name: '优惠日' }],
  [TABLES[1], '饭卡', { type: 6, name: '饭卡' }],
])('a new row %#', (table, name, body) => {
  expect(newRowBody(table, name)).toStrictEqual({ id: 0, ...body })
})

test("a switch sends the code's text only when there is one", () => {
  const body = { id: 4, type: 9, name: '线下', status: 1, img: '' }
  expect(switchBody(row, 1, setupWith({}).offlineCode)).toStrictEqual(body)
  const { offlineCode } = setupWith({ offline_code: 'a.png', code_content: 'pay' })
  expect(switchBody(row, 1, offlineCode)).toStrictEqual({ ...body, img: 'a.png', code_content: 'pay' })
})

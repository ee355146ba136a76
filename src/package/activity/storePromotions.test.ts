/*
 * Checks four store promotions through their public functions: reading a stored record, checking
 * it and building the body. The main rule is that a record which is opened and saved without edits
 * goes back unchanged; the pay-the-bill offer is the exception, as its rule is fixed. The error
 * cases also pin down which message comes first.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import * as stages from '@/features/promotions/stages'
import * as deliveryFee from './deliveryFee/index/form'
import * as discount from './discount/discount/form'
import * as payCampaign from './payCampaignOpen/index/form'

/**
 * Values that differ from those of a new promotion, so that a default slipping in would show up.
 */
const terms = {
  starttime: '2024-05-01',
  endtime: '2024-05-03',
  status: 2,
  auto_delay: 2,
  time_arr: { time_slot: '11:00~13:30', limittime: '2,5' },
}
/**
 * Kept apart from `terms` because it is read but not sent back.
 */
const read = { startendtime: 2 }

test('a stored full reduction goes back unchanged', () => {
  const stored = { ...terms, stage: [{ full: 30, reduction: '5.00' }] }
  expect(stages.bodyOf(stages.readForm({ ...stored, ...read }), 1)).toStrictEqual({ shopid: 1, ...stored })
})

// The number 0 counts as missing, while the text '0' counts as entered. With two incomplete
// stages, the message belongs to the first one, which lacks its reduction.
test.each([
  [[], '请输入阶段满值'],
  [[{ full: 0, reduction: '1' }], '请输入阶段满值'],
  [
    [
      { full: '9', reduction: '' },
      { full: '', reduction: '1' },
    ],
    '请输入阶段减值',
  ],
  [[{ full: '0', reduction: '1' }], '请勾选商家协议'],
])('the stages %j: %s', (stage, error) => {
  expect(firstError(stages.checks(stages.readForm({ stage })))).toBe(error)
})

test('a stored discount goes back unchanged, and its price is never taken for a rate', () => {
  const own = {
    price_calculation: 2,
    controlcontent: 18.8,
    to_user: 2,
    per_limit: 3,
    everyday_status: 1,
    everyday_num: 9,
  }
  // Under rule 2 the stored 18.8 becomes the price, and the rate stays empty.
  const form = discount.readForm({ ...terms, ...own, ...read })
  expect(discount.bodyOf(form, 1, '101')).toStrictEqual({ shopid: 1, goodsid: '101', ...terms, ...own })
  // Switching to a rate asks for one, although a price is still in the form.
  expect(firstError(discount.checks({ ...form, price_calculation: 1 }))).toBe('请输入折扣')
  expect(firstError(discount.checks({ ...form, price: '' }))).toBe('请输入折后价')
})

// `toMatchObject` compares just the keys listed here and ignores others in the body.
test('a new discount is on, by rate, for everybody, every day', () => {
  expect(discount.bodyOf(discount.readForm(null), 1, '101')).toMatchObject({
    status: 1,
    auto_delay: 1,
    price_calculation: 1,
    to_user: 1,
    everyday_status: 1,
    time_arr: { time_slot: 999, limittime: '1,2,3,4,5,6,7' },
  })
})

test('a stored delivery-fee reduction goes back unchanged under its way', () => {
  const stored = {
    ...terms,
    limitcontent: 40,
    controlcontent: '3',
    distance_stage: [{ distance: '3', price: 1 }],
  }
  // Index 2 is the way with code 3, which is why the body has `delivery_way` 3.
  const form = deliveryFee.readForm({ ...stored, ...read }, deliveryFee.ways[2]!)
  expect(deliveryFee.bodyOf(form, 1)).toStrictEqual({ shopid: 1, delivery_way: 3, ...stored })
})

// The tab is a position in `ways`, not a code: tab 1 is the way by distance, which needs no
// amount. Tab 3 has its amount but still lacks the threshold.
test.each([
  [0, { controlcontent: 0 }, '请输入立减或立返金额'],
  [0, { controlcontent: 1 }, '请勾选商家协议'],
  [1, {}, '请勾选商家协议'],
  [2, {}, '请输入立减或立返金额'],
  [3, { controlcontent: '2' }, '请输入满额'],
])('delivery-fee tab %i with %j: %s', (tab, typed, error) => {
  expect(firstError(deliveryFee.checks(deliveryFee.readForm(typed, deliveryFee.ways[tab]!)))).toBe(error)
})

// The stored rule 2, cap 20 and threshold 50 are all overwritten, while the rate 9.5 and the terms
// stay.
test('the pay-the-bill offer is always saved as a plain rate', () => {
  const stored = { ...terms, controlcontent: 9.5, price_calculation: 2, best_offer: 20, limitcontent: 50 }
  expect(payCampaign.bodyOf(payCampaign.readForm(stored), 1)).toStrictEqual({
    shopid: 1,
    ...stored,
    price_calculation: 1,
    best_offer: 0,
    limitcontent: 0,
  })
})

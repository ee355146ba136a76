/*
 * Tests the shop settings form from the loaded record to the body that is saved. `formWith` lays
 * changes over one valid record and reads it as the page would, so each case shows the effect of
 * its own fields. The further switches are tested on the same form, because they depend on flags
 * of the shop.
 */
import { expect, test } from 'vitest'
import type { ShopInfo } from '@/common/api/records/shop'
import { firstError } from '@/common/checks'
import { bodyOf, checks, keepMealTime, readForm } from './form'
import { switchesOf } from './switches'

/**
 * The labels get their index as id, so the statuses 1, 0 and '1' leave ids 0 and 2 selected.
 * `activity_time1` is left out to show its default.
 */
const stored = {
  id: 7,
  shopname: '粥铺',
  shopaddress: '柳巷',
  shopphone: '5500',
  per_person: [20, 40],
  labels: [1, 0, '1'].map((status, id) => ({ id, name: '', status })),
  tomorrow_dine_rate: 1,
  tomorrow_takeaway_rate: 5,
  tomorrow_group_rate: 3,
  activity_time2: '100~200',
  delivery_distance: 4,
  unknown_field: null,
}
const formWith = (changes: object = {}) => readForm({ ...stored, ...changes } as unknown as ShopInfo)

test('the whole record goes back, with its lists joined and the rates added', () => {
  expect(bodyOf(formWith())).toStrictEqual({
    ...stored,
    labels: '0,2',
    notice_info_imgs: '',
    activity_time1: '0~0',
    dine_rate: 1,
    takeaway_rate: 5,
    group_rate: 3,
  })
  expect(bodyOf(formWith({ notice_info_imgs: ['a', 'b'] })).notice_info_imgs).toBe('a,b')
})

// Where several fields are wrong, the first check in order wins. A number 0 is no valid price
// bound but the text '0' is, while a fee of 0 counts as filled and so leaves its group incomplete.
test.each([
  [{ shopname: '', shopaddress: '' }, '请输入店铺名称'],
  [{ shopaddress: '', shopphone: '' }, '请输入店铺地址'],
  [{ shopphone: '' }, '请输入订餐电话'],
  [{ per_person: [0, 40] }, '请输入消费区间'],
  [{ per_person: ['0', '40'] }, undefined],
  [{ ds_song_fee: 0 }, '定时送+送货上门 配置必须填完整或全部留空'],
  [{ ds_song_fee: 0, ds_song_range: '3', ds_song_each: ' ', ljs_song_fee: null }, undefined],
  [
    { ljs_ziti_fee: '-1', ljs_ziti_range: 1, ljs_ziti_each: 1, ds_song_fee: 1 },
    '立即送+自提点自提 配置必须为不小于0的数字',
  ],
])('%j: %s', (changes, error) => {
  expect(firstError(checks(formWith(changes)))).toBe(error)
})

test('the time to prepare stays between 1 and 40 minutes, or empty', () => {
  expect(['55', '40', '0', ''].map(keepMealTime)).toEqual(['40', '40', '1', ''])
})

test.each([
  [{}, []],
  [{ is_stage: '1' }, ['is_auto_print']],
  [{ is_courier: 1, is_reservation: 1 }, ['is_auto_print', 'dine_errand_switch']],
])('a shop with %j has the further switches %j', (flags, fields) => {
  // Switches without `needs` are shown for every shop, so they are left out here.
  const further = switchesOf(formWith(flags)).filter(({ needs }) => needs)
  expect(further.map(({ field }) => field)).toEqual(fields)
})

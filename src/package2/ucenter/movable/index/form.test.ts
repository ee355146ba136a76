/*
 * Checks the way from a stored activity to the form and back, and the messages for incomplete
 * forms. The cases start from one published activity and change a few of its fields.
 */
import { expect, it } from 'vitest'
import type { ShopActivity } from '@/common/api/records/centre'
import { firstError } from '@/common/checks'
import { type ActivityForm, activityOf, checksOf, formOf, PAY } from './form'

/**
 * Holds both a 0 and empty texts, so a conversion that confuses the two is noticed.
 */
const published: ShopActivity = {
  shop_id: '',
  type_name: '厨艺课堂',
  name: '学熬粥',
  address_type: 1,
  address_detail: '柳巷店',
  address_lat: 30.5,
  address_lng: 114.3,
  num_min: 0,
  num_max: 12,
  man_num: '',
  woman_num: 6,
  active_time_one: '',
  active_time_two: '6,7',
  active_time_three: '',
  active_level: '菜鸟',
  pay_type: PAY.deposit,
  online_amount: '10.00',
  offline_amount: '28.00',
  price_note: '定金不退',
  deal_title: '须知',
  deal: '请准时',
  remark: '',
  phone: '',
  wx_number: 'zhou',
  connect_image: '',
  acitve_images: '/a.png',
}

// The rows pair a weekly deposit, a long-term activity paid on site and a single date paid online.
it.each<Partial<ShopActivity>>([
  {},
  { pay_type: PAY.full, online_amount: '', active_time_one: 1, active_time_two: '' },
  { pay_type: PAY.full, offline_amount: '', active_time_two: '', active_time_three: '2030-05-01 09:30' },
])('sends an untouched activity back as it was read: %o', (change) => {
  // The form is read with a shop id, yet the expected result has an empty one: the id is not sent
  // back.
  const form = formOf({ ...published, ...change, shop_id: 1001 })
  expect(firstError(checksOf(form))).toBeUndefined()
  expect(activityOf(form)).toEqual({ ...published, ...change })
})

it('sends only what belongs to the chosen modes', () => {
  // The days are out of order and a date is left over from another mode; only '1,3,7' may be sent.
  const schedule = { mode: 'weekly' as const, days: [7, 1, 3], date: '2030-05-01 09:30' }
  expect(activityOf({ ...formOf(published), isOffline: false, pay_type: PAY.free, schedule })).toEqual({
    ...published,
    ...{ address_type: 0, address_detail: '', address_lat: '', address_lng: '', active_time_two: '1,3,7' },
    ...{ pay_type: 0, online_amount: '', offline_amount: '', price_note: '' },
  })
})

// The first row replaces the whole form with an empty one; the others each spoil one part of a
// valid form. Switching to full payment fails because the deposit's amounts are not carried over.
it.each<[Partial<ActivityForm>, string]>([
  [formOf(), '请选择活动类型'],
  [{ place: undefined }, '请选择线下地址'],
  [{ num_max: '' }, '请输入活动人数'],
  [{ deposit: { online: '5', onSite: '', note: '' } }, '请输入到场支付金额'],
  [{ pay_type: PAY.full }, '请输入金额'],
  [{ wx_number: '' }, '请输入手机号,微信号或上传二维码'],
])('check %#', (change, message) => {
  expect(firstError(checksOf({ ...formOf(published), ...change }))).toBe(message)
})

/*
 * Checks the footer, next-place and time-line rules against small hand-made records. The two
 * builders cast partial objects to the record types, so a case names little more than the codes it
 * turns on. Nothing is mounted or fetched, since the rules work on their arguments alone.
 */
import { expect, test } from 'vitest'
import type { RiderCard, RiderOrderItem } from '@/common/api/records/order'
import { footerOf, nextPlaceOf, timeLineOf } from './rules'

/**
 * The changes are spread last, so a case can replace the default is_arrears of 0.
 */
const orderOf = (changes: object) =>
  ({ is_arrears: 0, shop_info: { phone: 'customer' }, ...changes }) as RiderOrderItem
const cardOf = (rider_order_status: number, order: object[]) =>
  ({ rider_order_status, shop_info: { phone: 'shop' }, order }) as RiderCard
const toPoint = { is_designated: 1, zt_go_type: 0, ziti_master_ids: '2001' }

test.each([
  [0, {}, '联系 复制 |  | 抢单'],
  [1, toPoint, '联系 | 复制 转单 直接送达 取消订单 | 点击取货'],
  [2, toPoint, '联系 | 复制 转单 直接送达 更换自提点送达 | 拍照送达'],
  [2, { ...toPoint, zt_go_type: 2 }, '联系 | 复制 转单 直接送达 | 拍照送达'],
  [2, { ...toPoint, ziti_master_ids: '', is_arrears: 2 }, '联系 | 复制 转单 直接送达 | '],
  [8, toPoint, '联系 | 复制 转单 | 拍照送达'],
  [3, {}, '联系 | 复制 转单 | '],
  [4, {}, undefined],
])('status %i with %j offers %s', (status, changes, expected) => {
  const footer = footerOf(cardOf(status, [orderOf(changes)]))
  // A missing step is joined as an empty string, which is why two of the expected texts end in a
  // bare separator. The undefined footer of status 4 skips the joining and is compared as it is.
  expect(footer && [footer.shown.join(' '), footer.more.join(' '), footer.step].join(' | ')).toBe(expected)
})

test('the contact is the pickup place, then the first destination, also inside a line group', () => {
  const groups = [{ order: [orderOf({})] }]
  expect([1, 2].map((status) => nextPlaceOf(cardOf(status, groups))?.phone)).toEqual(['shop', 'customer'])
})

// The first row has a send_time as well, which shows that song_mode 1 is looked at first. The last
// passes '0' as a string, which must count like the number.
test.each([
  [{ song_mode: 1, send_time: '18:00' }, '10:05 下单 立即送', false],
  [{ send_time: '18:00', remaining_minutes: 0 }, '预 18:00 取货', false],
  [{ remaining_minutes: 25 }, '25分钟内（11:35送达）', false],
  [{ remaining_minutes: '0' }, '已超时（11:35送达）', true],
])('the time line of %j', (changes, text, isLate) => {
  const order = orderOf({ addtime_format: '10:05', deadline: '11:35', ...changes })
  expect(timeLineOf(order)).toEqual({ text, isLate })
})

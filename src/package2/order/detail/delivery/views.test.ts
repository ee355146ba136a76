/*
 * Checks what the tracking pages show for each delivery state, and the waiting clock. Codes appear
 * both as numbers and as strings, since either form must give the same view.
 */
import { expect, it } from 'vitest'
import type { PlatformDelivery, RiderDelivery } from '@/common/api/records/delivery'
import { platformView, riderView, timeWaited } from './views'

const courier = { name: '唐师傅', phone: '13700001101' }

// Button lists must match in full, so a surplus button fails too. Label 1 gets no 重新发单 despite
// `has_again`, and label 6 no 加小费 despite `has_addtip`.
it.each([
  [{ label: '1', has_addtip: 1, has_again: 1 }, '商家自配送中', []],
  [{ label: 2, has_addtip: 1 }, courier, ['订单已完成']],
  [{ label: 3 }, courier, ['取消配送订单']],
  [{ label: '4', has_addtip: '1' }, '等待骑手接单', ['取消配送订单', '加小费']],
  [{ label: 5, has_again: '1' }, '', ['商家自配', '重新发单']],
  [{ label: 6, has_addtip: 1 }, courier, []],
])('a platform delivery with %o', (state, shown, buttons) => {
  const info = { transporterName: courier.name, transporterPhone: courier.phone }
  expect(platformView({ info, ...state } as PlatformDelivery)).toMatchObject({ courier: shown, buttons })
})

// The start time goes in as the text '500' and must come out as a number, and only in state 0.
it.each([
  ['0', '等待骑手接单', 500, ['取消配送订单']],
  [2, courier, undefined, ['取消配送订单']],
  [3, courier, undefined, ['订单已完成']],
  [5, '', undefined, []],
  ['8', '', undefined, ['商家自配', '重新发单']],
  [9, '', undefined, ['取消配送订单']],
])('a rider delivery in state %s', (status, shown, waitingSince, buttons) => {
  const delivery: RiderDelivery = {
    status,
    order_info: { id: 1, daycode: 7, zt_fadan_time: '500' },
    rider_info: { username: courier.name, phone: courier.phone },
    rider_money: '4.00',
  }
  expect(riderView(delivery)).toMatchObject({ courier: shown, waitingSince, buttons })
})

// 1065 - 1000 is 65 seconds, hence 00:01:05. A start later than now, or an unknown start of 0,
// shows zero.
it.each([
  [1000, 1065, '00:01:05'],
  [1000, 1000 + 101 * 3600, '101:00:00'],
  [1000, 990, '00:00:00'],
  [0, 1000, '00:00:00'],
])('has waited from %i to %i', (since, now, text) => expect(timeWaited(since, now)).toBe(text))

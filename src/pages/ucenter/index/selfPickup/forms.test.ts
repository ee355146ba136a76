/*
 * Checks that stored pickup and sorting settings survive the way into a form and back into a body,
 * and that a form with several gaps reports just the first one.
 */
import { expect, test } from 'vitest'
import type { PickupPoint } from '@/common/api/records/station'
import { firstError } from '@/common/checks'
import { pickupBody, pickupChecks, pickupFormOf, sortingBody, sortingChecks, sortingFormOf } from './forms'

/**
 * The fee '0' counts as filled in: the checks refuse only an empty string.
 */
const pickup = { is_home_delivery: 0, minimum_amount: '20.00', delivery_range: 3, delivery_fee: '0' }
/**
 * The second slot ends before it starts, yet it must pass the checks and come back unchanged. The
 * points must keep their order, 2003 before 2001.
 */
const sorting = {
  sorting_num: 12,
  delivery_time: ['09:00:00-11:00:00', '18:00:00-16:00:00'],
  pickup_points_list: [{ id: 2003 }, { id: 2001 }] as PickupPoint[],
  switch: 1,
}

test('stored settings go back as they came, also a service that has no box', () => {
  // A stored switch of 0 comes back as 2, the code for off.
  expect(pickupBody(pickupFormOf({ ...pickup, service_type: [1, 4], switch: 0 }))).toEqual({
    ...pickup,
    service_type: '1,4',
    switch: 2,
  })
  expect(sortingBody(sortingFormOf(sorting))).toEqual({
    sorting_num: 12,
    delivery_time: '09:00:00-11:00:00|18:00:00-16:00:00',
    pickup_points: '2003,2001',
    switch: 1,
  })
})

test.each([
  [{}, undefined],
  [{ minimum_amount: '', delivery_fee: '' }, '请输入起送金额'],
  [{ delivery_range: '' }, '请输入送货范围'],
  [{ delivery_fee: '' }, '请输入配送费'],
])('a pickup point with %j', (changes, error) => {
  expect(firstError(pickupChecks(pickupFormOf({ ...pickup, ...changes })))).toBe(error)
})

test.each([
  [{}, undefined],
  [{ sorting_num: '', delivery_time: [] }, '请输入分拣点编号'],
  [{ delivery_time: [] }, '请选择正确的配送时间段'],
  [{ delivery_time: ['09:00:00-11:00:00', '18:00:00-'] }, '请选择正确的配送时间段'],
  [{ pickup_points_list: [] }, '请选择自提点'],
])('a sorting point with %j', (changes, error) => {
  expect(firstError(sortingChecks(sortingFormOf({ ...sorting, ...changes })))).toBe(error)
})

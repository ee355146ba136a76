/*
 * Checks that one period reads the same from date texts, milliseconds and seconds, and that a
 * booking reports its first unmet condition.
 */
import { expect, it } from 'vitest'
import { firstError } from '@/common/checks'
import { bookingChecks, periodText } from './booking'

/**
 * Built in local time, as the expected text is; months count from 0, so 4 is May.
 */
const start = new Date(2030, 4, 6, 9, 0).getTime()
const end = new Date(2030, 4, 6, 11, 30).getTime()

it.each([
  ['2030-05-06 09:00:00', '2030-05-06 11:30:00'],
  [start, end],
  [start / 1000, String(end / 1000)],
])('reads the times %s and %s', (start_time, end_time) => {
  expect(periodText({ start_time, end_time })).toBe('2030-05-06 09:00~11:30')
})

const slot = (current: number) => ({ id: 1, start_time: start, end_time: end, max_number: 20, current })

// With 20 places, 20 bookings leave none and 19 leave one. Spaces inside a phone number are
// accepted.
it.each([
  [undefined, '', '', '请选择时间段'],
  [slot(20), '', '', '当前选择时间人数已满'],
  [slot(19), '155', '', '请输入正确的电话号码'],
  [slot(19), '15500000001', '', '请输入正确的邀请人电话号码'],
  [slot(19), '155 0000 0001', '15500000002', undefined],
])('checks a booking: %#', (chosen, tel, invite_tel, error) => {
  expect(firstError(bookingChecks(chosen, { tel, invite_tel }))).toBe(error)
})

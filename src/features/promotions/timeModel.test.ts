/*
 * Checks that stored weekly times, once read into the model, give the right text and are sent back
 * in a normal form, with the days ascending and 999 for all day.
 */
import { expect, test } from 'vitest'
import { ALL_DAY, getTimeContent, readTimeArr, timeArrOf } from './timeModel'

const always = { time_slot: 999, limittime: '1,2,3,4,5,6,7' }
const night = { time_slot: '22:00~02:00', limittime: '2,5' }

// `'0,8'` matches no weekday, so nothing is ticked, and that both reads and is sent as every day.
test.each([
  [undefined, '每天 全天', always],
  [{ time_slot: '999', limittime: '7,6' }, '周六,周日 全天', { time_slot: 999, limittime: '6,7' }],
  [night, '周二,周五 22:00~02:00', night],
  [{ time_slot: 999, limittime: '0,8' }, '每天 全天', always],
])('%j reads "%s"', (stored, text, sent) => {
  expect(getTimeContent(readTimeArr(stored))).toBe(text)
  expect(timeArrOf(readTimeArr(stored))).toStrictEqual(sent)
})

test('a slot that was chosen before "all day" is not sent', () => {
  const model = readTimeArr(night)
  model.dayTime.type = ALL_DAY
  expect(timeArrOf(model).time_slot).toBe(999)
})

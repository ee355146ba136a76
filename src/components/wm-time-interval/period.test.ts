/*
 * Checks the bounds and texts of a period and the fault reported for it.
 */
import { expect, test, vi } from 'vitest'
import { endingAt, faultOf, startingAt, today } from './period'

/**
 * Text with a time but no zone is read as local time, which matches the local days in `period.ts`.
 */
const at = (text: string) => new Date(text).getTime()

test('begins as the whole of today', () => {
  vi.useFakeTimers({ now: at('2026-03-07T15:20:00') })
  expect(today()).toEqual({
    startTime: at('2026-03-07T00:00:00'),
    startTimeText: '2026-3-7',
    endTime: at('2026-03-07T23:59:59'),
    endTimeText: '2026-3-7',
  })
  vi.useRealTimers()
})

test.each([
  ['2026-03-01', '2026-03-05', ''],
  ['2026-03-05', '2026-03-05', ''],
  ['2026-03-06', '2026-03-05', '结束时间必须大于开始时间'],
  ['', '2026-03-05', '请选择开始时间'],
  ['2026-03-05', '', '请选择结束时间'],
])('from "%s" to "%s": %s', (start, end, fault) => {
  const period = { ...startingAt(start), ...endingAt(end) }
  // One and the same day is valid, because it runs from 00:00:00 to 23:59:59.
  expect(faultOf(period)).toBe(fault)
  if (end) expect(period).toMatchObject({ endTime: at(`${end}T23:59:59`), endTimeText: `${end} 23:59` })
})

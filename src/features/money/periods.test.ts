/*
 * Fixes the clock at an afternoon on 1 May and compares the forms in which one period choice is
 * sent, first for presets and then for picked days.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { endingAt, startingAt, today } from '@/components/wm-time-interval/period'
import { periodSeconds, periodTexts, statisticsPeriod, walletPeriod } from './periods'

const at = (text: string) => new Date(text).getTime() / 1000
// Runs after a failed test too, so the faked clock does not reach the next one.
afterEach(() => void vi.useRealTimers())

// The current day counts, so 7 days go back six, to 25 April, and 30 go back 29, to 2 April.
test.each([
  { choice: 0, first: '2024-05-01', end: '2024-05-02T00:00:00', code: 1 },
  { choice: 1, first: '2024-04-25', end: '2024-05-01T23:59:59', code: 7 },
  { choice: 2, first: '2024-04-02', end: '2024-05-01T23:59:59', code: 30 },
] as const)('on 1 May, preset $choice starts on $first', ({ choice, first, end, code }) => {
  vi.useFakeTimers({ now: new Date('2024-05-01T15:20:00') })
  expect(periodTexts(choice)).toEqual({ start: first, end: '2024-05-01' })
  expect(periodSeconds(choice)).toEqual({ start: at(`${first}T00:00:00`), end: at(end) })
  expect(walletPeriod(choice)).toEqual({ type: choice + 1, start: '', end: '' })
  expect(statisticsPeriod(choice)).toEqual({ code, start: '', end: '' })
})

test('picked days travel in the form of each operation; an untouched one has no leading zeros', () => {
  vi.useFakeTimers({ now: new Date('2024-05-01T15:20:00') })
  // Only the start is replaced; the end keeps the text that `today` gave it, '2024-5-1'.
  const picked = { ...today(), ...startingAt('2024-04-01') }
  expect(periodTexts(picked)).toEqual({ start: '2024-04-01 00:00', end: '2024-5-1' })
  expect(statisticsPeriod(picked)).toEqual({ code: 3, start: '2024-04-01', end: '2024-5-1' })
  // Picked days are position 3, hence type 4, and one day runs to its last second.
  expect(walletPeriod({ ...picked, ...endingAt('2024-04-01') })).toEqual({
    type: 4,
    start: at('2024-04-01T00:00:00'),
    end: at('2024-04-01T23:59:59'),
  })
})

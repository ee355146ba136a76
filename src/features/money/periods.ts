import dayjs from 'dayjs'
import { DateHandle } from '@/common/lib/date'
import type { Period } from '@/components'

/** Today, 7 days or 30 days by its position in the switch; or the days that the user picked. */
export type PeriodChoice = 0 | 1 | 2 | Period

export const CUSTOM = 3
const DAYS = [1, 7, 30] as const

export const positionOf = (choice: PeriodChoice) => (typeof choice === 'number' ? choice : CUSTOM)
export const toSeconds = (milliseconds: number | string) => Math.trunc(Number(milliseconds) / 1000)

// Each group of operations takes a period in a form of its own.

/** For the account overview. */
export function periodTexts(choice: PeriodChoice) {
  if (typeof choice !== 'number') return { start: choice.startTimeText, end: choice.endTimeText }
  const { startDate, endDate } = DateHandle.getTimeInterval(DAYS[choice] - 1, false)
  return { start: startDate, end: endDate }
}

/** For the business report. Today ends at the next midnight, the longer periods one second before it. */
export function periodSeconds(choice: PeriodChoice) {
  if (typeof choice !== 'number')
    return { start: toSeconds(choice.startTime), end: toSeconds(choice.endTime) }
  const today = dayjs().startOf('day')
  return {
    start: today.subtract(DAYS[choice] - 1, 'day').unix(),
    end: today.add(1, 'day').unix() - (choice ? 1 : 0),
  }
}

/** For the settlement card and the rider wallet, where the backend works out the presets. */
export const walletPeriod = (choice: PeriodChoice) => ({
  type: positionOf(choice) + 1,
  ...(typeof choice === 'number' ? { start: '', end: '' } : periodSeconds(choice)),
})

/** For the shop statistics: a number of days, or the code 3 with two dates. */
export function statisticsPeriod(choice: PeriodChoice) {
  if (typeof choice === 'number') return { code: DAYS[choice], start: '', end: '' }
  return { code: 3, start: choice.startTimeText.split(' ')[0], end: choice.endTimeText.split(' ')[0] }
}

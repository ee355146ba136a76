import dayjs from 'dayjs'
import { lazyPopup } from '@/platform/popup'

/** Whole days; moments in milliseconds, empty while nothing is chosen. */
export interface Period {
  startTime: number | ''
  startTimeText: string
  endTime: number | ''
  endTimeText: string
}

const startOf = (day?: string) => dayjs(day).startOf('day').valueOf()
/** Whole seconds, since the backend counts in them. */
const endOf = (day?: string) => dayjs(day).endOf('day').millisecond(0).valueOf()

export function today(): Period {
  const text = dayjs().format('YYYY-M-D')
  return { startTime: startOf(), startTimeText: text, endTime: endOf(), endTimeText: text }
}

export const startingAt = (day: string) => ({
  startTime: day && startOf(day),
  startTimeText: day && `${day} 00:00`,
})

export const endingAt = (day: string) => ({ endTime: day && endOf(day), endTimeText: day && `${day} 23:59` })

/** What is wrong with a period, in the user's words. */
export function faultOf({ startTime, endTime }: Period) {
  if (!startTime) return '请选择开始时间'
  if (!endTime) return '请选择结束时间'
  return startTime > endTime ? '结束时间必须大于开始时间' : ''
}

/** Asks for a first and a last day; nothing comes when the user cancels. */
export const pickPeriod = lazyPopup(() => import('./wm-time-interval.vue'))

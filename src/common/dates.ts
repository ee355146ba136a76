/** The usual forms of days and moments, in the phone's time zone. Moments are unix seconds. */
import dayjs from 'dayjs'

/** Monday first. */
export const WEEKDAYS = ['周一', '周二', '周三', '周四', '周五', '周六', '周日']

/** "2025-03-08" */
export const dayText = (seconds: number) => dayjs.unix(seconds).format('YYYY-MM-DD')

/** "2025-03-08 14:05" */
export const minuteText = (seconds: number) => dayjs.unix(seconds).format('YYYY-MM-DD HH:mm')

/** "2025-03-08 14:05:09" */
export const secondText = (seconds: number) => dayjs.unix(seconds).format('YYYY-MM-DD HH:mm:ss')

/** Today, or the day so many days later, as "2025-03-08". */
export const dayFromToday = (days = 0) => dayjs().add(days, 'day').format('YYYY-MM-DD')

/** "2025-03" */
export const thisMonth = () => dayjs().format('YYYY-MM')

/** Hours, minutes or seconds with two digits each: [9, 5] gives "09:05". */
export const clockText = (parts: (number | string)[]) =>
  parts.map((part) => String(part).padStart(2, '0')).join(':')

import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'

dayjs.locale('zh-cn')

const DAY = 24 * 60 * 60 * 1000
const DATE = 'YYYY-MM-DD'
const TIME = 'YYYY-MM-DD HH:mm:ss'

export const DateHandle = {
  /** The days after a moment, or before it; the moment is now unless given in milliseconds. */
  getTimeInterval(days = 1, isForward = true, base = 0) {
    const moment = base || Date.now()
    const start = dayjs(isForward ? moment : moment - days * DAY)
    const end = dayjs(isForward ? moment + days * DAY : moment)
    return {
      start,
      end,
      startTime: start.format(TIME),
      endTime: end.format(TIME),
      startDate: start.format(DATE),
      endDate: end.format(DATE),
      startTimeStamp: start.valueOf(),
      endTimeStamp: end.valueOf(),
    }
  },
}

/** A message's time; the more recent it is, the shorter the format. */
export function formatTime(seconds: number) {
  const time = dayjs.unix(seconds)
  const today = dayjs()
  if (time.isSame(today, 'day')) return time.format('HH:mm')
  if (time.isSame(today.subtract(1, 'day'), 'day')) return time.format('昨天 HH:mm')
  return time.format(time.isSame(today, 'year') ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm')
}

export function formatDuration(seconds: number) {
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60)]
  return [hours && `${hours}小时`, minutes && `${minutes}分`, `${seconds % 60}秒`].filter(Boolean).join('')
}

/** Unix seconds from 00:00 of the first day to 24:00 of the last in UTC+8, whatever the phone's zone. Empty stays empty. */
export function chinaDayRange(first: string, last: string) {
  const midnight = (day: string) => Date.parse(`${day}T00:00:00+08:00`) / 1000
  return { start: first && midnight(first), end: last && midnight(last) + DAY / 1000 }
}

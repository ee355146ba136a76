/*
 * Formats a local calendar date offset from today as YYYY-MM-DD.
 */
import dayjs from 'dayjs'

export const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')

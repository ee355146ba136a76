import dayjs from 'dayjs'

/** First and last unix second. */
export type Span = [from: number, to: number]

export const within =
  ([from, to]: Span) =>
  ({ time }: { time: number }) =>
    time >= from && time <= to

/** Whole days, named in any of the app's forms; an empty bound is open. */
export const daySpan = (first: unknown, last: unknown): Span => [
  first ? dayjs(String(first)).startOf('day').unix() : 0,
  last ? dayjs(String(last)).endOf('day').unix() : Infinity,
]

/** Today and the days before it. */
export const lastDays = (count: number): Span => [
  dayjs()
    .subtract(count - 1, 'day')
    .startOf('day')
    .unix(),
  dayjs().endOf('day').unix(),
]

export const monthSpan = (month: dayjs.Dayjs): Span => [
  month.startOf('month').unix(),
  month.endOf('month').unix(),
]

export type Bound = 'start' | 'end'

/** Returns the message that refuses a pair of days ("YYYY-MM-DD"); `picked` is the one that was just chosen. */
export type DayOrder = (start: string, end: string, picked: Bound) => string | false | undefined

const refusals = { start: '开始时间需在结束时间之前', end: '结束时间需在开始时间之之后' }

export const sameDayAllowed: DayOrder = (start, end, picked) => start > end && refusals[picked]
export const endAfterStart: DayOrder = (start, end, picked) => start >= end && refusals[picked]

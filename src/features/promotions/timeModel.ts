/*
 * Converts weekly times between their stored form, comma-separated weekday numbers plus a slot,
 * and the model that a form edits, and words that model for display. Writing and wording both take
 * the slot from `slotOf` and both treat an empty choice of days as every day, so the text agrees
 * with what is sent.
 */
import type { TimeArr } from '@/common/api/records/promotions'
import { WEEKDAYS } from '@/common/dates'
import { sameCode } from '@/common/values'
import type { TimeInterval } from '@/store/activity'

const EVERY_DAY = '1,2,3,4,5,6,7'
const NO_SLOT = 999

export const ALL_DAY = 0
export const IN_SLOT = 1

/** Without a stored value: every day, all day. */
export function readTimeArr(stored?: TimeArr | null): TimeInterval {
  const days = String(stored?.limittime || EVERY_DAY).split(',')
  const slot = stored?.time_slot || NO_SLOT
  // Weekday numbers start at 1 and indexes at 0: `'7,6'` ticks indexes 5 and 6, which `timeArrOf`
  // writes back as `'6,7'`.
  return {
    times: WEEKDAYS.map((title, index) => ({ title, select: sameCode(index + 1, ...days) })),
    dayTime: sameCode(slot, NO_SLOT) ? { type: ALL_DAY } : { type: IN_SLOT, times: String(slot) },
  }
}

/**
 * The type alone decides: times left over in a model that was switched to all day are ignored.
 */
const slotOf = ({ dayTime }: TimeInterval) => (dayTime.type === IN_SLOT ? dayTime.times : undefined)

/** No weekday counts as every day. */
export const timeArrOf = (model: TimeInterval): TimeArr => ({
  time_slot: slotOf(model) ?? NO_SLOT,
  limittime: model.times.flatMap(({ select }, index) => (select ? index + 1 : [])).join() || EVERY_DAY,
})

export function getTimeContent(model: TimeInterval) {
  const titles = model.times.filter(({ select }) => select).map(({ title }) => title)
  const isEveryDay = !titles.length || titles.length === WEEKDAYS.length
  return `${isEveryDay ? '每天' : titles.join()} ${slotOf(model) ?? '全天'}`
}

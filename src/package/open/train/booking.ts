/*
 * Formats the time of a training slot and checks a booking against its free places and two phone
 * numbers.
 */
import dayjs from 'dayjs'
import type { TrainSlot, TrainTime } from '@/common/api/records/assessment'
import type { Check } from '@/common/checks'
import { isMobile } from '@/common/util'

/** Numbers below this are seconds: as milliseconds they would lie before 1974. */
const LEAST_MILLISECONDS = 1e11

/**
 * Date texts are not numeric and go straight to dayjs. A number such as 1.9e9 is read as seconds,
 * 1.9e12 as milliseconds.
 */
function moment(time: number | string) {
  const number = Number(time)
  if (Number.isNaN(number)) return dayjs(time)
  return number < LEAST_MILLISECONDS ? dayjs.unix(number) : dayjs(number)
}

export const periodText = ({ start_time, end_time }: TrainTime) =>
  `${moment(start_time).format('YYYY-MM-DD HH:mm')}~${moment(end_time).format('HH:mm')}`

export const freePlaces = (slot: TrainSlot) => Number(slot.max_number) - Number(slot.current)

/**
 * Without a slot the first two rows both fail, so the request to choose one must stay first.
 */
export const bookingChecks = (
  slot: TrainSlot | undefined,
  form: { tel: string; invite_tel: string },
): Check[] => [
  [!slot, '请选择时间段'],
  [!slot || freePlaces(slot) < 1, '当前选择时间人数已满'],
  [!isMobile(form.tel), '请输入正确的电话号码'],
  [!isMobile(form.invite_tel), '请输入正确的邀请人电话号码'],
]

import dayjs from 'dayjs'
import type { PromotionTerms, ScheduledTerms, Stored } from '@/common/api/records/promotions'
import type { Check } from '@/common/checks'
import { sameCode } from '@/common/values'
import { readTimeArr, timeArrOf } from './timeModel'

const DAY = 'YYYY-MM-DD'
const ON = 1
const OFF = 2
/** `auto_delay` has the codes of `status` the other way round. */
const EXTENDS = 2
const ENDS = 1

/** The part of the form that all store promotions share. */
export interface Terms {
  isOn: boolean
  starttime: string
  endtime: string
  /** As the backend gives it, until a date is changed. */
  days: number | string
  hasAgreed: boolean
}

export function readTerms(stored: Stored<PromotionTerms>): Terms {
  return {
    isOn: sameCode(stored?.status, ON),
    starttime: stored?.starttime || dayjs().format(DAY),
    endtime: stored?.endtime || dayjs().add(1, 'day').format(DAY),
    days: stored?.startendtime ?? 1,
    hasAgreed: false,
  }
}

/** The last day is not counted. */
export const countDays = ({ starttime, endtime }: Terms) => dayjs(endtime).diff(starttime, 'day')

export const agreementCheck = ({ hasAgreed }: Terms): Check => [!hasAgreed, '请勾选商家协议']

export const termsBody = ({ starttime, endtime, isOn }: Terms) => ({
  starttime,
  endtime,
  status: isOn ? ON : OFF,
})

/** The terms with weekly times and automatic extension. */
export const readSchedule = (stored: Stored<ScheduledTerms>) => ({
  ...readTerms(stored),
  isExtended: sameCode(stored?.auto_delay, EXTENDS),
  timeInterval: readTimeArr(stored?.time_arr),
})

export const scheduleBody = (form: ReturnType<typeof readSchedule>) => ({
  ...termsBody(form),
  auto_delay: form.isExtended ? EXTENDS : ENDS,
  time_arr: timeArrOf(form.timeInterval),
})

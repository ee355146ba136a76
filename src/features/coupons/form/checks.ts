import type { Check } from '@/common/checks'
import { isSet } from '@/common/values'
import { DELAYED, type Draft, PART_OF_DAY, type Value } from './draft'

/** The checks that several forms share. Each form lists them in its own order. */

const HIGHEST_THRESHOLD = 999

/** An empty field, or one that was loaded as 0, is missing; a typed "0" is not. */
export const needs = (value: Value, message: string, when = true): Check => [when && !isSet(value), message]

export const thresholdCheck = (draft: Draft, when: boolean): Check => [
  when && Number(draft.limitcontent) > HIGHEST_THRESHOLD,
  '使用门槛上限999',
]

export const oldCustomerPrice = (draft: Draft, hasThreshold: boolean): Check[] => [
  needs(draft.old_customer_cost, '请输入老客优惠金额或优惠折扣', draft.is_old_member),
  needs(draft.old_customer_limit, '请输入老客使用门槛', draft.is_old_member && hasThreshold),
]

export const dailyLimit = (draft: Draft) => needs(draft.day_per_num, '请输入每日限领数量')

export const bookingAndSlots = (draft: Draft): Check[] => [
  needs(draft.subscribe_day, '请输入提前预约天数', draft.is_subscribe),
  [draft.use_time_method === PART_OF_DAY && !draft.part_time.length, '请输入添加每日可用时间段'],
]

export const delayHours = (draft: Draft) =>
  needs(draft.take_effect_time, '请输入生效时间', draft.take_effect_method === DELAYED)

export const referralCount = (draft: Draft) => needs(draft.lx_num, '请限制拉新人数', draft.lx_type)

/*
 * Turns a stored delivery-fee reduction into form values, checks them and builds the body to save.
 * The caller picks an entry of `ways`; it travels inside the form, decides which amounts are
 * required, and goes out as `delivery_way`.
 */
import type { DeliveryFeeReduction, DistanceStage, Stored } from '@/common/api/records/promotions'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isSet } from '@/common/values'
import { agreementCheck, readSchedule, scheduleBody } from '@/features/promotions/terms'

export const FLAT = 1
const BY_DISTANCE = 2

/** `word` stands between the two amounts of a way that starts at an order amount. */
export const ways = [
  { code: FLAT, name: '统一立减' },
  { code: BY_DISTANCE, name: '按距离减' },
  { code: 3, name: '满减', word: '减' },
  { code: 4, name: '满返', word: '返' },
]

/**
 * A new object on each call, so that editing one stage can't change another.
 */
export const emptyStage = (): DistanceStage => ({ distance: '', price: '' })

/**
 * A record with a `starttime` but no stages gets an empty list; without either, the form opens
 * with one blank row.
 */
export const readForm = (stored: Stored<DeliveryFeeReduction>, way: (typeof ways)[number]) => ({
  ...readSchedule(stored),
  way,
  limitcontent: stored?.limitcontent ?? '',
  controlcontent: stored?.controlcontent ?? '',
  distance_stage: stored?.distance_stage || (stored?.starttime ? [] : [emptyStage()]),
})

export type Form = ReturnType<typeof readForm>

/**
 * The way by distance requires neither amount: it is exempt from the first check and has no `word`
 * for the second.
 */
export const checks = (form: Form): Check[] => [
  [form.way.code !== BY_DISTANCE && !isSet(form.controlcontent), '请输入立减或立返金额'],
  [isSet(form.way.word) && !isSet(form.limitcontent), '请输入满额'],
  agreementCheck(form),
]

/** Every way sends the fields of all ways. */
export const bodyOf = (form: Form, shopid: Id) => ({
  shopid,
  ...scheduleBody(form),
  delivery_way: form.way.code,
  limitcontent: form.limitcontent,
  controlcontent: form.controlcontent,
  distance_stage: form.distance_stage,
})

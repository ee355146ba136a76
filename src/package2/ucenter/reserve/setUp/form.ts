/*
 * Turns a station's reservation settings into an editable form and the form back into a request
 * body. `formOf` first decides whether the answer holds settings at all, and otherwise starts from
 * `defaults`. Time slots become rows with a start and an end on the way in and texts again in
 * `bodyOf`, while days are made numeric and sorted in both directions.
 */
import type { ReservationSettings } from '@/common/api/records/station'
import { isDef } from '@/common/util'
import { listOf, sameCode } from '@/common/values'
import { slotsOf, slotTexts } from '@/features/station/slots'

type Answer = Partial<ReservationSettings> | null

/**
 * Used in two ways: as the whole source when nothing is stored, and field by field for a stored
 * answer that lacks a value.
 */
const defaults: ReservationSettings = {
  is_scheduled: 0,
  is_scheduled_rev: 0,
  is_gift: 0,
  gift_money: '',
  gift_number: '',
  scheduled_require: '',
  package_monthly: 0,
  new_user_monthly_number: 0,
  reservation_door_monthly: 0,
  reservation_door_monthly_number: 0,
  parcel_chargeback_setting: ['', '', ''],
  door_parcel_chargeback_setting: ['', '', ''],
  withholding_fee: '',
  door_withholding_fee: '',
  arrears_amount: ['3', '10'],
  appointment_time: ['08:00-20:00'],
  appointment_not_time: [],
  reservation_appointment_time: ['19:00-21:30'],
  reservation_appointment_not_time: [1, 3],
}

/**
 * Reduces a code to 0 or 1; whatever does not match 1 becomes 0.
 */
const flag = (value?: number) => Number(sameCode(value, 1))
/**
 * Sorts by number, since a plain sort compares as text and would put 10 before 2. `map` makes a
 * new array first, so the form's own list keeps its order when a body is built.
 */
const days = (codes?: number[]) =>
  listOf(codes)
    .map(Number)
    .sort((one, other) => one - other)

/** An answer without `gift_money` holds no settings. */
export const isStored = (answer: Answer) => isDef(answer?.gift_money)

/**
 * Flags, slots and days of a stored answer do not fall back on `defaults`: a stored station with
 * no slots must not suddenly get 08:00-20:00. Missing arrears amounts become two blanks for the
 * same reason.
 */
export function formOf(answer: Answer) {
  const stored = isStored(answer) ? answer! : defaults
  // Just null and undefined fall back; a stored 0 or empty text is a value and stays.
  const value = <Key extends keyof ReservationSettings>(key: Key) => stored[key] ?? defaults[key]
  return {
    is_scheduled: flag(stored.is_scheduled),
    is_scheduled_rev: flag(stored.is_scheduled_rev),
    is_gift: flag(stored.is_gift),
    gift_money: value('gift_money'),
    gift_number: value('gift_number'),
    scheduled_require: value('scheduled_require'),
    package_monthly: flag(stored.package_monthly),
    new_user_monthly_number: value('new_user_monthly_number'),
    reservation_door_monthly: flag(stored.reservation_door_monthly),
    reservation_door_monthly_number: value('reservation_door_monthly_number'),
    parcel_chargeback_setting: value('parcel_chargeback_setting'),
    door_parcel_chargeback_setting: value('door_parcel_chargeback_setting'),
    withholding_fee: value('withholding_fee'),
    door_withholding_fee: value('door_withholding_fee'),
    arrears_amount: stored.arrears_amount || ['', ''],
    appointment_time: slotsOf(stored.appointment_time),
    appointment_not_time: days(stored.appointment_not_time),
    reservation_appointment_time: slotsOf(stored.reservation_appointment_time),
    reservation_appointment_not_time: days(stored.reservation_appointment_not_time),
  }
}

/**
 * Derived from `formOf`, so a field added there must also suit `ReservationSettings`, which
 * `bodyOf` is checked against.
 */
export type Form = ReturnType<typeof formOf>

/** Everything is sent, also the values of cards that are switched off. */
export const bodyOf = (form: Form) =>
  ({
    ...form,
    appointment_time: slotTexts(form.appointment_time),
    appointment_not_time: days(form.appointment_not_time),
    reservation_appointment_time: slotTexts(form.reservation_appointment_time),
    reservation_appointment_not_time: days(form.reservation_appointment_not_time),
  }) satisfies ReservationSettings

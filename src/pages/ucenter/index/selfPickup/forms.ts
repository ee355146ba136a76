/*
 * Turns stored pickup and sorting settings into form values, checks these, and turns them back
 * into a body. The form works with lists and a boolean, while the body has joined strings and a
 * switch code. Both kinds of settings take the same three steps.
 */
import type { PickupSettings, SortingSettings } from '@/common/api/records/station'
import type { Check } from '@/common/checks'
import { type Figure, listOf, sameCode } from '@/common/values'
import { isComplete, slotsOf, slotTexts } from '@/features/station/slots'

/**
 * Strict comparison keeps 0 and '0' valid, so a delivery fee of zero is accepted.
 */
const isEmpty = (value: Figure) => value === ''
/** A form that has nothing stored starts switched on. */
const isOn = (stored?: { switch?: number }) => !stored || sameCode(stored.switch, 1)
/**
 * Off is written as 2, even where 0 was stored.
 */
const switchCode = (form: { isOn: boolean }) => (form.isOn ? 1 : 2)

/**
 * `??` replaces only null and undefined: a stored `is_home_delivery` of 0 stays 0, a missing one
 * becomes 1.
 */
export const pickupFormOf = (stored?: Partial<PickupSettings>) => ({
  isOn: isOn(stored),
  service_type: listOf(stored?.service_type),
  is_home_delivery: stored?.is_home_delivery ?? 1,
  minimum_amount: stored?.minimum_amount ?? '',
  delivery_range: stored?.delivery_range ?? '',
  delivery_fee: stored?.delivery_fee ?? '',
})

export type PickupForm = ReturnType<typeof pickupFormOf>

/**
 * True marks an error, and the order here decides which message comes first.
 */
export const pickupChecks = (form: PickupForm): Check[] => [
  [isEmpty(form.minimum_amount), '请输入起送金额'],
  [isEmpty(form.delivery_range), '请输入送货范围'],
  [isEmpty(form.delivery_fee), '请输入配送费'],
]

export const pickupBody = (form: PickupForm) => ({
  service_type: form.service_type.join(','),
  is_home_delivery: form.is_home_delivery,
  minimum_amount: form.minimum_amount,
  delivery_range: form.delivery_range,
  delivery_fee: form.delivery_fee,
  switch: switchCode(form),
})

export const sortingFormOf = (stored?: Partial<SortingSettings>) => ({
  isOn: isOn(stored),
  sorting_num: stored?.sorting_num ?? '',
  slots: slotsOf(stored?.delivery_time),
  points: listOf(stored?.pickup_points_list),
})

export type SortingForm = ReturnType<typeof sortingFormOf>

/**
 * `every` is true for an empty list, so this relies on `slotsOf` giving an incomplete slot when no
 * time is stored.
 */
export const sortingChecks = (form: SortingForm): Check[] => [
  [isEmpty(form.sorting_num), '请输入分拣点编号'],
  [!form.slots.every(isComplete), '请选择正确的配送时间段'],
  [!form.points.length, '请选择自提点'],
]

/**
 * Slots are separated by `|`, point ids by commas, as in '2003,2001'.
 */
export const sortingBody = (form: SortingForm) => ({
  sorting_num: form.sorting_num,
  delivery_time: slotTexts(form.slots).join('|'),
  pickup_points: form.points.map(({ id }) => id).join(','),
  switch: switchCode(form),
})

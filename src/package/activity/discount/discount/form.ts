/*
 * Reads a goods discount into form values, checks them and writes them back. The record keeps a
 * rate or a price in the same `controlcontent`, told apart by `price_calculation`. The form holds
 * the two in separate fields, so switching the rule never sends a price as a rate.
 */
import type { GoodsDiscount, Stored } from '@/common/api/records/promotions'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isSet, sameCode } from '@/common/values'
import { agreementCheck, readSchedule, scheduleBody } from '@/features/promotions/terms'

export const BY_RATE = 1

/** Each choice has the codes 1 and 2; a new discount starts on 1. */
const choiceOf = (code?: number) => (sameCode(code ?? 1, 1) ? 1 : 2)

export function readForm(stored: Stored<GoodsDiscount>) {
  // A stored 18.8 under rule 2 gives `price` 18.8 and an empty `rate`.
  const rule = choiceOf(stored?.price_calculation)
  const value = stored?.controlcontent ?? ''
  // A stored `status` is spread after the 1 and so replaces it.
  return {
    // The form has no switch, so a new discount is on.
    ...readSchedule({ status: 1, ...stored }),
    price_calculation: rule,
    rate: rule === BY_RATE ? value : '',
    price: rule === BY_RATE ? '' : value,
    to_user: choiceOf(stored?.to_user),
    per_limit: stored?.per_limit ?? 1,
    everyday_status: choiceOf(stored?.everyday_status),
    everyday_num: stored?.everyday_num ?? 1,
  }
}

type Form = ReturnType<typeof readForm>

/**
 * Just the field of the chosen rule is required; the other may stay empty or hold an old value.
 */
export const checks = (form: Form): Check[] => [
  form.price_calculation === BY_RATE
    ? [!isSet(form.rate), '请输入折扣']
    : [!isSet(form.price), '请输入折后价'],
  agreementCheck(form),
]

export const bodyOf = (form: Form, shopid: Id, goodsid: Id) => ({
  shopid,
  goodsid,
  ...scheduleBody(form),
  price_calculation: form.price_calculation,
  controlcontent: form.price_calculation === BY_RATE ? form.rate : form.price,
  to_user: form.to_user,
  per_limit: form.per_limit,
  everyday_status: form.everyday_status,
  everyday_num: form.everyday_num,
})

/*
 * Maps a new-customer reduction to form values and back, with one check of its own. The shared
 * terms helpers handle the rest, and `controlcontent` appears in the form as `amount`, empty for a
 * new reduction.
 */
import type { NewCustomerReduction, Stored } from '@/common/api/records/promotions'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isSet } from '@/common/values'
import { agreementCheck, readTerms, termsBody } from '@/features/promotions/terms'

export const readForm = (stored: Stored<NewCustomerReduction>) => ({
  ...readTerms(stored),
  amount: stored?.controlcontent ?? '',
})

type Form = ReturnType<typeof readForm>

export const checks = (form: Form): Check[] => [[!isSet(form.amount), '请输入立减金额'], agreementCheck(form)]

export const bodyOf = (form: Form, shopid: Id) => ({
  shopid,
  ...termsBody(form),
  controlcontent: form.amount,
})

/*
 * Describes a coupon form for two kinds, a reduction and a set meal, as one specification object.
 * `controltype` decides where the threshold comes from and which checks apply. The saved body and
 * the fee query share one threshold helper, so both follow the same kind.
 */
import { bookingAndSlots, needs, referralCount, thresholdCheck } from '@/features/coupons/form/checks'
import type { Draft } from '@/features/coupons/form/draft'
import {
  emptiedByKind,
  MEAL_FIELDS,
  mealBackend,
  mealDefaults,
  readMeal,
} from '@/features/coupons/form/mealCoupons'
import type { FormSpec } from '@/features/coupons/form/spec'

export const REDUCTION = 6
export const MEAL = 7

/**
 * A meal takes its full price as the threshold, and a reduction the typed amount, with 0 for an
 * empty one.
 */
const thresholdOf = (draft: Draft) => (draft.controltype === MEAL ? draft.now_cost : draft.limitcontent || 0)

export const lockInCoupon: FormSpec = {
  ...mealBackend,
  isPaid: true,
  defaults: { ...mealDefaults, controltype: REDUCTION, use_type: 3 },
  fields: [...MEAL_FIELDS, 'juan_money', 'juan_num', 'day_limit'],
  // The stored code may be text, and `Number` lets '7' match the strict comparison.
  read: (record) => readMeal(record, Number(record.controltype) === MEAL),
  // The fallback here also covers a meal whose full price is still empty.
  write: (draft, id) => ({ id, limitcontent: thresholdOf(draft) || 0 }),
  checks: (draft) => [
    needs(draft.name, '请输入套餐名称', draft.controltype === MEAL),
    needs(draft.controlcontent, '请输入优惠金额'),
    thresholdCheck(draft, draft.controltype === REDUCTION),
    ...bookingAndSlots(draft),
    referralCount(draft),
  ],
  feeQuery: (draft) => ({
    limitcontent: thresholdOf(draft),
    controlcontent: draft.controlcontent,
    controltype: draft.controltype,
  }),
}

export const afterChoosingKind: Partial<Draft> = { ...emptiedByKind, is_only: false }

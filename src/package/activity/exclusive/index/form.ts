/*
 * Describes a free coupon form for two kinds, a set meal and a voucher. The kind selects the
 * threshold, the checks and the extra fields of the saved body. The draft passes from `read`
 * through `checks` to `write`, while `afterChoosing` gives the changes for a switch of kind. The
 * restrictions that the form offers are listed at the end.
 */
import {
  bookingAndSlots,
  dailyLimit,
  delayHours,
  needs,
  oldCustomerPrice,
  thresholdCheck,
} from '@/features/coupons/form/checks'
import type { Draft } from '@/features/coupons/form/draft'
import {
  emptiedByKind,
  MEAL_FIELDS,
  mealBackend,
  mealDefaults,
  readMeal,
} from '@/features/coupons/form/mealCoupons'
import { free, type Restriction } from '@/features/coupons/form/restrictions'
import type { FormSpec } from '@/features/coupons/form/spec'
import { BY_DISCOUNT } from './mealPrice'

export const MEAL = 4
export const VOUCHER = 5

/**
 * Shared by the saved body and the fee query, so the fee is asked for the threshold that is saved.
 */
const thresholdOf = (draft: Draft) => (draft.controltype === MEAL ? draft.now_cost : draft.limitcontent)

export const exclusiveCoupon: FormSpec = {
  ...mealBackend,
  isPaid: false,
  defaults: { ...mealDefaults, controltype: VOUCHER },
  fields: [...MEAL_FIELDS, 'use_order_type', 'week_per_num', 'channel_ids', 'is_care_wx'],
  read: (record) => readMeal(record, Number(record.controltype) === MEAL),
  // The old customers' limit goes out just for a meal with `is_old_member` on. Otherwise a falsy
  // value is spread, which adds no key at all.
  write: (draft, id) => ({
    id,
    limitcontent: thresholdOf(draft),
    ...(draft.controltype === MEAL && draft.is_old_member && { old_customer_limit: draft.old_now_cost }),
  }),
  checks(draft) {
    const limits = [dailyLimit(draft), ...bookingAndSlots(draft)]
    // A meal needs either a discount or an amount, depending on how its price is entered. `Number`
    // makes '', '0' and '0.0' all reach `needs` as 0.
    if (draft.controltype === MEAL) {
      return [
        needs(draft.name, '请输入套餐名称'),
        draft.choice_type === BY_DISCOUNT
          ? needs(Number(draft.zekou), '请输入折扣')
          : needs(draft.controlcontent, '请输入优惠金额'),
        ...limits,
      ]
    }
    // A voucher's threshold is typed, so it is checked here; a meal's comes from its full price.
    return [
      needs(draft.controlcontent, '请输入优惠金额'),
      ...oldCustomerPrice(draft, true),
      needs(draft.limitcontent, '请输入使用门槛'),
      thresholdCheck(draft, true),
      ...limits,
      delayHours(draft),
    ]
  },
  feeQuery: (draft) => ({
    limitcontent: thresholdOf(draft),
    controlcontent: draft.controlcontent,
    controltype: draft.controltype,
  }),
}

/**
 * `is_only` comes after the spread, so it is true for a meal and false for a voucher whatever
 * `emptiedByKind` holds.
 */
export const afterChoosing = (kind: number): Partial<Draft> => ({ ...emptiedByKind, is_only: kind === MEAL })

/**
 * The old-customer price gets its `hiddenBy` list after the spread, which replaces one that it may
 * already have.
 */
export const restrictions: Restriction[] = [
  free.noNewCustomers,
  free.newCustomers,
  free.newShop,
  { ...free.oldCustomerPrice, hiddenBy: ['identity', 'new_member_limit'] },
  free.referral,
  free.soleSeller,
  free.notForJuniors,
  free.pinned,
  free.notAfterScan,
  free.promoters,
  free.weCom,
]

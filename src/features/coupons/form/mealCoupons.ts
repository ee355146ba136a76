import { activityApi } from '@/common/api/activity'
import type { CouponRecord } from '@/common/api/records/coupon'
import { readOpenLimits } from './codec'
import { all, type Draft, type Field } from './draft'
import { CLAIM_FIELDS, type FormSpec, USUAL_FIELDS } from './spec'

/** What the two forms with a typed-in set meal share: exclusive and lock-in coupons. */

const PRICE_FIELDS = ['actual_payment', 'zekou', 'old_actual_payment', 'old_zekou'] as const

export const MEAL_FIELDS: Field[] = [
  ...USUAL_FIELDS,
  ...CLAIM_FIELDS,
  ...PRICE_FIELDS,
  'name',
  'coupon_name',
  'numberofdiners',
  'goods_json_juan',
  'imgurl',
  'choice_type',
  'old_choice_type',
]

/** The three counts are left out of the request until they are typed or loaded. */
export const mealDefaults: Partial<Draft> = {
  auto_delay: true,
  ...all(['quannum', 'active_limit', 'per_use_num'], undefined),
}

export const mealBackend: Pick<FormSpec, 'storageKey' | 'load' | 'save'> = {
  storageKey: 'exclusive',
  load: (shopid, id) => activityApi.getGroupCoupon(shopid, id),
  save: activityApi.groupCoupon,
}

/** The threshold of a set-meal coupon is the meal's full price; the other kind has no meal prices or picture. */
export const readMeal = (record: CouponRecord, isMeal: boolean): Partial<Draft> => ({
  ...readOpenLimits(record),
  ...(isMeal
    ? { now_cost: record.limitcontent, old_now_cost: record.old_customer_limit }
    : all([...PRICE_FIELDS, 'imgurl'], '')),
})

/** The amounts mean other things in the other kind, so choosing a kind empties them. */
export const emptiedByKind: Partial<Draft> = {
  is_new_member: false,
  is_old_member: false,
  ...all(
    [
      ...PRICE_FIELDS,
      'limitcontent',
      'controlcontent',
      'old_customer_cost',
      'old_customer_limit',
      'old_now_cost',
    ],
    '',
  ),
}

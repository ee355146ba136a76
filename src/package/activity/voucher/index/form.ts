/*
 * Describes the form for a pack of cash vouchers that customers buy. The single input `cost` means
 * a price or a discount, depending on `type`. `costCheck` tests it in that meaning, and `offerOf`
 * works out both figures from it.
 */
import { activityApi } from '@/common/api/activity'
import type { Check } from '@/common/checks'
import { fromCents, sameCode, toCents } from '@/common/values'
import { bookingAndSlots, needs, referralCount } from '@/features/coupons/form/checks'
import type { Draft } from '@/features/coupons/form/draft'
import { type FormSpec, USUAL_FIELDS } from '@/features/coupons/form/spec'

/** How `cost` is read: as the sale price, or as a discount in tenths of the face value. */
export const BY_PRICE = 1
const BY_DISCOUNT = 2

/**
 * The comparisons are negated so that input which isn't a number fails too. Both limits are
 * exclusive: a price equal to the face value is rejected, as are the discounts 0 and 10.
 */
export const costCheck = ({ type, cost, juan_money }: Draft): Check =>
  type === BY_PRICE
    ? [!(Number(cost) < Number(juan_money)), '售价必须小于原价']
    : [!(Number(cost) > 0 && Number(cost) < 10), '折扣范围0~10之间']

/** What the customer pays, and the discount that this is. */
export function offerOf({ type, cost, juan_money }: Draft) {
  // With a face value of 100, a discount of 8.5 gives 10000 × 850 / 1000 = 8500 cents, so 85; the
  // price 85 leads back to 8.5. A face value of 0 gives '0' instead of a division by zero.
  const [face, typed] = [toCents(juan_money), toCents(cost)]
  if (type !== BY_PRICE) return { price: fromCents((face * typed) / 1000), discount: fromCents(typed) }
  return { price: fromCents(typed), discount: face ? fromCents((typed * 1000) / face) : '0' }
}

export const voucherPack: FormSpec = {
  isPaid: true,
  defaults: { juan_num: 1, subscribe_day: undefined },
  fields: [
    ...USUAL_FIELDS,
    'coupon_name',
    'juan_money',
    'juan_num',
    'type',
    'cost',
    'day_limit',
    'yxtime',
    'is_ziqu',
  ],
  // Any stored type other than 1 is read as a discount, and the result is a number, as the strict
  // comparisons above need.
  read: ({ type }) => ({ type: sameCode(type, BY_PRICE) ? BY_PRICE : BY_DISCOUNT }),
  write: (_, id) => ({ id }),
  // The range check comes last, so an empty input first gets the message that asks for it.
  checks: (draft) => [
    needs(draft.quannum, '请输入券包库存数量'),
    needs(draft.day_limit, '请输入每人每天限购份数'),
    needs(draft.active_limit, '请输入优惠期内每人限购'),
    needs(draft.juan_num, '请输入每份券里面有多少券包'),
    needs(draft.juan_money, '请输入每份券包值多少钱'),
    needs(draft.cost, '请输入使用金额或者折扣'),
    ...bookingAndSlots(draft),
    referralCount(draft),
    costCheck(draft),
  ],
  load: (shopid, id) => activityApi.getShopJuanOperation(shopid, id),
  save: activityApi.setShopJuanOperation,
}

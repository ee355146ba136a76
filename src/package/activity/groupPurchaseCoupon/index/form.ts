/*
 * Describes the form of a group-buy set meal, which customers pay for. Going by the messages of
 * its checks, `limitcontent` holds the group-buy price and `controlcontent` the price of the
 * coupon. Loading and saving go through the activity API.
 */
import { activityApi } from '@/common/api/activity'
import { bookingAndSlots, needs, referralCount } from '@/features/coupons/form/checks'
import { type FormSpec, USUAL_FIELDS } from '@/features/coupons/form/spec'

export const groupBuyCoupon: FormSpec = {
  isPaid: true,
  defaults: {
    use_type: 2,
    numberofdiners: '0~0',
    iffective: '',
    subscribe_day: undefined,
    per_use_num: undefined,
  },
  fields: [
    ...USUAL_FIELDS,
    'name',
    'numberofdiners',
    'typeofmeal',
    'imgurl',
    'limitcontent',
    'controlcontent',
    'iffective',
  ],
  // The form has no validity row, so the stored value goes back even where it is out of range.
  read: ({ iffective }) => ({ iffective }),
  // No value is derived from the draft here, so the id is all that is added.
  write: (_, id) => ({ id }),
  checks: (draft) => [
    needs(draft.name, '请输入套餐名称'),
    needs(draft.limitcontent, '请输入团购价'),
    needs(draft.controlcontent, '请输入团购券价'),
    needs(draft.quannum, '请输入每优惠券库存数量'),
    needs(draft.active_limit, '请输入优惠期内每人限购'),
    ...bookingAndSlots(draft),
    referralCount(draft),
  ],
  storageKey: 'groupPurchaseCoupon',
  // An arrow function fixes which arguments reach the API: the shop first, then the coupon.
  load: (shopid, id) => activityApi.getGroupCoupon(shopid, id),
  save: activityApi.groupCoupon,
}

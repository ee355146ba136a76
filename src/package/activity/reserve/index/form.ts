/*
 * Describes a free coupon form for reservations, either a reduction or a discount. Reading and
 * most of the writing are left to the shared helpers for issued coupons, and this form adds its
 * own checks and API calls.
 */
import { activityApi } from '@/common/api/activity'
import { bookingAndSlots, dailyLimit, delayHours, needs } from '@/features/coupons/form/checks'
import { ISSUED_FIELDS, readIssued, writeIssued } from '@/features/coupons/form/issued'
import { COMMON_FIELDS, type FormSpec } from '@/features/coupons/form/spec'

/** Counted in uses, not in money. */
export const REDUCTION = 8
export const DISCOUNT = 9
const FOR_RESERVATIONS = 4

export const reservationCoupon: FormSpec = {
  isPaid: false,
  defaults: { controltype: REDUCTION, auto_delay: true },
  fields: [...COMMON_FIELDS, ...ISSUED_FIELDS, 'name', 'rev_claim_type'],
  read: readIssued,
  // Both keys after the spread win over those of `writeIssued`; an empty id becomes `undefined`.
  write: (draft, id) => ({ ...writeIssued(draft, id), use_method: FOR_RESERVATIONS, id: id || undefined }),
  // The threshold is required for a reduction but not for a discount.
  checks: (draft) => [
    needs(draft.controlcontent, draft.controltype === DISCOUNT ? '请输入折扣' : '请输入减几次'),
    needs(draft.limitcontent, '请输入满几次', draft.controltype === REDUCTION),
    dailyLimit(draft),
    ...bookingAndSlots(draft),
    delayHours(draft),
  ],
  // The query carries no values; what counts is whether there is one.
  feeQuery: (draft) => (draft.group_purchase ? {} : undefined),
  load: (shopid, id) => activityApi.getReservationCoupon({ id, shopid }),
  save: activityApi.reservationCoupon,
}

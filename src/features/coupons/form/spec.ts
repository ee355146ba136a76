import type { CouponRecord } from '@/common/api/records/coupon'
import type { Check } from '@/common/checks'
import type { ApiResult, Id } from '@/common/lib/http'
import type { Draft, Field } from './draft'

/** What sets one coupon form apart from the others. Its page only lays out the sections. */
export interface FormSpec {
  /** Customers buy this coupon; the others are claimed for free. */
  isPaid: boolean
  /** Over those of `blankDraft`. */
  defaults: Partial<Draft>
  /** The fields that are loaded and sent, shown or not. */
  fields: Field[]
  /** Where loading differs from the common rules. */
  read?: (record: CouponRecord) => Partial<Draft>
  /** Set over the fields in the request; `id` is 0 for a new coupon. */
  write: (draft: Draft, id: Id) => object
  checks: (draft: Draft) => Check[]
  /** The parameters of the service-fee query; nothing when no fee is due. */
  feeQuery?: (draft: Draft) => object | undefined
  /** The storage key of an unfinished form, from which a new coupon starts. */
  storageKey?: string
  load: (shopid: Id, id: Id) => Promise<ApiResult<CouponRecord>>
  save: (body: object) => Promise<ApiResult>
}

/** Carried by every form. */
export const COMMON_FIELDS: Field[] = [
  'status',
  'starttime',
  'endtime',
  'auto_delay',
  'use_type',
  'use_time_one',
  'use_time_two',
  'use_time_method',
  'part_time',
  'is_subscribe',
  'subscribe_day',
  'is_only',
  'class_limit',
  'is_new_member',
  'is_new_shop',
  'lx_type',
  'lx_method',
  'lx_num',
  'quannum',
  'active_limit',
  'per_use_num',
  'tagline',
  'content',
]

/** Carried by every form but the reservation coupon's. */
export const USUAL_FIELDS: Field[] = [...COMMON_FIELDS, 'user_consume_config', 'lx_begin_time', 'lx_end_time']

/** Carried by every form but the two group-buy ones. */
export const CLAIM_FIELDS: Field[] = [
  'controltype',
  'controlcontent',
  'limitcontent',
  'iffective',
  'juan_type',
  'take_effect_method',
  'take_effect_type',
  'take_effect_time',
  'identity',
  'new_member_limit',
  'is_top',
  'is_store',
  'is_old_member',
  'old_customer_cost',
  'old_customer_limit',
  'day_per_num',
  'limit_per_num',
]

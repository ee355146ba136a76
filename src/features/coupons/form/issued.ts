import type { CouponRecord } from '@/common/api/records/coupon'
import type { Id } from '@/common/lib/http'
import { sameCode } from '@/common/values'
import { readOpenLimits } from './codec'
import type { Draft, Field } from './draft'
import { CLAIM_FIELDS } from './spec'

/** What the two forms with issue channels share: merchant-issued and reservation coupons. */

export const ISSUED_FIELDS: Field[] = [
  ...CLAIM_FIELDS,
  'group_purchase',
  'is_care_wx',
  'week_per_num',
  'isuse_method',
  'channel_ids',
  'goodsid',
  'product',
]

export const readIssued = (record: CouponRecord): Partial<Draft> => ({
  ...readOpenLimits(record),
  ...(sameCode(record.take_effect_method, 0) && { take_effect_time: '' }),
})

/** A promoters' coupon is claimed once per person, and through no issue channel. */
export const writeIssued = (draft: Draft, id: Id) => ({
  goodsjuanid: id,
  ...(draft.identity && { active_limit: '1', per_use_num: '1', isuse_method: '' }),
})

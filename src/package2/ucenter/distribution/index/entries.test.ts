/*
 * Checks which of the conditional rows appear for a member and a trainer record.
 */
import { expect, test } from 'vitest'
import type { PromoterCentre } from '@/common/api/records/referral'
import { entriesOf } from './entries'

test.each([
  [1, {}, []],
  [1, { exam_review: 0, teacher: 0 }, ['绑定老师助手']],
  [1, { exam_review: '0', teacher: 10015 }, []],
  ['2', { exam_review: '1', teacher: 0 }, ['学员列表', '申请入口达人资格']],
])('is_commission %s and the trainer record %o show %o', (is_commission, trainer, shown) => {
  // Rows without a `when` key appear in each case, so they are left out of the comparison.
  const conditional = entriesOf({ is_commission } as PromoterCentre, trainer)
    .flat()
    .filter((entry) => 'when' in entry)
  expect(conditional.map(({ title }) => title)).toEqual(shown)
})

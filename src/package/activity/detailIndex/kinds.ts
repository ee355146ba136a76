import type { PagePath } from '@/platform/navigation'
import { sameCode } from '@/common/values'

const forms: [kinds: number[], path: PagePath][] = [
  [[1, 2], '/package/activity/businessCircle/index/index'],
  [[3], '/package/activity/groupPurchaseCoupon/index/index'],
  [[4, 5], '/package/activity/exclusive/index/index'],
  [[6, 7], '/package/activity/customers/index/index'],
  [[8, 9], '/package/activity/reserve/index/index'],
  [[999], '/package/activity/voucher/index/index'],
]

/** The page of the form that shows and edits a coupon of this kind. */
export const formOfKind = (kind: unknown) => forms.find(([kinds]) => sameCode(kind, ...kinds))?.[1]

import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { listOf, sameCode } from '@/common/values'

/** Clerks sign a fair agreement of their own. */
export const fairAgreementId = ({ is_clerk }: UserInfo) => (sameCode(is_clerk, 1) ? 35 : 34)

/** Names the rules for parcel fees where the agreement page expects a position in the member's list. */
export const FEE_RULES = 'kdxy'

export async function readOwnAgreements() {
  const { data } = await uCenterApi.readsStatus({ type: 2 })
  return listOf(data?.list)
}

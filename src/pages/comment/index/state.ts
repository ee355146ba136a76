import type { CommentRow } from '@/common/api/records/comment'
import { sameCode } from '@/common/values'
import type { StatusTable } from '@/components'

/** The shop's decisions. Their `status` is not the `audit_status` of a review, where 2 means refused. */
export const decisions = [
  { text: '通过评论', status: 2 },
  { text: '拒绝评论', status: 1 },
]

export function stateTag({
  audit_status,
  is_delete,
}: Pick<CommentRow, 'audit_status' | 'is_delete'>): StatusTable[number] {
  if (sameCode(audit_status, 0)) return { text: '待审核', tone: 'brand' }
  if (sameCode(audit_status, 2)) return { text: '已拒绝', tone: 'danger' }
  if (sameCode(is_delete, 1)) return { text: '已拒绝，待平台处理', tone: 'danger' }
  return { text: '已通过', tone: sameCode(is_delete, 0) ? 'success' : 'danger' }
}

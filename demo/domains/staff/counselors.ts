/*
 * Keeps the list of a shop's counselors and handles inviting and removing them. Both handlers
 * reach the list through counselorsOf, which admits the owner only. Removal marks the row with
 * idea_status 4 and keeps it, and a later invitation reuses that row.
 */
import type { CounselorRow } from '@/common/api/records/staff'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { type Member, memberById, memberByName, SAMPLE_SHOP } from '../../people'
import { ownShopId } from './store'

const counselor = ({ uid, username }: Member, idea_status: number): CounselorRow => ({
  uid,
  username,
  apply_status: 1,
  idea_status,
})

function counselorsOf(call: Call) {
  // Stands outside the slice so that ownership is checked on each call, not just when the list is
  // seeded.
  const shopId = ownShopId(call)
  return call.world.slice(`counselors of ${shopId}`, (world) =>
    shopId === SAMPLE_SHOP
      ? [counselor(memberByName(world, 'reviewer')!, 0), counselor(memberByName(world, 'owner3')!, 1)]
      : [],
  )
}

export const counselors: Domain = {
  'GET /api/pos/shopCheckerList': counselorsOf,
  'GET /api/pos/shopChecker': (call) => {
    const member = memberById(call.world, Number(call.params.uid))
    if (!member) throw new Refusal('该编号的用户不存在')
    const rows = counselorsOf(call)
    const known = rows.find(({ uid }) => uid === member.uid)
    if (Number(call.params.type) === 2) {
      if (!known) throw new Refusal('该用户不是本店辅导员')
      known.idea_status = 4
      return answer({ msg: '删除成功' })
    }
    // Only a removed row (4) may be invited again; it returns to 1 without a second row.
    if (known && known.idea_status !== 4) throw new Refusal('已邀请过该用户')
    if (known) known.idea_status = 1
    else rows.push(counselor(member, 1))
    return answer({ msg: '邀请已发送' })
  },
}

import { uCenterApi } from '@/common/api/ucenter'
import { sameCode } from '@/common/values'

export const NOT_OWNER = '您不是店主或店铺审核未通过，无法查看'

export const isOwner = (member: { is_clerk?: number }) => sameCode(member.is_clerk, 2)

/**
 * Call it first in the loader of a page for owners only, since any page can be opened by its address. For anybody
 * else it fails the load, and the page shows why.
 */
export async function requireOwner() {
  const { data } = await uCenterApi.init()
  if (!isOwner(data)) throw { msg: NOT_OWNER }
}

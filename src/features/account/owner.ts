import { uCenterApi } from '@/common/api/ucenter'
import { sameCode } from '@/common/values'

const OWNER = 2

/**
 * Call it first in the loader of a page for owners only, since any page can be opened by its address. For anybody
 * else it fails the load, and the page shows why.
 */
export async function requireOwner() {
  const { data } = await uCenterApi.init()
  if (!sameCode(data.is_clerk, OWNER)) throw { msg: '您不是店主或店铺审核未通过，无法查看' }
}

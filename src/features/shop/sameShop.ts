import type { ShopInfo } from '@/common/api/records/shop'
import type { Check } from '@/common/checks'
import { sameCode } from '@/common/values'

/**
 * On another phone the member can choose another shop, whose record is then read in place of the one shown. What was
 * meant for the former shop must not reach it.
 */
export const sameShop = (shown: Pick<ShopInfo, 'id'> | undefined, now: ShopInfo): Check => [
  Boolean(shown) && !sameCode(now.id, shown!.id),
  `当前店铺：${now.shopname}`,
]

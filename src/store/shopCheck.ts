import type { UserInfo } from '@/common/api/records/member'
import type { ShopInfo } from '@/common/api/records/shop'
import { uCenterApi } from '@/common/api/ucenter'
import { type Check, mustPass } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isYes, sameCode } from '@/common/values'
import { currentShopId } from './activity'

/**
 * On another phone the member can choose another shop, whose record is then read in place of the one shown. What was
 * meant for the former shop must not reach it.
 */
export const shopCheck = (
  shown: Pick<ShopInfo, 'id'> | undefined,
  now: Pick<ShopInfo, 'id' | 'shopname'>,
): Check => [Boolean(shown) && !sameCode(now.id, shown!.id), `当前店铺：${now.shopname}`]

/** For what is not read with its shop: the member's record tells the shop that it would reach. Applicants have none. */
export const currentShopCheck = ({ shopid, shop_name }: UserInfo, shown = currentShopId()) =>
  shopCheck(isYes(shown) ? { id: shown } : undefined, { id: shopid, shopname: shop_name })

/** Ends the save of such a record if it would reach another shop. */
export const stayInShop = async (shown?: Id) =>
  mustPass([currentShopCheck((await uCenterApi.init()).data, shown)])

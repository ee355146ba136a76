import { $toast } from '@/common/page'
import { backFrom } from '@/platform/navigation'
import type { Page } from '@/platform/page'

/** For a member without a shop, who has no code to show. */
export function turnAway(page: Page) {
  $toast('商户入驻或加入店铺后使用此功能')
  backFrom(page, 2000)
}

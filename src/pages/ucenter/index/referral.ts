import { storeApi } from '@/common/api/store'
import { config } from '@/common/config'
import { $toast } from '@/common/page'
import { sameCode } from '@/common/values'
import { CODE_LENGTH } from '@/components/wm-code-boxes/code'
import { PAY_CODE, TABLE_CODE } from '@/features/codes/kinds'
import { readPairs } from '@/features/codes/scanned'
import type { PageCard } from '@/platform/services'

/** The referral code in a scanned text; nothing, with the user told why, when it holds none. */
export async function referralCodeIn(text: string) {
  if (!text.includes(config.domain)) return $toast('请扫达人二维码')
  const { type, id, code } = readPairs(text)
  const isShopCode = sameCode(type, TABLE_CODE.scanned, PAY_CODE.scanned)
  const found = isShopCode ? (await storeApi.getClerkCode({ id })).data?.invitecode : code
  return found?.length === CODE_LENGTH ? found : $toast('二维码无效')
}

/** The card with which a member invites others: whoever opens it is bound to their referral code. */
export function invitationCard(code?: string | null): PageCard {
  const invitecode = code ?? ''
  const query = new URLSearchParams({ scene: `invitecode=${invitecode}`, invitecode })
  return { title: '商家端小程序', path: `/pages/ucenter/index/index?${query}` }
}

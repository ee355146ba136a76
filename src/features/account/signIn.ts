import type { LoginInfo } from '@/common/api/records/login'
import { $navTo } from '@/common/page'
import { useSystem } from '@/store/system'
import { chooseShop } from './popups'

/** The `oauth_type` that the phone binding sends for each third-party sign-in. */
const oauthType = { weixin: 1, alipay: 2, miniProgram: 3 } as const

/** Completes the sign-in, with the shop chooser if there are several shops. */
export const enter = (info: LoginInfo) => useSystem().login(info, () => chooseShop('进入店铺'))

/**
 * With an old token still stored, the backend would bind the third-party account to that member instead of signing
 * in. Call this only after the third party has responded, so that a user who cancels stays signed in.
 */
export const forgetFormerSignIn = () => useSystem().logout()

export const hasPhone = ({ isBindPhone }: LoginInfo) => Number(isBindPhone ?? 1) !== 0

/** A third-party account must bind a phone number before it can sign in. */
export function enterFromOutside(info: LoginInfo, service: keyof typeof oauthType) {
  if (hasPhone(info)) return enter(info)
  const { openid } = info
  $navTo('/package2/oauth/login/bind/index/index', { oauth_type: oauthType[service], openid })
}

import type { LoginInfo } from '@/common/api/records/login'
import { $navTo } from '@/common/page'
import { useSystem } from '@/store/system'
import { chooseShop } from './popups'

/** The outside service that a sign-in came from, as the binding of a phone names it. */
const oauthType = { weixin: 1, alipay: 2, miniProgram: 3 } as const

/** Lets the user in, with a choice where there are several shops. */
export const enter = (info: LoginInfo) => useSystem().login(info, () => chooseShop('进入店铺'))

/**
 * Where a former sign-in is still stored, the backend would tie the outside account to that member instead of
 * signing in with it. It stays until the outside service has answered: who cancels there may still need it.
 */
export const forgetFormerSignIn = () => useSystem().logout()

export const hasPhone = ({ isBindPhone }: LoginInfo) => Number(isBindPhone ?? 1) !== 0

/** An account of an outside service needs a phone before it can enter. */
export function enterFromOutside(info: LoginInfo, service: keyof typeof oauthType) {
  if (hasPhone(info)) return enter(info)
  const { openid } = info
  $navTo('/package2/oauth/login/bind/index/index', { oauth_type: oauthType[service], openid })
}

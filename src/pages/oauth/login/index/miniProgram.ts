/*
 * Signs a user in from inside the WeChat mini-program. The WeChat code is exchanged for an
 * account; one that already has a phone number enters at once, and otherwise `bindPhone` offers
 * the ways to add one.
 */
import { loginApi } from '@/common/api/login'
import type { LoginInfo } from '@/common/api/records/login'
import { uCenterApi } from '@/common/api/ucenter'
import { ignoreFailure } from '@/common/failure'
import { $navTo } from '@/common/page'
import { perform } from '@/common/use/perform'
import { enter, enterFromOutside, forgetFormerSignIn, hasPhone } from '@/features/account/signIn'
import { authorizeWeixin } from '@/features/account/weixin'
import { openPopup } from '@/platform/popup'
import { phoneNumber } from '@/platform/services'
import PhonePopup from './parts/PhonePopup.vue'

/** The platform number of the mini-program. */
const platform = 2002

/** WeChat knows the user's number; who keeps it back binds one by SMS or signs in with the account. */
async function bindPhone(info: LoginInfo) {
  const way = await openPopup(PhonePopup)
  // This choice also ends at the next check, since the other page takes over from here.
  if (way === 'account') $navTo('/package2/oauth/login/mobile/index/index')
  if (way !== 'weixin') return
  // The code of the sign-in has already gone to `bindWeApp`, so the binding gets its own.
  const { code } = await authorizeWeixin()
  const number = await phoneNumber().catch(ignoreFailure)
  // Without a number the user still goes on with the account from the sign-in, just unbound.
  if (!number) return enterFromOutside(info, 'miniProgram')
  const { data } = await perform(
    () => uCenterApi.appletsBindPhone({ ...number, code, token: info.token, platform }),
    { mask: '绑定中……' },
  )
  // Enters with the answer of the binding, not with the earlier `info`.
  return enter(data)
}

export async function signInFromMiniProgram() {
  const { code } = await authorizeWeixin()
  forgetFormerSignIn()
  const { data } = await perform(() => loginApi.bindWeApp({ platform, code }))
  return hasPhone(data) ? enter(data) : bindPhone(data)
}

/*
 * Signs a member in through the carrier in a fixed order: check the network, register, set up the
 * screen, fetch the number, ask for consent, then trade both tokens for a login. A step that
 * reports no success ends the run through `stop`, so later steps can rely on the earlier ones.
 */
import { loginApi } from '@/common/api/login'
import { config } from '@/common/config'
import { Platform } from '@/common/page'
import { perform } from '@/common/use/perform'
import { hideLoading, showLoading, showToast } from '@/platform/notice'
import { oneClickLogin } from '@/platform/services'
import { useSystem } from '@/store/system'
import { authorizationScreen } from './screens'

export const NO_NETWORK = '请检查网络，必须开启蜂窝流量，必须上网网卡为移动、电信、联通运营商'
export const TIMEOUT = 3000

/** Aborts the sign-in and shows the reason. */
function stop(title: string): never {
  showToast({ title, duration: 2000 })
  // The toast has already told the reason, so the rejection carries none; the return type `never`
  // tells TypeScript that nothing runs after `stop`.
  throw undefined
}

/** Signs in with the number of the phone's own SIM card, which the carrier confirms. */
export async function handleQuickMobileLogin() {
  const carrier = await oneClickLogin()
  showLoading()
  // The mask goes away on failure too, and before the toast of `stop` appears.
  const { success: isReady } = await carrier.shouldQuickLogin().finally(hideLoading)
  if (!isReady) stop(NO_NETWORK)
  const { success: isRegistered } = await carrier.registerWithBusinessID(config.businessId, TIMEOUT)
  if (!isRegistered) stop('初始化失败')

  carrier.setCustomView(authorizationScreen(), () => {})
  const number = await carrier.getPhoneNumberCompletion()
  if (!number.success) stop(number.msg || '预取号失败')
  const consent = await carrier.cucmctAuthorizeLoginCompletion()
  // Tested before `success`, so that a user who backs out is not told that authorisation failed.
  if (consent.cancel) stop('用户取消取号')
  if (!consent.success) stop('授权失败')

  const { token } = number
  const { accessToken } = consent
  // The carrier's screen is closed whether the backend accepts the tokens or not; the store logs
  // in only after it has accepted them.
  const { data } = await perform(
    () => loginApi.quickLoginMobile({ token, accessToken, platform: Platform }),
    { mask: '登录中...' },
  ).finally(() => carrier.closeAuthController())
  await useSystem().login(data)
}

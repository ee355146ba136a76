/*
 * Offers sign-in by WeChat, Alipay and the phone's own number. The first two obtain a code, drop
 * the former sign-in, exchange the code for an account and hand that to `enterFromOutside`.
 */
import { loginApi } from '@/common/api/login'
import { $toast, Platform } from '@/common/page'
import { perform } from '@/common/use/perform'
import { takeAlipayCode } from '@/features/account/alipay'
import { enterFromOutside, forgetFormerSignIn } from '@/features/account/signIn'
import { authorize, isInMiniProgram, signOutOfWeixin } from '@/platform/services'

const masked = { mask: '登录中...' }

export async function signInWithWeixin() {
  // Imported on demand, so other builds of the page need not load it up front.
  if (isInMiniProgram) return (await import('./miniProgram')).signInFromMiniProgram()
  void signOutOfWeixin()
  // The error is thrown again after the message, so nothing below runs without a code.
  const { code } = await authorize('weixin').catch((reason) => {
    $toast('登录失败，请重试')
    throw reason
  })
  // Done once a code is there; an attempt given up earlier leaves the former sign-in as it was.
  forgetFormerSignIn()
  const { data } = await perform(() => loginApi.bindWeixin({ code, platform: Platform }), masked)
  return enterFromOutside(data, 'weixin')
}

/** Goes on with the answer of Alipay, if that is what opened the app. */
export async function signInWithAlipay() {
  const code = await takeAlipayCode('是否使用支付宝账号登录？')
  // No code means there is nothing to go on with, and the present state stays untouched.
  if (!code) return
  forgetFormerSignIn()
  const { data } = await perform(() => loginApi.oauth({ code, platform: Platform }), masked)
  return enterFromOutside(data, 'alipay')
}

export async function signInWithThisPhone() {
  const { handleQuickMobileLogin } = await import('@/features/account/oneClick/signIn')
  await handleQuickMobileLogin()
}

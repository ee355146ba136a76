import type { LoginInfo } from '@/common/api/records/login'
import { services } from '@/common/config'
import { safeJsonParse } from '@/common/json'
import { call, get, HTTP, type Id } from '@/common/lib/http'
import { Log } from '@/common/log'
import { getStorage, removeStorage } from '@/platform/storage'

interface MessagingAccount {
  userID: string
  userSig: string
}

class Login extends HTTP {
  /** The member's messaging signature. */
  imSign = call<{ Usersig: string }>('/api/im/getTxUsersig')
  /** Signs in with the account name or phone and its password. */
  password = get<LoginInfo, 'tname' | 'pwd' | 'platform'>('/api/login')
  /** Signs in with an SMS code. Code 10002: the phone has no account yet. */
  code = get<LoginInfo, 'phone' | 'type' | 'platform' | 'code'>('/api/codeLogin')
  /** Signs in with Alipay, or binds it to the signed-in account. */
  oauth = get<LoginInfo, 'code' | 'platform'>('/api/getUserInfo')

  /** Signs in with WeChat, or binds it to the signed-in account. */
  bindWeixin = get<LoginInfo, 'code' | 'refresh_token' | 'access_token' | 'openid' | 'unionid' | 'platform'>(
    '/api/wxGetUserInfo',
  )

  /** Signs in with the number of this phone. */
  quickLoginMobile = get<LoginInfo, 'token' | 'accessToken' | 'platform'>('/api/mainOneclick')
  /** Checks the number of this phone. */
  quickCheckMobile = get('/api/mainCheck')

  /** Binds a phone after a sign-in through an outside service. */
  bindMobile = get<LoginInfo, 'oauth_type' | 'openid' | 'phone' | 'yzm' | 'platform' | 'type'>(
    '/api/bindPhone',
  )

  /** Signs in to the messaging service with the signature as the backend wraps it. */
  imLogin(userID: string, wrapped: string, signIn: (account: MessagingAccount) => Promise<unknown>) {
    const { tail, head } = services.signaturePadding
    const inner = atob(wrapped)
    const userSig = atob(atob(inner.slice(0, inner.length - tail)).slice(head))
    signIn({ userID, userSig }).then(
      () => Log.Log('tim login success'),
      () => Log.Error('tim login error'),
    )
  }

  /** Unbinds (status 2) WeChat (type 1) or Alipay (2). */
  bindOrUnbind(status: number, type: number) {
    return this.request({ url: '/api/oneself/bindOrUnbind', data: { status, type } })
  }

  /** What the sign-in page offers. */
  getLoginConfig = call<{ show_quick_login?: number } | null>('/api/wxsite/getLoginConfig')

  /** Signs in from the mini-program; an invitation that waits in the storage goes along once. */
  bindWeApp(data: object) {
    const invitation = safeJsonParse<{ shopid?: Id; invitecode?: string }>(getStorage('wm_info'))
    removeStorage('wm_info')
    const { shopid, invitecode } = invitation ?? {}
    return this.request<LoginInfo>({
      url: '/api/appletsLogin',
      method: 'POST',
      data: invitation ? { ...data, shopid, invitecode } : data,
    })
  }
}

export const loginApi = new Login()

import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { commonApi } from '@/common/api/common'
import type { LoginInfo } from '@/common/api/records/login'
import { CONST } from '@/common/config'
import { forgetShop, forgetSignIn, storedSignIn } from '@/common/lib/http'
import { play } from '@/common/lib/player'
import { $WS } from '@/common/lib/webSocket'
import { MANAGEMENT, MY_CENTRE, ORDERS } from '@/common/paths'
import { sameCode } from '@/common/values'
import { type Query } from '@/platform/address'
import { on } from '@/platform/events'
import { reLaunch } from '@/platform/navigation'
import { showOwnLoading } from '@/platform/notice'
import { clientInfo } from '@/platform/push'
import { signOutOfWeixin } from '@/platform/services'
import { removeStorage, setStorage } from '@/platform/storage'
import { currentShopId, useActivity } from './activity'
import { reportInvitation } from './invitation'

interface RememberedPage {
  route: string
  options: Query
}

/** Payload of a push message. */
export interface PushPayload {
  /** 1 new order, 3 table call, 5 money received, 6 open an order, 8 new order without a sound. */
  type: number
  /** New order: 0 delivery, 1 dine-in, 2 errand. */
  isbefore?: number
  deskCode?: string
  amount?: number | string
  orderid?: number | string
}

/** Lets the user choose one of several shops and returns its id. If it rejects, the sign-in does not navigate. */
export type ShopChooser = () => Promise<number | string>

/** The sign-in state, and what a push needs: the board's reload and the player of its sounds. */
export const useSystem = defineStore('system', () => {
  /** Another tab has signed in or out, and this page is about to restart. It neither loads nor asks for a sign-in. */
  const logining = ref(false)
  const hasLogin = ref(false)
  /** Where to return to after the sign-in. */
  const lastPage = shallowRef<RememberedPage>()
  const loginInfo = shallowRef<Partial<LoginInfo>>({})
  const location = shallowRef<Record<string, unknown>>()
  /** The whole address with which an outside link opened the app. */
  const scheme = ref<string>()
  const breakOrder = shallowRef<(payload: PushPayload) => void>()
  const player = shallowRef<(addresses: string[]) => Promise<void>>()

  /** Changes the record also as it is stored by now, unless another tab has ended or replaced the sign-in. */
  function keep(change: Partial<LoginInfo>) {
    loginInfo.value = { ...loginInfo.value, ...change }
    const stored = storedSignIn()
    if (stored && stored.token === loginInfo.value.token)
      setStorage(CONST.LOGIN_INFO, { ...stored, ...change })
  }

  /** False once this sign-in has ended or been replaced. */
  const isCurrent = ({ token }: LoginInfo) => hasLogin.value && loginInfo.value.token === token

  /** Completes every kind of sign-in. Without an invitation or a shop choice it finishes synchronously. */
  async function login(info: LoginInfo, chooseShop?: ShopChooser) {
    // A sign-in form can be opened by its address while somebody else is signed in.
    if (hasLogin.value) forgetSignIn()
    useActivity().setShopId(info.shopid)
    hasLogin.value = true
    loginInfo.value = info
    setStorage(CONST.LOGIN_INFO, info)
    // Register the player here, so that new orders sound on whichever page opens next.
    player.value = play
    if (info.real_shopid) $WS.init(info.uid, info.real_shopid)
    void commonApi.saveClientId(clientInfo().clientid).catch(() => {})
    const invitation = reportInvitation()
    if (invitation) await invitation.finally(showOwnLoading())
    if (!isCurrent(info)) return
    if (Number(info.shop_num) > 1 && chooseShop) {
      const shopId = await chooseShop().catch(() => undefined)
      if (shopId === undefined) return
      enterShop(shopId)
    }
    route(info.is_pass)
  }

  /** Makes another shop the current one, for the pages, the next start and the order channel. */
  function enterShop(shopId: number | string) {
    forgetShop()
    useActivity().setShopId(shopId)
    keep({ shopid: shopId, real_shopid: shopId })
    $WS.init(loginInfo.value.uid!, shopId)
  }

  /** Takes over the shop that the backend reports: it changes with an approval, or with a choice on another phone. */
  function followShop(shopId: number | string) {
    if (hasLogin.value && Number(shopId) && !sameCode(shopId, currentShopId())) enterShop(shopId)
    else useActivity().setShopId(shopId)
  }

  function route(isPass: number) {
    if (Number(isPass) !== 1) return reLaunch(MY_CENTRE)
    if (!lastPage.value?.route) return reLaunch(ORDERS)
    const remembered = `/${lastPage.value.route}`
    reLaunch(([ORDERS, MANAGEMENT] as const).find((path) => path === remembered) ?? MY_CENTRE)
    clearRedirect()
  }

  /** Forgets the sign-in; the page that asked for it opens the sign-in page. */
  function logout() {
    forgetSignIn()
    void signOutOfWeixin()
  }

  // The backend client also ends a sign-in, when it has expired.
  on('signedOut', () => {
    hasLogin.value = false
    loginInfo.value = {}
    location.value = undefined
  })

  function setRedirect(page: RememberedPage) {
    lastPage.value = page
    setStorage(CONST.LAST_PAGE, page)
  }
  function clearRedirect() {
    lastPage.value = undefined
    removeStorage(CONST.LAST_PAGE)
  }

  return {
    logining,
    hasLogin,
    lastPage,
    loginInfo,
    location,
    scheme,
    breakOrder,
    player,
    keep,
    isCurrent,
    login,
    followShop,
    logout,
    setRedirect,
    clearRedirect,
    /** Takes over the shop's review state, which decides where the next start leads. */
    setPass: (isPass: number) => keep({ is_pass: isPass }),
    setLogining: (value: boolean) => (logining.value = value),
    setScheme: (address: string) => (scheme.value = address),
    clearScheme: () => (scheme.value = undefined),
    setBreakOrder: (reload: (payload: PushPayload) => void) => (breakOrder.value = reload),
    setPlayer: (play: (addresses: string[]) => Promise<void>) => (player.value = play),
  }
})

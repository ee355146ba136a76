import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { commonApi } from '@/common/api/common'
import type { LoginInfo } from '@/common/api/records/login'
import { uCenterApi } from '@/common/api/ucenter'
import { CONST } from '@/common/config'
import { isAnswerLost } from '@/common/failure'
import { forgetShop, forgetSignIn } from '@/common/lib/http'
import { play } from '@/common/lib/player'
import { $WS } from '@/common/lib/webSocket'
import { MANAGEMENT, MY_CENTRE, ORDERS } from '@/common/paths'
import { sameCode } from '@/common/values'
import { type Query } from '@/platform/address'
import { wait } from '@/platform/clock'
import { on } from '@/platform/events'
import { launchOptions } from '@/platform/launch'
import { reLaunch } from '@/platform/navigation'
import { showOwnLoading } from '@/platform/notice'
import { clientInfo } from '@/platform/push'
import { signOutOfWeixin } from '@/platform/services'
import { removeStorage, setStorage } from '@/platform/storage'
import { currentShopId, useActivity } from './activity'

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

/** How long an invitation may delay a sign-in, in milliseconds. */
const PATIENCE = 5000

/** The sign-in state, and what a push needs: the board's reload and the player of its sounds. */
export const useSystem = defineStore('system', () => {
  /** The sign-in of another tab is about to take over. Until then, pages neither load nor ask for a sign-in. */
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

  function keep(info: LoginInfo) {
    loginInfo.value = info
    setStorage(CONST.LOGIN_INFO, info)
  }

  /** False once the member has been signed out, or another one has signed in. */
  const isCurrent = ({ token }: LoginInfo) => hasLogin.value && loginInfo.value.token === token

  /** Completes every kind of sign-in. Without an invitation or a shop choice it finishes synchronously. */
  async function login(info: LoginInfo, chooseShop?: ShopChooser) {
    // A sign-in form can be opened by its address while somebody else is signed in.
    if (hasLogin.value) forgetSignIn()
    useActivity().setShopId(info.shopid)
    hasLogin.value = true
    keep(info)
    // Register the player here, so that new orders sound on whichever page opens next.
    player.value = play
    if (info.real_shopid) $WS.init(info.uid, info.real_shopid)
    void commonApi.saveClientId(clientInfo().clientid).catch(() => {})
    const { invitecode } = launchOptions().query
    if (invitecode) {
      // It can move the member to another shop, so the pages wait. A refused one must not keep the user out.
      const timeout = wait(PATIENCE)
      const invitation = uCenterApi.getShopLobby({ invite: invitecode }).catch((reason: unknown) =>
        // A reload ends the request, too. A page that opened then would confuse the browser's history.
        isAnswerLost(reason) ? timeout : undefined,
      )
      await Promise.race([invitation, timeout]).finally(showOwnLoading())
      if (!isCurrent(info)) return
    }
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
    const info = { ...(loginInfo.value as LoginInfo), shopid: shopId, real_shopid: shopId }
    keep(info)
    $WS.init(info.uid, shopId)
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

  /** Takes over the shop's review state, which decides where the next start leads. */
  function setPass(isPass: number) {
    if (hasLogin.value) keep({ ...(loginInfo.value as LoginInfo), is_pass: isPass })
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
    setPass,
    setLogining: (value: boolean) => (logining.value = value),
    setScheme: (address: string) => (scheme.value = address),
    clearScheme: () => (scheme.value = undefined),
    setBreakOrder: (reload: (payload: PushPayload) => void) => (breakOrder.value = reload),
    setPlayer: (play: (addresses: string[]) => Promise<void>) => (player.value = play),
  }
})

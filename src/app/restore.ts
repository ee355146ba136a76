import { loginApi } from '@/common/api/login'
import type { LoginInfo } from '@/common/api/records/login'
import { CONST } from '@/common/config'
import { safeJsonParse } from '@/common/json'
import { ORDERS, SIGN_IN } from '@/common/paths'
import { sameCode } from '@/common/values'
import { wait } from '@/platform/clock'
import { preloadPage, reLaunch, topPage } from '@/platform/navigation'
import { hideLoading, showLoading } from '@/platform/notice'
import { startAfresh } from '@/platform/runtime'
import { getStorage, removeStorage } from '@/platform/storage'
import { signInRestored } from '@/store/gate'
import { useSystem } from '@/store/system'

const PATIENCE = 5000

/** Replaces the open page: on top of a shared link's page, the back key would alternate between the two. */
function openSignIn() {
  if (`/${topPage()?.route}` !== SIGN_IN) reLaunch(SIGN_IN)
}

const isRecord = (value: unknown): value is LoginInfo =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * The stored sign-in with a fresh messaging signature; undefined if there is none or it has expired. The wait for
 * the signature is limited, so that the app also starts while the shop's network is down.
 */
async function storedSignIn(): Promise<LoginInfo | undefined> {
  if (!getStorage(CONST.LOGIN_INFO)) return undefined
  showLoading()
  // Preload the order tab, the most likely next page.
  preloadPage(ORDERS)
  const answer = await Promise.race([loginApi.imSign(), wait(PATIENCE)])
    .catch(() => undefined)
    .finally(hideLoading)
  const info = safeJsonParse<unknown>(getStorage(CONST.LOGIN_INFO))
  if (isRecord(info)) return { ...info, ...(answer && { usersig: answer.data?.Usersig }) }
  removeStorage(CONST.LOGIN_INFO)
}

/** Restores the stored sign-in or opens the sign-in page. True if the user is signed in. */
export async function handleLogin() {
  const system = useSystem()
  const info = await storedSignIn()
  if (info) await system.login(info)
  system.setLogining(false)
  if (info) signInRestored()
  else openSignIn()
  return Boolean(info)
}

/**
 * All tabs of a browser share the stored sign-in. When another tab replaces or ends it, what is open here belongs to
 * the former member, but would be sent for the new one.
 */
export function watchOtherTabs() {
  window.addEventListener('storage', ({ key }) => {
    // No key: the whole storage has been cleared.
    if (key && key !== CONST.LOGIN_INFO) return
    const system = useSystem()
    const stored = safeJsonParse<Partial<LoginInfo>>(getStorage(CONST.LOGIN_INFO))
    if (!system.hasLogin || sameCode(stored?.uid, system.loginInfo.uid ?? '')) return
    // On a slow network this page lives on for a while. It must not store the former sign-in again, nor take taps.
    system.hasLogin = false
    system.setLogining(true)
    showLoading()
    startAfresh()
  })
}

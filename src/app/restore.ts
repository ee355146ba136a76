import { loginApi } from '@/common/api/login'
import type { LoginInfo } from '@/common/api/records/login'
import { CONST } from '@/common/config'
import { play } from '@/common/lib/player'
import { SIGN_IN } from '@/common/paths'
import { getStore, removeStore, safeJsonParse } from '@/common/storage'
import { navigateTo, reLaunch, topPage } from '@/platform/navigation'
import { hideLoading, showLoading } from '@/platform/notice'
import { signInRestored } from '@/store/gate'
import { useSystem } from '@/store/system'

function openSignIn() {
  const top = topPage()
  if (!top) reLaunch(SIGN_IN)
  else if (`/${top.route}` !== SIGN_IN) navigateTo(SIGN_IN)
}

const isRecord = (value: unknown): value is LoginInfo =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The stored sign-in with a new messaging signature; nothing when it cannot be gone on with. */
async function storedSignIn(): Promise<LoginInfo | undefined> {
  if (!getStore(CONST.LOGIN_INFO)) return undefined
  showLoading()
  const answer = await loginApi
    .imSign()
    .catch(() => undefined)
    .finally(hideLoading)
  // It stays for the next start, unless the backend has ended it.
  if (!answer) return undefined
  const info = safeJsonParse<unknown>(getStore(CONST.LOGIN_INFO))
  if (isRecord(info)) return { ...info, usersig: answer.data?.Usersig }
  removeStore(CONST.LOGIN_INFO)
}

const isWaiting = () =>
  !useSystem().hasLogin && Boolean(getStore(CONST.LOGIN_INFO)) && `/${topPage()?.route}` === SIGN_IN

/** A phone that was switched on before the shop's network goes on by itself. */
function tryAgainOnline() {
  window.addEventListener('online', () => isWaiting() && void handleLogin(), { once: true })
}

/** Goes on with the stored sign-in, or opens the sign-in page; true when the user is signed in again. */
export async function handleLogin() {
  const system = useSystem()
  const info = await storedSignIn()
  if (info) {
    // Whatever page the start leads to, new orders are heard.
    system.setPlayer(play)
    await system.login(info)
  }
  system.setLogining(false)
  if (info) signInRestored()
  else {
    openSignIn()
    tryAgainOnline()
  }
  return Boolean(info)
}

import { loginApi } from '@/common/api/login'
import type { LoginInfo } from '@/common/api/records/login'
import { CONST } from '@/common/config'
import { getStore, removeStore, safeJsonParse } from '@/common/storage'
import { navigateTo, reLaunch, topPage } from '@/platform/navigation'
import { hideLoading, showLoading } from '@/platform/notice'
import { SIGN_IN, signInRestored } from '@/store/gate'
import { useSystem } from '@/store/system'

function openSignIn() {
  const top = topPage()
  if (!top) reLaunch(SIGN_IN)
  else if (`/${top.route}` !== SIGN_IN) navigateTo(SIGN_IN)
}

const isRecord = (value: unknown): value is LoginInfo =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Goes on with the stored sign-in; true when the user is signed in again. */
export async function handleLogin() {
  const system = useSystem()
  if (!getStore(CONST.LOGIN_INFO)) {
    system.setLogining(false)
    openSignIn()
    return false
  }
  showLoading()
  const answer = await loginApi.imSign().catch(() => undefined)
  hideLoading()
  if (!answer) {
    // The stored sign-in stays for the next start, unless the backend has ended it.
    system.setLogining(false)
    openSignIn()
    return false
  }
  const info = safeJsonParse<unknown>(getStore(CONST.LOGIN_INFO))
  if (!isRecord(info)) {
    removeStore(CONST.LOGIN_INFO)
    system.setLogining(false)
    openSignIn()
    return false
  }
  system.login({ ...info, usersig: answer.data.Usersig })
  system.setLogining(false)
  signInRestored()
  return true
}

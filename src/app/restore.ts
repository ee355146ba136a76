import { loginApi } from '@/common/api/login'
import type { LoginInfo } from '@/common/api/records/login'
import { CONST } from '@/common/config'
import { storedSignIn } from '@/common/lib/http'
import { SIGN_IN } from '@/common/paths'
import { isRecord, sameCode } from '@/common/values'
import { reLaunch, topPage } from '@/platform/navigation'
import { showLoading } from '@/platform/notice'
import { startAfresh } from '@/platform/runtime'
import { removeStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'

/** Replaces the open page: on top of a shared link's page, the back key would alternate between the two. */
function openSignIn() {
  if (`/${topPage()?.route}` !== SIGN_IN) reLaunch(SIGN_IN)
}

/** Only a messaging SDK reads the signature, so nothing waits for it. */
async function renewSignature(info: LoginInfo) {
  const { data } = await loginApi.imSign()
  const { isCurrent, keep } = useSystem()
  if (isCurrent(info)) keep({ usersig: data?.Usersig })
}

/** Takes over the stored sign-in or opens the sign-in page. True if the user is signed in. */
export async function handleLogin() {
  const system = useSystem()
  const info = storedSignIn()
  if (!isRecord(info)) {
    removeStorage(CONST.LOGIN_INFO)
    openSignIn()
    return false
  }
  void renewSignature(info)
  await system.login(info)
  return system.isCurrent(info)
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
    if (!system.hasLogin || sameCode(storedSignIn()?.uid, system.loginInfo.uid ?? '')) return
    // On a slow network this page lives on for a while. It must not act for the former member, nor take taps.
    system.hasLogin = false
    system.setLogining(true)
    showLoading()
    startAfresh()
  })
}

import { SIGN_IN } from '@/common/paths'
import { redirectTo } from '@/platform/navigation'
import { onShow } from '@/platform/page'
import { useSystem } from './system'

/** The loader that waits for the stored sign-in to be restored. Only the page opened last keeps one. */
let loginReadyCallback: (() => void) | undefined

/** Loads at once, or when the stored sign-in has been restored. */
export function whenSignInSettled(load: () => void) {
  if (useSystem().logining) loginReadyCallback = load
  else load()
}

export function signInRestored() {
  loginReadyCallback?.()
}

/** Sends a user who is neither signed in nor being signed in to the sign-in page. */
export function useSignInGate() {
  const system = useSystem()
  onShow(() => {
    if (!system.hasLogin && !system.logining) redirectTo(SIGN_IN)
  })
}

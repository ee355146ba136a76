import { SIGN_IN } from '@/common/paths'
import { redirectTo } from '@/platform/navigation'
import { onShow } from '@/platform/page'
import { useSystem } from './system'

/** Loads, unless this page is about to restart: another tab has signed in or out. */
export function unlessRestarting(load: () => void) {
  if (!useSystem().logining) load()
}

/** Sends a user who is not signed in to the sign-in page. */
export function useSignInGate() {
  const system = useSystem()
  onShow(() => {
    if (!system.hasLogin && !system.logining) redirectTo(SIGN_IN)
  })
}

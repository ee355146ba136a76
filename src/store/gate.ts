import { ref, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'
import { SIGN_IN } from '@/common/paths'
import { redirectTo } from '@/platform/navigation'
import { onLoad, onShow } from '@/platform/page'
import { useSystem } from './system'

/** The one loader that waits for the stored sign-in to be restored: that of the page opened last. */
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

interface PageLoadOptions {
  /** Send signed-out users to the sign-in page. */
  gate?: boolean
  /** Load when the page opens, each time it shows, or only when `refresh` is called. */
  on?: 'load' | 'show' | 'call'
}

/** The life of a page's data: first load, pull-to-refresh, and an end to every flag whatever happens. */
export function usePageLoad<Answer>(
  load: () => Promise<Answer>,
  { gate = true, on = 'load' }: PageLoadOptions = {},
) {
  /** What the last load has brought. A slow answer to an older question, such as another period, is dropped. */
  const answer = shallowRef<Answer>()
  /** The first load has ended. */
  const isReady = ref(false)
  const hasFailed = ref(false)
  /** For the container's `refresherTriggered`. */
  const triggered = ref(false)
  let runs = 0

  /** Each call loads, since what is asked for may have changed; the last one ends the spinner. */
  async function run() {
    const mine = ++runs
    hasFailed.value = false
    try {
      const loaded = await load()
      if (mine === runs) answer.value = loaded
    } catch (error) {
      if (mine === runs) hasFailed.value = true
      ignoreFailure(error)
    } finally {
      if (mine === runs) triggered.value = false
      isReady.value = true
    }
  }

  function refresh() {
    triggered.value = true
    whenSignInSettled(run)
  }

  if (gate) useSignInGate()
  if (on === 'load') onLoad(() => whenSignInSettled(run))
  if (on === 'show') onShow(() => whenSignInSettled(run))

  return { answer, isReady, hasFailed, triggered, refresh, load: run }
}

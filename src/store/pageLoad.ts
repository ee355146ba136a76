import { readonly, ref, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { onLoad, onShow } from '@/platform/page'
import { useSignInGate, unlessRestarting } from './gate'

export interface PageLoadOptions {
  /** Send signed-out users to the sign-in page. */
  gate?: boolean
  /** Load when the page opens, each time it shows, or only when `refresh` is called. */
  on?: 'load' | 'show' | 'call'
}

/** Loads a page's data and keeps the flags that `WmPage` draws: first load, failure, pull-to-refresh. */
export function usePageLoad<Answer>(
  load: () => Promise<Answer>,
  { gate = true, on = 'load' }: PageLoadOptions = {},
) {
  /** The result of the newest load. It is shallow: to edit it, use `useRecordForm`. */
  const answer = shallowRef<Answer>()
  /** There is something to show. */
  const isLoaded = ref(false)
  /** The first load has ended, with success or failure. */
  const isReady = ref(false)
  const hasFailed = ref(false)
  /** Why the load was refused; nothing when the network failed. */
  const reason = ref<string>()
  /** For the container's `refresherTriggered`. */
  const triggered = ref(false)
  let runs = 0
  /** What is shown belongs to former parameters. */
  const isOutdated = ref(false)

  /** Every call sends a request, since its parameters may have changed. Stale responses are ignored. */
  async function run() {
    const mine = ++runs
    hasFailed.value = false
    try {
      const loaded = await load()
      if (mine !== runs) return
      answer.value = loaded
      isLoaded.value = true
      isOutdated.value = false
    } catch (error) {
      if (mine === runs) {
        hasFailed.value = true
        reason.value = (error as Partial<ApiResult> | undefined)?.msg
        if (isOutdated.value) clear()
      }
      ignoreFailure(error)
    } finally {
      if (mine === runs) triggered.value = false
      isReady.value = true
    }
  }

  function refresh() {
    triggered.value = true
    unlessRestarting(run)
  }

  /** Loads with other parameters, such as another period. If that fails, the old content is not left standing. */
  function reload() {
    isOutdated.value = true
    return run()
  }

  /** Takes the content off the screen until the next load has succeeded. */
  function clear() {
    isLoaded.value = false
  }

  if (gate) useSignInGate()
  if (on === 'load') onLoad(() => unlessRestarting(run))
  if (on === 'show') onShow(() => unlessRestarting(run))

  return {
    answer,
    isLoaded: readonly(isLoaded),
    isReady,
    isOutdated,
    hasFailed,
    reason,
    triggered,
    refresh,
    load: run,
    reload,
    clear,
  }
}

export type PageLoad<Answer> = ReturnType<typeof usePageLoad<Answer>>

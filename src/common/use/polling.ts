import { onScopeDispose } from 'vue'
import { ignoreFailure } from '@/common/failure'
import { onHide, onShow } from '@/platform/page'

interface Options {
  /** Skip the polls while the page is covered or the app is in the background. */
  onlyOnTop?: boolean
}

/**
 * Calls `poll` every `interval` milliseconds from `start` until `stop`, or until the component is gone. A poll is
 * skipped while the one before still runs, and a failed request does not end the polling.
 */
export function usePolling(poll: () => unknown, interval: number, { onlyOnTop }: Options = {}) {
  let timer: ReturnType<typeof setInterval> | undefined
  let isRunning = false
  let isCovered = false
  let isGone = false

  async function tick() {
    if (isRunning || (onlyOnTop && isCovered)) return
    isRunning = true
    try {
      await poll()
    } catch (reason) {
      ignoreFailure(reason)
    } finally {
      isRunning = false
    }
  }

  const stop = () => clearInterval(timer)
  function start() {
    stop()
    // A late response may call this after the page has closed.
    if (!isGone) timer = setInterval(tick, interval)
  }

  onHide(() => (isCovered = true))
  onShow(() => (isCovered = false))
  onScopeDispose(() => {
    isGone = true
    stop()
  })
  return { start, stop }
}

import { onScopeDispose } from 'vue'
import { ignoreFailure } from '@/common/failure'

/**
 * Calls `poll` every `interval` milliseconds from `start` until `stop`, or until the component is gone. A poll is
 * skipped while the one before still runs, and a failed request does not end the polling.
 */
export function usePolling(poll: () => unknown, interval: number) {
  let timer: ReturnType<typeof setInterval> | undefined
  let isRunning = false
  let isGone = false

  async function tick() {
    if (isRunning) return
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

  onScopeDispose(() => {
    isGone = true
    stop()
  })
  return { start, stop }
}

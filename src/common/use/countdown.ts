import { onScopeDispose, ref } from 'vue'

const MINUTE = 60_000

/**
 * A one-minute countdown in seconds. It uses a deadline, since timers are throttled in the background. Each tick counts
 * at least one second, also when the phone's clock is put back.
 */
export function useCountdown() {
  const left = ref(0)
  let deadline = 0
  let timer: ReturnType<typeof setInterval> | undefined

  function tick() {
    const untilDeadline = Math.ceil((deadline - Date.now()) / 1000)
    left.value = Math.max(0, Math.min(untilDeadline, left.value - 1))
    if (!left.value) clearInterval(timer)
  }

  function start() {
    clearInterval(timer)
    deadline = Date.now() + MINUTE
    left.value = MINUTE / 1000
    timer = setInterval(tick, 1000)
  }

  onScopeDispose(() => clearInterval(timer))
  return { left, start }
}

import { onScopeDispose, ref } from 'vue'

const MINUTE = 60_000

/** A one-minute countdown in seconds. It uses a deadline, since timers are throttled in the background. */
export function useCountdown() {
  const left = ref(0)
  let deadline = 0
  let timer: ReturnType<typeof setInterval> | undefined

  function tick() {
    left.value = Math.max(0, Math.ceil((deadline - Date.now()) / 1000))
    if (!left.value) clearInterval(timer)
  }

  function start() {
    clearInterval(timer)
    deadline = Date.now() + MINUTE
    timer = setInterval(tick, 1000)
    tick()
  }

  onScopeDispose(() => clearInterval(timer))
  return { left, start }
}

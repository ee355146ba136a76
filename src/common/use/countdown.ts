import { onScopeDispose, ref } from 'vue'

const MINUTE = 60_000

/** The seconds that are left of a minute, counted from a deadline since timers slow down in the background. */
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

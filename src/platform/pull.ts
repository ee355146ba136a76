import { computed, reactive, ref } from 'vue'

/** A pull that gets harder the longer it is: the finger has moved 275 px when it reaches the threshold. */
export const THRESHOLD = 180
const HARDEST = 300

interface Options {
  isAllowed: () => boolean
  /** Let go past the threshold. */
  onRelease: () => void
}

/** Between the touched element and the frame nothing is scrolled down, nor is a popup open. */
function isAtTop(event: TouchEvent) {
  for (let element = event.target as Element | null; element; element = element.parentElement) {
    if (element.scrollTop > 0 || getComputedStyle(element).position === 'fixed') return false
    if (element === event.currentTarget) break
  }
  return true
}

/**
 * Pulling a page down to refresh it. Bind `touches` to the frame with `v-on`. The browser keeps every touch that
 * does not begin as a pull, so scrolling stays its own.
 */
export function usePull({ isAllowed, onRelease }: Options) {
  const distance = ref(0)
  /** The finger holds it; let go, it springs back. */
  const isHeld = ref(false)
  const isReady = computed(() => distance.value >= THRESHOLD)
  let start: { x: number; y: number } | undefined
  let lastY = 0

  function begin(event: TouchEvent) {
    const { pageX: x, pageY: y } = event.touches[0]!
    start = event.touches.length === 1 && isAllowed() && isAtTop(event) ? { x, y } : undefined
    lastY = y
  }

  function move(event: TouchEvent) {
    const { pageX, pageY } = event.touches[0]!
    if (start) {
      const down = pageY - start.y
      const aside = Math.abs(pageX - start.x)
      if (!down && !aside) return
      isHeld.value = event.cancelable && down > aside
      start = undefined
    }
    if (!isHeld.value) return
    event.preventDefault()
    const ease = Math.max(0, 1 - distance.value / HARDEST)
    distance.value = Math.max(0, distance.value + (pageY - lastY) * ease)
    lastY = pageY
  }

  function end(isReleased: boolean) {
    const refreshes = isReleased && isReady.value
    start = undefined
    isHeld.value = false
    distance.value = 0
    if (refreshes) onRelease()
  }

  const touches = {
    touchstartPassive: begin,
    touchmove: move,
    touchend: () => end(true),
    touchcancel: () => end(false),
  }

  return { pull: reactive({ distance, isHeld, isReady }), touches }
}

export type Pull = ReturnType<typeof usePull>['pull']

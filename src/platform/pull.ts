import { computed, reactive, ref } from 'vue'

/** The pull has growing resistance: the finger has moved 275 px when it reaches this threshold. */
export const THRESHOLD = 180
const HARDEST = 300

interface Options {
  isAllowed: () => boolean
  /** Called when the pull is released past the threshold. */
  onRelease: () => void
}

/** True if nothing between the touched element and the frame is scrolled down or is a popup. */
function isAtTop(event: TouchEvent) {
  for (let element = event.target as Element | null; element; element = element.parentElement) {
    if (element.scrollTop > 0 || getComputedStyle(element).position === 'fixed') return false
    if (element === event.currentTarget) break
  }
  return true
}

/**
 * The pull-to-refresh gesture. Bind `touches` to the frame with `v-on`. Touches that do not start as a pull are
 * left to the browser, so scrolling stays native.
 */
export function usePull({ isAllowed, onRelease }: Options) {
  const distance = ref(0)
  /** The finger is still down. On release the indicator springs back. */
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

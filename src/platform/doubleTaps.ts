/** Longer than the pause in a double tap, in milliseconds. */
export const DOUBLE_TAP_PAUSE = 300
/** How far apart, in pixels, the two halves of a double tap can land. */
const REACH = 24

/** What people tap several times in a row on purpose: fields, and the buttons and wheels marked with this attribute. */
const REPEATED = 'input, textarea, [data-repeated]'
/** The layers that catch taps. Such a tap reaches no button, so it is not the first half of a double tap. */
const COVERS = '.tap-shield, .notice'

/**
 * Makes a double tap count as one: its second half would hit whatever the first has just put under the finger. The
 * events tell when they happened, so this also holds on a phone that is too busy to deliver them in time.
 */
export function mergeDoubleTaps() {
  let last = { timeStamp: -Infinity, clientX: 0, clientY: 0, pointerId: 0 }
  let lastControl: Element | null = null

  const isSecondHalf = (tap: PointerEvent) =>
    tap.timeStamp - last.timeStamp < DOUBLE_TAP_PAUSE &&
    Math.hypot(tap.clientX - last.clientX, tap.clientY - last.clientY) < REACH

  /** A label passes its tap on to its field as a second event. */
  const isPassedOn = (tap: PointerEvent) =>
    tap.timeStamp === last.timeStamp && tap.pointerId === last.pointerId

  function onClick(tap: PointerEvent) {
    const target = tap.target as Element
    // Clicks by keyboard or code have no `detail`.
    if (!tap.detail || isPassedOn(tap) || target.closest(COVERS)) return
    const control = target.closest(REPEATED)
    const isRepeated = control !== null && control === lastControl
    if (isSecondHalf(tap) && !isRepeated) {
      tap.stopImmediatePropagation()
      tap.preventDefault()
      return
    }
    last = tap
    lastControl = control
  }
  window.addEventListener('click', onClick, true)
}

const HOLD = 400
/** A finger that moves further is scrolling. */
const SLIP = 10

let timer: ReturnType<typeof setTimeout> | undefined
let start = { x: 0, y: 0 }
let wasLong = false

const stop = () => clearTimeout(timer)

/** Listeners for `v-on`. The tap that ends a long press does not count as a click. */
export const longPress = (handler: (event: PointerEvent) => void) => ({
  pointerdown(event: PointerEvent) {
    stop()
    wasLong = false
    start = event
    timer = setTimeout(() => {
      wasLong = true
      handler(event)
    }, HOLD)
  },
  pointermove(event: PointerEvent) {
    if (Math.hypot(event.x - start.x, event.y - start.y) > SLIP) stop()
  },
  pointerup: stop,
  pointercancel: stop,
  contextmenu: (event: Event) => event.preventDefault(),
  clickCapture(event: Event) {
    if (wasLong) event.stopPropagation()
    wasLong = false
  },
})

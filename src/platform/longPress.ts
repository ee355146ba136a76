const HOLD = 400
/** Pixels of movement beyond which a press counts as scrolling. */
const SLIP = 10

let timer: ReturnType<typeof setTimeout> | undefined
let start = { x: 0, y: 0 }

/** Suppresses the click that ends a long press, which could hit a menu that has just opened. */
const swallow = (event: Event) => event.stopPropagation()

const stop = () => clearTimeout(timer)

/** Listeners for `v-on`. */
export const longPress = (handler: (event: PointerEvent) => void) => ({
  pointerdown(event: PointerEvent) {
    stop()
    start = event
    timer = setTimeout(() => {
      addEventListener('click', swallow, { capture: true, once: true })
      addEventListener('pointerdown', () => removeEventListener('click', swallow, true), {
        capture: true,
        once: true,
      })
      handler(event)
    }, HOLD)
  },
  pointermove(event: PointerEvent) {
    if (Math.hypot(event.x - start.x, event.y - start.y) > SLIP) stop()
  },
  pointerup: stop,
  pointercancel: stop,
  contextmenu: (event: Event) => event.preventDefault(),
})

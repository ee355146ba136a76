import { onBeforeUpdate, onUpdated } from 'vue'

/** Milliseconds from aiming at a button to touching it. */
const REACTION_TIME = 500
/** Pixels. Scroll anchoring can be off by a rounding error. */
const TOLERANCE = 2

/**
 * Makes a tap in a changing list reach the row that the user aimed at, or none: a row that has just appeared or moved
 * on screen ignores taps for a moment. Bind the result to the element around the rows with `v-bind`. Call it after
 * `useScrollAnchor`, whose correction must come first. `edges` are those of a row whose movement counts.
 */
export function useSteadyTaps(list: () => HTMLElement | null, edges: ('top' | 'bottom')[] = ['top']) {
  const rows = () => [...(list()?.children ?? [])] as HTMLElement[]
  const timers = new WeakMap<HTMLElement, ReturnType<typeof setTimeout>>()
  let places = new Map<HTMLElement, DOMRect>()

  function hold(row: HTMLElement) {
    clearTimeout(timers.get(row))
    row.style.pointerEvents = 'none'
    const release = () => (row.style.pointerEvents = '')
    timers.set(row, setTimeout(release, REACTION_TIME))
  }

  function hasMovedOnScreen(row: HTMLElement) {
    const [before, now] = [places.get(row), row.getBoundingClientRect()]
    if (now.bottom <= 0 || now.top >= innerHeight) return false
    return !before || edges.some((edge) => Math.abs(now[edge] - before[edge]) > TOLERANCE)
  }

  // Measuring would make the browser lay out a covered page, which it otherwise skips.
  const shownRows = () => (list()?.closest('.page.covered') ? [] : rows())

  onBeforeUpdate(() => (places = new Map(shownRows().map((row) => [row, row.getBoundingClientRect()]))))
  onUpdated(() => {
    shownRows().filter(hasMovedOnScreen).forEach(hold)
    places.clear()
  })

  const rowOf = ({ target }: Event) => rows().find((row) => row.contains(target as Node))
  let pressed: HTMLElement | undefined

  return {
    onPointerdownCapture: (event: PointerEvent) => (pressed = rowOf(event)),
    /** A slow tap clicks whatever is there when the finger lifts. Clicks by keyboard have no `detail`. */
    onClickCapture(event: MouseEvent) {
      if (event.detail && rowOf(event) !== pressed) event.stopPropagation()
    },
  }
}

import { ref, watch } from 'vue'
import { wait } from './clock'
import { choices, questions } from './dialog'
import { DOUBLE_TAP_PAUSE } from './doubleTaps'
import { topPage } from './navigation'
import { popupsOf } from './popup'

const holds = ref(0)
/** Ignores taps for a moment: an answer has come, and may have put something else under a finger on its way down. */
export const holdTaps = () => void holds.value++

const nextPaint = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

function viewsOnTop() {
  const page = topPage()
  const views = [page, page && popupsOf(page).at(-1), questions.at(-1), choices.at(-1)]
  return [...views.map((view) => view?.id), holds.value].join()
}

/**
 * True for a moment after a page, popup or dialog has opened or closed, or after `source` has changed. Callers
 * block taps meanwhile, so that the second half of a double tap does not hit what has just appeared.
 */
export function useSettling(source: () => string = viewsOnTop) {
  const isSettling = ref(false)
  let changes = 0
  watch(source, async () => {
    const mine = ++changes
    isSettling.value = true
    // Count from the paint: a slow phone needs longer than this to draw a form, and delivers the tap afterwards.
    await nextPaint()
    await wait(DOUBLE_TAP_PAUSE)
    if (mine === changes) isSettling.value = false
  })
  return isSettling
}

import { ref, watch } from 'vue'
import { choices, questions } from './dialog'
import { topPage } from './navigation'
import { popupsOf } from './popup'

/** Longer than the pause in a double tap. */
const SETTLING_TIME = 300

function viewsOnTop() {
  const page = topPage()
  return [page?.id, page && popupsOf(page).at(-1)?.id, questions.at(-1)?.id, choices.at(-1)?.id].join()
}

/**
 * True for a moment after something has opened or closed. Taps go nowhere then, or the second half of a double
 * tap would press what the first half has brought up or laid bare.
 */
export function useSettling() {
  const isSettling = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  watch(viewsOnTop, () => {
    clearTimeout(timer)
    isSettling.value = true
    timer = setTimeout(() => (isSettling.value = false), SETTLING_TIME)
  })
  return isSettling
}

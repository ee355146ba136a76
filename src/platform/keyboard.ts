import { shallowRef } from 'vue'

/** How many px the soft keyboard covers; 0 while it is closed. */
export const keyboardHeight = shallowRef(0)

const viewport = window.visualViewport

viewport?.addEventListener('resize', () => {
  keyboardHeight.value = Math.max(0, Math.round(window.innerHeight - viewport.height * viewport.scale))
})

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

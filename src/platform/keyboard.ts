import { shallowRef } from 'vue'

/** How many px the soft keyboard covers; 0 while it is closed. */
export const keyboardHeight = shallowRef(0)

const viewport = window.visualViewport
/** The window's size without the keyboard, which shrinks the window on some phones. */
let whole = { width: window.innerWidth, height: window.innerHeight }

viewport?.addEventListener('resize', () => {
  const { innerWidth: width, innerHeight: height } = window
  if (width !== whole.width || height > whole.height) whole = { width, height }
  keyboardHeight.value = Math.max(0, Math.round(whole.height - viewport.height * viewport.scale))
})

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

import { shallowReactive } from 'vue'

/** On a wide screen the app is a column of this width; keep in sync with `--frame` in app.css. */
const WIDEST = 430

/** An iPad calls itself a Mac, but Macs have no touch screen. */
const isIOS =
  /iPhone|iPad|iPod/.test(navigator.userAgent) ||
  (/Macintosh/.test(navigator.userAgent) && navigator.maxTouchPoints > 1)

const measure = () => ({
  windowWidth: Math.min(window.innerWidth, WIDEST),
  windowHeight: window.innerHeight,
})

/** The kind of phone, and the size of its window (on a wide screen, of the app's column). */
export const systemInfo = shallowReactive({
  platform: isIOS ? ('ios' as const) : ('android' as const),
  ...measure(),
})

window.addEventListener('resize', () => Object.assign(systemInfo, measure()))

/** Height of the bar at the top of each page, with the phone's status bar. */
const customBar = `calc(env(safe-area-inset-top, 0px) + ${isIOS ? 45 : 50}px)`
document.documentElement.style.setProperty('--custom-bar', customBar)

import { shallowReactive } from 'vue'

/** On a wide screen the app stands in a column of a phone's width; keep in step with `--frame` in app.css. */
const WIDEST = 430

const isIOS = /iPhone|iPad|iPod/.test(navigator.userAgent)

function inset(side: 'top' | 'bottom') {
  const probe = document.createElement('div')
  probe.style.cssText = `position:fixed;height:env(safe-area-inset-${side},0px)`
  document.documentElement.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height
}

function measure() {
  const top = inset('top')
  return {
    platform: isIOS ? ('ios' as const) : ('android' as const),
    windowWidth: Math.min(window.innerWidth, WIDEST),
    windowHeight: window.innerHeight,
    screenHeight: window.innerHeight,
    windowBottom: 0,
    statusBarHeight: top,
    /** Height of the bar at the top of each page, with the phone's status bar; `--custom-bar` in styles. */
    customBar: top + (isIOS ? 45 : 50),
    safeAreaInsets: { top, bottom: inset('bottom') },
  }
}

/** Measures of the phone, or of the column that stands for it. */
export const systemInfo = shallowReactive(measure())

const publish = () => document.documentElement.style.setProperty('--custom-bar', `${systemInfo.customBar}px`)
publish()

window.addEventListener('resize', () => {
  Object.assign(systemInfo, measure())
  publish()
})

/** Lengths in rpx at run time: 750 of them are the width of the app. */
export const rpxToPx = (rpx: number) => (systemInfo.windowWidth / 750) * rpx

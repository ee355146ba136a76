import { onBeforeUpdate, onUpdated } from 'vue'

const isHeldByBrowser = () => CSS.supports('overflow-anchor', 'auto')
const topOf = (element: Element) => element.getBoundingClientRect().top

/**
 * Keeps a list where it is under the finger when rows come or go above. Most browsers do so by themselves, those
 * of iPhones do not. `list` gives the element around the rows.
 */
export function useScrollAnchor(list: () => Element | null) {
  if (isHeldByBrowser()) return
  let anchor: Element | undefined
  let place = 0

  const areaOf = (element: Element) => element.closest('.scroll-area')

  onBeforeUpdate(() => {
    const rows = list()
    const area = rows && areaOf(rows)
    const edge = area ? topOf(area) : 0
    // While the head of the list is on screen, what comes in there is meant to be seen.
    const isBegun = rows && topOf(rows) < edge
    anchor = isBegun ? [...rows.children].find((row) => row.getBoundingClientRect().bottom > edge) : undefined
    place = anchor ? topOf(anchor) : 0
  })

  onUpdated(() => {
    const area = anchor?.isConnected && areaOf(anchor)
    if (area) area.scrollTop += topOf(anchor!) - place
  })
}

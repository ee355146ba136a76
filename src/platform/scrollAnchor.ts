import { onBeforeUpdate, onUpdated } from 'vue'

const isHeldByBrowser = () => CSS.supports('overflow-anchor', 'auto')
const topOf = (element: Element) => element.getBoundingClientRect().top

/**
 * Keeps the visible rows in place when rows are added or removed above them. Most browsers do this natively; iOS
 * Safari does not. `list` returns the element around the rows.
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
    // Do not anchor while the top of the list is visible: new rows there should come into view.
    const isBegun = rows && topOf(rows) < edge
    anchor = isBegun ? [...rows.children].find((row) => row.getBoundingClientRect().bottom > edge) : undefined
    place = anchor ? topOf(anchor) : 0
  })

  onUpdated(() => {
    const area = anchor?.isConnected && areaOf(anchor)
    if (area) area.scrollTop += topOf(anchor!) - place
  })
}

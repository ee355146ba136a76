import { safeJsonParse } from '@/common/json'
import { getStorage } from '@/platform/storage'

/** What the rider last chose on the filter page. */
interface RiderFilter {
  /** Kilometres. */
  distance?: number
  line_no_from?: number | string
  line_no_to?: number | string
  /** Ways in which an order can share the route of those at hand. */
  shunlu?: string[]
}

/** Only what is set narrows the list. */
export function getRiderFilterParams() {
  const stored = safeJsonParse<RiderFilter>(getStorage('rider_search_filter'))
  const { distance, line_no_from, line_no_to, shunlu = [] } = stored ?? {}
  const above0 = (value?: number | string) => (Number(value) > 0 ? Number(value) : undefined)
  return {
    distance: above0(distance),
    line_no_from: above0(line_no_from),
    line_no_to: above0(line_no_to),
    shunlu: shunlu.length ? shunlu.join(',') : undefined,
  }
}

import { safeJsonParse } from '@/common/json'
import { getStorage, setStorage } from '@/platform/storage'

/** What the rider last chose on the filter page. A 0 sets no limit. */
export interface RiderFilter {
  /** Kilometres. */
  distance: number
  line_no_from: number
  line_no_to: number
  /** Ways in which an order can share the route of those at hand; empty for all orders. */
  shunlu: string[]
}

const STORAGE_KEY = 'rider_search_filter'

export const storedRiderFilter = () => safeJsonParse<Partial<RiderFilter>>(getStorage(STORAGE_KEY))
export const storeRiderFilter = (filter: RiderFilter) => setStorage(STORAGE_KEY, filter)

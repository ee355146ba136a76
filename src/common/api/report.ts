import type { BusinessFigures, Performance } from '@/common/api/records/reports'
import { get, HTTP } from '@/common/lib/http'

class Report extends HTTP {
  /** The shop's statistics, of a period where one is given. */
  init = get<
    BusinessFigures & Performance,
    'business' | 'sales' | 'businessStart' | 'businessEnd' | 'salesStart' | 'salesEnd'
  >('/api/pos/shopStatistics')

  /** A clerk's statistics of a period. */
  initClerk = get<Performance, 'starttime' | 'endtime' | 'shopid' | 'clerkid'>('/api/pos/clerkerStatistics')
}

export const reportApi = new Report()

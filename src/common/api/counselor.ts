import type { CounselorRow } from '@/common/api/records/staff'
import { call, get, HTTP } from '@/common/lib/http'

class Counselor extends HTTP {
  /** The shop's counselors. */
  list = call<CounselorRow[]>('/api/pos/shopCheckerList')
  /** Invites a member as counselor (1) or removes one (2). */
  shopChecker = get<unknown, 'uid' | 'type'>('/api/pos/shopChecker')
}

export const counselorApi = new Counselor()

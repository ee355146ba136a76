import { shallowRef } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'

/** The member record, read for this page. */
export function useMember() {
  const member = shallowRef<Partial<UserInfo>>({})
  async function readMember() {
    member.value = (await uCenterApi.init()).data
  }
  return { member, readMember }
}

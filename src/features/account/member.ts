import { shallowRef } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'

declare module '@/platform/events' {
  interface AppEvents {
    /** The member's own data have been edited. */
    memberChange: void
  }
}

/** The member record, read for this page. */
export function useMember() {
  const member = shallowRef<Partial<UserInfo>>({})
  /** The record is taken over only when what is read `beside` it has arrived, too. */
  async function readMember(beside?: Promise<unknown>) {
    const [{ data }] = await Promise.all([uCenterApi.init(), beside])
    // Keep the previous record rather than replace it with an empty one.
    if (!data?.uid) throw new Error('no member record')
    member.value = data
  }
  return { member, readMember }
}

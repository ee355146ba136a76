import type { StoredRegistration } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import { uCenterApi } from '@/common/api/ucenter'
import { sameCode } from '@/common/values'

/** The registration holds the owner's ID number and account, which are not for clerks. New applicants may see it. */
async function isClerk() {
  const { data: member } = await uCenterApi.init()
  return sameCode(member.is_clerk, 1)
}

/** The current shop's registration, with the state -1 before the first one. Nothing for a clerk. */
export async function readRegistration(): Promise<StoredRegistration | undefined> {
  if (await isClerk()) return undefined
  const { data } = await storeApi.registerStatus()
  return { examine_status: -1, ...data?.register }
}

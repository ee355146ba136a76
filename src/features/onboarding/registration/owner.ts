import type { StoredRegistration } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import { uCenterApi } from '@/common/api/ucenter'
import { sameCode } from '@/common/values'
import { useSystem } from '@/store/system'

/** The current shop's registration, with the state -1 before the first one. */
export async function readRegistration(): Promise<StoredRegistration> {
  const { data } = await storeApi.registerStatus()
  return { examine_status: -1, ...data?.register }
}

/**
 * Reads what a page of the registration shows. Not for a clerk: it holds the owner's ID number and account. New
 * applicants may see it.
 */
export async function readForOwner<Shown>(read: () => Promise<Shown>): Promise<Shown> {
  const { data: member } = await uCenterApi.init()
  if (sameCode(member.is_clerk, 1)) throw { msg: '银商入驻需由店主本人办理' }
  const shown = await read()
  // The backend answers for the shop that was chosen last, on whichever phone. The draft must be the same shop's.
  useSystem().followShop(member.shopid)
  return shown
}

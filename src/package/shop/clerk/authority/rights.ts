import { reactive } from 'vue'
import { clerkApi, type ClerkRights } from '@/common/api/clerk'
import { ignoreFailure } from '@/common/failure'
import type { Id } from '@/common/lib/http'
import { sameCode } from '@/common/values'

export const GRANTED = 1
const REFUSED = 2

/** A right is saved under another name than it is read. */
const fields = {
  order: 'identity_authority',
  cash: 'cash_register',
  entrance: 'entrance_qualifications',
  top: 'top_qualifications',
  manage: 'manage_page_authority',
  goods: 'goods_authority',
  exempt_review: 'code_exempt_review',
} as const

export type Right = keyof typeof fields
type Rights = Record<Right, number>

const readRights = (record: Partial<ClerkRights>) =>
  Object.fromEntries(
    Object.entries(fields).map(([right, field]) => [
      right,
      sameCode(record[field], GRANTED) ? GRANTED : REFUSED,
    ]),
  ) as Rights

/** The rights of one clerk or sub-account. Each change is saved at once, with the whole set. */
export function useClerkRights(clerk: Id) {
  const rights = reactive(readRights({}))
  const busy = reactive(new Set<Right>())
  /** Saves ran side by side: the backend keeps whichever came last, even with a change that failed before. */
  let hasOverlap = false

  async function load() {
    Object.assign(rights, readRights((await clerkApi.clerkAuthority(clerk)).data))
  }

  async function toggle(right: Right) {
    if (busy.has(right)) return
    const before = { ...rights }
    const changed: Right[] = right === 'manage' ? ['manage', 'goods'] : [right]
    for (const one of changed) rights[one] = before[right] === GRANTED ? REFUSED : GRANTED
    hasOverlap ||= busy.size > 0
    busy.add(right)
    try {
      await clerkApi.clerkAuthorityChange({ clerk, ...rights })
    } catch (failure) {
      for (const one of changed) rights[one] = before[one]
      ignoreFailure(failure)
    } finally {
      busy.delete(right)
    }
    if (hasOverlap && !busy.size) await catchUp().catch(ignoreFailure)
  }

  async function catchUp() {
    const shown = JSON.stringify(rights)
    const { data } = await clerkApi.clerkAuthority(clerk)
    // After a further tap this response is stale; that save ends with a read of its own.
    if (busy.size || shown !== JSON.stringify(rights)) return
    hasOverlap = false
    Object.assign(rights, readRights(data))
  }

  return { rights, busy, load, toggle }
}

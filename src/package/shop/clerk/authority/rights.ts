import { computed, reactive, shallowRef } from 'vue'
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
  const stored = shallowRef(readRights({}))
  /** What the taps that are still being saved change, by the right that was tapped. */
  const changes = reactive(new Map<Right, Partial<Rights>>())
  const rights = computed<Rights>(() => Object.assign({}, stored.value, ...changes.values()))
  let lastSave = Promise.resolve()

  async function load() {
    stored.value = readRights((await clerkApi.clerkAuthority(clerk)).data)
  }

  /** Another phone may have changed other rights since, so the set is read before it is sent. */
  async function save(change: Partial<Rights>) {
    await load()
    const next = { ...stored.value, ...change }
    await clerkApi.clerkAuthorityChange({ clerk, ...next })
    stored.value = next
  }

  async function toggle(right: Right) {
    if (changes.has(right)) return
    const value = rights.value[right] === GRANTED ? REFUSED : GRANTED
    const change = right === 'manage' ? { manage: value, goods: value } : { [right]: value }
    changes.set(right, change)
    // One after another: each save needs the set that the one before has left.
    lastSave = lastSave.then(() => save(change)).catch(ignoreFailure)
    await lastSave.finally(() => changes.delete(right))
  }

  return { rights, busy: changes, load, toggle }
}

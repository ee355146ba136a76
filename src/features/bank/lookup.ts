import { onBeforeMount, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'
import { readFirst } from '@/common/use/perform'
import type { MaybeList } from '@/common/values'

/** The choices of a field: read when the form opens, and again when they are needed after a failure. */
export function useLookup<Entry>(read: () => Promise<MaybeList<Entry>>) {
  const entries = shallowRef<Entry[]>([])
  let pending: Promise<void> | undefined

  async function request() {
    entries.value = (await read().catch(ignoreFailure)) || []
    pending = undefined
  }

  /** Never rejects: after a failure the list is empty, and the user has been told why. */
  async function get() {
    if (!entries.value.length) await (pending ??= request())
    return entries.value
  }

  /** For a picker: the mask tells that it is coming, and keeps a second one from opening meanwhile. */
  async function getForPicker() {
    return entries.value.length ? entries.value : readFirst(get())
  }

  onBeforeMount(get)
  return { entries, get, getForPicker }
}

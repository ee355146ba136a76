/*
 * Holds the names in a ref that starts from storage. Both changes replace the whole array and then
 * store it, so ref and storage stay in step.
 */
import { ref } from 'vue'
import { safeJsonParse } from '@/common/json'
import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'mobiles'

function stored(): string[] {
  const names = safeJsonParse<unknown>(getStorage(KEY))
  return Array.isArray(names) ? names.filter((name) => typeof name === 'string') : []
}

/** The account names that have signed in on this phone, the latest first. */
export function useRememberedNames() {
  const mobiles = ref(stored())

  function forget(name: string) {
    mobiles.value = mobiles.value.filter((one) => one !== name)
    setStorage(KEY, mobiles.value)
  }

  function remember(name: string) {
    // A listed name moves to the front instead of appearing twice: b on [a, b] gives [b, a].
    mobiles.value = [name, ...mobiles.value.filter((one) => one !== name)]
    setStorage(KEY, mobiles.value)
  }

  return { mobiles, forget, remember }
}

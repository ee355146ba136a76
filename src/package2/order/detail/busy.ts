import { ref } from 'vue'
import { ignoreFailure, renewIfRefused } from '@/common/failure'

/**
 * Runs one of several actions at a time. `busy` names the running one, for its button's spinner. `renew` reads the
 * order again after a refusal.
 */
export function useBusy(renew?: () => unknown) {
  const busy = ref<string>()

  async function run(name: string, action: () => unknown) {
    if (busy.value) return
    busy.value = name
    try {
      await renewIfRefused(action, renew)
    } catch (reason) {
      ignoreFailure(reason)
    } finally {
      busy.value = undefined
    }
  }

  return { busy, run }
}

import { ref } from 'vue'
import { ignoreFailure } from '@/common/failure'

/** Runs one of several actions at a time. `busy` names the running one, for its button's spinner. */
export function useBusy() {
  const busy = ref<string>()

  async function run(name: string, action: () => unknown) {
    if (busy.value) return
    busy.value = name
    try {
      await action()
    } catch (reason) {
      ignoreFailure(reason)
    } finally {
      busy.value = undefined
    }
  }

  return { busy, run }
}

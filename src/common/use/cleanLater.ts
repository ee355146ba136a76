import { onScopeDispose, type Ref } from 'vue'

/** Cleans a field a moment after its input, so that an input method can finish; always what it holds by then. */
export function useCleanLater(text: Ref<string>, clean: (text: string) => string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  return () => {
    clearTimeout(timer)
    timer = setTimeout(() => (text.value = clean(text.value)), 100)
  }
}

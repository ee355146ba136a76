import { onScopeDispose, type Ref } from 'vue'

/** Sanitises a field's current value shortly after input, so that an input method can finish composing. */
export function useCleanLater(text: Ref<string>, clean: (text: string) => string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  return () => {
    clearTimeout(timer)
    timer = setTimeout(() => (text.value = clean(text.value)), 100)
  }
}

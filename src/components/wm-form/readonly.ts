import { computed, type ComputedRef, inject, type InjectionKey, provide } from 'vue'

const READONLY: InjectionKey<ComputedRef<boolean>> = Symbol('readonly')

/**
 * Whether this component is locked, by its own condition or by a section or page around it.
 * The lock holds for every row inside the caller: a page locks its whole form with one call.
 */
export function useReadonly(isOwnLock: () => boolean | undefined = () => false) {
  const outer = inject(READONLY, undefined)
  const isReadonly = computed(() => Boolean(isOwnLock() || outer?.value))
  provide(READONLY, isReadonly)
  return isReadonly
}

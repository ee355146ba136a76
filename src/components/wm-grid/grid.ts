import type { InjectionKey } from 'vue'

/** How a cell tells its grid that it was tapped. */
export const tapKey: InjectionKey<(index: number) => void> = Symbol('grid')

import { ref } from 'vue'
import { ignoreFailure } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $navTo, $showModal } from '@/common/page'
import type { ModalOptions } from '@/platform/dialog'
import { backFrom, topPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'
import { holdTaps } from '@/platform/settling'
import { perform, type PerformOptions } from './perform'

interface Options<Args extends unknown[], T> extends PerformOptions {
  /** Asked first; a cancel ends it. */
  ask?: string | ModalOptions | ((...args: Args) => string | ModalOptions | undefined)
  /** What follows success at once. */
  then?: (answer: ApiResult<T>, ...args: Args) => unknown
  /** The page that opens next, unless the user has left this one. */
  next?: (...args: Args) => Parameters<typeof $navTo>
  /** Leaves the page this many milliseconds after success. */
  back?: number
  /** Done once: stays busy after success, since the page is about to close. */
  once?: boolean
}

const optionsOf = (question: string | ModalOptions): ModalOptions =>
  typeof question === 'string' ? { title: '提示', content: question } : question

/**
 * One thing that the user does: question, mask, request, message, what follows. A second tap does nothing until
 * it has ended; where it leaves the page, nothing until the page is gone.
 */
export function useAction<Args extends unknown[], T>(
  request: (...args: Args) => Promise<ApiResult<T>>,
  { ask, then, next, back, once = back !== undefined, ...notice }: Options<Args, T> = {},
) {
  const isBusy = ref(false)
  const page = usePage()

  async function act(...args: Args) {
    const question = typeof ask === 'function' ? ask(...args) : ask
    if (question) await $showModal(optionsOf(question))
    const answer = await perform(() => request(...args), { toast: false, ...notice })
    await then?.(answer, ...args)
    holdTaps()
    if (next && topPage() === page) $navTo(...next(...args))
    if (back !== undefined) backFrom(page, back)
  }

  async function run(...args: Args) {
    if (isBusy.value) return
    isBusy.value = true
    try {
      await act(...args)
      isBusy.value = once
    } catch (reason) {
      isBusy.value = false
      ignoreFailure(reason)
    }
  }

  return { run, isBusy }
}

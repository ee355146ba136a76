import { computed, ref, shallowReactive } from 'vue'
import { type Check, mustPass, passes } from '@/common/checks'
import { ignoreFailure, isAnswerLost, isRefusal, renewIfRefused } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $navTo, $showModal } from '@/common/page'
import type { ModalOptions } from '@/platform/dialog'
import { backFrom, topPage } from '@/platform/navigation'
import { cancelPendingToast, hideToast } from '@/platform/notice'
import { usePage } from '@/platform/page'
import { holdTaps } from '@/platform/settling'
import { perform, type PerformOptions, readFirst } from './perform'

export interface ActionOptions<Args extends unknown[], T> extends PerformOptions {
  /** Run first; the first one that fails is shown and ends the action. */
  checks?: (...args: Args) => Check[]
  /** A confirmation dialog before the request; a cancel ends the action. */
  ask?: string | ModalOptions | ((...args: Args) => string | ModalOptions | undefined)
  /**
   * Done twice, it harms: money is paid out again, or a dish is taken off the bill. After a lost answer, the next try
   * first reads the page again (`renew`) and asks.
   */
  countsTwice?: boolean
  /** Runs right after a successful request. */
  then?: (answer: ApiResult<T>, ...args: Args) => unknown
  /**
   * Reads again what the page shows: after `then`, unless the user leaves the page, and after a refusal, when another
   * phone was faster.
   */
  renew?: () => unknown
  /**
   * The first argument is a row of a list, or its key. During `then` and `renew`, only that row is locked; after a lost
   * answer, only that row `countsTwice`.
   */
  perRow?: boolean
  /** The page that opens next, unless the user has left this one. */
  next?: (...args: Args) => Parameters<typeof $navTo>
  /** Leaves the page this many milliseconds after success. */
  back?: number
  /** How many pages `back` closes. */
  backBy?: number
  /**
   * Runs once the page below has shown again, for events that it must hear after its `onShow`. Also when the user leaves
   * after a lost answer.
   */
  afterBack?: () => void
  /** Done once: stays busy after success, since the page is about to close. */
  once?: boolean
}

const MAYBE_DONE = '上次操作没有收到结果，可能已成功，请先核对。确定再次提交？'

const optionsOf = (question: string | ModalOptions): ModalOptions =>
  typeof question === 'string' ? { title: '提示', content: question } : question

/**
 * One user action: checks, dialog, mask, request, toast, next step. Further taps are ignored until it has ended
 * or, if it leaves the page, until the page is gone.
 */
export function useAction<Args extends unknown[], T>(
  request: (...args: Args) => Promise<ApiResult<T>>,
  {
    checks,
    ask,
    countsTwice,
    then,
    renew,
    perRow,
    next,
    back,
    backBy,
    afterBack,
    once = back !== undefined,
    ...notice
  }: ActionOptions<Args, T> = {},
) {
  const isBusy = ref(false)
  const page = usePage()
  const lockedRows = new Set<unknown>()

  /** The rows, or else the action itself as `undefined`, whose last answer was lost. */
  const unsure = shallowReactive(new Set<unknown>())
  const subjectOf = ([row]: Args): unknown => (perRow ? row : undefined)

  /** The page below shows in the same task in which this one is unloaded. */
  const announce = () => queueMicrotask(() => afterBack?.())

  /** Ignores further taps until `work` has ended: on the same row, or else on the whole action. */
  async function lock(row: unknown, work: unknown) {
    if (!perRow) return work
    lockedRows.add(row)
    void Promise.resolve(work).finally(() => {
      lockedRows.delete(row)
      holdTaps()
    })
  }

  async function follow(answer: ApiResult<T>, args: Args) {
    await then?.(answer, ...args)
    if (!once && !next) await renew?.()
  }

  /** Before another try: what was chosen may be gone by now. */
  async function checkAgain(args: Args) {
    await readFirst(Promise.resolve(renew?.()))
    // That the former try or this reading has failed would cover the question.
    cancelPendingToast()
    hideToast()
    if (checks) mustPass(checks(...args))
  }

  async function send(args: Args) {
    const subject = subjectOf(args)
    try {
      const answer = await perform(() => request(...args), notice)
      unsure.delete(subject)
      return answer
    } catch (reason) {
      if (isAnswerLost(reason)) {
        unsure.add(subject)
        page.hooks.unload.add(announce)
      } else if (isRefusal(reason)) unsure.delete(subject)
      throw reason
    }
  }

  async function act(...args: Args) {
    const mayBeDone = countsTwice && unsure.has(subjectOf(args))
    if (mayBeDone) await checkAgain(args)
    const question = mayBeDone ? MAYBE_DONE : typeof ask === 'function' ? ask(...args) : ask
    if (question) await $showModal(optionsOf(question))
    const answer = await renewIfRefused(
      () => send(args),
      () => lock(args[0], renew?.()),
    )
    await lock(args[0], follow(answer, args))
    if (next && topPage() === page) $navTo(...next(...args))
    page.hooks.unload.add(announce)
    if (back !== undefined) backFrom(page, back, backBy)
  }

  async function run(...args: Args) {
    if (isBusy.value || lockedRows.has(args[0]) || (checks && !passes(checks(...args)))) return
    isBusy.value = true
    try {
      await act(...args)
      isBusy.value = once
    } catch (reason) {
      isBusy.value = false
      ignoreFailure(reason)
    }
    holdTaps()
  }

  return {
    run,
    isBusy,
    /** Its last answer was lost, so the backend may have done it. */
    isUnsure: computed(() => unsure.size > 0),
  }
}

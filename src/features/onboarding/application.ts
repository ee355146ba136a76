import { reactive } from 'vue'
import type { Reviewed } from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import type { ApiResult } from '@/common/lib/http'
import { useAction } from '@/common/use/action'
import { wait } from '@/platform/clock'
import { usePage } from '@/platform/page'
import { usePageLoad } from '@/store/pageLoad'

/** What a page with an application shows: the form, or how the review stands. */
export type Stage = 'form' | 'waiting' | 'refused' | 'approved' | 'unknown'

const stages: Record<string, Stage> = { '-1': 'form', 0: 'waiting', 1: 'refused', 2: 'approved' }
export const stageOf = ({ examine_status }: Reviewed) => stages[examine_status] ?? 'unknown'

/** One kind of application: merchant, parcel station, courier or rider. */
export interface ApplicationRules<Stored, Form> {
  read: () => Promise<Stored>
  stage: (stored: Stored) => Stage
  /** The form of a first application. */
  blank: (stored: Stored) => Form
  /** The form for changing the stored application. */
  refill: (stored: Stored) => Form
  checks: (form: Form) => Check[]
  send: (form: Form) => Promise<ApiResult>
}

interface State<Stored, Form> {
  stored: Stored
  stage: Stage
  form: Form
}

const TOAST_TIME = 2000

/** Reads an application, lets the member fill or change it, and reads it again once it has been sent. */
export function useApplication<Stored, Form>(rules: ApplicationRules<Stored, Form>) {
  const page = usePage()
  const source = usePageLoad(async () => {
    const stored = await rules.read()
    return reactive({ stored, stage: rules.stage(stored), form: rules.blank(stored) }) as State<Stored, Form>
  })

  function edit() {
    const state = source.answer.value!
    state.form = rules.refill(state.stored)
    state.stage = 'form'
  }

  const { run, isBusy } = useAction(rules.send, {
    checks: rules.checks,
    toast: true,
    async then() {
      await wait(TOAST_TIME)
      // If this read fails the form must go: it has no id yet, so sending it again would file a second application.
      if (!page.closed) await source.reload()
    },
  })

  return { source, edit, submit: () => run(source.answer.value!.form), isBusy }
}

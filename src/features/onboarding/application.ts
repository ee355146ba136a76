import { reactive } from 'vue'
import type { Reviewed } from '@/common/api/records/onboarding'
import { type Check, mustPass, stateCheck } from '@/common/checks'
import type { ApiResult, Id } from '@/common/lib/http'
import { useAction } from '@/common/use/action'
import { sameCode } from '@/common/values'
import { wait } from '@/platform/clock'
import { usePage } from '@/platform/page'
import { type PageLoad, usePageLoad } from '@/store/pageLoad'
import { sharedRecord } from '@/store/sharedRecord'
import { ACCOUNT } from './fields'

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

/** A rider's form carries the platform's decision along. */
const DECISION = ['status', 'admin_note']

/** Reads an application, lets the member fill or change it, and reads it again once it has been sent. */
export function useApplication<Stored, Form extends { id?: Id }>(rules: ApplicationRules<Stored, Form>) {
  const page = usePage()
  let stored: Stored

  const application = sharedRecord<Form>(read, ACCOUNT, DECISION)

  async function read(known?: Form) {
    stored = await rules.read()
    const form = rules.stage(stored) === 'form' ? rules.blank(stored) : rules.refill(stored)
    // The member may have applied for a further shop since.
    if (known) mustPass([stateCheck(!known.id || sameCode(form.id, known.id))], source.reload)
    return form
  }

  const source: PageLoad<State<Stored, Form>> = usePageLoad(async () => {
    const form = await application.load()
    return reactive({ stored, stage: rules.stage(stored), form }) as State<Stored, Form>
  })

  const edit = () => (source.answer.value!.stage = 'form')

  const send = (form: Form) => application.save(form, () => rules.send(form))
  const { run, isBusy } = useAction(send, {
    checks: rules.checks,
    toast: true,
    async then() {
      await wait(TOAST_TIME)
      // If this read fails the form must go all the same: it has been sent.
      if (!page.closed) await source.reload()
    },
  })

  return { source, edit, submit: () => run(source.answer.value!.form), isBusy }
}

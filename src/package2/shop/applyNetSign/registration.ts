import { reactive } from 'vue'
import type { StoredRegistration } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import { useAction } from '@/common/use/action'
import { copyOf, keepChanges, sameCode } from '@/common/values'
import { type Stage, stageOf } from '@/features/onboarding/application'
import { readDraft, removeDraft, saveDraft } from '@/features/onboarding/registration/draft'
import {
  bodyOf,
  checksOf,
  formOf,
  type RegistrationForm,
  SUBMITTED,
} from '@/features/onboarding/registration/form'
import { useIndustries } from '@/features/onboarding/registration/industries'
import { readRegistration } from '@/features/onboarding/registration/owner'
import { showModal } from '@/platform/dialog'
import { stopPullDownRefresh } from '@/platform/page'
import { usePageLoad } from '@/store/pageLoad'

/** An approved registration opens as a form, ready for changes. */
function openingStage(stored: StoredRegistration): Exclude<Stage, 'approved'> {
  const stage = stageOf(stored)
  return stage === 'approved' ? 'form' : stage
}

interface State {
  stored: StoredRegistration
  form: RegistrationForm
  stage: Exclude<Stage, 'approved'>
}

/** The current shop's registration: the stored record, with the member's draft laid over it. */
export function useRegistration() {
  const industries = useIndustries()
  /** The form as it was loaded or last saved as a draft. */
  let keptForm = ''

  const page = usePageLoad(read)
  const state = () => page.answer.value!

  async function read(): Promise<State | undefined> {
    void industries.get()
    const before = copyOf(page.answer.value)
    const stored = await readRegistration()
    if (!stored) return undefined
    const form = readDraft('current') ?? formOf(stored)
    keptForm = JSON.stringify(form)
    const record = reactive({ stored, form, stage: openingStage(stored) })
    return before ? keepChanges(record, before, state()) : record
  }

  async function refresh() {
    const form = page.answer.value?.form
    const isEdited = form && JSON.stringify(form) !== keptForm
    const question = { title: '提示', content: '刷新后，未保存的修改将会丢失，确定刷新吗？' }
    if (isEdited && !(await showModal(question)).confirm) stopPullDownRefresh()
    else page.refresh()
  }

  function showForm() {
    state().stage = 'form'
  }

  function save() {
    if (saveDraft('current', state().form, industries.entries.value)) keptForm = JSON.stringify(state().form)
  }

  async function send() {
    const { form, stored } = state()
    // The answer to an earlier try may have been lost, and a second new registration would be for a further shop.
    if (sameCode(stored.examine_status, -1)) Object.assign(stored, await readRegistration())
    return storeApi.newRegister(bodyOf('current', form, !sameCode(stored.examine_status, -1)))
  }

  const { run: submit, isBusy } = useAction(send, {
    checks: () => checksOf('current', state().form),
    toast: SUBMITTED,
    then() {
      removeDraft('current')
      // Should the read fail, the next submission must still count as a change, not as a further shop.
      state().stored.examine_status = 0
      state().stage = 'waiting'
      return page.load()
    },
  })

  return { source: { ...page, refresh }, industries, showForm, save, submit, isBusy }
}

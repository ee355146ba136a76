import { reactive } from 'vue'
import type { StoredRegistration } from '@/common/api/records/onboarding'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { useAction } from '@/common/use/action'
import { copyOf, keepChanges, sameCode } from '@/common/values'
import { type Stage, stageOf } from '@/features/onboarding/application'
import { ACCOUNT } from '@/features/onboarding/fields'
import { readDraft, removeDraft, saveDraft } from '@/features/onboarding/registration/draft'
import {
  bodyOf,
  checksOf,
  formOf,
  type RegistrationForm,
  SUBMITTED,
} from '@/features/onboarding/registration/form'
import { useIndustries } from '@/features/onboarding/registration/industries'
import { readForOwner, readRegistration } from '@/features/onboarding/registration/owner'
import { showModal } from '@/platform/dialog'
import { stopPullDownRefresh } from '@/platform/page'
import { currentShopId } from '@/store/activity'
import { usePageLoad } from '@/store/pageLoad'
import { stayInShop } from '@/store/shopCheck'
import { sharedRecord } from '@/store/sharedRecord'

/** An approved registration opens as a form, ready for changes. */
function openingStage(stored: StoredRegistration): Exclude<Stage, 'approved'> {
  const stage = stageOf(stored)
  return stage === 'approved' ? 'form' : stage
}

interface State {
  /** Whose registration this is. On another phone the member may choose another shop. */
  shopid: Id
  stored: StoredRegistration
  form: RegistrationForm
  stage: Exclude<Stage, 'approved'>
}

/** The current shop's registration: the stored record, with the member's draft laid over it. */
export function useRegistration() {
  const industries = useIndustries()
  /** The form as it was loaded or last saved as a draft. */
  let keptForm = ''
  /** As it was last read, also before a submission. */
  let stored: StoredRegistration

  const page = usePageLoad(read)
  const state = () => page.answer.value!

  const registration = sharedRecord(async () => {
    stored = await readRegistration()
    return formOf(stored)
  }, ACCOUNT)

  async function read(): Promise<State> {
    void industries.get()
    const before = copyOf(page.answer.value)
    const loaded = await readForOwner(registration.load)
    const shopid = currentShopId()
    const form = readDraft('current', loaded) ?? loaded
    keptForm = JSON.stringify(form)
    const record = reactive({ shopid, stored, form, stage: openingStage(stored) })
    return before && sameCode(before.shopid, shopid) ? keepChanges(record, before, state(), ACCOUNT) : record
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
    const { form } = state()
    // After a lost answer the backend may hold what was sent, so a value that was put back is a change too.
    const loaded = keepChanges(formOf(stored), form, registration.tried() ?? form)
    if (saveDraft('current', form, industries.entries.value, loaded)) keptForm = JSON.stringify(form)
  }

  async function send() {
    const { form, shopid } = state()
    await stayInShop(shopid)
    // `stored` has just been read: the answer to an earlier try may have been lost, and a second new registration would
    // be for a further shop.
    return registration.save(form, () =>
      storeApi.newRegister(bodyOf('current', form, !sameCode(stored.examine_status, -1))),
    )
  }

  const { run: submit, isBusy } = useAction(send, {
    checks: () => checksOf('current', state().form),
    toast: SUBMITTED,
    then() {
      removeDraft('current')
      // Should the read fail, the form's buttons must still be those of a registration under review.
      state().stored.examine_status = 0
      state().stage = 'waiting'
      return page.load()
    },
  })

  return { source: { ...page, refresh }, industries, showForm, save, submit, isBusy }
}

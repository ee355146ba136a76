import { computed, reactive } from 'vue'
import { uCenterApi } from '@/common/api/ucenter'
import { mustPass } from '@/common/checks'
import type { ApiResult, Id } from '@/common/lib/http'
import { type ActionOptions, useAction } from '@/common/use/action'
import { copyOf, keepChanges } from '@/common/values'
import { usePageLoad } from './pageLoad'
import { currentShopCheck } from './shopCheck'
import { sharedRecord } from './sharedRecord'
import { useSystem } from './system'

interface Options<Form, Saved> extends ActionOptions<[form: Form], Saved> {
  /** Gives the form's values. Before a save it runs again, with the `known` ones, and can end the save. */
  load: (known?: Form) => Form | Promise<Form>
  save: (form: Form) => Promise<ApiResult<Saved>>
  /** The form only adds: there is nothing that another phone could have changed. */
  isNew?: boolean
  /** The record does not tell its shop. If another one has been chosen on a second phone, that one's is shown. */
  ofCurrentShop?: boolean
  /** As of `sharedRecord`. */
  living?: readonly string[]
  /** Send signed-out users to the sign-in page. */
  gate?: boolean
  /** Stay on the page after saving, and show what is stored then. */
  stay?: boolean
}

/**
 * A form that edits a deep reactive copy of a record. Nothing can be saved before the record has been read, so a
 * failed load never overwrites it with defaults, and a `load` that ends later keeps what was changed meanwhile. A save
 * reads the record again and changes in it only what the user has changed, so that the work of other phones stays. If
 * that brings anything new, the user is asked to look first. By default a save shows the backend's message and leaves
 * the page two seconds later. Pass the result to `WmPage` as its `source`.
 */
export function useRecordForm<Form extends object, Saved>({
  load,
  save,
  isNew,
  ofCurrentShop,
  living,
  gate,
  stay,
  ...action
}: Options<Form, Saved>) {
  const shared = sharedRecord(ofCurrentShop ? loadOfShop : load, [], living)
  const source = usePageLoad<Form>(read, { gate })

  /** Whose record is shown. The backend reads and saves for the shop that was chosen last, on whichever phone. */
  let shop: Id | undefined

  async function loadOfShop(known?: Form) {
    const [record, { data: member }] = await Promise.all([load(known), uCenterApi.init()])
    const check = currentShopCheck(member, shop)
    shop = member.shopid
    useSystem().followShop(shop)
    mustPass([check], source.reload)
    return record
  }

  async function read(): Promise<Form> {
    const { answer, isLoaded, isOutdated } = source
    // After a save, what was typed since it was sent is kept, too.
    const before = isSaving.value ? shared.known() : copyOf(answer.value)
    const record = reactive(await shared.load()) as Form
    // What is off the screen, or belongs to former parameters, is not taken over.
    const isSame = isLoaded.value && !isOutdated.value
    return before && isSame ? keepChanges(record, before, answer.value!) : record
  }

  const send = (form: Form) => (isNew ? save(form) : shared.save(form, () => save(form)))

  const { run, isBusy: isSaving } = useAction(send, {
    toast: true,
    back: stay ? undefined : 2000,
    ...action,
    async then(answer, form) {
      await action.then?.(answer, form)
      if (!stay || isNew || action.once) return
      await source.load()
      // What `countsTwice` must not be offered again as if it had not been done.
      if (action.countsTwice && source.hasFailed.value) source.clear()
    },
  })

  /** A reading that replaces the form counts, too. */
  const isBusy = computed(() => isSaving.value || source.isOutdated.value || source.triggered.value)

  async function submit() {
    if (source.isLoaded.value && !isBusy.value) await run(source.answer.value!)
  }

  return { ...source, isForm: true, form: source.answer, submit, isBusy }
}

export type RecordForm<Form extends object> = ReturnType<typeof useRecordForm<Form, unknown>>

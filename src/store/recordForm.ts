import { reactive } from 'vue'
import { mustPass } from '@/common/checks'
import type { ApiResult } from '@/common/lib/http'
import { type ActionOptions, useAction } from '@/common/use/action'
import { copyOf, keepChanges } from '@/common/values'
import { usePageLoad } from './pageLoad'
import { stayInShop } from './sameShop'
import { sharedRecord } from './sharedRecord'

interface Options<Form, Saved> extends ActionOptions<[form: Form], Saved> {
  /** Gives the form's values. Before a save it runs again, with the `known` ones, and can end the save. */
  load: (known?: Form) => Form | Promise<Form>
  save: (form: Form) => Promise<ApiResult<Saved>>
  /** The form only adds: there is nothing that another phone could have changed. */
  isNew?: boolean
  /** The record does not tell its shop: a save ends if another one has been chosen on a second phone. */
  ofCurrentShop?: boolean
  /** Fields that mean something only together: if the user has changed one, all are saved as the form shows them. */
  together?: readonly string[]
  /** Send signed-out users to the sign-in page. */
  gate?: boolean
  /** Stay on the page after saving. */
  stay?: boolean
}

/**
 * A form that edits a deep reactive copy of a record. Nothing can be saved before the record has been read, so a
 * failed load never overwrites it with defaults, and a `load` that ends later keeps what was changed meanwhile. A save
 * reads the record again and changes in it only what the user has changed, so that the work of other phones stays. By
 * default it shows the backend's message and leaves the page two seconds later. Pass the result to `WmPage` as its
 * `source`.
 */
export function useRecordForm<Form extends object, Saved>({
  load,
  save,
  isNew,
  ofCurrentShop,
  together,
  gate,
  stay,
  ...action
}: Options<Form, Saved>) {
  const shared = sharedRecord(async (known?: Form) => {
    if (known && ofCurrentShop) await stayInShop()
    return load(known)
  }, together)
  const source = usePageLoad<Form>(read, { gate })

  async function read(): Promise<Form> {
    const { answer, isLoaded, isOutdated } = source
    const before = copyOf(answer.value)
    const record = reactive(copyOf(await shared.load())) as Form
    // What is off the screen, or belongs to former parameters, is not taken over.
    const isSame = isLoaded.value && !isOutdated.value
    return before && isSame ? keepChanges(record, before, answer.value!, together) : record
  }

  async function send(form: Form) {
    if (isNew) return save(form)
    await shared.renew(form)
    // What was typed may not go with what another phone has stored.
    mustPass(action.checks?.(form) ?? [])
    return shared.send(form, () => save(form))
  }

  const { run, isBusy } = useAction(send, { toast: true, back: stay ? undefined : 2000, ...action })

  async function submit() {
    if (source.isLoaded.value) await run(source.answer.value!)
  }

  return { ...source, isForm: true, form: source.answer, submit, isBusy }
}

export type RecordForm<Form extends object> = ReturnType<typeof useRecordForm<Form, unknown>>

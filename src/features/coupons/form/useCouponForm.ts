import { inject, type InjectionKey, provide, type Ref, shallowRef } from 'vue'
import { activityApi } from '@/common/api/activity'
import { passes } from '@/common/checks'
import { safeJsonParse } from '@/common/json'
import { $showModal } from '@/common/page'
import { readFirst } from '@/common/use/perform'
import { ifKnown, sameCode } from '@/common/values'
import { useReadonly } from '@/components'
import { usePage } from '@/platform/page'
import { getStorage, removeStorage } from '@/platform/storage'
import { currentShopId } from '@/store/activity'
import { useRecordForm } from '@/store/recordForm'
import { bodyOf, newDraft, readDraft } from './codec'
import type { Draft } from './draft'
import type { FormSpec } from './spec'

const FORM: InjectionKey<{ draft: Ref<Draft>; isPaid: boolean }> = Symbol('coupon form')

/** For the sections of a form: the coupon that the page around them edits. */
export const useDraft = () => inject(FORM)!

function unfinishedForm({ storageKey }: FormSpec) {
  const stored = storageKey && safeJsonParse<Record<string, unknown>>(getStorage(storageKey))
  return stored && sameCode(stored.shopid ?? currentShopId(), currentShopId()) ? stored : undefined
}

async function confirmFee(query: object) {
  const { data } = await readFirst(activityApi.getMoneyScore(query))
  await $showModal({
    title: '提示',
    content: `该券服务费${ifKnown`${data.get_score}元`}`,
    confirmText: '确认',
  })
}

/** A coupon form: creates without an `id` in the query, shows with one, and edits with `type` 1 as well. */
export function useCouponForm(spec: FormSpec) {
  const { query } = usePage()
  const id = query.id || 0
  const isViewing = useReadonly(() => Boolean(id) && !sameCode(query.type, 1))

  const form = useRecordForm({
    gate: false,
    isNew: !id,
    load: async () =>
      id
        ? readDraft(spec, (await spec.load(currentShopId(), id)).data)
        : newDraft(spec, unfinishedForm(spec)),
    checks: spec.checks,
    save: (draft) => spec.save(bodyOf(spec, draft, currentShopId(), id)),
    then: () => spec.storageKey && removeStorage(spec.storageKey),
  })

  // The sections are drawn only once the coupon has been loaded.
  const draft = form.form as Ref<Draft>
  provide(FORM, { draft, isPaid: spec.isPaid })

  async function submit() {
    if (!passes(spec.checks(draft.value))) return
    const feeQuery = spec.feeQuery?.(draft.value)
    if (feeQuery) await confirmFee(feeQuery)
    await form.submit()
  }

  return { source: form, draft, id, submit, isViewing, saveText: query.button_name ? '确认修改' : '确认创建' }
}

export type CouponForm = ReturnType<typeof useCouponForm>

/** The receiving channels on offer and the days of the claim rule. A form works without them. */
export function useClerkList() {
  const clerks = shallowRef<Awaited<ReturnType<typeof activityApi.clerkList>>>()
  void activityApi.clerkList().then((answer) => (clerks.value = answer))
  return clerks
}

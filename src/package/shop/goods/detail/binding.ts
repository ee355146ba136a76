import { type Ref, watch } from 'vue'
import type { Stage } from '@/common/api/records/stage'
import { storeApi } from '@/common/api/store'
import type { Id } from '@/common/lib/http'
import { openForResult } from '@/common/use/openForResult'
import { copyOf, sameCode } from '@/common/values'
import { contentOf } from '@/features/stages/content'
import { stageSavedEvent } from '@/features/stages/editing'
import { on } from '@/platform/events'
import { boundStage, type GoodsForm, isSelfPickup } from './form'

/** Binds a stage set-up to the goods item: the shop's default, or one that the owner chooses. */
export function useStageBinding(form: Ref<GoodsForm>) {
  const needsStage = () => isSelfPickup(form.value.record) && !form.value.stage

  function bind({ id, update_status, content }: Stage) {
    form.value.stage = { id, update_status, content: copyOf(contentOf(content)) }
    form.value.record.site_id = id
  }

  async function bindDefault() {
    const { data } = await storeApi.findDefaultSite()
    // Meanwhile the owner may have unticked self-pickup or chosen a set-up.
    if (data?.id && needsStage()) bind(data)
  }

  /** The item's saved copy tells of the changed set-up only if that is the one it was saved with. */
  async function readAgain(id: Id) {
    const { data: saved } = await storeApi.findGoodsInfo({ id: form.value.record.id })
    const stage =
      saved && sameCode(saved.site_id, id)
        ? boundStage(saved)
        : { ...form.value.stage, ...(await storeApi.findSite({ id })).data, id }
    if (sameCode(form.value.stage?.id, id)) bind(stage)
  }

  watch(
    () => form.value.stage?.id,
    (id, _former, onCleanup) => {
      const isSavedItem = form.value.record.id !== null
      if (id && isSavedItem) onCleanup(on(stageSavedEvent(id), () => void readAgain(id)))
    },
    { immediate: true },
  )

  function followChannels() {
    if (needsStage()) void bindDefault()
    else if (!isSelfPickup(form.value.record)) form.value.stage = undefined
  }

  if (needsStage()) followChannels()

  return {
    followChannels,
    choose: () => openForResult('/package/shop/goods/openGroup/index', 'openGroupData', { then: bind }),
  }
}

/*
 * Ties the centre's load to what follows a failure: a question about the level, or a delayed
 * return to the page before. `stay` passes the means to call off that return from a failed load to
 * the next one.
 */
import { distributionApi } from '@/common/api/distribution'
import type { PromoterCentre } from '@/common/api/records/referral'
import type { ApiResult } from '@/common/lib/http'
import { sameCode } from '@/common/values'
import { changeLevel, LEVEL_CHANGE_NEEDED } from '@/features/referral/levels'
import { askInsteadOfToast } from '@/features/referral/refusal'
import { useTrainer } from '@/features/referral/trainer'
import { backFrom } from '@/platform/navigation'
import { usePage, usePageEvent } from '@/platform/page'
import { type PageLoad, usePageLoad } from '@/store/pageLoad'

/**
 * Loads the centre. A failed load closes the page, unless the member tries again or accepts a proposed change of
 * level.
 */
export function useCentre() {
  const page = usePage()
  const { trainer, readTrainer } = useTrainer()
  let stay = () => {}

  const source: PageLoad<PromoterCentre> = usePageLoad(async () => {
    // Comes first, or the return set up by the last failure would close the page during the new
    // try.
    stay()
    const { data } = await distributionApi.init().catch((failure?: ApiResult) => {
      // Not awaited, so the load fails at once while the question is still open.
      if (sameCode(failure?.code, LEVEL_CHANGE_NEEDED)) void offerLevelChange(failure!.msg)
      else stay = backFrom(page, 2000)
      // Thrown again so that `source` still counts the load as failed.
      throw failure
    })
    readTrainer()
    return data
  })

  async function offerLevelChange(question: string) {
    if (!(await askInsteadOfToast(page, question))) return backFrom(page, 0)
    await changeLevel()
    await source.load()
  }

  usePageEvent('handleInit', source.load)

  return { source, trainer, readTrainer }
}

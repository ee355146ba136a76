import type { TrainerInfo } from '@/common/api/records/referral'
import { uCenterApi } from '@/common/api/ucenter'
import { useLatestAnswer } from '@/common/use/latestAnswer'

/** The member's trainer record. Pages do not wait for it, and stay usable when it fails. */
export function useTrainer() {
  const { answer: trainer, keep } = useLatestAnswer<TrainerInfo>()
  return { trainer, readTrainer: () => void keep(uCenterApi.teacherInfo()) }
}

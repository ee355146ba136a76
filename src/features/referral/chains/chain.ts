import type { ChainMember } from '@/common/api/records/referral'
import { uCenterApi } from '@/common/api/ucenter'
import { useLatestAnswer } from '@/common/use/latestAnswer'
import { showToast } from '@/platform/notice'
import { usePageList } from '@/store/pageList'

/** The two chains, as `type` of the superior and `sort` of the juniors. */
export const PROMOTERS = 1
export const USERS = 2

/** A list of juniors. `alongside` runs with each request for page 1. */
export function useJuniors(params: { uid?: string; type: number; sort?: number }, alongside?: () => void) {
  const list = usePageList(
    async (page) => {
      if (page === 1) alongside?.()
      const { data } = await uCenterApi.myJuniorList({ page, grade: 1, ...params })
      return { rows: data }
    },
    { id: (junior) => junior.uid, gate: false },
  )
  const more = async () => (list.status.value === 'noMore' ? showToast({ title: '已加载全部' }) : list.more())
  return { ...list, more }
}

/** The member's own superior and juniors in one chain. */
export function useChain(chain: typeof PROMOTERS | typeof USERS, alongside?: () => void) {
  const { answer: superior, keep } = useLatestAnswer<Partial<ChainMember>>()
  const list = useJuniors({ type: 1, sort: chain }, () => {
    void keep(uCenterApi.mySuperior({ type: chain }))
    alongside?.()
  })
  return { list, superior }
}

export type Chain = ReturnType<typeof useChain>

import { accountApi } from '@/common/api/account'
import type { History } from '@/common/api/records/money'
import { usePageEvent } from '@/platform/page'
import { usePageList } from '@/store/pageList'

export const historyPage = ({ list, totalpages }: History) => ({ rows: list, pages: totalpages })

/** The shop's history records, page by page. A withdrawal starts the list again. */
export function useShopHistory() {
  const list = usePageList(
    async (page) => historyPage((await accountApi.shopmx({ page, loadMore: true })).data),
    {
      gate: false,
    },
  )
  usePageEvent('handleInit', list.reload)
  return list
}

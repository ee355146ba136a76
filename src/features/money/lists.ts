import { computed, shallowRef } from 'vue'
import type { ApiResult } from '@/common/lib/http'
import type { LoadedPage } from '@/common/use/pager'
import { type PageList, usePageList } from '@/store/pageList'
import type { PageLoadOptions } from '@/store/pageLoad'

/** A paged list whose responses also carry figures, such as a balance or a month's total. */
export function useListWithFigures<Data, Row>(
  request: (page: number) => Promise<ApiResult<Data>>,
  pageOf: (data: Data) => LoadedPage<Row>,
  options: PageLoadOptions = {},
) {
  const figures = shallowRef<Data>()
  let lastRequest = 0
  const list = usePageList(
    async (page) => {
      const id = ++lastRequest
      const { data } = await request(page)
      // Ignore a stale response: its figures belong to another filter.
      if (id === lastRequest) figures.value = data
      return pageOf(data)
    },
    { gate: false, ...options },
  )
  return { list, figures }
}

/** The same list with only some of its loaded rows, for a filter that the backend does not take. */
export const filtered = <Row>(list: PageList<Row>, isShown: (row: Row) => boolean) =>
  ({ ...list, rows: computed(() => list.rows.value.filter(isShown)) }) as unknown as PageList<Row>

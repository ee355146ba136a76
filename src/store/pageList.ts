import { ref } from 'vue'
import { type ListOptions, type LoadedPage, usePager } from '@/common/use/pager'
import { type PageLoadOptions, usePageLoad } from './pageLoad'

/** The data of a `WmList`: a paged list that loads with its page. */
export function usePageList<Row>(
  load: (page: number) => Promise<LoadedPage<Row>>,
  options: ListOptions<Row> & PageLoadOptions = {},
) {
  const list = usePager(load, options)
  const source = usePageLoad(list.reload, options)
  /** Counts the calls of `reload`: `WmList` scrolls to its top after each. */
  const reloads = ref(0)

  return {
    ...list,
    source,
    reloads,
    keyOf: (row: Row, index: number) => String(options.id?.(row) ?? index),
    /** The next page. After a failed first load, only the retry button asks again. */
    more: async () => (source.isLoaded.value ? list.more() : undefined),
    /** Starts again at the top of page 1, after a change of tab, search or filter. */
    async reload() {
      await source.reload()
      reloads.value++
    },
    /** Like `reload`, but the old rows leave at once: for tabs whose rows must not stand under another tab. */
    restart() {
      source.clear()
      return source.reload()
    },
  }
}

export type PageList<Row> = ReturnType<typeof usePageList<Row>>

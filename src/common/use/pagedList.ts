import { computed, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'

export interface Page<Row> {
  rows: Row[]
  /** How many pages there are. Without `pages` and `total`, an empty page is the end. */
  pages?: number
  /** How many rows there are. */
  total?: number
}

interface Options<Row> {
  /** Rows with an id met before take the place of the old ones. */
  id?: (row: Row) => unknown
}

/**
 * A list that grows page by page. Page 1 replaces, later pages append; one load at a time; the page number moves
 * on success only; answers to an older question are dropped.
 */
export function usePagedList<Row>(load: (page: number) => Promise<Page<Row>>, { id }: Options<Row> = {}) {
  const rows = shallowRef<Row[]>([])
  const status = shallowRef<'more' | 'loading' | 'noMore'>('more')
  const isLoaded = shallowRef(false)
  let page = 0
  let question = 0

  async function read(from: number, to = from) {
    const mine = ++question
    status.value = 'loading'
    try {
      const pages = Array.from({ length: to - from + 1 }, (_, index) => from + index)
      const answers = await Promise.all(pages.map((page) => load(page)))
      if (mine !== question) return
      const before = from === 1 ? [] : rows.value
      rows.value = answers.reduce((all, answer) => merge(all, answer.rows, id), before)
      page = to
      isLoaded.value = true
      status.value = isEnd(answers.at(-1)!, to) ? 'noMore' : 'more'
    } catch (error) {
      if (mine === question) status.value = 'more'
      throw error
    }
  }

  function isEnd({ rows: read, pages, total }: Page<Row>, at: number) {
    if (pages !== undefined) return at >= pages
    if (total !== undefined) return rows.value.length >= total || !read.length
    return !read.length
  }

  return {
    rows,
    status,
    isEmpty: computed(() => isLoaded.value && !rows.value.length),
    /** Starts again at page 1, also while another load runs. */
    reload: () => read(1),
    /** Reads the pages at hand again, so that the list stays where the user has scrolled to. */
    renew: () => read(1, Math.max(1, page)),
    /** The next page, when there is one and nothing is being read. */
    async more() {
      if (status.value === 'more' && page) await read(page + 1).catch(ignoreFailure)
    },
    /** Changes the rows at hand, after an action on one of them. */
    update(change: (rows: Row[]) => Row[]) {
      rows.value = change(rows.value)
    },
  }
}

function merge<Row>(old: Row[], read: Row[], id?: (row: Row) => unknown) {
  if (!id) return [...old, ...read]
  const byId = new Map(read.map((row) => [id(row), row]))
  const kept = old.map((row) => {
    const newer = byId.get(id(row))
    byId.delete(id(row))
    return newer ?? row
  })
  return [...kept, ...byId.values()]
}

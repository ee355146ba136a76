import { computed, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'
import { listOf, type MaybeList } from '@/common/values'
import { wait } from '@/platform/clock'

export interface ListPage<Row> {
  rows: Row[]
  /** How many pages there are. Without `pages` and `total`, an empty page is the end. */
  pages?: number
  /** How many rows there are. */
  total?: number
}

/** A page as a loader gives it, with the backend's list unchecked. */
export type LoadedPage<Row> = Omit<ListPage<Row>, 'rows'> & { rows: MaybeList<Row> }

export interface ListOptions<Row> {
  /** Identifies a row. A row that arrives again replaces its older copy. */
  id?: (row: Row) => unknown
  /** Merges a row that was read again with its older copy. */
  renewed?: (row: Row, old: Row) => Row
  /** While true, rows that new ones push off the last page stay: the page that they move to counts as loaded. */
  followsEnd?: () => boolean
}

/** The most pages that a renewal reads again. Rows further down are updated by the next scroll. */
const RENEWED_PAGES = 10

/** Rows that fill any phone's screen. */
const SCREENFUL = 20

/** How long, in milliseconds, a request may delay the next one: a hanging response must not hide new rows. */
const PATIENCE = 3000

/**
 * A list that grows page by page. `reload` restarts it at once and ignores pending responses; `renew`
 * and `more` build on the loaded rows, so they run one after the other.
 */
export function usePager<Row>(
  load: (page: number) => Promise<LoadedPage<Row>>,
  { id: idOf, renewed = (row) => row, followsEnd }: ListOptions<Row> = {},
) {
  const id = idOf ?? ((row: Row) => row)
  /** Without ids, renewed rows cannot be matched with loaded ones, so every page is read again. */
  const most = idOf ? RENEWED_PAGES : Infinity
  const rows = shallowRef<Row[]>([])
  const isLoaded = shallowRef(false)
  const isEnd = shallowRef(false)
  const isPaging = shallowRef(false)
  /** Loads that have failed since the last good one: until then the list may be out of date. */
  const failures = shallowRef(0)
  /** Loaded pages (0 while the rows belong to former parameters), and how many rows they had. */
  let page = 0
  let length = 0
  let starts = 0
  /** Counts changes to single rows, to detect pages that were requested before one. */
  let changes = 0
  /** Requests are numbered, so that a stale response about one row does not undo a newer one. */
  let begun = 0
  let latest = { reading: 0, ids: new Set<unknown>() }
  /** Number of the newest request for page 1 that has been answered. */
  let answered = 0
  /** Page 1 has been read again, but the loaded pages after it have not. */
  let isRestStale = false
  let firstPageIds = new Set<unknown>()

  const merge = (...lists: Row[][]) => [...new Map(lists.flat().map((row) => [id(row), row])).values()]

  async function loadPages(from: number, to: number) {
    const answers = await Promise.all(Array.from({ length: to - from + 1 }, (_, index) => load(from + index)))
    return answers.map((answer) => ({ ...answer, rows: listOf(answer.rows) }))
  }

  /** How many pages it takes to keep the loaded end, judging by the responses from page 1 on; 0 if it is not kept. */
  function pagesToEnd(answers: ListPage<Row>[]) {
    if (!page || !isEnd.value || !followsEnd?.()) return 0
    const { rows: lastRows, pages, total = 0 } = answers.at(-1)!
    if (pages !== undefined) return Math.min(pages, most)
    const count = answers.flatMap((answer) => answer.rows).length
    return answers.length === page && lastRows.length && count < total ? page + 1 : 0
  }

  /** Asks for these pages, and for those up to `limit` that the list has grown by. */
  async function ask(
    from: number,
    to: number,
    limit: number,
  ): Promise<{ answers: ListPage<Row>[]; from: number }> {
    const before = changes
    const answers = await loadPages(from, to)
    const end = from === 1 ? Math.min(pagesToEnd(answers), limit) : 0
    if (end > to) answers.push(...(await loadPages(to + 1, end)))
    if (before === changes) return { answers, from }
    // A row changed meanwhile: the pages may hold its old state, and later rows may have moved up a page.
    return ask(Math.max(1, from - most), to, limit)
  }

  /** Replaces the loaded rows of these pages with the responses. */
  function place(answers: ListPage<Row>[], from: number) {
    const to = from + answers.length - 1
    if (from === 1) {
      page = Math.max(page, pagesToEnd(answers))
      firstPageIds = new Set(answers[0]!.rows.map(id))
    }
    const atHand = page ? rows.value : []
    const old = new Map(atHand.map((row) => [id(row), row]))
    const read = merge(...answers.map((answer) => answer.rows)).map((row) => {
      const known = old.get(id(row))
      return known ? renewed(row, known) : row
    })
    const ids = new Set(read.map(id))
    // The list has shrunk to these pages: the rows below them are gone.
    const { pages = Infinity, total = Infinity } = answers.at(-1)!
    if (to >= pages || (from === 1 && read.length >= total)) page = Math.min(page, to)
    const below = to < page ? atHand.slice(atHand.findLastIndex((row) => ids.has(id(row))) + 1) : []
    rows.value = merge(from > 1 ? atHand : [], read, below)
    page = Math.max(page, to)
    if (to === page) length = rows.value.length
    if (from === 1) isRestStale = to < Math.min(page, most)
  }

  function isLast({ rows: read, pages, total }: ListPage<Row>) {
    if (pages !== undefined) return page >= pages
    return !read.length || rows.value.length >= (total ?? Infinity)
  }

  /** The last page read of a list that states neither `pages` nor `total`, as JSON. */
  let lastRead = ''

  /** Whether this is the page read last once more, as from a backend that ignores the page number. */
  function isRepeat({ rows: read, pages, total }: ListPage<Row>) {
    if (pages !== undefined || total !== undefined) return false
    const former = lastRead
    lastRead = JSON.stringify(read)
    return lastRead === former
  }

  async function read(first: number, to: number, limit = to) {
    const mine = starts
    const reading = ++begun
    try {
      const { answers, from } = await ask(first, to, limit)
      if (mine !== starts || reading < answered) return
      if (from === 1) answered = reading
      const isSurplus = isRepeat(answers.at(-1)!) && from > 1 && from === to
      if (!isSurplus) place(answers, from)
      latest = { reading, ids: new Set(answers.flatMap((answer) => answer.rows.map(id))) }
      isEnd.value = isSurplus || isLast(answers.at(-1)!)
      isLoaded.value = true
      failures.value = 0
    } catch (reason) {
      if (mine === starts && reading > answered) failures.value++
      throw reason
    }
  }

  let last: Promise<void> = Promise.resolve()
  function inTurn(work: () => Promise<void>) {
    const mine = starts
    const former = last.catch(() => {})
    last = Promise.race([former, wait(PATIENCE)]).then(() => (mine === starts ? work() : undefined))
    return last
  }

  /** Callers share a renewal that is queued but has not started. */
  let renewal: Promise<void> | undefined
  /** The most pages that any of those callers has asked for. */
  let depth = 0

  /** Makes all pending responses stale. Until the next one, nobody knows whether the list is empty or at its end. */
  function forget() {
    starts++
    page = 0
    isLoaded.value = isEnd.value = false
    renewal = undefined
  }

  function reload() {
    forget()
    // Ignore scroll-to-bottom until the reload ends: it belongs to the old list.
    isPaging.value = true
    const mine = starts
    last = read(1, 1).finally(() => {
      if (mine === starts) isPaging.value = false
    })
    return last
  }

  function renew(pages: number) {
    depth = renewal ? Math.max(depth, pages) : pages
    renewal ??= inTurn(() => {
      renewal = undefined
      return read(1, Math.min(page || 1, depth), depth)
    })
    return renewal
  }

  function readOn() {
    // Removed rows shift later ones onto earlier pages, so read those again too.
    const overlap = isRestStale || rows.value.length < length ? most : 0
    return read(Math.max(1, page + 1 - overlap), page + 1)
  }

  return {
    rows,
    failures,
    status: computed(() => (isEnd.value ? 'noMore' : isPaging.value ? 'loading' : 'more')),
    isEmpty: computed(() => isLoaded.value && !failures.value && !rows.value.length),
    /** Whether `renewTop` keeps this row up to date. */
    isOnFirstPage: (row: Row) => firstPageIds.has(id(row)),
    /** How many pages `renew` reads. */
    renewedPages: () => Math.min(page || 1, most),
    /** Starts again at page 1, also while another load runs. */
    reload,
    /** Reads the loaded pages again, so that the list stays where the user has scrolled to. */
    renew: () => renew(most),
    /** Reads page 1 again and keeps the rows below it, which are stale until `renewRest`. Needs `id`. */
    renewTop: () => renew(1),
    /** Reads the pages that `renewTop` has skipped. Cheap enough to call on every scroll. */
    async renewRest() {
      if (!isRestStale) return
      isRestStale = false
      await renew(most).catch(ignoreFailure)
    },
    /** The next page, when there is one and it is not being read. */
    async more() {
      if (isEnd.value || isPaging.value) return
      const mine = starts
      isPaging.value = true
      await inTurn(readOn).catch(ignoreFailure)
      if (mine === starts) isPaging.value = false
    },
    /** Reads one row again. It is removed when `readRow` gives nothing. */
    async renewRow(key: unknown, readRow: () => Promise<Row | undefined>) {
      const mine = starts
      const reading = ++begun
      const row = await readRow().catch((reason: unknown) => {
        // A batch reads its rows at the same time: if they all fail, that counts once.
        if (mine === starts) failures.value ||= 1
        throw reason
      })
      if (mine !== starts || (reading < latest.reading && latest.ids.has(key))) return
      changes++
      rows.value = rows.value.flatMap((old) => (id(old) !== key ? [old] : row ? [row] : []))
    },
    /** For a list that is hidden until its next `reload`: keeps one screenful of rows. */
    leave() {
      forget()
      rows.value = rows.value.slice(0, SCREENFUL)
    },
    /** Before a `reload` with other parameters: the old rows must not pass for the new ones. */
    clear() {
      forget()
      rows.value = []
    },
    /** Changes the loaded rows, after an action on one of them. */
    update(change: (rows: Row[]) => Row[]) {
      const before = rows.value.length
      rows.value = change(rows.value)
      if (rows.value.length !== before) changes++
    },
  }
}

import { computed, shallowRef } from 'vue'
import { ignoreFailure } from '@/common/failure'
import { wait } from '@/platform/clock'

interface Page<Row> {
  rows: Row[]
  /** How many pages there are. Without `pages` and `total`, an empty page is the end. */
  pages?: number
  /** How many rows there are. */
  total?: number
}

interface Options<Row> {
  /** Rows with an id met before take the place of the old ones. */
  id?: (row: Row) => unknown
  /** What becomes of a row at hand that has been read again. */
  renewed?: (row: Row, old: Row) => Row
}

/** So many pages are read again when rows have changed; further down the next scroll brings what is new. */
const RENEWED_PAGES = 10

/** Rows that fill any phone's screen. */
const SCREENFUL = 20

/** So many milliseconds a reading holds up the next one: an answer that hangs must not hide what is new. */
const PATIENCE = 3000

/**
 * A list that grows page by page. `reload` starts it again at once, and drops what was asked for before; `renew`
 * and `more` build on what is at hand, so they run one after the other.
 */
export function usePagedList<Row>(
  load: (page: number) => Promise<Page<Row>>,
  { id: idOf, renewed = (row) => row }: Options<Row> = {},
) {
  const id = idOf ?? ((row: Row) => row)
  /** Without ids, rows read again cannot be told from those below: then all are read. */
  const most = idOf ? RENEWED_PAGES : Infinity
  const rows = shallowRef<Row[]>([])
  const isLoaded = shallowRef(false)
  const isEnd = shallowRef(false)
  const isPaging = shallowRef(false)
  /** Loads that have failed since the last good one: until then the list may be out of date. */
  const failures = shallowRef(0)
  /** Pages at hand, 0 while the rows answer an older question; and how many rows these pages had. */
  let page = 0
  let length = 0
  let starts = 0
  /** Rows that were read alone or have left. */
  let changes = 0
  /** Readings are numbered as they begin, so that a late answer about one row does not undo a younger one. */
  let begun = 0
  let latest = { reading: 0, ids: new Set<unknown>() }
  /** The youngest reading from the top that has been answered. */
  let answered = 0

  const merge = (...lists: Row[][]) => [...new Map(lists.flat().map((row) => [id(row), row])).values()]

  async function ask(from: number, to: number): Promise<{ answers: Page<Row>[]; from: number }> {
    const before = changes
    const answers = await Promise.all(Array.from({ length: to - from + 1 }, (_, index) => load(from + index)))
    if (before === changes) return { answers, from }
    // The pages may still tell of the row as it was, and without it their first rows stand on the pages before.
    return ask(Math.max(1, from - most), to)
  }

  /** Puts the answers in the place of what is at hand of these pages. */
  function place(answers: Page<Row>[], from: number, to: number) {
    const atHand = page ? rows.value : []
    const old = new Map(atHand.map((row) => [id(row), row]))
    const read = merge(...answers.map((answer) => answer.rows)).map((row) => {
      const known = old.get(id(row))
      return known ? renewed(row, known) : row
    })
    const ids = new Set(read.map(id))
    const below = to < page ? atHand.slice(atHand.findLastIndex((row) => ids.has(id(row))) + 1) : []
    rows.value = merge(from > 1 ? atHand : [], read, below)
    page = Math.max(page, to)
    if (to === page) length = rows.value.length
  }

  function isLast({ rows: read, pages, total }: Page<Row>) {
    if (pages !== undefined) return page >= pages
    return !read.length || rows.value.length >= (total ?? Infinity)
  }

  async function read(first: number, to: number) {
    const mine = starts
    const reading = ++begun
    try {
      const { answers, from } = await ask(first, to)
      if (mine !== starts || reading < answered) return
      if (from === 1) answered = reading
      place(answers, from, to)
      latest = { reading, ids: new Set(answers.flatMap((answer) => answer.rows.map(id))) }
      isEnd.value = isLast(answers.at(-1)!)
      isLoaded.value = true
      failures.value = 0
    } catch (reason) {
      if (mine === starts && reading > answered) {
        failures.value++
        // Nothing of the new question is at hand yet: the next page is its first.
        if (!page) isEnd.value = false
      }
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

  /** A renewal that has not begun yet serves everybody who asks for one. */
  let renewal: Promise<void> | undefined

  /** What has been asked for no longer counts. */
  function forget() {
    starts++
    page = 0
    renewal = undefined
  }

  function reload() {
    forget()
    // Who scrolls now means the former list.
    isPaging.value = true
    const mine = starts
    last = read(1, 1).finally(() => {
      if (mine === starts) isPaging.value = false
    })
    return last
  }

  function renew() {
    renewal ??= inTurn(() => {
      renewal = undefined
      return read(1, Math.min(page || 1, most))
    })
    return renewal
  }

  function readOn() {
    // Where rows have left, the further pages have moved up: their first rows now stand on the pages before.
    const overlap = rows.value.length < length ? most : 0
    return read(Math.max(1, page + 1 - overlap), page + 1)
  }

  return {
    rows,
    failures,
    status: computed(() => (isEnd.value ? 'noMore' : isPaging.value ? 'loading' : 'more')),
    isEmpty: computed(() => isLoaded.value && !failures.value && !rows.value.length),
    /** Starts again at page 1, also while another load runs. */
    reload,
    /** Reads the pages at hand again, so that the list stays where the user has scrolled to. */
    renew,
    /** The next page, when there is one and it is not being read. */
    async more() {
      if (isEnd.value || isPaging.value) return
      const mine = starts
      isPaging.value = true
      await inTurn(readOn).catch(ignoreFailure)
      if (mine === starts) isPaging.value = false
    },
    /** Reads one row again. Without an answer it has left the list. */
    async renewRow(key: unknown, readRow: () => Promise<Row | undefined>) {
      const mine = starts
      const reading = ++begun
      const row = await readRow()
      if (mine !== starts || (reading < latest.reading && latest.ids.has(key))) return
      changes++
      rows.value = rows.value.flatMap((old) => (id(old) !== key ? [old] : row ? [row] : []))
    },
    /** Nobody looks at it until the next `reload`: what stands there meanwhile need only fill the screen. */
    leave() {
      forget()
      rows.value = rows.value.slice(0, SCREENFUL)
    },
    /** Changes the rows at hand, after an action on one of them. */
    update(change: (rows: Row[]) => Row[]) {
      const before = rows.value.length
      rows.value = change(rows.value)
      if (rows.value.length !== before) changes++
    },
  }
}

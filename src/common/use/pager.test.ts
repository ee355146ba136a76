/*
 * Checks a paged list against a small backend whose rows change between and during requests. Tests
 * edit `shop.ids`, delay or fail answers, and then compare the rows, the status or the pages in
 * `asked`. Since an answer is fixed when its request goes out, a test can let an outdated one
 * arrive late.
 */
import { expect, it, vi } from 'vitest'
import { usePager } from './pager'

/** A backend with two rows a page. A response is computed at request time, even if `hold` delays it. */
function backend(...ids: number[]) {
  let held = Promise.resolve()
  const shop = {
    ids,
    isDown: false,
    asked: [] as number[],
    // Delays the requests sent from now on, until the returned function is called. Each request
    // waits for the hold that was current when it was sent, so `shop.hold()()` lets new requests
    // through at once while earlier ones still hang.
    hold() {
      let release = () => {}
      held = new Promise((resolve) => (release = resolve))
      return release
    },
  }
  async function load(page: number) {
    shop.asked.push(page)
    const { isDown } = shop
    // With five ids, page 2 holds the third and fourth, and there are 3 pages. Without ids there
    // are 0 pages.
    const answer = { rows: shop.ids.slice(2 * page - 2, 2 * page), pages: Math.ceil(shop.ids.length / 2) }
    await held
    if (isDown) throw undefined
    return answer
  }
  const list = usePager(load, { id: (row) => row })
  return { shop, list }
}

it('grows page by page, and does not move on after a failure', async () => {
  const { shop, list } = backend(1, 2, 3, 4, 5)
  await list.reload()
  shop.isDown = true
  await Promise.all([list.more(), list.more()])
  expect([list.status.value, list.failures.value]).toEqual(['more', 1])
  shop.isDown = false
  await list.more()
  await list.more()
  // Page 2 appears twice: once for the two calls that failed together, once for the retry.
  expect(shop.asked).toEqual([1, 2, 2, 3])
  expect(list.rows.value).toEqual([1, 2, 3, 4, 5])
  expect([list.status.value, list.failures.value]).toEqual(['noMore', 0])
})

it('knows of no end, and of no empty list, while it starts again', async () => {
  const { shop, list } = backend()
  await list.reload()
  expect([list.isEmpty.value, list.status.value]).toEqual([true, 'noMore'])
  const release = shop.hold()
  const loading = list.reload()
  expect([list.isEmpty.value, list.status.value]).toEqual([false, 'loading'])
  release()
  await loading
  expect(list.isEmpty.value).toBe(true)
})

it('drops the answer to an older question', async () => {
  const { shop, list } = backend(1, 2)
  const release = shop.hold()
  const loads = [list.reload()]
  shop.hold()()
  shop.ids = [7]
  loads.push(list.renew(), list.reload())
  // The youngest reload is awaited first, so that the held answer with rows 1 and 2 comes last.
  await loads[2]
  release()
  await Promise.all(loads)
  expect(list.rows.value).toEqual([7])
})

it('does not wait for the next page of an older question', async () => {
  const { shop, list } = backend(1, 2, 3, 4)
  await list.reload()
  const release = shop.hold()
  const slow = list.more()
  // Page 2 must have been requested under the first hold before the next line lets later requests
  // through.
  await vi.waitUntil(() => shop.asked.length === 2)
  shop.hold()()
  await list.reload()
  await list.more()
  expect(list.rows.value).toEqual([1, 2, 3, 4])
  release()
  await slow
})

it('reads the pages at hand again, whatever has come and gone', async () => {
  const { shop, list } = backend(1, 2, 3, 4, 5)
  await list.reload()
  await list.more()
  shop.ids = [9, 1, 3, 4, 5]
  await Promise.all([list.renew(), list.renew(), list.more()])
  // Both renewals share one reading of pages 1 and 2, and `more` follows with page 3.
  expect(shop.asked).toEqual([1, 2, 1, 2, 3])
  expect(list.rows.value).toEqual([9, 1, 3, 4, 5])
})

it('reads page 1 alone for the top, and the other pages once they are needed', async () => {
  const { shop, list } = backend(1, 2, 3, 4, 5, 6, 7)
  const pagesFor = async (work: () => Promise<unknown>) => {
    shop.asked = []
    await work()
    return shop.asked
  }
  await list.reload()
  await list.more()
  shop.ids = [9, 1, 2, 4, 5, 6, 7]
  expect(await pagesFor(list.renewTop)).toEqual([1])
  // Page 1 now reads 9 and 1. Row 3 has left the backend too, but stays in the list until the rest
  // is read again.
  expect(list.rows.value).toEqual([9, 1, 2, 3, 4])
  expect(await pagesFor(list.renewRest)).toEqual([1, 2])
  expect(await pagesFor(list.renewRest)).toEqual([])
  expect(list.rows.value).toEqual([9, 1, 2, 4])
  expect(await pagesFor(() => Promise.all([list.renew(), list.renewTop()]))).toEqual([1, 2])

  shop.ids = [9, 1, 5, 6, 7]
  await list.renewTop()
  await list.more()
  // The pages are now 9 and 1, 5 and 6, then 7. Reading page 3 alone would skip 5 and 6.
  expect(list.rows.value).toEqual(shop.ids)

  shop.ids = []
  await list.renewTop()
  expect(list.isEmpty.value).toBe(true)
})

it('shows what is new while an older answer hangs, which then changes nothing', async () => {
  vi.useFakeTimers()
  const { shop, list } = backend(1, 2)
  await list.reload()
  const release = shop.hold()
  const slow = list.renew()
  // Lets the first renewal send its request while the hold is on; otherwise it would not hang.
  await vi.advanceTimersByTimeAsync(0)
  shop.hold()()
  shop.ids = [9, 1]
  void list.renew()
  // The second renewal must get its turn within this time, though the first has no answer yet.
  await vi.advanceTimersByTimeAsync(3000)
  expect(list.rows.value).toEqual([9, 1])
  release()
  await slow
  expect(list.rows.value).toEqual([9, 1])
  // Later tests in this file would otherwise run on the fake clock.
  vi.useRealTimers()
})

it('skips nothing when rows leave before the next page is read', async () => {
  const { shop, list } = backend(1, 2, 3, 4, 5, 6, 7, 8)
  await list.reload()
  await list.more()
  for (const gone of [1, 2, 3]) {
    shop.ids = shop.ids.filter((id) => id !== gone)
    await list.renewRow(gone, async () => undefined)
  }
  // Five rows are left, so page 3 holds only 8. Rows 5, 6 and 7 have moved up to pages that were
  // read before.
  await list.more()
  expect(list.rows.value).toEqual([4, 5, 6, 7, 8])
})

it('does not bring back a row that has left while its page was on the way', async () => {
  const { shop, list } = backend(1, 2)
  await list.reload()
  const release = shop.hold()
  const renewal = list.renew()
  // The request has to go out before row 1 leaves, so that its answer still contains the row.
  await Promise.resolve()
  await Promise.resolve()
  shop.ids = [2]
  await list.renewRow(1, async () => undefined)
  release()
  await renewal
  expect(list.rows.value).toEqual([2])
})

it('neither skips nor brings back anything when a row leaves while the next page is on its way', async () => {
  const { shop, list } = backend(1, 2, 3, 4, 5, 6)
  await list.reload()
  for (const gone of [1, 4]) {
    const release = shop.hold()
    const { length } = shop.asked
    const next = list.more()
    // Waits for a new request, whose answer is computed from the ids before the row leaves.
    await vi.waitUntil(() => shop.asked.length > length)
    shop.ids = shop.ids.filter((id) => id !== gone)
    list.update((rows) => rows.filter((id) => id !== gone))
    release()
    await next
  }
  expect(list.rows.value).toEqual([2, 3, 5, 6])
})

it('does not let a late answer about one row undo a younger reading', async () => {
  const { list } = backend(1, 2)
  await list.reload()
  let answer = () => {}
  const slow = list.renewRow(1, () => new Promise((resolve) => (answer = () => resolve(undefined))))
  await list.renew()
  // The answer says that row 1 has left, but the renewal, which began later, has found it.
  answer()
  await slow
  expect(list.rows.value).toEqual([1, 2])
})

it('may be out of date after failed readings of single rows, which count once', async () => {
  const { list } = backend(1, 2)
  await list.reload()
  const fail = (id: number) => list.renewRow(id, () => Promise.reject(new Error('offline')))
  await Promise.allSettled([1, 2].map(fail))
  expect([list.rows.value, list.failures.value]).toEqual([[1, 2], 1])
  await list.renew()
  expect(list.failures.value).toBe(0)
})

it('keeps what lies below the pages that it reads again', async () => {
  // 24 rows make 12 pages. Later three rows leave at the top and one comes, so the last rows move
  // up to page 11.
  const { shop, list } = backend(...Array.from({ length: 24 }, (_, index) => index))
  await list.reload()
  while (list.status.value === 'more') await list.more()
  shop.ids = [99, ...shop.ids.slice(3)]
  await list.renew()
  expect(list.rows.value).toEqual(shop.ids)
})

it.each(['pages', 'total'])('follows the rows that are pushed off its last page, by `%s`', async (size) => {
  let ids = [1, 2, 3, 4]
  const load = async (page: number) => ({
    rows: ids.slice(2 * page - 2, 2 * page),
    [size]: size === 'total' ? ids.length : Math.ceil(ids.length / 2),
  })
  const list = usePager(load, { id: (row) => row, followsEnd: () => true })
  await list.reload()
  ids = [8, 9, ...ids]
  await list.renew()
  // Rows 1 and 2 are now on page 2, which is not fetched, as the list had not reached its end.
  expect(list.rows.value, 'the end was not loaded').toEqual([8, 9])
  while (list.status.value === 'more') await list.more()
  ids = [7, ...ids]
  // Seven rows need a fourth page, so the renewal has to go one page further to keep row 4.
  await list.renew()
  expect([list.rows.value, list.status.value]).toEqual([ids, 'noMore'])
})

it('ends a list whose backend answers every page with the same rows', async () => {
  // Each answer holds a new but equal object, with no id, `pages` or `total`. An empty page never
  // comes, so the end has to be seen from the repetition.
  const list = usePager(() => Promise.resolve({ rows: [{ name: '粥' }] }))
  await list.reload()
  await list.more()
  expect(list.status.value).toBe('noMore')
  await list.renew()
  expect(list.rows.value).toEqual([{ name: '粥' }])
})

/*
 * Checks how a paged list merges, drops and rereads rows. The fake backend keeps each request in
 * `waiting` until a test answers or fails it, so answers can also come out of order. Row ids
 * decide which rows are the same.
 */
import { expect, it } from 'vitest'
import { type Page, usePagedList } from './pagedList'

interface Row {
  id: number
  text: string
}

const rows = (...ids: number[]): Row[] => ids.map((id) => ({ id, text: `${id}` }))

/** A backend whose answers come when the test says so. */
function backend() {
  const waiting: { page: number; answer: (page: Page<Row>) => void; fail: () => void }[] = []
  const load = (page: number) =>
    new Promise<Page<Row>>((answer, reject) => waiting.push({ page, answer, fail: () => reject(undefined) }))
  return { waiting, list: usePagedList(load, { id: (row) => row.id }) }
}

it('appends pages, merges by id, and does not move on after a failure', async () => {
  const { waiting, list } = backend()
  void list.reload()
  waiting[0]!.answer({ rows: rows(1, 2), pages: 2 })
  await Promise.resolve()
  await Promise.resolve()
  const failing = list.more()
  void list.more()
  waiting[1]!.fail()
  await failing
  expect(list.status.value).toBe('more')
  const next = list.more()
  expect(waiting.map(({ page }) => page)).toEqual([1, 2, 2])
  // Row 2 is known, so its new text takes the old place between 1 and 3 instead of being appended.
  waiting[2]!.answer({ rows: [{ id: 2, text: 'new' }, ...rows(3)], pages: 2 })
  await next
  expect(list.rows.value.map(({ text }) => text)).toEqual(['1', 'new', '3'])
  expect(list.status.value).toBe('noMore')
})

it('drops the answer to an older question', async () => {
  const { waiting, list } = backend()
  const old = list.reload()
  const young = list.reload()
  waiting[1]!.answer({ rows: rows(5) })
  await young
  // The second `reload` has made this question outdated: its answer is dropped without an error,
  // so `old` still resolves.
  waiting[0]!.answer({ rows: rows(1) })
  await old
  expect(list.rows.value).toEqual(rows(5))
})

it('reads the pages at hand again', async () => {
  const { waiting, list } = backend()
  const answer = async (load: Promise<void>, ...pages: number[][]) => {
    // `splice(0)` empties the queue, so `index` counts from 0 in each round.
    waiting.splice(0).forEach((asked, index) => asked.answer({ rows: rows(...pages[index]!), total: 5 }))
    await load
  }
  await answer(list.reload(), [1, 2])
  await answer(list.more(), [3, 4])
  // Row 1 is in neither page, so it goes. Four rows of a `total` of 5 are left, so the list has
  // not ended.
  await answer(list.renew(), [2, 3], [4, 5])
  expect(list.rows.value).toEqual(rows(2, 3, 4, 5))
  await answer(list.more(), [6])
  expect(list.rows.value).toEqual(rows(2, 3, 4, 5, 6))
})

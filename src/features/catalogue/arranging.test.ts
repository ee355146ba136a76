/*
 * Checks the pure reordering of rows on short strings of ids, then takes one list through marking,
 * a reload and a partly refused deletion.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import { questions } from '@/platform/dialog'
import { type Arranging, useArranging, withRowMoved } from './arranging'

const rowsOf = (ids: string) => [...ids].map((id) => ({ id, name: id }))
const idsOf = (rows: { id: unknown }[]) => rows.map(({ id }) => id).join('')

it.each([
  ['c', undefined, 'cabd'],
  ['a', 'c', 'bcad'],
  ['d', 'a', 'adbc'],
  ['a', 'd', 'bcda'],
  ['b', 'b', 'abcd'],
])('%s behind %s gives %s', (id, targetId, order) => {
  expect(idsOf(withRowMoved(rowsOf('abcd'), id, targetId))).toBe(order)
})

it('deletes the rows that are marked and still listed, keeps a refused one, and reports once', async () => {
  const rows = shallowRef(rowsOf('abcd'))
  const remove = vi.fn(({ id }) => (id === 'b' ? Promise.reject(undefined) : Promise.resolve()))
  const afterRemoval = vi.fn()
  let list!: Arranging
  mount({
    setup() {
      list = useArranging(rows, { pin: vi.fn(), insert: vi.fn(), remove, noneMarked: '', afterRemoval })
      return () => null
    },
  })

  list.toggleAll()
  list.toggle('d')
  // Everything was marked and d unmarked again. The reload drops a and brings e, which was never
  // marked, so b and c remain.
  rows.value = rowsOf('bcde')
  expect(idsOf(list.marked)).toBe('bc')

  const removal = list.remove(list.marked)
  // The removal waits for this answer, so it must be given before the promise is awaited.
  questions[0]!.answer({ confirm: true, cancel: false })
  await removal
  expect(remove.mock.calls).toEqual([[{ id: 'b' }], [{ id: 'c' }]])
  // Only c was deleted: b was refused and stays, though its mark is gone too.
  expect(idsOf(list.rows)).toBe('bde')
  expect(list.marked).toEqual([])
  expect(afterRemoval).toHaveBeenCalledOnce()
})

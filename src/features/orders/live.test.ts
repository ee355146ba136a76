import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { defineComponent, nextTick, shallowRef } from 'vue'
import { createPage, pageKey, run } from '@/platform/page'
import { useLiveOrders } from './live'

it('reads on while an order is overdue or the backend is away, but not under another page', async () => {
  vi.useFakeTimers()
  const list = shallowRef({ rows: [] as unknown[], failures: 0 })
  const refresh = vi.fn()
  const page = createPage({ route: '', query: {} })
  const Board = defineComponent({
    setup: () => (useLiveOrders({ list, refresh, refreshOrder: () => {}, untilChange: () => 0 }), () => null),
  })
  const board = mount(Board, { global: { plugins: [createPinia()], provide: { [pageKey as symbol]: page } } })
  const readsIn = async (seconds: number, failures: number) => {
    list.value = { rows: [], failures }
    await nextTick()
    refresh.mockClear()
    vi.advanceTimersByTime(1000 * seconds)
    return refresh.mock.calls.length
  }
  run(page, 'show')
  expect([await readsIn(3, 0), await readsIn(4, 0), await readsIn(4, 2), await readsIn(8, 2)]).toEqual([
    0, 1, 0, 1,
  ])
  run(page, 'hide')
  expect(await readsIn(60, 1)).toBe(0)
  board.unmount()
  vi.useRealTimers()
})

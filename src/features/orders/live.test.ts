/*
 * Mounts a bare component around `useLiveOrders` and counts refreshes or chimes under fake timers.
 * `page`, `list` and `refresh` are shared by the tests, so counts are cleared before each
 * measurement and every test unmounts its board to end its timers and handlers.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { defineComponent, nextTick, ref, shallowRef } from 'vue'
import { $WS } from '@/common/lib/webSocket'
import { createPage, pageKey, run } from '@/platform/page'
import { useSystem } from '@/store/system'
import { useLiveOrders } from './live'

const page = createPage({ route: '', query: {} })
const list = shallowRef({ rows: [] as unknown[], failures: 0 })
const refresh = vi.fn()

function openBoard(options: Partial<Parameters<typeof useLiveOrders>[0]>) {
  const setup = () => (useLiveOrders({ list, refresh, refreshOrder: () => {}, ...options }), () => null)
  return mount(defineComponent({ setup }), { global: { provide: { [pageKey as symbol]: page } } })
}

// The returned function is run by Vitest after each test. The fresh Pinia keeps one test's player
// and push handler from the next.
beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  return () => vi.useRealTimers()
})

it('reads on while an order is overdue or the backend is away, and once a minute whatever happens', async () => {
  const board = openBoard({ untilChange: () => 0 })
  const readsIn = async (seconds: number, failures: number) => {
    list.value = { rows: [], failures }
    // Lets the watcher plan the next read before the clock moves.
    await nextTick()
    refresh.mockClear()
    vi.advanceTimersByTime(1000 * seconds)
    return refresh.mock.calls.length
  }
  run(page, 'show')
  // An overdue order is read again after 4 seconds, so 3 are too few. Two failures stretch the
  // pause to 2 × 4 = 8 seconds.
  expect([await readsIn(3, 0), await readsIn(4, 0), await readsIn(4, 2), await readsIn(8, 2)]).toEqual([
    0, 1, 0, 1,
  ])
  run(page, 'hide')
  // A hidden page waits the full 60 seconds, even after a failure.
  expect([await readsIn(59, 1), await readsIn(60, 0)]).toEqual([0, 1])
  board.unmount()
})

it('reads all pages for an overdue order below page 1, and that much less often', async () => {
  const pages = ref(1)
  const board = openBoard({ untilChange: () => 0, overduePages: () => pages.value })
  list.value = { rows: [], failures: 0 }
  run(page, 'show')
  // Three pages at 4 seconds each make 12 seconds: nothing after 11, one read a second later. It
  // is no background read, since more than page 1 is needed.
  pages.value = 3
  await nextTick()
  refresh.mockClear()
  vi.advanceTimersByTime(11_000)
  expect(refresh.mock.calls).toEqual([])
  vi.advanceTimersByTime(1000)
  expect(refresh.mock.calls).toEqual([[false]])
  board.unmount()
})

it('reads once for a push and a frame that come together, and again for a later frame', () => {
  const board = openBoard({})
  run(page, 'show')
  const push = () => useSystem().breakOrder?.({ type: 1 })
  const frame = () => $WS.onRefresh?.()
  const readsFor = (first: () => void, pause: number, second: () => void) => {
    refresh.mockClear()
    first()
    vi.advanceTimersByTime(pause)
    second()
    vi.advanceTimersByTime(1000)
    return refresh.mock.calls.length
  }
  // A frame 200 ms after a push fires at 230 ms and cancels the push's timer, due at 300. Two
  // frames 100 ms apart fire at 30 and 130 ms, hence two reads.
  expect([readsFor(push, 200, frame), readsFor(frame, 10, push), readsFor(frame, 100, frame)]).toEqual([
    1, 1, 2,
  ])
  board.unmount()
})

it('lets new orders be heard whose push was lost, and no others', async () => {
  const system = useSystem()
  const play = vi.fn().mockResolvedValue(undefined)
  system.setPlayer(play)
  const waiting = ref<number>()
  const board = openBoard({ newOrders: () => waiting.value })
  const heardWith = async (count: number) => {
    waiting.value = count
    await nextTick()
    vi.advanceTimersByTime(10_000)
    return play.mock.calls.length
  }
  // The first known count has nothing to compare with and stays silent; the rise to 3 chimes, the
  // fall to 1 does not.
  expect([await heardWith(2), await heardWith(3), await heardWith(1)]).toEqual([0, 1, 1])
  system.breakOrder?.({ type: 1 })
  // The push came 5 seconds before the check, within the 35 seconds allowed, so no second chime
  // follows.
  expect(await heardWith(2)).toBe(1)
  // The phone's clock is put back.
  vi.setSystemTime(Date.now() - 8 * 3_600_000)
  expect(await heardWith(3)).toBe(2)
  board.unmount()
})

/*
 * Checks that two calls of `useNow` share one interval, which stops when the page hides or the
 * scope ends.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { useNow } from './clock'
import { run, usePage } from './page'

const app = createApp({})
afterEach(() => vi.useRealTimers())

it('ticks with one timer, only while a page that uses it is on top', () => {
  // Starts at 10 seconds, so two seconds later the clock shows 12; after a hidden minute, showing
  // the page updates it to 72 at once.
  vi.useFakeTimers({ now: 10_000 })
  const scope = effectScope()
  const use = () => ({ now: useNow(), sameClock: useNow(), page: usePage() })
  const { now, page } = scope.run(() => app.runWithContext(use))!
  vi.advanceTimersByTime(2000)
  expect(now.value).toBe(12)
  expect(vi.getTimerCount()).toBe(1)

  run(page, 'hide')
  expect(vi.getTimerCount()).toBe(0)
  vi.advanceTimersByTime(60_000)
  run(page, 'show')
  expect(now.value).toBe(72)

  scope.stop()
  expect(vi.getTimerCount()).toBe(0)
})

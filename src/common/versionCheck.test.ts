/*
 * Runs the timed and the manual version check together on fake timers, with a page stack that
 * records each opened page.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { checkVersionNow, initVersionCheck } from './versionCheck'

const pages = vi.hoisted(() => [] as { route: string }[])
vi.mock('@/platform/navigation', async (original) => ({
  ...(await original()),
  getCurrentPages: () => pages,
  navigateTo: (path: string) => pages.push({ route: path.slice(1) }),
}))
vi.mock('@/common/api/common', () => ({
  commonApi: { checkUpdate: async () => ({ data: { version_code: Infinity } }) },
}))
afterEach(() => void vi.useRealTimers())

// The manual offer comes 800 ms after its check: at 1800 it cancels the timed one due at 6000, at
// 6300 it finds the card open.
it.each([
  ['before', 1000],
  ['just after', 5500],
])('opens one card when the one that the user asked for is due %s the timed one', async (_case, delay) => {
  vi.useFakeTimers()
  pages.length = 0
  await initVersionCheck()
  setTimeout(checkVersionNow, delay)
  // This also runs the 15-second timer that resets `uploadShow`, without which the next case would
  // schedule no timed offer.
  await vi.runAllTimersAsync()
  expect(pages).toHaveLength(1)
})

/*
 * Sends raw touches through the browser's debugging protocol, for gestures whose timing matters.
 * The returned actions share one session, so a slowdown stays in force for the gestures after it.
 */
import type { Locator } from '@playwright/test'
import type { Phone } from './app'

/** Touches as the screen reports them: they do not wait for the page. */
export async function fingerOn({ page }: Phone) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  /** The events say when the finger lifted, however late a busy machine sends them. */
  const tapAt = (timestamp: number, x: number, y: number) => [
    session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp }),
    session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp }),
  ]

  return {
    // A rate of 4 makes the processor four times slower, and 1 restores full speed.
    slowDown: (rate: number) => session.send('Emulation.setCPUThrottlingRate', { rate }),
    async doubleTap(target: Locator) {
      // The trial waits until the target can be tapped, without touching it; raw events would not
      // wait.
      await target.tap({ trial: true })
      const { x, y, width, height } = (await target.boundingBox())!
      const now = Date.now() / 1000
      const tap = (delay: number) => tapAt(now + delay, x + width / 3, y + height / 2)
      // Not awaited yet, so a slow page cannot hold back the second tap.
      const first = tap(0)
      await new Promise((resolve) => setTimeout(resolve, 120))
      await Promise.all([...first, ...tap(0.12)])
    },
    async dragDown() {
      await touch('touchStart', { x: 195, y: 250 })
      for (let y = 275; y <= 700; y += 25) await touch('touchMove', { x: 195, y })
      await touch('touchEnd')
    },
  }
}

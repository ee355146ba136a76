/*
 * Runs one settling flag through three changes in turn on fake timers, checking that each raises
 * it and that it falls again after the pause.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { questions, showModal } from './dialog'
import { holdTaps, useSettling } from './settling'

afterEach(() => void vi.useRealTimers())

test('taps rest for a moment after a dialog has opened, after it has closed, and after an action', async () => {
  vi.useFakeTimers()
  const isSettling = effectScope().run(useSettling)!
  // The order matters: the second change answers the dialog that the first one opened.
  for (const change of [
    () => void showModal({}),
    () => questions[0]!.answer({ confirm: true, cancel: false }),
    holdTaps,
  ]) {
    change()
    // The watcher runs in Vue's next flush, so the flag is not yet raised right after the change.
    await nextTick()
    expect(isSettling.value).toBe(true)
    // The time until the change has been painted does not count.
    await vi.advanceTimersByTimeAsync(300)
    expect(isSettling.value).toBe(true)
    await vi.advanceTimersByTimeAsync(20)
    expect(isSettling.value).toBe(false)
  }
})

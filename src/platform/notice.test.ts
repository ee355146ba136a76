/*
 * Checks how messages, failures and the loading mask get along, on fake timers where time matters.
 * The notice module keeps its state between tests, so each test first sets what it reads.
 */
import { expect, it, vi } from 'vitest'
import {
  cancelPendingToast,
  hideLoading,
  loading,
  notice,
  retireToast,
  showFailure,
  showLoading,
  showOwnLoading,
  showToast,
} from './notice'

it('keeps a mask standing under the messages that come and go meanwhile', () => {
  vi.useFakeTimers()
  showLoading({ title: '提交中' })
  showToast({ title: '网络错误', duration: 1000 })
  expect([loading.value?.title, notice.value?.title]).toEqual(['提交中', '网络错误'])
  vi.advanceTimersByTime(1000)
  expect([loading.value?.title, notice.value?.title]).toEqual(['提交中', undefined])
  hideLoading()
  expect(loading.value).toBeUndefined()
  vi.useRealTimers()
})

it('hides only its own mask', () => {
  const hide = showOwnLoading()
  // Makes a new object, so `hide`, which compares objects, leaves this mask standing.
  showLoading({ title: '提交中' })
  hide()
  expect(loading.value?.title).toBe('提交中')
})

it('leaves time to read that an action has succeeded before a failure is shown or the next action begins', () => {
  // Fakes `Date.now()` too, from which the reading time is reckoned.
  vi.useFakeTimers()
  const shownAfter = (time: number) => {
    vi.advanceTimersByTime(time)
    return notice.value?.title
  }
  showToast({ title: '提现申请已提交', duration: 2000, mask: true })
  showFailure({ title: '无网络' })
  expect([shownAfter(999), shownAfter(1)]).toEqual(['提现申请已提交', '无网络'])
  // The failure on screen has no mask and so no reading time: the next one replaces it at once.
  showFailure({ title: '系统繁忙' })
  expect(shownAfter(0)).toBe('系统繁忙')

  showToast({ title: '接单成功', duration: 2000, mask: true })
  showFailure({ title: '无网络' })
  cancelPendingToast()
  expect(shownAfter(1000)).toBe('接单成功')

  showToast({ title: '接单成功', duration: 2000, mask: true })
  // Shortens the 2000 ms to the 1000 ms of reading time.
  retireToast()
  expect([shownAfter(999), shownAfter(1)]).toEqual(['接单成功', undefined])
  vi.useRealTimers()
})

import { expect, it, vi } from 'vitest'
import { hideLoading, loading, notice, showLoading, showOwnLoading, showToast } from './notice'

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
  showLoading({ title: '提交中' })
  hide()
  expect(loading.value?.title).toBe('提交中')
})

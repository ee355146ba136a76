import { expect, it, vi } from 'vitest'
import { hideLoading, hideToast, notice, showLoading, showToast } from './notice'

it('shows toast and mask in one place, the newer in place of the older', () => {
  vi.useFakeTimers()
  showLoading({ title: '提交中' })
  hideToast()
  expect(notice.value?.title).toBe('提交中')
  showToast({ title: '已保存', duration: 1000 })
  hideLoading()
  expect(notice.value?.title).toBe('已保存')
  showLoading({ title: '加载中' })
  vi.advanceTimersByTime(2000)
  expect(notice.value?.title).toBe('加载中')
  hideLoading()
  expect(notice.value).toBeUndefined()
  vi.useRealTimers()
})

/*
 * Taps a cell and checks the page opened, the notice shown and the click emitted, which comes once
 * even where the jump is refused.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { WmCell } from '@/components'
import * as navigation from '@/platform/navigation'
import { hideToast, notice } from '@/platform/notice'

vi.mock('@/platform/navigation', { spy: true })

const url = '/pages/Vip/detail/detail' as const

test.each([
  { props: { url, params: { id: 1 } }, opened: [url, { id: 1 }], toast: undefined },
  { props: { url, unJump: true }, opened: [], toast: '暂无权限' },
  { props: {}, opened: [], toast: undefined },
])('a tap on $props', async ({ props, opened, toast }) => {
  // The notice outlives a case, so the last one has to go first.
  hideToast()
  const navigateTo = vi.mocked(navigation.navigateTo).mockClear()
  const cell = mount(WmCell, { props })
  await cell.trigger('click')
  // Flattening gives one call's arguments, or an empty list without a call.
  expect(navigateTo.mock.calls.flat()).toEqual(opened)
  expect(notice.value?.title).toBe(toast)
  expect(cell.emitted('click')).toHaveLength(1)
})

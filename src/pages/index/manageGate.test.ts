/*
 * Drives the gate with different answers of `isSetManagePwd` and looks at three outcomes: the form
 * that was opened, the tab switched to and whether `load` ran. Forms are mocked, while navigation
 * keeps its real code and is merely watched.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { storeApi } from '@/common/api/store'
import { openForm } from '@/components'
import { switchTab, topPage } from '@/platform/navigation'
import { hideToast, notice } from '@/platform/notice'
import type { Page } from '@/platform/page'
import { setStorage } from '@/platform/storage'
import { useManageGate } from './manageGate'

// The mock returns undefined, so each form that opens counts as dismissed without a password.
vi.mock('@/components', () => ({ openForm: vi.fn() }))
vi.mock('@/platform/navigation', { spy: true })

const asked = () => vi.mocked(openForm).mock.calls.map(([{ title }]) => title)
/**
 * Flattens the argument lists, leaving the paths in the order of the calls.
 */
const left = () => vi.mocked(switchTab).mock.calls.flat()
const load = vi.fn()

// `load` and the mocks are shared by the tests, so their calls must be forgotten each time. Vitest
// runs the returned function as cleanup.
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  hideToast()
  return () => vi.useRealTimers()
})

const PASSWORD = '请输入店铺管理员密码'
const FIRST_PASSWORD = '请设置管理员密码'

// State 2 asks for a first password even when unlocked, and state 3 lets the user in without one.
it.each([
  { state: 1, isUnlocked: false, form: PASSWORD },
  { state: 1, isUnlocked: true, form: undefined },
  { state: 2, isUnlocked: true, form: FIRST_PASSWORD },
  { state: 3, isUnlocked: false, form: undefined },
  { state: 0, isUnlocked: false, form: PASSWORD },
])('state $state, unlocked $isUnlocked: $form', async ({ state, isUnlocked, form }) => {
  if (isUnlocked) setStorage('adminLogin', true)
  vi.spyOn(storeApi, 'isSetManagePwd').mockResolvedValue({ code: 200, msg: '', data: state })
  await useManageGate(load)()
  expect(asked()).toEqual(form ? [form] : [])
  expect(load).toHaveBeenCalledTimes(form ? 0 : 1)
  expect(left()).toEqual(form ? ['/pages/ucenter/index/index'] : [])
})

it.each([
  { code: 500, page: ['/pages/ucenter/index/index'], message: '请申请商家入驻或者加入店铺，开放更多功能' },
  { code: 205, page: ['/pages/ucenter/index/index'], message: undefined },
])('a refusal with $code leads to $page', async ({ code, page, message }) => {
  vi.spyOn(storeApi, 'isSetManagePwd').mockRejectedValue({ code, msg: '', data: null })
  await useManageGate(load)()
  // The message comes 200 ms after the switch of tabs. Waiting in the 205 case as well proves that
  // none follows there.
  vi.advanceTimersByTime(200)
  expect(left()).toEqual(page)
  expect(notice.value?.title).toBe(message)
})

it('leaves alone who has gone on to another tab before the answer', async () => {
  vi.spyOn(storeApi, 'isSetManagePwd').mockRejectedValue({ code: 500, msg: '', data: null })
  // Just the first lookup gets this object; the second runs the real function, so the page seems
  // to have changed while the answer was under way.
  vi.mocked(topPage).mockReturnValueOnce({} as Page)
  await useManageGate(load)()
  expect(left()).toEqual([])
})

/*
 * Tests the polling for a preset amount on fake time, with the form, the page events and the shop
 * replaced by mocks. `afterSaving` saves an amount through the form and hands out the backend's
 * state, which a test changes to simulate payment.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { uCenterApi } from '@/common/api/ucenter'
import { openForm } from '@/components'
import { onShow } from '@/platform/page'
import { usePresetAmount } from './presetAmount'

vi.mock('@/components', () => ({ openForm: vi.fn() }))
vi.mock('@/platform/page')
vi.mock('@/store/activity', () => ({ currentShopId: () => 7 }))

// The fake clock also drives `Date.now`, on which the deadline depends. The returned function
// restores real time after each test.
beforeEach(() => {
  vi.useFakeTimers()
  return () => vi.useRealTimers()
})

async function afterSaving() {
  const backend = { money: '12.50' }
  vi.spyOn(uCenterApi, 'payCodeSettingMoney').mockResolvedValue({ code: 200, msg: '', data: null })
  const read = vi
    .spyOn(uCenterApi, 'returnShopMoney')
    .mockImplementation(async () => ({ code: 200, msg: '', data: { ...backend } }))
  const amount = effectScope().run(usePresetAmount)!
  void amount.edit()
  // `edit` must run first, since the submit handler is taken from its call of `openForm`.
  await vi.mocked(openForm).mock.lastCall![0].submit!({ money: '12.5' })
  return { backend, read, amount }
}

it('polls until the amount has been paid', async () => {
  const { backend, read, amount } = await afterSaving()
  await vi.advanceTimersByTimeAsync(5000)
  expect(amount.price.value).toBe('12.50')
  backend.money = '0.00'
  await vi.advanceTimersByTimeAsync(60_000)
  expect(amount.price.value).toBeUndefined()
  // One read right after saving, one at 5 seconds, and one at 10 that sees zero and stops.
  expect(read).toHaveBeenCalledTimes(3)
})

it('gives up after 900 seconds, but asks again when the page shows', async () => {
  const { backend, read, amount } = await afterSaving()
  await vi.advanceTimersByTimeAsync(2_000_000)
  // The immediate read plus 900 / 5 = 180 polls.
  expect(read).toHaveBeenCalledTimes(1 + 180)
  backend.money = '0.00'
  vi.mocked(onShow).mock.lastCall![0]()
  await vi.advanceTimersByTimeAsync(5000)
  expect(amount.price.value).toBeUndefined()
})

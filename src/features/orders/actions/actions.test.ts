/*
 * Checks that the promise of an order action stays pending until the page has read its data again.
 * The API calls are mocked to succeed, the clock is fake, and the host's read is held open until
 * the test calls show.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { activityApi } from '@/common/api/activity'
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { useCustomerActions } from './customer'
import type { OrderHost } from './host'
import { useProgressActions } from './progress'

vi.mock('../popups/forms', () => ({ openStorageRack: (submit: (rack: object) => unknown) => submit({}) }))

const done = { code: 200, msg: '', data: {} }
/**
 * The value 2 sends the shipping step through the storage rack popup, whose mock submits an empty
 * rack at once.
 */
const order = { id: 1, designated_name_status: 2 } as ShownOrder

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(orderApi, 'handle').mockResolvedValue(done)
  vi.spyOn(activityApi, 'cancelCoupon').mockResolvedValue(done)
  // Vitest runs a function returned from beforeEach as cleanup after the test.
  return () => vi.useRealTimers()
})

it.each<[string, (host: OrderHost) => unknown]>([
  ['to receive goods', (host) => useProgressActions(host).handleConfirm(order, 'shipping')],
  ['to take back a write-off', (host) => useCustomerActions(host).backHX(order)],
])('%s lasts until the card shows it', async (_, act) => {
  let show = () => {}
  const read = () => new Promise<void>((resolve) => (show = resolve))
  const host = { refresh: read, reload: read, asksFirst: () => false, setFlags: () => {} }
  const ended = vi.fn()
  void Promise.resolve(act(host)).then(ended)
  // Two seconds outlast the one-second wait in backHX, so the held read is all that can still
  // delay the action.
  await vi.advanceTimersByTimeAsync(2000)
  expect(ended).not.toHaveBeenCalled()
  show()
  await vi.advanceTimersByTimeAsync(0)
  expect(ended).toHaveBeenCalled()
})

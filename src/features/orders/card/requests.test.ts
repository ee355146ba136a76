/*
 * Checks the listener built by `answerCards` with fake page methods: a repeat of a running request
 * is dropped, and a refusal makes the order be read again yet still reaches the caller.
 */
import { expect, it, vi } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { answerCards, type CardActions, type OrderStep } from './requests'

it('starts a step of an order again only when the former one has ended', async () => {
  let end = () => {}
  // Stays pending until `end()` is called, so the second tap meets a running request.
  const handleConfirm = vi.fn(() => new Promise<void>((resolve) => (end = resolve)))
  const answer = answerCards(vi.fn(), { handleConfirm } as unknown as CardActions)
  const tap = (step: OrderStep) => answer({ id: 1 } as ShownOrder, ['handleConfirm', step])
  const first = tap('domake')
  void tap('domake')
  expect(handleConfirm).toHaveBeenCalledTimes(1)
  end()
  await first
  // `domake` is free again and `send` has a key of its own, so both get through: 1 + 2 = 3 calls.
  void tap('domake')
  void tap('send')
  expect(handleConfirm).toHaveBeenCalledTimes(3)
})

it('reads an order again when another phone was faster', async () => {
  const renew = vi.fn()
  const refusal = { code: 400, msg: '订单状态已变化' }
  const answer = answerCards(renew, { collectMoney: () => Promise.reject(refusal) } as unknown as CardActions)
  await expect(answer({ id: 7 } as ShownOrder, ['collectMoney'])).rejects.toBe(refusal)
  expect(renew).toHaveBeenCalledExactlyOnceWith(7)
})

import { expect, it, vi } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { answerCards, type CardActions } from './requests'

it('starts an action on an order again only when the former one has ended', async () => {
  let end = () => {}
  const handleConfirm = vi.fn(() => new Promise<void>((resolve) => (end = resolve)))
  const answer = answerCards({ handleConfirm } as unknown as CardActions)
  const tap = (id: number) => answer({ id } as ShownOrder, ['handleConfirm', 'shipping'])
  const first = tap(1)
  void tap(1)
  expect(handleConfirm).toHaveBeenCalledTimes(1)
  end()
  await first
  void tap(1)
  expect(handleConfirm).toHaveBeenCalledTimes(2)
})

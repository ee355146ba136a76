import { beforeEach, expect, it, vi } from 'vitest'
import { cartApi } from '@/common/api/cart'
import type { MenuGoods } from '@/common/api/records/menu'
import { firstChoice } from '@/features/goods/options'
import { useCart } from './cart'

const ok = { code: 200, msg: '', data: null }
const tea = firstChoice({ id: 12, typeid: 1, cost: '9.90', have_det: 0 } as MenuGoods)
const pot = firstChoice({
  id: 5,
  typeid: '1',
  cost: '1.00',
  have_det: 1,
  product_attr: { required: [{ name: '份量', childs: [{ id: 12, attrname: '小锅', cost: '28.10' }] }] },
} as MenuGoods)

beforeEach(() => {
  for (const step of ['create', 'reduce', 'clear'] as const) vi.spyOn(cartApi, step).mockResolvedValue(ok)
})

it('keeps a goods item and an option with the same id apart', async () => {
  const cart = useCart(() => 7)
  await Promise.all([cart.add(tea), cart.add(tea), cart.add(pot), cart.repeat(tea), cart.add(pot)])
  await cart.reduce(pot)
  expect([cart.countOf(tea), cart.countOfGoods(5), cart.countOfCategory(1)]).toEqual([3, 1, 4])
  expect(cart.total.value).toBe('57.80')
  expect(vi.mocked(cartApi.create).mock.calls.slice(1, 4)).toEqual([
    [7, 12, 1, '', 1],
    [7, 5, 2, '12', 1],
    [7, 12, 1, '', undefined],
  ])
  expect(cartApi.reduce).toHaveBeenCalledExactlyOnceWith(7, 5, 2, '12')
})

it('stays as it was when the backend refuses a step', async () => {
  const cart = useCart(() => 7)
  await cart.add(tea)
  for (const step of ['create', 'reduce', 'clear'] as const) vi.mocked(cartApi[step]).mockRejectedValue('no')
  for (const step of [cart.add, cart.reduce, cart.clear]) await expect(step(tea)).rejects.toBe('no')
  expect([cart.count.value, cart.total.value]).toEqual([1, '9.90'])
})

it('lets an order wait for a dish that is still on its way', async () => {
  const cart = useCart(() => 7)
  vi.mocked(cartApi.create).mockReturnValue(new Promise((resolve) => setTimeout(resolve, 20, ok)))
  void cart.add(tea)
  await cart.settled()
  expect(cart.count.value).toBe(1)
})

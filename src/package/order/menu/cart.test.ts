/*
 * Drives the counter cart against a stubbed cart API. The tests check that units are told apart by
 * goods and option together, that a refused step leaves the copy as it was, and that the
 * comparison before ordering waits for steps still under way. The stubs accept each step unless a
 * test replaces them.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { cartApi } from '@/common/api/cart'
import type { CartLine, MenuGoods } from '@/common/api/records/menu'
import { firstChoice, optionNames } from '@/features/goods/options'
import { useCart } from './cart'

const ok = { code: 200, msg: '', data: null }
const tea = firstChoice({ id: 12, name: '茶', typeid: 1, cost: '9.90', have_det: 0 } as MenuGoods)
/**
 * Its option has the id 12, which is also the goods id of the tea, so a key made of one id alone
 * would mix the two up.
 */
const pot = firstChoice({
  id: 5,
  name: '粥',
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
  // 3 × 9.90 + 1 × 28.10: the pot counts with the price of its option, not with its own 1.00.
  expect(cart.total.value).toBe('57.80')
  // The second to fourth calls: tea added, pot added, tea repeated. Only the repeat goes out
  // without a sell type.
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

const teaLine = { name: '茶', img: '', cost: '9.90', count: '1', have_det: 0 }
const potLine = { name: '粥', img: '', cost: '28.10', count: 1, have_det: 1, gg: [{ attrname: '小锅' }] }

it.each<[string, CartLine[] | undefined, string]>([
  ['the same, also a dish that was still on its way', [potLine, teaLine], 'true 茶 粥小锅'],
  ['more', [{ ...teaLine, count: 2 }, potLine], 'false 茶 茶 粥小锅'],
  ["another guest's", [{ ...teaLine, name: '汤' }], 'false 汤'],
  ['nothing', undefined, 'false '],
])('is ordered only as shown: the backend holds %s', async (_case, list, outcome) => {
  const cart = useCart(() => 7)
  // The answer takes 20 ms, so both dishes are still missing from the copy when the comparison is
  // asked for.
  vi.mocked(cartApi.create).mockReturnValue(new Promise((resolve) => setTimeout(resolve, 20, ok)))
  void cart.add(tea)
  void cart.add(pot)
  vi.spyOn(cartApi, 'init').mockResolvedValue({ ...ok, data: { list, sum: '' } })
  const isAsShown = await cart.isAsShown([tea.goods, pot.goods])
  const units = cart.entries.value.flatMap(({ choice, count }) =>
    Array<string>(count).fill(choice.goods.name + optionNames(choice)),
  )
  expect(`${isAsShown} ${units.join(' ')}`).toBe(outcome)
  // The first call has taken over the backend's cart where it differed, so a second one agrees. It
  // does so even without a menu, because units are compared by name.
  expect(await cart.isAsShown([])).toBe(true)
})

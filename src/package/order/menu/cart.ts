import { computed, shallowRef } from 'vue'
import { cartApi } from '@/common/api/cart'
import type { MenuGoods } from '@/common/api/records/menu'
import type { Id } from '@/common/lib/http'
import { perform } from '@/common/use/perform'
import { sameCode, sumYuan } from '@/common/values'
import { type GoodsChoice, hasOptions, lineTotal, normo_price, specIds } from '@/features/goods/options'

const DINE_IN = 1

export interface CartEntry {
  key: string
  choice: GoodsChoice
  count: number
}

/** With the goods id, since an option may have the same id as another goods item. */
const keyOf = (choice: GoodsChoice) => `${choice.goods.id}:${specIds(choice)}`
const wireOf = (choice: GoodsChoice) =>
  [choice.goods.id, hasOptions(choice.goods) ? 2 : 1, specIds(choice)] as const

export const entryTotal = ({ choice, count }: CartEntry) => lineTotal(normo_price(choice), count)

/** The counter cart. The backend holds it; this copy follows each step that the backend has accepted. */
export function useCart(shopId: () => Id) {
  const entries = shallowRef<CartEntry[]>([])
  const running = new Set<Promise<unknown>>()

  const countOf = (choice: GoodsChoice) => entries.value.find(({ key }) => key === keyOf(choice))?.count ?? 0
  const countWhere = (fits: (goods: MenuGoods) => boolean) =>
    entries.value.reduce((sum, { choice, count }) => sum + (fits(choice.goods) ? count : 0), 0)

  function change(choice: GoodsChoice, by: 1 | -1) {
    const entry = { key: keyOf(choice), choice, count: countOf(choice) + by }
    const byKey = new Map(entries.value.map((old) => [old.key, old])).set(entry.key, entry)
    entries.value = [...byKey.values()].filter(({ count }) => count > 0)
  }

  async function track(step: Promise<unknown>) {
    running.add(step)
    await step.finally(() => running.delete(step))
  }
  const settled = () => Promise.allSettled(running)

  const create = (choice: GoodsChoice, sellType?: number) =>
    track(cartApi.create(shopId(), ...wireOf(choice), sellType).then(() => change(choice, 1)))

  async function clear() {
    await settled()
    const before = entries.value
    entries.value = []
    try {
      await perform(() => cartApi.clear(shopId()), { toast: '清空成功' })
    } catch (reason) {
      entries.value = before
      throw reason
    }
  }

  return {
    entries,
    total: computed(() => sumYuan(entries.value.map(entryTotal))),
    count: computed(() => countWhere(() => true)),
    countOf,
    /** All option combinations together. */
    countOfGoods: (goodsId: Id) => countWhere(({ id }) => sameCode(id, goodsId)),
    countOfCategory: (categoryId: Id) => countWhere(({ typeid }) => sameCode(typeid, categoryId)),
    /** Every visit starts with an empty cart: what a former guest left must not be ordered. */
    async start() {
      await cartApi.init(shopId())
      await cartApi.clear(shopId(), DINE_IN)
    },
    add: (choice: GoodsChoice) => create(choice, DINE_IN),
    /** One more of what is in the cart already. */
    repeat: (choice: GoodsChoice) => create(choice),
    reduce: (choice: GoodsChoice) =>
      track(cartApi.reduce(shopId(), ...wireOf(choice)).then(() => change(choice, -1))),
    clear,
    /** Resolves when all steps tapped so far have been answered, so that no dish arrives after its order. */
    settled,
  }
}

export type Cart = ReturnType<typeof useCart>

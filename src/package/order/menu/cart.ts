import { computed, shallowRef } from 'vue'
import { cartApi } from '@/common/api/cart'
import type { CartLine, MenuGoods, MenuGroup } from '@/common/api/records/menu'
import type { Id } from '@/common/lib/http'
import { perform } from '@/common/use/perform'
import { listOf, type MaybeList, sameCode, sumYuan } from '@/common/values'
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

const optionNamed = (name: string, groups?: MaybeList<MenuGroup>) =>
  listOf(groups)
    .flatMap(({ childs }) => listOf(childs))
    .find(({ attrname }) => attrname === name)

/** A line of the backend's cart. It names goods and options without their ids, which the menu knows. */
function entryOf({ gg, count, ...line }: CartLine, menu: MenuGoods[]): CartEntry {
  const goods = menu.find(({ name }) => name === line.name) ?? {
    ...line,
    id: line.name,
    typeid: '',
    descgoods: '',
    sellcount: 0,
  }
  const choice: GoodsChoice = { goods, required: [], optional: [] }
  for (const { attrname } of listOf(gg)) {
    const required = optionNamed(attrname, goods.product_attr?.required)
    const optional = optionNamed(attrname, goods.product_attr?.not_required)
    if (required) choice.required.push(required)
    else choice.optional.push(optional ?? { id: 0, attrname, cost: 0 })
  }
  return { key: keyOf(choice), choice, count: Number(count) || 0 }
}

/** Each unit by its name, since ids are not at hand on both sides. */
const contentOf = (entries: CartEntry[]) =>
  entries
    .flatMap(({ choice, count }) => {
      const options = [...choice.required, ...choice.optional].map(({ attrname }) => attrname)
      return Array<string>(count).fill(JSON.stringify([choice.goods.name, options.sort()]))
    })
    .sort()
    .join()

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
  /** Resolves when all steps tapped so far have been answered, so that no dish arrives after its order. */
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

  /**
   * To be asked before the cart is ordered: the phones of a shop share one, and each that starts an order empties it.
   * False if the backend's cart was not what this phone has shown; from then on it is.
   */
  async function isAsShown(menu: MenuGoods[]) {
    const { data } = await perform(() => settled().then(() => cartApi.init(shopId())))
    const held = listOf(data?.list).map((line) => entryOf(line, menu))
    if (contentOf(held) === contentOf(entries.value)) return true
    entries.value = held
    return false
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
    isAsShown,
  }
}

export type Cart = ReturnType<typeof useCart>

import { reactive, ref, shallowRef } from 'vue'
import { activityApi } from '@/common/api/activity'
import type { SetMeal } from '@/common/api/records/coupon'
import type { Id } from '@/common/lib/http'
import { type Figure, listOf } from '@/common/values'
import { currentShopId } from '@/store/activity'

declare module '@/platform/events' {
  interface AppEvents {
    /** The price of a set meal that has been confirmed. */
    price: string | undefined
  }
}

/** A goods item with one combination of its options; `ggids` is empty without options. */
export interface Dish {
  goodsid: Id
  typeid: Id
  ggids: string
}

const keyOf = (goodsId: Id, optionIds = '') => `${goodsId}:${optionIds || ''}`

/** The set meal that the backend keeps for a coupon. Every change is sent at once, and the meal is read again. */
export function useSetMeal(id: Id) {
  const meal = shallowRef<SetMeal>()
  const counts = ref(new Map<string, number>())
  /** By category: how many of its dishes the customer may have, while that is being typed. */
  const typed = reactive(new Map<Id, string>())
  let newestRequest = 0

  async function read() {
    const request = ++newestRequest
    const { data } = await activityApi.choicedDishesList(currentShopId(), id)
    // Ignore a stale response: the meal has been changed since.
    if (request !== newestRequest) return
    meal.value = data
    const groups = listOf(data?.choicedishes)
    for (const typeid of typed.keys())
      if (!groups.some((group) => group.typeid === typeid)) typed.delete(typeid)
    const dishes = groups.flatMap(({ goodsid }) => listOf(goodsid))
    counts.value = new Map(dishes.map((dish) => [keyOf(dish.id, dish.attrids), Number(dish.count)]))
  }

  const countOf = ({ goodsid, ggids }: Dish) => counts.value.get(keyOf(goodsid, ggids)) ?? 0

  async function change(dish: Dish, by: 1 | -1) {
    await activityApi.deleteOrAddDishes({ shopid: currentShopId(), ...dish, status: by > 0 ? 1 : 2, id })
    counts.value.set(keyOf(dish.goodsid, dish.ggids), Math.max(countOf(dish) + by, 0))
    void read()
  }

  /** Sets how many dishes of a group the customer may have. */
  async function setUsable(typeid: Id, num?: Figure) {
    await activityApi.fillInNum({ shopid: currentShopId(), typeid, num: num || 1, id })
    typed.delete(typeid)
    await read()
  }

  return {
    meal,
    typed,
    read,
    countOf,
    add: (dish: Dish) => change(dish, 1),
    reduce: (dish: Dish) => change(dish, -1),
    setUsable,
  }
}

export type Composer = ReturnType<typeof useSetMeal>

/** Cut after the third decimal, without trailing zeros; empty for nothing. */
export const retain_two = (yuan?: Figure) =>
  Math.floor(Number((Number(yuan) * 1000).toPrecision(15))) / 1000 || ''

import { computed, reactive, ref, watch } from 'vue'
import { orderApi } from '@/common/api/order'
import type { RiderOrderList } from '@/common/api/records/order'
import { ignoreFailure } from '@/common/failure'
import { useLatestAnswer } from '@/common/use/latestAnswer'
import { usePager } from '@/common/use/pager'
import { wait } from '@/platform/clock'
import { failLocating, useRiderAddress } from './riderAddress'
import { ordersOf } from './riderCard/orders'
import { getRiderFilterParams } from './riderFilter'
import { useVisibleRefresh } from './visibleRefresh'

interface RiderTab {
  /** The backend's number for it. */
  key: number
  name: string
  badge?: 'wait_num' | 'send_num' | 'over_num'
}

export const riderTabs: RiderTab[] = [
  { key: 1, name: '新订单', badge: 'wait_num' },
  { key: 2, name: '待取货', badge: 'send_num' },
  { key: 5, name: '配送中' },
  { key: 3, name: '完成', badge: 'over_num' },
  { key: 4, name: '取消' },
]

/** Milliseconds for which a list waits for a newer position than the last known one. */
const PATIENCE = 1500

/** A rider's orders around a place, tab by tab. `isOnTop`: no other page covers the board. */
export function useRiderBoard(isOnTop: () => boolean) {
  const current = ref(0)
  const filterId = ref<number | ''>('')
  const { answer, keep } = useLatestAnswer<RiderOrderList>()
  const address = useRiderAddress(() => {
    clear()
    return list.value.reload()
  })
  const { riderAddress } = address

  async function ask(type: number, page: number) {
    const { lat, lng } = riderAddress.value ?? {}
    const query = { page, type, lat, lng, all_search: filterId.value || 1 }
    const request = orderApi.riderAppOrder({ ...query, ...getRiderFilterParams() })
    const { list: rows, total } = await keep(request)
    return { rows, total }
  }

  const followsEnd = (): boolean => isScrolledDown.value
  const lists = riderTabs.map(({ key }) =>
    reactive(usePager((page) => ask(key, page), { id: (card) => ordersOf(card)[0]?.id, followsEnd })),
  )
  const list = computed(() => lists[current.value]!)
  /** Orders of the former place, sorting or filter must not stand under the new one. */
  const clear = () => lists.forEach((list) => list.clear())
  watch(filterId, clear, { flush: 'sync' })

  /** Ids of orders, so that ticks outlive a fresh reading of the list. */
  const ticked = ref(new Set<number>())
  function tick(ids: number[], isTicked: boolean) {
    for (const id of ids) ticked.value[isTicked ? 'add' : 'delete'](id)
  }

  /** Indoors, where the phone is slow to find itself or cannot, the last known position serves as well. */
  function settle() {
    const settled = address.settle()
    return riderAddress.value ? Promise.race([settled.catch(ignoreFailure), wait(PATIENCE)]) : settled
  }

  const filterKey = () => JSON.stringify(getRiderFilterParams())
  let lastRiderFilterKey = filterKey()

  /** Page 1 of the chosen tab, as the user asked for it. */
  async function initOrder() {
    lastRiderFilterKey = filterKey()
    ticked.value.clear()
    await settle().catch((reason: unknown) => {
      // A toast lies over the whole app, so a covered board must not show one.
      if (isOnTop()) failLocating(reason)
      throw reason
    })
    await list.value.reload()
  }

  /** Some orders have changed: the list stays where it is under the finger. */
  async function renewQuietly(renew: () => Promise<void>) {
    // Back from the filter page with another filter: the pages at hand no longer apply.
    if (filterKey() !== lastRiderFilterKey) {
      clear()
      return initOrder().catch(ignoreFailure)
    }
    await settle().catch(ignoreFailure)
    if (riderAddress.value) await renew().catch(ignoreFailure)
  }

  const { isScrolledDown, refresh, onScroll } = useVisibleRefresh(list)
  const refreshQuietly = (isBackground = false) => renewQuietly(() => refresh(isBackground))

  /** An action may have changed cards on any loaded page. */
  function orderRiderListChange() {
    ticked.value.clear()
    return renewQuietly(() => list.value.renew())
  }

  return {
    ...address,
    current,
    filterId,
    answer,
    list,
    ticked,
    tick,
    initOrder,
    refreshQuietly,
    onScroll,
    orderRiderListChange,
  }
}

import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { orderApi } from '@/common/api/order'
import type { OrderFlags, OrderList, OrderTabId, SendCounts } from '@/common/api/records/order'
import { useLatestAnswer } from '@/common/use/latestAnswer'
import { usePager } from '@/common/use/pager'
import { keepFlags } from '@/features/orders/card/context'
import { seconds } from '@/platform/clock'
import { cancelPendingToast } from '@/platform/notice'
import { type BoardOrder, boardOrders, hasTurnedLate, isOverdue, untilNextDeadline } from './rows'
import { tabs } from './tabs'
import { useVisibleRefresh } from './visibleRefresh'

/** The filter of the 待完成 tab: the kind of order, and a time once one has been chosen. */
export interface SendFilter {
  type: number
  time: number | ''
}

/** The board's lists, sort order and filters. `alongside` runs with each request for page 1. */
export function useBoard(alongside = () => {}) {
  const current = ref(0)
  const filterId = ref<number | ''>(0)
  const is_send = ref<SendFilter>({ type: 0, time: '' })

  const { answer, keep } = useLatestAnswer<OrderList>()
  /** Counts of the sub-tabs of 待完成. An answer without them leaves them as they are. */
  const sendCounts = shallowRef<SendCounts>()
  watch(answer, ({ is_send: counts }) => (sendCounts.value = counts ?? sendCounts.value))
  /** The last known page count of each tab, which is sent back with later requests. */
  const counts: Partial<Record<OrderTabId, number>> = {}

  function ask(tab: OrderTabId, page: number, id?: number) {
    const { time, type } = tab === 'is_send' ? is_send.value : { time: 0, type: 0 }
    return orderApi.list({
      type: tab,
      page,
      loadMore: page <= (counts[tab] ?? 1),
      count: counts[tab],
      id,
      table: '',
      is_liu: 1,
      all_search: filterId.value,
      search_service: 0,
      waitsend_search_beihuo: 0,
      waitsend_search_type: 0,
      issend_search_time: time || 0,
      issend_search_type: type,
    })
  }

  async function readPage(tab: OrderTabId, page: number) {
    if (page === 1) alongside()
    const data = await keep(ask(tab, page))
    counts[tab] = data.count
    return { rows: boardOrders(data, tab, seconds()), pages: data.count }
  }

  /** An order must not drop off the end of the list while the user may see it, or has ticked it. */
  const followsEnd = (): boolean =>
    isScrolledDown.value || list.value.rows.some((order) => order.overOrderCheck)
  const lists = tabs.map(({ id: tab }) =>
    reactive(usePager((page) => readPage(tab, page), { id: ({ id }) => id, renewed: keepFlags, followsEnd })),
  )
  const tab = computed(() => tabs[current.value]!.id)
  const list = computed(() => lists[current.value]!)
  // Trim the list of the tab that is left: rendering all of it on return would take a slow phone seconds.
  watch(current, (_, left) => lists[left]!.leave())
  /** Orders of a former choice must not stand under the next one. */
  const clear = () => lists.forEach((list) => list.clear())
  // Synchronous, since the reload follows at once.
  watch([filterId, is_send], clear, { flush: 'sync' })

  /** Reservations are drawn above all other orders, whichever page they came with. */
  const hasRestOnTop = () =>
    list.value.rows.some((order) => order.variant !== 'order' && !list.value.isOnFirstPage(order))
  const { isScrolledDown, refresh: renewVisible, onScroll } = useVisibleRefresh(list, hasRestOnTop)

  async function refresh(isBackground = false) {
    await renewVisible(isBackground)
    // The pages that were not read follow the clock too.
    const isUnmarked = (order: BoardOrder) => hasTurnedLate(order, seconds())
    if (timedOrders().some(isUnmarked)) setFlags(isUnmarked, { _overtime: true })
  }

  /** Reloads the current tab from page 1. */
  const initOrder = () => list.value.reload()

  /** Reloads one order after an action. Its card is replaced, or removed if the order has left the tab. */
  async function getOrderItemInfo(id: number) {
    const asked = tab.value
    const { renewRow, rows } = list.value
    try {
      await renewRow(id, async () => {
        const { data } = await ask(asked, 1, id)
        const [order] = boardOrders(data, asked, seconds())
        // A reservation read by itself may come as an ordinary order: the card keeps its kind, and so its place.
        return order && { ...order, variant: rows.find((row) => row.id === id)?.variant ?? order.variant }
      })
    } catch (reason) {
      // The board says itself that it is out of date. The message that the action has succeeded stays.
      cancelPendingToast()
      throw reason
    }
  }

  /** Only new orders have deadlines. */
  const timedOrders = () => (tab.value === 'wait' ? list.value.rows : [])
  const isOverdueBelow = (order: BoardOrder) =>
    isOverdue(order, seconds()) && !list.value.isOnFirstPage(order)

  /** Near the top only page 1 is read, which would never show that an overdue order below it has moved on. */
  function untilChange() {
    const followed = timedOrders().filter((order) => isScrolledDown.value || !isOverdueBelow(order))
    return untilNextDeadline(followed, seconds())
  }

  const overduePages = () =>
    isScrolledDown.value && timedOrders().some(isOverdueBelow) ? list.value.renewedPages() : 1

  /** Sets UI flags on the matching orders. */
  function setFlags(isMeant: (order: BoardOrder) => boolean, flags: Partial<OrderFlags>) {
    list.value.update((rows) => rows.map((order) => (isMeant(order) ? { ...order, ...flags } : order)))
  }

  return {
    current,
    filterId,
    is_send,
    answer,
    sendCounts,
    tab,
    list,
    clear,
    initOrder,
    refresh,
    onScroll,
    getOrderItemInfo,
    untilChange,
    overduePages,
    setFlags,
  }
}

export type Board = ReturnType<typeof useBoard>

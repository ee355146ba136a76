import { computed, reactive, ref, shallowRef, triggerRef } from 'vue'
import { orderApi } from '@/common/api/order'
import type { OrderFlags, OrderList, ShownOrder } from '@/common/api/records/order'
import { ignoreFailure } from '@/common/failure'
import { hideLoading, showLoading } from '@/platform/notice'
import {
  allRows,
  appendRows,
  mapRows,
  noRows,
  renewRows,
  type Rows,
  showOrders,
  splitReservations,
  withFlags,
} from './rows'
import { type BoardTab, tabs } from './tabs'

/** So many pages are read again when orders have changed; further down the next scroll brings news. */
const RENEWED_PAGES = 10

/** What a tab holds. */
interface TabState {
  tab: BoardTab
  rows: Rows
  /** Pages read, pages there are, and orders on a page. */
  page: number
  count: number
  perPage: number
  /** Cards that have left since the last load: the backend's pages have moved up by as many. */
  left: number
  /** Number of the latest load; answers to earlier ones are dropped. */
  question: number
}

export const now = () => Math.floor(Date.now() / 1000)

/** The orders on the board: what is loaded, how it is sorted and filtered, and how it stays true. */
export function useBoard() {
  const current = ref(0)
  const filterId = ref<number | ''>(0)
  const is_send = reactive<{ time: number | ''; type: number }>({ time: '', type: 0 })
  const states = tabs.map((tab): TabState => ({
    tab,
    rows: noRows,
    page: 0,
    count: 0,
    perPage: 0,
    left: 0,
    question: 0,
  }))
  const shown = shallowRef(states[0]!)
  /** The latest answer: badges and counts. */
  const answer = shallowRef<Partial<OrderList>>({})

  async function ask({ tab }: TabState, page: number, id?: number) {
    const { time, type } = tab.id === 'is_send' ? is_send : { time: 0, type: 0 }
    const { data } = await orderApi.list({
      type: tab.id,
      page,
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
    return data
  }

  /** The cards for one or several answers. Those that stand in `before` keep their ticks. */
  function rowsOf({ tab }: TabState, answers: OrderList[], before: Rows): Rows {
    const known = allRows(before)
    const show = (orders: OrderList['list']) => appendRows([], showOrders(orders, tab.id, known, now()))
    return {
      list: show(answers.flatMap(({ list }) => list)),
      ...splitReservations(show(answers.flatMap(({ yuye_list }) => yuye_list))),
    }
  }

  function settle(state: TabState, change: Partial<TabState>, latest?: OrderList) {
    Object.assign(state, change)
    if (latest) {
      state.count = latest.count
      answer.value = latest
    }
    if (state === shown.value) triggerRef(shown)
  }

  /** Page 1 of the chosen tab, as the user asked for it. */
  async function initOrder() {
    const state = states[current.value]!
    shown.value = state
    const question = ++state.question
    showLoading()
    try {
      const latest = await ask(state, 1)
      if (question !== state.question) return
      const rows = rowsOf(state, [latest], noRows)
      settle(state, { rows, page: 1, perPage: latest.list.length, left: 0 }, latest)
    } finally {
      if (state === shown.value) hideLoading()
    }
  }

  /** Loads that only add to what is shown run one after the other. */
  let lastInTurn: Promise<void> = Promise.resolve()
  function inTurn(load: (state: TabState) => Promise<void>) {
    lastInTurn = lastInTurn.then(() => load(shown.value)).catch(ignoreFailure)
    return lastInTurn
  }

  async function renew(state: TabState) {
    isStale = false
    const question = ++state.question
    const pages = Math.min(Math.max(1, state.page), RENEWED_PAGES)
    const answers = await Promise.all(Array.from({ length: pages }, (_, index) => ask(state, index + 1)))
    if (question !== state.question) return
    const read = rowsOf(state, answers, state.rows)
    const isAll = pages >= state.page
    const rows = mapRows(state.rows, (list, name) => renewRows(list, read[name], isAll))
    settle(state, { rows, page: Math.max(1, state.page), left: 0 }, answers[0])
  }

  let isStale = false
  /** Reads the cards at hand again, since some orders have changed. The list stays where it is under the finger. */
  function refreshQuietly() {
    if (isStale) return
    isStale = true
    void inTurn(renew)
  }

  const isPaging = ref(false)
  /** The next page. Where cards have left, the pages before it are read once more, or orders would be skipped. */
  async function readOn(state: TabState) {
    const question = ++state.question
    const next = state.page + 1
    const moved = state.perPage ? Math.ceil(state.left / state.perPage) : 0
    for (let page = Math.max(1, next - moved); page <= next; page++) {
      const latest = await ask(state, page)
      if (question !== state.question) return
      const read = rowsOf(state, [latest], state.rows)
      settle(state, { rows: mapRows(state.rows, (list, name) => appendRows(list, read[name])) }, latest)
    }
    settle(state, { page: next, left: 0 })
  }

  async function onScrollBottom() {
    const { page, count } = shown.value
    if (isPaging.value || !page || page >= count) return
    isPaging.value = true
    await inTurn(readOn)
    isPaging.value = false
  }

  /** Reads one order again after an action: its card is replaced, or leaves with the order. */
  async function getOrderItemInfo(id: number) {
    const state = shown.value
    const data = await ask(state, 1, id)
    const order = data.list[0] ?? data.yuye_list[0]
    const [card] = order ? showOrders([order], state.tab.id, [], now()) : []
    const hadCard = allRows(state.rows).some((row) => row.id === id)
    const rows = mapRows(state.rows, (list) =>
      card ? list.map((row) => (row.id === id ? card : row)) : list.filter((row) => row.id !== id),
    )
    settle(state, { rows, left: state.left + Number(hadCard && !card) })
  }

  /** Changes what the page itself keeps with some of its orders. */
  function setFlags(isMeant: (order: ShownOrder) => boolean, change: Partial<OrderFlags>) {
    const changed = (row: ShownOrder) => (isMeant(row) ? withFlags(row, change) : row)
    settle(shown.value, { rows: mapRows(shown.value.rows, (list) => list.map(changed)) })
  }

  return {
    current,
    filterId,
    is_send,
    answer,
    isPaging,
    state: computed(() => ({ ...shown.value })),
    initOrder,
    refreshQuietly,
    onScrollBottom,
    getOrderItemInfo,
    setFlags,
  }
}

export type Board = ReturnType<typeof useBoard>

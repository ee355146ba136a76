import { onScopeDispose, type Ref, watch } from 'vue'
import { $WS } from '@/common/lib/webSocket'
import { topPage } from '@/platform/navigation'
import { onHide, onShow, usePage, usePageEvent } from '@/platform/page'
import { whenSignInSettled } from '@/store/gate'
import { useSystem } from '@/store/system'

interface Board {
  list: Ref<{ rows: unknown[]; failures: number }>
  /** Reads the orders at hand again: some have changed, or may have while the page was not on top. */
  refresh: () => unknown
  /** One order has changed. */
  refreshOrder: (id: number) => unknown
  /** Seconds until the orders at hand change by themselves; 0 when that is overdue. */
  untilChange?: () => number | undefined
}

/** Seconds between readings while an order is overdue, or the backend cannot be reached; then ever more. */
const PAUSE = 4
const LONGEST_PAUSE = 60
/** Timers cannot wait for weeks. */
const HOUR = 3600

/**
 * Keeps a board in step with the backend: its socket, push messages, the clock, and what other pages do to an
 * order. Boards appear once the member is known, when their page has long been shown.
 */
export function useLiveOrders({ list, refresh, refreshOrder, untilChange }: Board) {
  const system = useSystem()
  let isOnTop = topPage() === usePage()
  let timer: ReturnType<typeof setTimeout> | undefined

  /** One timer for the page, set anew by each reading. */
  function plan() {
    clearTimeout(timer)
    const { failures } = list.value
    const seconds = failures ? Math.min(PAUSE * failures, LONGEST_PAUSE) : untilChange?.()
    if (isOnTop && seconds !== undefined) timer = setTimeout(refresh, 1000 * Math.min(seconds || PAUSE, HOUR))
  }
  watch([() => list.value.rows, () => list.value.failures], plan)

  function subscribe() {
    const { uid = '', real_shopid = '' } = system.loginInfo
    $WS.init(uid, real_shopid)
  }
  const breakOrder = () => whenSignInSettled(() => void refresh())
  subscribe()
  $WS.onRefresh = refresh
  system.setBreakOrder(breakOrder)
  usePageEvent('uploadOrderItemInfo', refreshOrder)

  onShow(() => {
    isOnTop = true
    subscribe()
    refresh()
  })
  onHide(() => {
    isOnTop = false
    clearTimeout(timer)
  })
  onScopeDispose(() => {
    clearTimeout(timer)
    if (system.breakOrder === breakOrder) system.setBreakOrder(() => {})
    if ($WS.onRefresh === refresh) $WS.onRefresh = undefined
  })
}

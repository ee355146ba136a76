import { onScopeDispose, type Ref, watch } from 'vue'
import { $WS } from '@/common/lib/webSocket'
import { topPage } from '@/platform/navigation'
import { onHide, onShow, usePage, usePageEvent } from '@/platform/page'
import { whenSignInSettled } from '@/store/gate'
import { useSystem } from '@/store/system'

declare module '@/platform/events' {
  interface AppEvents {
    /** The order with this id has changed: the lists read it again. */
    uploadOrderItemInfo: number
  }
}

interface Board {
  list: Ref<{ rows: unknown[]; failures: number }>
  /** Reads the orders again. `isBackground`: the page is not on top, or this is only a periodic check. */
  refresh: (isBackground: boolean) => unknown
  /** One order has changed. */
  refreshOrder: (id: number) => unknown
  /** Seconds until the orders at hand change by themselves; 0 when that is overdue. */
  untilChange?: () => number | undefined
  /** How many new orders wait for the shop, once that is known. */
  newOrders?: () => number | undefined
}

/** Seconds between readings while an order is overdue, or the backend cannot be reached; then ever more. */
const PAUSE = 4
/** So often orders are read in any case: the socket and the pushes may be cut off. */
const LONGEST_PAUSE = 60
/** After so many seconds without an answer they are asked for again: the connection may be dead. */
const HANGING = 10

/** Milliseconds that a frame and a push wait for each other, so that one order costs one request. */
const FRAME_WAIT = 30
const PUSH_WAIT = 300

/** Milliseconds by which the push of an order may come later than its card, or earlier. */
const LATE = 5000
const EARLY = 30_000

/**
 * Keeps a board in step with the backend: its socket, push messages, the clock, and what other pages do to an
 * order. Boards appear once the member is known, when their page has long been shown.
 */
export function useLiveOrders({ list, refresh, refreshOrder, untilChange, newOrders }: Board) {
  const system = useSystem()
  let isOnTop = topPage() === usePage()
  let timer: ReturnType<typeof setTimeout> | undefined

  /** One timer for the page, set anew by each reading and by its answer. */
  function readIn(seconds: number) {
    clearTimeout(timer)
    // A retry repeats the whole refresh that failed.
    timer = setTimeout(() => read(!list.value.failures), 1000 * Math.min(seconds, LONGEST_PAUSE))
  }
  function read(isPeriodic = false) {
    readIn(HANGING)
    void refresh(isPeriodic || !isOnTop)
  }

  /** Timers of the frames and pushes that have not been acted on. The first to fire serves them all. */
  const signals: ReturnType<typeof setTimeout>[] = []
  const clearSignals = () => signals.splice(0).forEach(clearTimeout)
  function readSignalled() {
    clearSignals()
    whenSignInSettled(read)
  }
  const onFrame = () => void signals.push(setTimeout(readSignalled, FRAME_WAIT))

  function plan() {
    const { failures } = list.value
    const due = failures * PAUSE || (untilChange?.() ?? LONGEST_PAUSE)
    readIn(isOnTop ? due || PAUSE : LONGEST_PAUSE)
  }
  watch([() => list.value.rows, () => list.value.failures], plan)

  function subscribe() {
    const { uid = '', real_shopid = '' } = system.loginInfo
    $WS.init(uid, real_shopid)
  }
  let pushed = 0
  function breakOrder() {
    pushed = Date.now()
    signals.push(setTimeout(readSignalled, PUSH_WAIT))
  }
  /** New orders whose push was lost, as while the phone had no network, are heard all the same. */
  function announce() {
    if (Date.now() - pushed > LATE + EARLY) void system.player?.([])
  }
  watch(
    () => newOrders?.(),
    (count = 0, before = Infinity) => count > before && setTimeout(announce, LATE),
  )
  subscribe()
  $WS.onRefresh = onFrame
  system.setBreakOrder(breakOrder)
  usePageEvent('uploadOrderItemInfo', refreshOrder)

  onShow(() => {
    isOnTop = true
    subscribe()
    read()
  })
  onHide(() => {
    isOnTop = false
    plan()
  })
  onScopeDispose(() => {
    clearTimeout(timer)
    clearSignals()
    if (system.breakOrder === breakOrder) system.setBreakOrder(() => {})
    if ($WS.onRefresh === onFrame) $WS.onRefresh = undefined
  })
}

import { onScopeDispose, type Ref, watch } from 'vue'
import { $WS } from '@/common/lib/webSocket'
import { topPage } from '@/platform/navigation'
import { onHide, onShow, usePage, usePageEvent } from '@/platform/page'
import { trySound } from '@/platform/sound'
import { unlessRestarting } from '@/store/gate'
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
  /** Seconds until the next deadline of a loaded order; 0 if one has passed. */
  untilChange?: () => number | undefined
  /** How many pages must be read to follow the overdue orders in view. */
  overduePages?: () => number
  /** How many new orders wait for the shop, once that is known. */
  newOrders?: () => number | undefined
}

/** Seconds between refreshes, for each page read, while an order is overdue. After failed requests, multiplied by their number. */
const PAUSE = 4
/** Poll at least this often, in seconds, in case the socket and pushes are down. */
const LONGEST_PAUSE = 60
/** Seconds without a response after which the request is repeated. */
const HANGING = 10

/** Milliseconds that a frame and a push wait for each other, so that one order costs one request. */
const FRAME_WAIT = 30
const PUSH_WAIT = 300

/** Milliseconds by which an order's push may arrive after, or before, its card. */
const LATE = 5000
const EARLY = 30_000

/**
 * Refreshes a board on socket frames, push messages, timers and order changes made by other pages. A board mounts
 * only once the member has loaded, so it misses its page's first `onShow`.
 */
export function useLiveOrders({
  list,
  refresh,
  refreshOrder,
  untilChange,
  overduePages = () => 1,
  newOrders,
}: Board) {
  const system = useSystem()
  let isOnTop = topPage() === usePage()
  let timer: ReturnType<typeof setTimeout> | undefined

  /** Schedules the next refresh. Each request and each response resets this one timer. */
  function readIn(seconds: number) {
    clearTimeout(timer)
    // A retry repeats the whole refresh that failed, and an overdue order may lie below page 1.
    const isPeriodic = () => !list.value.failures && overduePages() === 1
    timer = setTimeout(() => read(isPeriodic()), 1000 * Math.min(seconds, LONGEST_PAUSE))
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
    unlessRestarting(read)
  }
  const onFrame = () => void signals.push(setTimeout(readSignalled, FRAME_WAIT))

  function plan() {
    const { failures } = list.value
    const due = failures * PAUSE || (untilChange?.() ?? LONGEST_PAUSE)
    readIn(isOnTop ? due || PAUSE * overduePages() : LONGEST_PAUSE)
  }
  watch([() => list.value.rows, () => list.value.failures, overduePages], plan)

  function subscribe() {
    const { uid = '', real_shopid = '' } = system.loginInfo
    $WS.init(uid, real_shopid)
  }
  let pushed = 0
  function breakOrder() {
    pushed = Date.now()
    signals.push(setTimeout(readSignalled, PUSH_WAIT))
  }
  /** Plays the chime for new orders whose push was lost, for example while the phone was offline. */
  function announce() {
    // The difference is negative after the phone's clock has been put back.
    if (Math.abs(Date.now() - pushed) > LATE + EARLY) void system.player?.([])
  }
  watch(
    () => newOrders?.(),
    (count = 0, before = Infinity) => count > before && setTimeout(announce, LATE),
  )
  trySound()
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

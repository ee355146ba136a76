import { play } from '@/common/lib/player'
import { $WS } from '@/common/lib/webSocket'
import { onReady, onShow, usePageEvent } from '@/platform/page'
import { whenSignInSettled } from '@/store/gate'
import { useSystem } from '@/store/system'

interface Reactions {
  /** Orders have changed, or may have while the page was not on top. */
  refresh: () => unknown
  /** One order has changed. */
  refreshOrder: (id: number) => unknown
}

/** Keeps a board in step with the backend: its socket, push messages, and what other pages do to an order. */
export function useLiveOrders({ refresh, refreshOrder }: Reactions) {
  const system = useSystem()
  let isOpening = true
  let refreshDetail: (() => unknown) | undefined

  usePageEvent('refreshOrderDetail', (reload: () => unknown) => (refreshDetail = reload))
  usePageEvent('uploadOrderItemInfo', refreshOrder)

  system.setBreakOrder(() => {
    refreshDetail?.()
    whenSignInSettled(() => void refresh())
  })
  $WS.onRefresh = refresh

  onReady(() => system.setPlayer(play))
  onShow(() => {
    const { uid = '', real_shopid = '' } = system.loginInfo
    $WS.init(uid, real_shopid)
    if (!isOpening) refresh()
    isOpening = false
  })
}

import { config, CONST, services } from '@/common/config'
import { on } from '@/platform/events'
import { navigateTo, topPage } from '@/platform/navigation'
import { getStorage } from '@/platform/storage'
import { type PushPayload, useSystem } from '@/store/system'
import { speechToken } from './speech'

declare module '@/platform/events' {
  interface AppEvents {
    /** The order detail hands over the function that reloads it. */
    refreshOrderDetail: () => unknown
  }
}

/** New-order sounds by the kind of order: delivery, dine-in, errand. */
const orderSounds = ['newWaiMai', 'newTangShi', 'newPaoTui'].map(
  (name) => `${config.domain}/uploads/static/${name}.mp3`,
)

/** Reloads the latest order detail page while it is open. Kept here because it can open before the board. */
let refreshDetail: (() => unknown) | undefined
on('refreshOrderDetail', (reload) => {
  refreshDetail = reload
  topPage()?.hooks.unload.add(() => (refreshDetail = undefined))
})

/** Handles a push message while the app runs. Ignored after a sign-out. */
export function receivePush(payload: PushPayload) {
  if (!getStorage(CONST.LOGIN_INFO)) return
  const { player, breakOrder } = useSystem()
  switch (Number(payload.type)) {
    case 1: {
      const sound = orderSounds[Number(payload.isbefore)]
      void player?.(sound ? [sound] : [])
      refreshDetail?.()
      breakOrder?.(payload)
      break
    }
    case 3:
      return speak(`${payload.deskCode}号桌呼叫收营员`)
    case 5:
      return speak(`【禾畔铺】收款到账${payload.amount}元`)
    case 6:
      return navigateTo('/package2/order/detail/index', { id: payload.orderid })
    case 8:
      refreshDetail?.()
      breakOrder?.(payload)
  }
}

async function speak(text: string) {
  const { player } = useSystem()
  const token = player && (await speechToken())
  if (!token) return
  const query = new URLSearchParams({ tex: text, tok: token, cuid: String(Date.now()), ctp: '1', lan: 'zh' })
  void player([`${services.speech}?${query}`])
}

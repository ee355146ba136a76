import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { perform } from '@/common/use/perform'
import { useCardActions } from '@/features/orders/actions/cards'
import { closeMore, type OrderHost } from '@/features/orders/actions/host'
import { deals } from '@/features/orders/actions/reservation'
import { answerCards, type CardRequest } from '@/features/orders/card/requests'

/** These leave the order as it is. */
// prettier-ignore
const HARMLESS: CardRequest[0][] = [
  'navDetail', 'openLocation', 'callPhone', 'copyPhone', 'callPhoneZiti',
  'handlePrintOrder', 'openMoreList', 'orderOverCheckChange',
]

/**
 * The board's card actions, with the two that differ in the search results. `verify` gives an order as it is now, or
 * ends the action.
 */
export function useSearchActions(host: OrderHost, verify: (order: ShownOrder) => Promise<ShownOrder>) {
  const { actions, isCompleting } = useCardActions(host)

  const answerCard = answerCards(host.refresh, {
    ...actions,
    // An express order also gets the couriers' prices here.
    handleok: (order) => actions.handleok(order, false),
    async stocking(order, step) {
      if (step !== 'reject') return actions.stocking(order, step)
      // No reason is asked for here.
      closeMore(host, order)
      await perform(() => orderApi.dealReservationOrder({ id: order.id, type: deals.cancelWaiting }), {
        toast: true,
      })
      await host.refresh(order.id)
    },
  })

  return {
    async answerCard(order: ShownOrder, request: CardRequest) {
      const [name, step] = request
      // A browser opens the camera for the proof of delivery only right after the tap.
      const isFree = HARMLESS.includes(name) || (name === 'postApiStocking' && step === 'service')
      return answerCard(isFree ? order : await verify(order), request)
    },
    isCompleting,
  }
}

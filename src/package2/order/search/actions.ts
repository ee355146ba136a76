import { orderApi } from '@/common/api/order'
import { perform } from '@/common/use/perform'
import { useCardActions } from '@/features/orders/actions/cards'
import { closeMore, type OrderHost } from '@/features/orders/actions/host'
import { deals } from '@/features/orders/actions/reservation'
import { answerCards } from '@/features/orders/card/requests'

/** The board's card actions, with the two that differ in the search results. */
export function useSearchActions(host: OrderHost) {
  const { actions, isCompleting } = useCardActions(host)

  const answerCard = answerCards(host.refresh, {
    ...actions,
    // An express order also gets the couriers' prices here.
    handleok: (order) => actions.handleok(order, false),
    async stocking(order, step) {
      if (step !== 'reject') return actions.stocking(order, step)
      // No reason is asked for here.
      closeMore(host, order)
      await host.verify?.(order)
      await perform(() => orderApi.dealReservationOrder({ id: order.id, type: deals.cancelWaiting }), {
        toast: true,
      })
      await host.refresh(order.id)
    },
  })

  return { answerCard, isCompleting }
}

/*
 * Merges the action groups into one object that answers a card's requests, all working on the same
 * host.
 */
import type { CardActions } from '../card/requests'
import { useCustomerActions } from './customer'
import { useDispatch } from './dispatch'
import type { OrderHost } from './host'
import { useProgressActions } from './progress'
import { useReservationActions } from './reservation'

/** Everything that an order card can ask of its page. */
export function useCardActions(host: OrderHost) {
  // isCompleting is state for the page and no action, so it is taken out before the spread.
  const { isCompleting, ...reservationActions } = useReservationActions(host)
  const actions: CardActions = {
    ...useProgressActions(host),
    ...useDispatch(host),
    ...useCustomerActions(host),
    ...reservationActions,
    // Flips the tick through the host instead of changing the order here.
    orderOverCheckChange: (order) => host.setFlags(order, { overOrderCheck: !order.overOrderCheck }),
  }
  return { actions, isCompleting }
}

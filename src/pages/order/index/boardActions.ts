import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { useCustomerActions } from '@/features/orders/actions/customer'
import { useDispatch } from '@/features/orders/actions/dispatch'
import type { OrderHost } from '@/features/orders/actions/host'
import { useProgressActions } from '@/features/orders/actions/progress'
import { useReservationActions } from '@/features/orders/actions/reservation'
import type { CardActions } from '@/features/orders/card/requests'
import type { Board } from './board'
import type { ShopSwitches } from './shopSwitches'

/** Everything that the board's cards can ask for. */
export function useBoardActions(board: Board, switches: ShopSwitches, reload: () => unknown) {
  const host: OrderHost = {
    refresh: board.getOrderItemInfo,
    reload,
    asksFirst: () => sameCode(switches.value.order_action_notice, 1),
    setFlags: ({ id }, flags) => board.setFlags((order) => order.id === id, flags),
  }
  const { isCompleting, ...reservationActions } = useReservationActions(host)

  const actions: CardActions = {
    ...useProgressActions(host),
    ...useDispatch(host),
    ...useCustomerActions(host),
    ...reservationActions,
    orderOverCheckChange: (order: ShownOrder) =>
      host.setFlags(order, { overOrderCheck: !order.overOrderCheck }),
  }
  return { actions, isCompleting }
}

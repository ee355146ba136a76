/*
 * Wires the cards' actions to the board: after an action, one order is read again or flagged by
 * its id, while the caller supplies what a full reload does.
 */
import { sameCode } from '@/common/values'
import { useCardActions } from '@/features/orders/actions/cards'
import type { ShopSwitches } from '@/features/orders/shopSwitches'
import type { Board } from './board'

/** Everything that the board's cards can ask for. */
export const useBoardActions = (board: Board, switches: ShopSwitches, reload: () => unknown) =>
  useCardActions({
    refresh: board.getOrderItemInfo,
    reload,
    asksFirst: () => sameCode(switches.value.order_action_notice, 1),
    setFlags: ({ id }, flags) => board.setFlags((order) => order.id === id, flags),
  })

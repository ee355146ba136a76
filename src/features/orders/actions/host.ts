import type { OrderFlags, ShownOrder } from '@/common/api/records/order'

/** The page on which orders are acted upon. */
export interface OrderHost {
  /** Reads an order again after an action on it. */
  refresh: (id: number) => unknown
  /** Reads the list again after an action on more than one order. */
  reload: () => unknown
  /** The shop wants to be asked before each action. */
  asksFirst: () => boolean
  /** Changes what the page keeps with an order. */
  setFlags: (order: ShownOrder, flags: Partial<OrderFlags>) => void
}

export const closeMore = (host: OrderHost, order: ShownOrder) => {
  if (order.moreButtonShow) host.setFlags(order, { moreButtonShow: false })
}

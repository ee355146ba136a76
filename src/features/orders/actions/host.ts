import type { OrderFlags, ShownOrder } from '@/common/api/records/order'

/** What the order actions need from their page. */
export interface OrderHost {
  /** Reads an order again after an action on it. */
  refresh: (id: number) => unknown
  /** Reads the list again after an action on more than one order. */
  reload: () => unknown
  /** The shop's setting to confirm each action in a dialog. */
  asksFirst: () => boolean
  /** Sets the page's UI flags on an order. */
  setFlags: (order: ShownOrder, flags: Partial<OrderFlags>) => void
}

export const closeMore = (host: OrderHost, order: ShownOrder) => {
  if (order.moreButtonShow) host.setFlags(order, { moreButtonShow: false })
}

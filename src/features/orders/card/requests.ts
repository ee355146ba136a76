import type { ShownOrder } from '@/common/api/records/order'
import { renewIfRefused } from '@/common/failure'

/** The backend's names for the steps of an order. */
export type OrderStep = 'domake' | 'unmake' | 'send' | 'over' | 'shipping' | 'service'

/** The actions on a reservation order. */
export type StockingStep =
  | 'stocking'
  | 'stockingInfo'
  | 'reject'
  | 'cancelWaitsend'
  | 'complete'
  | 'cancelStocking'
  | 'cancel'
  | 'cancelFold'

/** The page methods that a card can request, with their arguments after the order. */
interface Requests {
  navDetail: []
  openLocation: []
  callPhone: []
  copyPhone: []
  callPhoneZiti: []
  backHX: []
  /** `zt`: the shop chooses first where the order goes. */
  handleConfirm: [step: OrderStep, zt?: boolean]
  /** 1 takes the proposed courier, 2 asks for another. */
  handleConfirmRider: [decision: 1 | 2]
  collectMoney: []
  /** An express order goes out at once, others first get their couriers' prices. */
  handleok: [isExpress: boolean]
  /** 1 order information, 2 pre-settlement bill. */
  handlePrintOrder: [type: 1 | 2]
  issuingCoupons: []
  stocking: [step: StockingStep]
  postApiStocking: [step: 'shipping' | 'service']
  handleRefund: []
  additionalCharges: []
  wmOrderStockingOpen: []
  openMoreList: []
  refreshOrder: []
  remarkOrder: []
  addBlacklist: []
  addOrderTags: []
  orderOverCheckChange: []
}

export type CardRequest = {
  [Name in keyof Requests]: [name: Name, ...details: Requests[Name]]
}[keyof Requests]

/** The methods that a page with order cards must provide. */
export type CardActions = {
  [Name in keyof Requests]: (order: ShownOrder, ...details: Requests[Name]) => unknown
}

/**
 * Builds the listener for the cards' `action` event. A card shows its old state until the order is reloaded, so a
 * repeat of the same request is ignored until then. `renew` reads an order again that another phone has changed.
 */
export function answerCards(renew: (id: number) => unknown, actions: CardActions) {
  const running = new Set<string>()
  return async (order: ShownOrder, request: CardRequest) => {
    const [name, ...details] = request
    const method = actions[name] as (order: ShownOrder, ...details: unknown[]) => unknown
    const key = JSON.stringify([order.id, ...request])
    if (running.has(key)) return
    running.add(key)
    try {
      await renewIfRefused(
        () => method(order, ...details),
        () => renew(order.id),
      )
    } finally {
      running.delete(key)
    }
  }
}

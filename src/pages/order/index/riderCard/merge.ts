import type { Place, SamePlaceOrder } from '@/common/api/records/order'

declare module '@/platform/events' {
  interface AppEvents {
    /** The rider has chosen another self-pickup point for an order. */
    riderChangePickup: NewPickupShop & Place & { address: string; orderid: string }
  }
}

/** Another order of the same place: taken along, or left out for a reason. */
export interface MergeOrder extends SamePlaceOrder {
  check: boolean
  reason: string
}

export interface MergeTexts {
  hint: string
  /** Before the weight of an order. */
  weight: string
  /** Above the reasons for leaving an order out. */
  reason: string
  noReason: string
}

export const pickupQuickReasons = ['放不下', '订单未备好', '需单独配送']

export const mergeOrders = (orders: SamePlaceOrder[]) =>
  orders.map((order): MergeOrder => ({ ...order, check: true, reason: '' }))

const isLeft = ({ check }: MergeOrder) => !check

export const lacksReason = (others: MergeOrder[]) =>
  others.some((order) => isLeft(order) && !order.reason.trim())

/** What an action sends when it takes others along. */
function merged(ids: number[], others: MergeOrder[]) {
  const idsOf = (orders: MergeOrder[]) => [...ids, ...orders.map(({ id }) => id)].join(',')
  const reasons = others.filter(isLeft).map(({ id, reason }) => [id, reason.trim()])
  return {
    rider_ids: idsOf(others.filter(({ check }) => check)),
    batch_all_ids: idsOf(others),
    not_pick_reason: JSON.stringify(Object.fromEntries(reasons)),
  }
}

interface Proof {
  remark: string
  photos: string[]
}

export const pickupRequest = (quhuoOrderids: number[], others: MergeOrder[], proof: Proof) => ({
  dostring: 'quhuo',
  ...proof,
  ...(others.length ? merged(quhuoOrderids, others) : { rider_ids: quhuoOrderids.join(',') }),
})

/** The pickup point that the rider takes an order to in place of its own. */
interface NewPickupShop {
  shopid: number
  shopname: string
  originalShopname: string
}

export interface Delivery {
  orderid: number
  /** The rider's other orders to the same place, and the delivery line of that place. */
  sameDeliveryOrders?: SamePlaceOrder[]
  deliveryLineNo?: string
  newPickupShop?: NewPickupShop
}

export const deliveryRequest = (
  { orderid, deliveryLineNo, newPickupShop }: Delivery,
  others: MergeOrder[],
  proof: Proof,
) => ({
  dostring: 'songda',
  orderid,
  ...proof,
  ...(others.length && merged([orderid], others)),
  ...(others.length && deliveryLineNo && { delivery_line_no: deliveryLineNo }),
  ...(newPickupShop && { new_designated_address_id: newPickupShop.shopid }),
})

import type { ShownOrder } from '@/common/api/records/order'
import { ifKnown, sameCode } from '@/common/values'
import { isClosed, isDesignated, isReservation } from '../kinds'
import type { CardContext } from './context'
import type { Tag } from './progress'

interface Customer {
  name: string
  picture?: string
  isNew?: boolean
}

/** The contact person of an order. */
export interface Contact {
  label?: string
  name?: string | null
  picture?: string
  /** A full phone number, or the partial digits that the backend gives. */
  phone: string
  /** The call action; set only for full numbers. */
  call?: 'callPhone' | 'callPhoneZiti'
  isCopyable?: boolean
  /** There is a number to call: neither masked nor missing. */
  isReachable: boolean
}

export const isWhole = (phone?: string | null): phone is string => /^[^*]+$/.test(phone ?? '')

/** For a designated order the contact is the person who picks it up, not the buyer. */
const isCollected = (order: ShownOrder, { variant }: CardContext) =>
  variant === 'order' && isDesignated(order)

/** Whether the customer is marked as new. Those with a monthly package count only if this order uses it. */
const isNew = (order: ShownOrder) =>
  sameCode(order.is_new_relation, 1) && (!sameCode(order.baoyue, 1) || sameCode(order.is_auto_status, 1))

export function customerOf(order: ShownOrder, context: CardContext): Customer {
  if (isCollected(order, context)) return { name: order.shopname }
  return { name: order.username, picture: order.logo, isNew: isReservation(order) && isNew(order) }
}

export function contactOf(order: ShownOrder, context: CardContext): Contact {
  if (isCollected(order, context)) {
    const { name, phone } = order.designated_info?.user_info ?? {}
    // The buyer's number can be called too.
    const isReachable = [phone, order.userphone].some(isWhole)
    return { name, phone: phone ?? '', picture: order.logo, call: 'callPhoneZiti', isReachable }
  }
  if (isReservation(order)) {
    const label = sameCode(order.rev_type, 0) ? '代送手机:' : '取件手机:'
    const phone = order.revphone ?? ''
    return { label, phone, call: 'callPhone', isCopyable: true, isReachable: isWhole(phone) }
  }
  const isWholeNumber =
    context.variant === 'order' && isClosed(order) && !sameCode(order.designated_name_status, 2)
  const name = order.buyername === order.username ? '' : order.buyername
  return {
    name,
    phone: isWholeNumber ? order.buyerphone : ifKnown`手机尾号${order.buyerphone}`,
    isReachable: false,
  }
}

/** A tag for orders placed by the shop, then the customer's labels, then the order's. */
export function labelsOf(order: ShownOrder): Tag[] {
  const own = isReservation(order) ? order.label_list : undefined
  const labels = new Set([...(order.user_label_list ?? []), ...(own ?? [])])
  const tags = [...labels].map((text): Tag => ({ text, tone: 'grey' }))
  return sameCode(order.is_behalf_customers, 1) ? [{ text: '商家代下', tone: 'teal' }, ...tags] : tags
}

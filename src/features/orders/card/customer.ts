import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isClosed, isDesignated, isReservation } from '../kinds'
import type { CardContext } from './context'
import type { Tag } from './progress'

interface Customer {
  name: string
  picture?: string
  isNew?: boolean
}

/** Whom to reach about the order. */
export interface Contact {
  label?: string
  name?: string
  picture?: string
  /** A whole number, or the digits that the backend gives. */
  phone: string
  /** Set for whole numbers. */
  call?: 'callPhone' | 'callPhoneZiti'
  isCopyable?: boolean
  /** There is a number to call: neither masked nor missing. */
  isReachable: boolean
}

export const isWhole = (phone: string) => /^[^*]+$/.test(phone)

/** A designated order belongs to its shop; whoever collects it is the contact. */
const isCollected = (order: ShownOrder, { variant }: CardContext) =>
  variant === 'order' && isDesignated(order)

/** Among the customers with a monthly package only those who use it now count. */
const isNew = (order: ShownOrder) =>
  sameCode(order.is_new_relation, 1) && (!sameCode(order.baoyue, 1) || sameCode(order.is_auto_status, 1))

export function customerOf(order: ShownOrder, context: CardContext): Customer {
  if (isCollected(order, context)) return { name: order.shopname }
  return { name: order.username, picture: order.logo, isNew: isReservation(order) && isNew(order) }
}

export function contactOf(order: ShownOrder, context: CardContext): Contact {
  if (isCollected(order, context)) {
    const { name = '', phone = '' } = order.designated_info?.user_info ?? {}
    // Whoever ordered can be called too.
    const isReachable = [phone, order.userphone].some(isWhole)
    return { name, phone, picture: order.logo, call: 'callPhoneZiti', isReachable }
  }
  if (isReservation(order)) {
    const label = sameCode(order.rev_type, 0) ? '代送手机:' : '取件手机:'
    const phone = order.revphone ?? ''
    return { label, phone, call: 'callPhone', isCopyable: true, isReachable: isWhole(phone) }
  }
  const isWholeNumber =
    context.variant === 'order' && isClosed(order) && !sameCode(order.designated_name_status, 2)
  const name = order.buyername === order.username ? '' : order.buyername
  return { name, phone: `${isWholeNumber ? '' : '手机尾号'}${order.buyerphone}`, isReachable: false }
}

/** Who ordered, the customer's own labels, then those of the order. */
export function labelsOf(order: ShownOrder): Tag[] {
  const own = isReservation(order) ? order.label_list : undefined
  const labels = new Set([...(order.user_label_list ?? []), ...(own ?? [])])
  const tags = [...labels].map((text): Tag => ({ text, tone: 'grey' }))
  return sameCode(order.is_behalf_customers, 1) ? [{ text: '商家代下', tone: 'teal' }, ...tags] : tags
}

/*
 * Collects the small facts on a card: the table to serve and a list of labels with values.
 * `factsOf` takes either the parcel facts of a reservation or the visit facts of another order and
 * appends those of an errand. The builders write each fact behind its condition, and `listed`
 * drops whatever came out false or empty.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { minuteText } from '@/common/dates'
import { ifKnown, isSet, sameCode } from '@/common/values'
import { isBill, isClosed, isDesignated, isErrand, isReservation, isServedInShop, isWriteOff } from '../kinds'
import type { CardContext } from './context'

/**
 * A fact without `value` shows its label alone. Null or an empty text as `value` removes the whole
 * fact, but 0 is kept, so a count of zero still appears.
 */
interface Fact {
  label: string
  value?: string | number | null
  isAlert?: boolean
}

/** Facts that do not apply or that the backend does not know are left out. */
const listed = (facts: (Fact | false | '' | null | undefined)[]) =>
  facts.filter(isSet).filter(({ label, value }) => label && value !== null && value !== '')

/**
 * The order of the tests matters. A closed order on the order card is decided before the shop's
 * setting is read, so its table shows even if `show_table_number` is not 1.
 */
function showsTable(order: ShownOrder, { variant, show_table_number }: CardContext) {
  if (isReservation(order) || (variant === 'order' && isDesignated(order))) return false
  if (variant === 'order' && isClosed(order)) return isServedInShop(order)
  if (!sameCode(show_table_number, 1)) return false
  return isWriteOff(order) ? !sameCode(order.order_type_source, 2) : isServedInShop(order) && !isBill(order)
}

/** The table to serve; empty for orders without one. */
export const tableOf = (order: ShownOrder, context: CardContext) =>
  showsTable(order, context) ? order.buycode : ''

function visit(order: ShownOrder) {
  const isMeal = !isWriteOff(order) && !isBill(order)
  return listed([
    !isWriteOff(order) && { label: ifKnown`第${order.order_num}次下单` },
    isServedInShop(order) && isMeal && { label: '用餐人数:', value: order.people_number },
    isWriteOff(order) && sameCode(order.status, 4) && { label: '已撤销' },
  ])
}

function errand(order: ShownOrder, { variant }: CardContext) {
  if (!isErrand(order) || (variant === 'order' && isClosed(order))) return []
  // The comparison with 0 keeps an unset delivery time from being formatted as if it were a real
  // one.
  return listed([
    order.show_label && { label: order.show_label },
    order.label_errands && { label: order.label_errands },
    order.suretime > 0 && { label: '送达时间：', value: minuteText(order.suretime) },
  ])
}

function parcels(order: ShownOrder) {
  const list = order.order_type_name
  // `to_home` serves as the index: 1 gives 是 and 2 gives 否. 0 gives an empty text and any other
  // code undefined, and both leave the fact out.
  const atDoor = sameCode(order.rev_type, 0) && ['', '是', '否'][order.to_home]
  return listed([
    atDoor && { label: '是否同意放家门口', value: atDoor, isAlert: true },
    list === 'waitsend' && { label: '预计团购：', value: ifKnown`${order.yuji_tuangou_num}个` },
    list === 'is_send' && { label: '快递已备货：', value: ifKnown`${order.package_num}个` },
    list === 'is_send' && { label: '团购已备货：', value: ifKnown`${order.yibei_tuangou_num}个` },
  ])
}

export function factsOf(order: ShownOrder, context: CardContext): Fact[] {
  if (isDesignated(order) && context.variant === 'order') return []
  return [...(isReservation(order) ? parcels(order) : visit(order)), ...errand(order, context)]
}

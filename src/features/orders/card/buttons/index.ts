import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isClosed, isDesignated, isReservation, isWriteOff } from '../../kinds'
import type { Button } from './button'
import type { CardContext } from '../context'
import { isExactly } from '../exact'
import { designatedButtons, designatedReservationButtons } from './designated'
import { ordinaryButtons } from './ordinary'
import { reservationButtons } from './reservation'

const seeRefund: Button = { text: '查看申请', request: ['handleRefund'], isStep: true }
const revokeWriteOff: Button = { text: '撤销核销', request: ['backHX'] }

/** The order's regular buttons show only while no refund blocks them. */
const isUndisputed = (order: ShownOrder) => isExactly(order.is_reback, 0, 3, 5)

function groupOf(order: ShownOrder, context: CardContext) {
  const isOrderCard = context.variant === 'order'
  if (isDesignated(order)) return isOrderCard ? designatedButtons(order) : designatedReservationButtons(order)
  const own = isReservation(order)
    ? reservationButtons(order, context)
    : isUndisputed(order) && ordinaryButtons(order, context)
  if (own) return own
  // The order card has no refund link for reservations, nor in the refund and cancellation lists.
  return !isOrderCard || (!isReservation(order) && !isClosed(order)) ? [seeRefund] : []
}

/** From left to right. */
export function buttonsOf(order: ShownOrder, context: CardContext): Button[] {
  const isRevocable = isWriteOff(order) && !isReservation(order) && sameCode(order.status, 3)
  const buttons = groupOf(order, context)
  return isRevocable ? [revokeWriteOff, ...buttons] : buttons
}

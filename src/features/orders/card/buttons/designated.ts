/*
 * Builds the buttons of designated orders for the order card, its 更多 menu and the reservation
 * list. Two codes of the order look up its next step in a table, and conditions on payment,
 * cancelling and photos decide what stands beside that step. The buttons are shared constants that
 * are compared by identity, so the table has to hold the constants themselves and not copies.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isClosed } from '../../kinds'
import { isExactly } from '../exact'
import { type Button, MORE, withCashBadge } from './button'

const ship: Button = { text: '发货', request: ['handleConfirm', 'shipping'], isStep: true }
const shipFromShop: Button = { text: '发货', request: ['handleConfirm', 'shipping', true], isStep: true }
const receive: Button = { text: '确认收货', request: ['handleConfirm', 'shipping'], isStep: true }
const handOut: Button = { text: '确认提货', request: ['handleConfirm', 'service'], isStep: true }
const deliver: Button = { text: '确认送达', request: ['handleConfirm', 'service'], isStep: true }
const takePhotos: Button = { text: '备货', request: ['wmOrderStockingOpen'], isStep: true }
const cancel: Button = { text: '取消订单', request: ['handleConfirm', 'unmake'] }
const print: Button = { text: '打印订单', request: ['handlePrintOrder', 1] }

/** The next step's button, by the place that handles the order and its progress there. */
const STEPS: Record<number, Button[]> = {
  1: [shipFromShop, deliver],
  2: [receive, handOut],
  3: [receive, ship, deliver],
}

/**
 * `designated_name_status` picks the row and `designated_status` the position in it: 3 and 1 give
 * 发货, while 1 and 2 lie past the row's end and give undefined. Once `ziti_beihuo` is above 0, 确认提货
 * becomes a plain text without a request.
 */
function stepOf(order: ShownOrder) {
  const step = STEPS[order.designated_name_status]?.[order.designated_status]
  return step === handOut && order.ziti_beihuo > 0 ? { text: '已备货' } : step
}

const isPaid = (order: ShownOrder) => sameCode(order.paystatus, 1) || sameCode(order.cash_on_delivery, 1)

const mayCancel = (order: ShownOrder) =>
  sameCode(order.ziti_button_status, 1) && !isClosed(order) && sameCode(order.ziti_beihuo, 0)

const needsPhotos = (order: ShownOrder) =>
  order.designated_name_status <= 1 &&
  sameCode(order.designated_status, 0) &&
  sameCode(order.photo_list_status, 0) &&
  isExactly(order.zt_send_status, 0, 1, 8)

function nextStep(order: ShownOrder) {
  const step = isPaid(order) && stepOf(order)
  if (!step) return []
  // This holds back only the 发货 of row 1. The one of row 3 has the same text but is another
  // object, so it still shows.
  if (step === shipFromShop && (order.order_type_name === 'refund' || sameCode(order.zt_send_type, 2)))
    return []
  // 已备货 has no request and therefore gets no badge.
  return [sameCode(order.designated_name_status, 2) && step.request ? withCashBadge(step, order) : step]
}

export function designatedButtons(order: ShownOrder): Button[] {
  if (isExactly(order.is_reback, 1, 4) || order.status > 3) return []
  // Each of the two conditions guarantees an entry in `designatedMore`, 取消订单 or 打印订单, so the menu
  // never opens empty.
  const hasMore = mayCancel(order) || (sameCode(order.paystatus, 1) && !sameCode(order.designated_status, 2))
  return [...(hasMore ? [MORE] : []), ...(needsPhotos(order) ? [takePhotos] : []), ...nextStep(order)]
}

export function designatedMore(order: ShownOrder): Button[] {
  return [
    ...(mayCancel(order) ? [cancel] : []),
    ...(isPaid(order) && !sameCode(order.designated_status, 2) ? [print] : []),
  ]
}

/** In the reservation list, designated orders have no photo buttons and no 更多 menu. */
export function designatedReservationButtons(order: ShownOrder): Button[] {
  // Only `paystatus` counts here; cash on delivery, which `isPaid` accepts, does not bring up the
  // step in this list.
  const step = sameCode(order.paystatus, 1) && stepOf(order)
  const isCancellable = sameCode(order.designated_name_status, 1) && sameCode(order.ziti_beihuo, 0)
  return [...(isCancellable ? [cancel] : []), ...(step ? [step] : [])]
}

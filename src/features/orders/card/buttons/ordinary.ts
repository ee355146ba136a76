/*
 * Chooses the buttons of orders that are neither designated nor reservations. `steps` reads
 * `status` and `is_make` to find the stage of the order and hands over to `preparing` or
 * `finishing` for the details. `ordinaryButtons` then adds the extras that do not depend on that
 * stage, such as 发券 and 加菜. Buttons without a request or link are mere texts that tell the staff
 * what the order waits for.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isBill, isClosed, isErrand, isWriteOff } from '../../kinds'
import type { Button } from './button'
import type { CardContext } from '../context'
import { isExactly } from '../exact'

const accept: Button[] = [
  { text: '确认无效', request: ['handleConfirm', 'unmake'] },
  { text: '确认接单', request: ['handleConfirm', 'domake'], isStep: true },
]
const finishNow: Button = { text: '快捷完成', request: ['collectMoney'] }
const serve: Button = { text: '确认出餐', request: ['handleConfirm', 'send'], isStep: true }
const answerCourier: Button[] = [
  { text: '换一个', request: ['handleConfirmRider', 2] },
  { text: '确认骑手', request: ['handleConfirmRider', 1], isStep: true },
]
const cook: Button = { text: '商家出餐', request: ['handleConfirm', 'send'], isStep: true }
const callCourier: Button = { text: '商家出餐', request: ['handleok', false], isStep: true }
const sendExpress: Button = { text: '商家发货', request: ['handleok', true], isStep: true }
const complete: Button = { text: '确认完成', request: ['handleConfirm', 'over'], isStep: true }
const delivered: Button = { text: '确认送达', request: ['handleConfirm', 'over'], isStep: true }
const printBill: Button = { text: '预打结订单', request: ['handlePrintOrder', 2] }
const sendCoupon: Button = { text: '发券', request: ['issuingCoupons'] }

/** The meal is being made; a courier may have to fetch it. */
function preparing(order: ShownOrder, { variant }: CardContext): Button[] {
  // This test comes first, so with `pstype` 1 neither the waiting text nor the courier's buttons
  // can appear.
  if (isExactly(order.pstype, 1)) return [serve]
  if (!sameCode(order.isqueren, 0)) return [{ text: '等待配送员取/发货' }]
  // With a courier in `qishou`, 换一个 and 确认骑手 stand to the left of the step instead of replacing
  // it.
  const courier = order.qishou ? answerCourier : []
  if (!isErrand(order)) return [...courier, cook]
  return [...courier, variant === 'order' && sameCode(order.sell_type, 3) ? sendExpress : callCourier]
}

/** The order is at the table or on its way. */
function finishing(order: ShownOrder): Button[] {
  // Errands are judged by `ps_way`, other orders by `pstype`. If the code is not 1, there is
  // nothing to confirm here.
  const isOwnDelivery = isErrand(order) ? sameCode(order.ps_way, 1) : isExactly(order.pstype, 1)
  if (!isOwnDelivery) return []
  if (sameCode(order.is_goshop, 1)) return [complete]
  return [sameCode(order.is_acceptorder, 0) ? delivered : { text: '确认中' }]
}

function steps(order: ShownOrder, context: CardContext): Button[] {
  const { status, is_make } = order
  // `status` 1 still offers 确认接单 until `is_make` is 1. `status` 0 with another `is_make` than 0
  // passes all the tests below and ends without a step.
  if ((isExactly(status, 0) && sameCode(is_make, 0)) || (isExactly(status, 1) && !isExactly(is_make, 1)))
    return accept
  // Bills have to be caught before the general case for status 2, which would treat them like
  // meals in `finishing`.
  if (sameCode(status, 2) && isBill(order)) return [printBill]
  if (!isExactly(status, 1) && !sameCode(status, 2)) return []
  const next = isExactly(status, 1) ? preparing(order, context) : finishing(order)
  // 快捷完成 is added even if `next` is empty. For example, status 2 with `is_goshop` 1 and `pstype` 1
  // on an order that is no errand gives 快捷完成 and 确认完成, or 确认完成 alone if the setting is 1.
  return sameCode(order.is_goshop, 1) && !sameCode(context.dish_ready_to_fastdone, 1)
    ? [finishNow, ...next]
    : next
}

const takesDishes = (order: ShownOrder, { variant, dish_ready_to_fastdone }: CardContext) =>
  sameCode(order.isbefore, 1) &&
  sameCode(order.paystatus, 0) &&
  !isErrand(order) &&
  !isBill(order) &&
  !sameCode(dish_ready_to_fastdone, 1) &&
  !(variant === 'order' && isClosed(order))

export function ordinaryButtons(order: ShownOrder, context: CardContext): Button[] {
  // The copy matters: `steps` may return the shared `accept` array, and the pushes below would add
  // buttons to it for all later orders.
  const buttons = [...steps(order, context)]
  if (isWriteOff(order)) return buttons
  if (sameCode(order.status, 3) && sameCode(context.userInfo.is_clerk, 2)) buttons.push(sendCoupon)
  if (takesDishes(order, context))
    buttons.push({ text: '加菜', link: ['/package/order/menu/index', { title: '加菜', id: order.id }] })
  return buttons
}

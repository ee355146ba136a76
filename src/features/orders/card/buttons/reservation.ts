/*
 * Chooses the buttons of reservations by the list they are in. Waiting orders get one stocking
 * step, sent ones get the steps for bringing or collecting, and finished ones keep only the 更多
 * button. An undefined result differs from an empty array: it tells `buttonsOf` to fall back on
 * the refund link where the card has one.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { type Button, MORE, withCashBadge } from './button'
import type { CardContext } from '../context'

const ship: Button = { text: '发货', request: ['postApiStocking', 'shipping'], isStep: true }
const stock: Button = { text: '备货', request: ['stocking', 'stocking'], isStep: true }
const restock: Button = { ...stock, text: '重新备货' }
const bring: Button = { text: '点击送达', request: ['postApiStocking', 'service'], isStep: true }
const handOver: Button = { text: '完成', request: ['stocking', 'complete'], isStep: true }
/**
 * Only the text is carried over. Without the request, the button can show the notice but not start
 * the step.
 */
const inArrears = ({ text }: Button): Button => ({ text, notice: '该用户欠费' })

function stockingStep(order: ShownOrder) {
  // Stocked goods can be shipped only with `zt_send_type` 0 or 8. In all other cases the step is
  // stocking, or stocking again if `is_again_restock` is 1.
  const isReady = order.status < 3 && sameCode(order.is_stock_up, 1) && !sameCode(order.designated_status, 1)
  if (isReady && sameCode(order.zt_send_type, 0, 8)) return withCashBadge(ship, order)
  return sameCode(order.is_again_restock, 1) ? restock : stock
}

/** 代送: the station brings it. */
function bringing(order: ShownOrder) {
  const { zt_send_type, batch_status, designated_status, is_admin, is_arrears } = order
  const buttons: Button[] = []
  if (
    sameCode(zt_send_type, 0) &&
    !sameCode(batch_status, 1) &&
    !sameCode(designated_status, 1) &&
    sameCode(is_admin, 0)
  )
    buttons.push(ship)
  // Arrears are tested before the batch, so the notice shows for batched orders too. It may stand
  // beside 发货, whereas a working 点击送达 never does, since the two need opposite values of
  // `designated_status` or `is_admin`.
  if (sameCode(is_arrears, 1)) buttons.push(inArrears(bring))
  else if (!sameCode(batch_status, 1) && (sameCode(designated_status, 1) || sameCode(is_admin, 1)))
    buttons.push(bring)
  return buttons
}

/** 取件: the customer collects it. */
function collecting(order: ShownOrder, { loading }: CardContext) {
  if (sameCode(order.is_arrears, 1)) return [inArrears(handOver)]
  // The spread makes a new button for each call, so the disabled state does not stick to the
  // shared constant. It holds while a completion is running.
  return sameCode(order.batch_status, 1) ? [] : [{ ...handOver, isDisabled: loading?.complete }]
}

/** Empty for orders that the station does not handle. */
export function reservationButtons(order: ShownOrder, context: CardContext): Button[] | undefined {
  switch (order.order_type_name) {
    case 'waitsend':
      if (context.variant === 'order' && order.status > 3) return undefined
      return [MORE, stockingStep(order)]
    case 'is_send': {
      const steps = sameCode(order.rev_type, 0) ? bringing(order) : collecting(order, context)
      return [MORE, ...steps.map((step) => withCashBadge(step, order))]
    }
    case 'over':
      return [MORE]
    default:
      return undefined
  }
}

/*
 * Decides which entries the 更多 menu of an order offers. Each row of a table joins a text and a
 * request to a condition on the order and the card, and `moreOf` keeps the rows whose condition
 * holds. Designated orders bypass the table and use their own list.
 */
import type { ShownOrder } from '@/common/api/records/order'
import { sameCode } from '@/common/values'
import { isDesignated, isReservation } from '../../kinds'
import type { Button } from './button'
import type { CardContext } from '../context'
import { designatedMore } from './designated'
import type { CardRequest } from '../requests'

type Applies = (order: ShownOrder, context: CardContext) => boolean

/**
 * An order in a batch or in arrears loses every entry that tests this, directly or through
 * `isWaiting` and `isSent`.
 */
const isFree = (order: ShownOrder) => sameCode(order.batch_status, 0) && sameCode(order.is_arrears, 0)
const isWaiting = (order: ShownOrder) => order.order_type_name === 'waitsend' && isFree(order)
const isSent = (order: ShownOrder) => order.order_type_name === 'is_send' && isFree(order)

/**
 * The menu follows the order of these rows. A waiting order with `is_arrears` 1 keeps just 不再打扰,
 * unless `black_status` is 1, and 创建标签, whose condition is always true.
 */
const entries: [text: string, request: CardRequest, applies: Applies][] = [
  [
    '修改备货',
    ['stocking', 'stockingInfo'],
    (order) => isReservation(order) && order.status < 3 && sameCode(order.is_stock_up, 1) && isFree(order),
  ],
  ['取消', ['stocking', 'cancelWaitsend'], isWaiting],
  ['拒绝', ['stocking', 'reject'], isWaiting],
  [
    '取消折叠',
    ['stocking', 'cancelFold'],
    (order, { variant }) => variant === 'folded' && isWaiting(order) && sameCode(order.zedie, 1),
  ],
  ['取消订单', ['stocking', 'cancel'], isSent],
  [
    '取消备货',
    ['stocking', 'cancelStocking'],
    (order) => isSent(order) && !sameCode(order.zt_send_status, 2),
  ],
  ['加收费用', ['additionalCharges'], isSent],
  ['刷新', ['refreshOrder'], isSent],
  ['备注', ['remarkOrder'], isWaiting],
  [
    '不再打扰',
    ['addBlacklist'],
    (order) =>
      ['waitsend', 'is_send', 'over'].includes(order.order_type_name) && !sameCode(order.black_status, 1),
  ],
  ['创建标签', ['addOrderTags'], () => true],
]

/** The buttons of the 更多 menu. */
export function moreOf(order: ShownOrder, context: CardContext): Button[] {
  // This must come before the table, because 创建标签 would otherwise apply to designated orders too.
  if (isDesignated(order)) return designatedMore(order)
  return entries
    .filter(([, , applies]) => applies(order, context))
    .map(([text, request]) => ({ text, request }))
}

import type { DemoOrder } from './sample'

/** By the place that a designated order goes through, and its progress there. */
const DESIGNATED: Record<number, string[]> = {
  1: ['待发货', '配送中'],
  2: ['待到货', '待提货'],
  3: ['待到货', '待发货', '配送中'],
}

/** The state of an order in words. */
export function stageOf(order: DemoOrder) {
  const { status, is_reback } = order
  if (status > 3) return order.is_verification ? '已撤销' : is_reback === 2 ? '已退款' : '已取消'
  if (is_reback === 1 || is_reback === 4) return '申请退款中'
  if (status === 3) return '已完成'
  if (order.merged_into) return '已合并'
  if (order.reservation_id) {
    if (!order.is_stock_up) return '待备货'
    return order.designated_status ? '配送中' : '已备货'
  }
  if (order.is_designated)
    return DESIGNATED[order.designated_name_status]![order.designated_status] ?? '配送中'
  if (order.buyeraddress === '买单') return order.paystatus ? '已买单' : '待买单'
  if (status === 2 || order.courier_since) return order.order_type === 2 ? '配送中' : '已出餐'
  return order.is_make ? '已接单' : '待接单'
}

import type { OrderFlags, ShownOrder } from '@/common/api/records/order'
import type { BatchKind } from './batch'

/** An ordinary order, a reservation, or a reservation in the collapsible group. */
export type CardVariant = 'order' | 'reservation' | 'folded'

/** Page state that the cards depend on. All cards share one object. */
export interface CardHost {
  /** Position of the board's tab: 0 全部, 1 新订单, 2 待收/备货, 3 待完成, 4 完成, 5 售后, 6 取消. */
  tabIndex: number
  /** The member; `is_clerk` 2 is the owner. */
  userInfo: { is_clerk?: number }
  /** The shop's settings: 1 shows table numbers; 1 withholds 快捷完成 and 加菜. */
  show_table_number: number | string
  dish_ready_to_fastdone: number
  /** A completion is running. */
  loading?: { complete: boolean }
  /** Batch mode is on, and the kind of batch. */
  orderOverAllShow?: boolean
  batchButtonMenuId?: BatchKind
}

export interface CardContext extends CardHost {
  variant: CardVariant
}

export const TAB_WAITSEND = 2

/** The initial UI flags of a freshly loaded order. */
export const freshFlags: OrderFlags = { _overtime: false, overOrderCheck: false, moreButtonShow: false }

/**
 * A reloaded order keeps its tick and open menu. If unchanged, the old object is kept, so its card does not
 * re-render.
 */
export function keepFlags<Order extends ShownOrder>(order: Order, old: Order): Order {
  const { overOrderCheck, moreButtonShow } = old
  const shown = { ...order, overOrderCheck, moreButtonShow }
  return JSON.stringify(shown) === JSON.stringify(old) ? old : shown
}

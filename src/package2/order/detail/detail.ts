import type { RefundInfo } from '@/common/api/order'
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import type { ShopInfo, ShopRelation } from '@/common/api/records/shop'
import { sameCode } from '@/common/values'
import type { RefundWord } from '@/features/orders/actions/steps'
import { isBill } from '@/features/orders/kinds'

/** Everything that the order detail page is drawn from. */
export interface Detail {
  id: string
  /** 'rider' when a rider looks at the order, otherwise 'order'. */
  from: string
  /** Opened from the history, where the bill cannot be changed. */
  isHistory: boolean
  info: OrderDetailInfo
  rights: ShopRelation
  shop: Pick<ShopInfo, 'order_action_notice' | 'show_table_number' | 'dish_ready_to_fastdone'>
  refundInfo?: RefundInfo
}

/** Dine-in now, as opposed to a delivery or a reservation. */
export const isDineIn = (info: OrderDetailInfo) => sameCode(info.order_type, 1)
/** Guests at a table, with dishes. */
export const isAtTable = (info: OrderDetailInfo) =>
  sameCode(info.isbefore, 1) && isDineIn(info) && !isBill(info)
export const isPaid = (info: OrderDetailInfo) => sameCode(info.paystatus, 1)
/** Not the opposite of `isPaid`: an order that is paid on delivery can be neither. */
export const isUnpaid = (info: OrderDetailInfo) => info.paystatustype === '未支付'
export const isSubOrder = (info: OrderDetailInfo) => sameCode(info.ziti_alert_status, 1)
export const hasRefundRequest = (info: OrderDetailInfo) => !sameCode(info.is_reback, 0, 5)
export const refundWord = (info: OrderDetailInfo): RefundWord =>
  sameCode(info.cash_on_delivery, 1) ? '取消' : '退款'

export const isCashier = ({ rights }: Detail) => sameCode(rights.cash_status, 1)
export const asksFirst = ({ shop }: Detail) => sameCode(shop.order_action_notice, 1)
/** The shop allows dishes to be returned, settlements to be reversed and tables to be changed. */
export const allowsCorrections = ({ shop }: Detail) => !sameCode(shop.dish_ready_to_fastdone, 1)

import type { Id } from '@/common/lib/http'
import type { Figure } from '@/common/values'

/** An order at an outside delivery platform. These fields stand beside `code` and `msg`, not in `data`. */
export interface PlatformDelivery {
  /** The state in words. */
  status: string
  /** 1 the shop delivers, 2 completed, 3 accepted by a courier, 4 waiting for one, 5 cancelled, 6 refunded. */
  label: Figure
  /** 1 while a tip may be added. */
  has_addtip: Figure
  /** 1 when it may be dispatched again. */
  has_again: Figure
  /** Unix seconds of the dispatch. */
  addtime?: Figure
  info?: { transporterName?: string; transporterPhone?: string } | null
  delivery_fee: Figure
  tip: Figure
  /** Of the shop's settlement card. */
  balance: Figure
}

/** An order with one of the platform's own riders. */
export interface RiderDelivery {
  /** 0 looking for a rider, 1 accepted, 2 picked up, 3 delivered, 5 order and 8 delivery cancelled, 9 dispatched again. */
  status: Figure
  /** `zt_fadan_time`: unix seconds of the dispatch. */
  order_info: { id: Id; daycode: Figure; zt_fadan_time?: Figure }
  rider_info?: { username?: string; phone?: string } | null
  get_addresss?: { address: string; shopname: string; line_no?: Figure } | null
  send_addresss?: { address: string; shopname: string } | null
  /** The orders that are delivered together. */
  order_list?: { id: Id; dno: string }[] | null
  pickup_photo?: string[] | null
  pick_remark?: string
  service_photo?: string[] | null
  service_remark?: string
  rider_money: Figure
}

/** Where shop, customer and courier are. An empty or zero position means that there is no courier. */
export interface Tracking {
  shopLat: Figure
  shopLng: Figure
  userLat: Figure
  userLng: Figure
  userAvatar: string
  transporterLat?: Figure | null
  transporterLng?: Figure | null
  transporterAvatar?: string
}

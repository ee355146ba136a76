import type { Id } from '@/common/lib/http'

type Labels = Record<string, string | null>

/** What a shop can choose from: labels by option key. A map without entries may also be null or missing. */
export interface PaymentOptions {
  /** Dine-in payment modes; with key 2 guests eat first and pay afterwards. */
  dine_place?: Labels | null
  /** How an immediate dine-in order is completed. */
  order_complete?: Labels | null
  /** Payment methods of orders scanned at the table, of deliveries and of reservations. */
  dine_scan?: Labels | null
  takeaway?: Labels | null
  reservation?: Labels | null
}

/** A kind of discount, or a way of receiving money. */
export interface ReceiveRow {
  id: Id
  /** 1 cannot be switched off, 5 the shop's own discount, 6 its own payment method, 9 its offline QR code. */
  type: number
  type_name: string
  customize_name: string
  /** 1 the platform's row, 2 one that the shop added. */
  is_fixed: number
  /** 1 on, 2 off. */
  status: number
}

interface OfflineCodeLinks {
  miniapp_url: string
  h5_url: string
  aliapp_url: string
}

export interface PaymentSettings {
  dine_place_order: Id
  dine_order_complete: Id
  /** 1 guests pay by themselves, 2 a cashier confirms the order first. */
  default_payable: number
  /** The QR code offered first: 1 the platform's, 2 the shop's offline one. */
  preferred_method: number
  /** The option keys that are on. */
  dine_scan_method?: Id[]
  takeaway_method?: Id[]
  dine_reservation_method?: Id[]
  /** Picture of the shop's offline QR code. */
  offline_code?: string
  /** The offline code has been set up. */
  edit_show?: boolean
  codeInfo?: Partial<OfflineCodeLinks> | null
  /** The text in the offline code. */
  code_content?: string
  discount_set: ReceiveRow[]
  receive_set: ReceiveRow[]
}

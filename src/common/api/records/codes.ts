import type { Id } from '@/common/lib/http'

/** A printed table code or pay-the-bill code. */
export interface ClerkCodeInfo {
  id: Id
  /** The number that people see. */
  show_code: string
  /** The table number of a table code. */
  clerk_code: string
  /** 1 opens the mini-program, 2 a web page. */
  type: number
  /** The owner. */
  uid: Id
  /** The owner is 1 the shopkeeper, 2 a clerk. */
  identity_type: number
  /** Pay-the-bill codes: 1 internal, 2 external use. */
  use_type: number
  /** 0: the shop can manage the code. */
  is_external: number
  external_invitecode: string | null
  /** Yuan. */
  stock_balance: string | null
}

/** What the backend tells about a code that has just been scanned. */
export interface ScannedCode extends ClerkCodeInfo {
  /** 0: not activated yet. */
  status: number
  /** External codes: 1 once claimed. */
  is_bind: number
  /** The external owner; empty without one. */
  external_uid: Id
  shopid: Id
  shopname: string
  /** The referral code of the owner. */
  invitecode: string
}

/** What the poster of a member's table code shows. */
export interface TablePosterInfo {
  shopName: string
  tableNumber: Id
  /** The content of the QR code. */
  url: string
  userlogo?: string
  username: string
}

export interface PayInfo {
  /** The amount preset on the pay-the-bill code; 0 or empty without one. */
  money?: number | string
  /** Set when the member may preset an amount. */
  pay?: number | string | boolean
}

/** Where an external code leads in WeChat, in a browser and in Alipay. */
export interface OrderingLinks {
  miniapp_url?: string
  h5_url?: string
  aliapp_url?: string
}

export type CodeRow = Pick<ClerkCodeInfo, 'id' | 'show_code' | 'clerk_code'>

/** A member's request to activate codes, as the list shows it. */
export interface ActivationRow {
  id: Id
  logo: string
  username: string
  /** 1 under review, 2 approved, 3 refused. */
  status: number
}

export interface ActivationRequest extends Pick<ActivationRow, 'status'> {
  /** The applicant. */
  uid: Id
  codes: Pick<ClerkCodeInfo, 'id' | 'clerk_code' | 'type'>[]
}

/** A change of the stock balance of an external pay-the-bill code, in yuan. */
export interface BalanceChange {
  balance_before: string | null
  balance_after: string | null
  /** Display text. */
  create_time: string
  operator_uid: Id
}

/** The code of an external ordering system to which table codes lead. */
export interface Redirect extends OrderingLinks {
  image_url: string
  /** The same picture as a WeChat media item. */
  media_id?: Id
}

/** The external code of one table. */
export interface TableRedirect extends Redirect {
  /** 0 until it is saved. */
  id: Id
  shop_id: Id
  table_number: string
  logo?: string
}

import type { Id } from '@/common/lib/http'

/** The signed-in member. Pages read it again whenever they load. */
export interface UserInfo {
  uid: Id
  username: string
  userlogo: string
  realname: string
  /** Gets the account's SMS codes. */
  phone: string
  /** The bound phone number, used to prefill forms. */
  bindPhone: string
  /** 0 while no phone is bound. */
  isBindPhone: number
  isweixin: number
  isalipay: number
  identity_text: string
  /** Messaging account. */
  txim_merchant_account?: string

  shopid: Id
  shop_name: string
  /** 2 owner, 1 clerk, else neither. */
  is_clerk: number
  /** Review of the shop: 0 under way, 1 approved, 2 refused. */
  is_pass: number
  /** 2: the clerk's service is stopped. */
  is_stop_service: number
  /** 1: may manage the shop. */
  is_manage: number
  /** An application to become a clerk: 1 waits for the owner, 2 is under review. */
  clerk_status: number
  /** 3: a request to leave the shop is pending. */
  apply_status: number
  /** 1: belongs to a shop, so that its codes can be shown. */
  current_master: number
  /** 1: riders are confirmed automatically. */
  auto_confirm: number
  /** 1: asks before an inactive table code is activated. */
  is_exempt: number

  is_rider: number
  is_courier: number
  /** 1: a parcel station. */
  is_stage: number
  /** 1: already a merchant. */
  is_shop_status: number
  /** 1: the payment registration has been submitted. */
  shop_pass: number
  /** 1: a further shop of the member is under review. */
  shop_review_status: number
  /** Pickup and sorting point: 0 not applied for, 1 approved. */
  is_pickup: number
  is_sorting: number

  /** Yuan. */
  commission: string
  score: number
  /** 0: not a promoter. */
  is_master: number
  /** 1: bound to a referrer. */
  is_relation: number
  /** The member's own referral code. */
  invitecode: string
  /** 1: the promoter agreement is signed. */
  is_read_singe: number
  /** Id of the promoter agreement. */
  single_id: Id
  /** 1: the fair-trade agreement is signed. */
  is_sign_fair: number
  /** Which channel customers are invited into, 0 to 5. */
  private_domain_status: number
}

/** A shop to choose from. */
export interface ShopRow {
  id: Id
  shopname: string
  shoplogo: string
}

export interface ShopSwitch {
  is_online: number
  /** 1: a review of the shop is pending. */
  has_check: number
  /** 1: the member owns the shop. */
  shopkeeper: number
}

export interface Treaty {
  title: string
  /** Rich text. */
  content: string
}

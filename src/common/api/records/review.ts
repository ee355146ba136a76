import type { Id, PageData } from '@/common/lib/http'

/** A review order in the reviewer's queue. */
export interface QueueOrder {
  id: Id
  /** 0 waiting, 1 under way, 2 completed, 3 timed out. */
  status: number
  /** The member under review. */
  username: string
  /** Name of the review type. */
  examine: string
  checker_level: number
  /** 2 waits for this reviewer to take it, 1 taken. */
  con_status: number
  /** 1: the reviewer's own application, which they cannot open. */
  oneself: number
}

export interface QueuePage extends PageData<QueueOrder> {
  num: Record<'pending' | 'progress' | 'completed' | 'handover', number>
}

/** A review order in its applicant's list. */
export interface OwnOrder {
  id: Id
  /** Name of the review type. */
  name: string
  /** 0 waiting, 1 under way, 2 completed, 3 cancelled. */
  status: number
  checker_level: number
  /** 2: no reviewer has taken it yet. */
  is_accept: number
}

export interface ReviewedShop {
  phone: string
  shopname: string
  address: string
  shoplicense: string
  /** The city's `adcode`. */
  admin_id?: Id
  shoptypeids?: Id
}

/** A promoter (达人) whom a clerk has referred. */
export interface PromoterRow {
  /** Of the row; `uid` is the member. */
  id: Id
  uid: Id
  juniorcount: number
  phone: string
  /** 1: chosen by the shop's manager, by the clerk. */
  masterchoice: number
  clerkischoice: number
  /** 0: can be moved into the in-shop relation. */
  uid_level: number
  /** 0: can be sent back for review. */
  subordinate: number
}

export interface NamedValue {
  name: string
  value: string | number
}

/** The contents of an order, by review type. Fields that are only shown as they come are not listed. */
export interface ReviewInfo {
  [field: string]: unknown
  // Shop application
  shop?: ReviewedShop
  citylist?: { adcode: Id; name: string }[]
  catlist?: { id: Id; name: string }[]
  // Reviewer application
  choice?: { create_time: string; get_score: number; adopt: number; checker_level: number }[]
  guarantee?: { uid: Id; guarantee_uid: Id; guarantee_score: number; main_lesser: number }[]
  /** 2: the interview has been confirmed. */
  interview_confirm?: number
  // Clerk relation
  /** 1 asks to join, 2 a clerk, 3 asks to leave, 4 ended. */
  apply_status?: number
  masterlink?: PromoterRow[]
  // Trainer interview
  /** 1 waits to be started, 2 open for the decision. */
  examine_confirm?: number
  fraction?: number | string
  // Complaint about an order
  order_goods?: { goodsname: string; goodscost: string; goodscount: number }[]
}

export type ShopPermission =
  'shop_identity' | 'sale_qual' | 'group_rule' | 'dine_rule' | 'goods_rule' | 'sticky_rule'

export interface LinkedMember {
  id: Id
  uid: Id
  name: string
}

export interface ReviewOrderDetail {
  id: Id
  /** The review type; see `features/review/types.ts`. */
  type: number
  /** The applicant. */
  uid: Id
  phone?: string
  /** The other reviewer. */
  other?: Id
  status: number
  /** 1: the reading reviewer has decided. */
  is_examine: number
  adopt?: number
  /** Shop application: 1 for each right that is on. */
  operation?: Record<ShopPermission, number>
  regtime?: string
  othercon?: LinkedMember[]
  shop?: ReviewedShop
  info?: ReviewInfo | NamedValue[] | null
}

/** A superior in a member's promoter chain. */
export interface ChainLink {
  /** Distance from the member. */
  level: number
  relationUid: Id
  connection: { connection_name: string }[]
}

/** The switches are on at 2. */
export interface ReviewerSettings {
  primary_order: number
  intermediate_order: number
  senior_order: number
  order_taking: number
  /** The reviewer's grade. */
  type: number
}

/** A clerk's request to change a profile field, which the shop decides on. */
export interface ClerkChangeRequest {
  id: Id
  uid: Id
  msg: string
  /** 0 open, 1 decided. */
  status: number
  /** 1 avatar, 2 user name, 3 real name. */
  type: number
  before_avatar?: string
  after_avatar?: string
  before_username?: string
  after_username?: string
  before_real_name?: string
  after_real_name?: string
}

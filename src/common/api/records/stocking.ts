import type { MaybeList } from '@/common/values'
import type { OrderGoods } from './order'
import type { OrderDetailInfo } from './orderDetail'

/** A reservation order being stocked, with the orders it can be merged with. */
export interface MergeRevInfo {
  /** 3 and above: nothing can be changed any more. */
  status: number
  /** 0 the station delivers, 1 the customer collects. */
  rev_type: number
  is_stock_up: number
  is_again_restock: number
  package_num: number
  shelf_number: string
  /** Count and shelf of the stocking before, for stocking again. */
  package_num1: number
  shelf_number1: string
  shop_desc: string
  photos: string[]
  /** The customer's remark. */
  desc: string
  /** The phone that collects, and that of the account which ordered. */
  buyerphone: string
  bindphone: string
  userlogo: string
  username: string
  daycode: number
  /** Group-buy orders that can be stocked along, and those that are. */
  kebei: number
  yibei: number
  /** 1: already a merged order. */
  is_merge_rev: number
  info: FriendOrder
  list: MergeRevOrder[]
  /** Related orders that cannot be merged. */
  show_list: MergeRevOrder[]
  zt_show_list: GroupBuyOrder[]
}

/** The same as it arrives, where the lists and the collecting phone may be absent. */
export interface MergeRevAnswer extends Omit<
  MergeRevInfo,
  'photos' | 'buyerphone' | 'list' | 'show_list' | 'zt_show_list'
> {
  photos: MaybeList<string>
  buyerphone?: string | null
  list: MaybeList<MergeRevOrder>
  show_list: MaybeList<MergeRevOrder>
  zt_show_list: MaybeList<GroupBuyOrder>
}

/** Enough of an order to ask whether its buyer is a friend of the customer. */
export interface FriendOrder {
  id: number
  buyeruid: number
  /** 1: the relation waits to be confirmed. */
  is_confirm_friend: number
  daycode: number
  createtime: string
  buyerphone: string
}

export interface MergeRevOrder extends FriendOrder {
  is_stock_up: number
  rev_type: number
  baoyue: number
  addtime: string
  shelf_number: string
  package_num: number
  pre_package_num: number
  /** Number of group-buy items. */
  tuangou: number
  desc: string
  revphone: string
  bindPhone: string
}

export interface GroupBuyOrder {
  id: number
  /** Not 0: stocked. */
  ziti_beihuo: number
  shop_info: { shoplogo: string; shopname: string }
  daycode: number
  /** 1: the customer left a remark. */
  content_status: number
  shelf_number: string
  order_goods: MaybeList<OrderGoods>
  /** The station's note. */
  ziti_desc: string
}

export interface LinkedOrder {
  id: number
  dno: string
  /** 1: a group-buy order that is paid on delivery. */
  huodaofukuan?: number
}

/** The detail of a reservation order. Fees count services (次). */
export interface ReservationDetail extends Pick<
  OrderDetailInfo,
  | 'shopid'
  | 'dno'
  | 'daycode'
  | 'status'
  | 'buyername'
  | 'buyerphone'
  | 'buyeraddress'
  | 'logo'
  | 'username'
  | 'rider_status'
  | 'shelf_number'
  | 'other_orders'
  | 'operating'
> {
  /** 1 waits to be stocked, 2 stocked. */
  orderstatus: number
  is_again_restock: number
  buyeruid: number
  /** 0 the station delivers, 1 the customer collects. */
  rev_type_type: number
  /** Who collects. */
  revname: string
  revphone: string
  /** 1: the phone number may be changed. */
  editPhone: number
  /** Other numbers that may be the customer's. */
  possible_mobile?: string[]
  /** The phone of the account that ordered. */
  bindPhone: string
  /** 1: a monthly plan. */
  baoyue: number
  desc: string
  label_list?: string[]
  user_label_list?: string[]
  /** May the parcel be left at the door: 0 not asked, 1 yes, 2 no. */
  to_home: number
  /** The expected delivery or pickup. */
  time: string
  /** It has taken in the orders of `merge_list`. */
  is_merge_rev: boolean | number
  merge_list?: LinkedOrder[]
  /** The order that has taken this one in; 0 for none. */
  merge_rev_id: number
  batch_list?: LinkedOrder[]
  tuangou_list?: LinkedOrder[]
  /** 0 no fee, 1 prepaid, 2 in arrears, 3 paid, 4 to be deducted. */
  rev_arrear_type: number
  /** The fee charged, and the fee before the coupon. */
  package_rate: number
  estimated_count: number
  is_use_juan: number
  /** 1: `yhnum` off from a fee of `yh_limit`; 2: a discount to `yhnum` tenths. */
  yh_class: number
  yh_limit: number
  yhnum: number
  additional_desc: string
  reservation_log?: StockingLogEntry[]
}

export interface StockingLogEntry {
  title: string
  time: string
  /** Express parcels and group-buy orders stocked. */
  kuaidi: number
  tuan: number
}

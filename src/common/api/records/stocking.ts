import type { OrderGoods } from './order'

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
  order_goods: OrderGoods[]
  /** The station's note. */
  ziti_desc: string
}

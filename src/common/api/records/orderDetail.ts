import type { MaybeList } from '@/common/values'

/** One order in full. Amounts are yuan; times are ready to show unless noted; any list can be missing. */
export interface OrderDetailInfo {
  shopid: number
  /** Order number, and serial number of the day. */
  dno: string
  daycode: number
  /** The state in words. */
  status: string
  /** Below 2 new or accepted (see `is_make`), 2 ready or under way, 3 completed, 4 and 5 cancelled. */
  orderstatus: number
  /** 1: accepted by the shop. */
  is_make: number
  /** Refund: 0 and 5 none, 1 requested, 4 waits for the shop's decision, 2 refunded, 3 refused. */
  is_reback: number
  /** Echoed with every action. */
  sort_status: number

  /** 1 dine-in now, 2 errand delivery, 3 dine-in reservation. */
  order_type: number
  /** 1: a dine-in order. */
  isbefore: number
  /** Sale channel; 3 express. */
  sell_type: number
  /** 1: a coupon write-off record, of a group-buy voucher (`order_type_source` 1) or a coupon (2). */
  is_verification: number
  order_type_source: number
  /** The shop whose code was scanned; for a write-off record the operator. */
  shop_name: string
  /** The shop's logo. */
  shop_log?: string
  /** Above 0: paid through another shop's code; with 2 `external_shopname` names that shop. */
  is_external: number
  external_shopname: string
  /** Table number, and how many guests sit there. */
  buycode: string
  people_number?: number
  /** When it was ordered, written off, and is to be delivered or eaten. */
  addtime1: string
  addtime: string
  posttime: string
  /** The delivery time asked for; `song_mode` 1 means at once. */
  goods_get_time: string
  song_mode: number
  /** The customer's remark. */
  content: string
  /** The shop's notes, separated by a backslash and the letter n. */
  othertext: string
  /** What the order's QR code holds. */
  orderUrl: string

  // The customer and the delivery
  logo: string
  username: string
  buyername: string
  buyerphone: string
  /** '买单' marks a pay-the-bill order. */
  buyeraddress: string
  /** Distance in words. */
  juli: string
  member_txim_account: string
  /** 0 nothing to deliver, 1 the shop delivers, otherwise a platform does. */
  ps_way: number
  /** 1: the confirmation of the delivery is pending. */
  is_acceptorder: number
  /** 1: a rider carries it. */
  rider_status: number
  /** Recommended destination: 0 none, 1 a pickup point, otherwise a sorting point. */
  address_type: number

  // Group-buy orders that are handed over at a designated place
  is_designated: number
  designated_info?: DesignatedInfo
  /** 1: show the place. */
  show_ziti_info: number
  /** 0 collected by the customer, 1 delivered to the door. */
  ziti_method: number
  /** 0 not shipped or arrived yet, 1 shipped or arrived, 2 shipped on from a sorting point. */
  designated_status: number
  /** 2: a rider is booked. */
  zt_send_type: number
  /** Above 0: stocked. */
  ziti_beihuo: number
  /** With 1 the shop may cancel it, refund it, decide on its refund. */
  ziti_button_status: number
  ziti_tk_button_status: number
  is_operace_status: number
  /** 1: part of a purchase with several delivery times, which is refunded as a whole. */
  ziti_alert_status: number
  other_orders?: { id: number; dno: string }[]
  shelf_number: string
  ziti_desc: string
  photo_list?: string[]

  // Goods and amounts
  /** The goods as first ordered, then one group for each time that dishes were added. */
  orderdetail?: (OrderLine[] | null)[]
  juan_list?: SetMeal[]
  /** Subtotal, and the part of it that takes no discount. */
  shopcost: string
  preferential_total?: string
  /** Delivery fee, packing fee, packing fee of the order. */
  addpscost: string
  bagcost: string
  dabaofei: string
  discount_list?: AmountRow[]
  discount_amount: string
  pay_list?: AmountRow[]
  pay_amount: string
  /** Taken from the shop's settlement card. */
  settlement_list?: AmountRow[]
  settlement_cost: string | number
  /** What the customer pays, and what the shop receives. */
  allcost: string
  real_income: string

  // Payment
  /** 0 unpaid, 1 paid. */
  paystatus: number
  /** The same in words; '未支付' marks an unpaid order. */
  paystatustype: string
  paytype_name: string
  /** 1: paid on delivery. The first decides wording and buttons, the second what is shown as the way of payment. */
  cash_on_delivery: number
  cash_on_delivery_o: number
  receive?: CollectionRow[]
  /** 2 hides the collection rows of a paid order. */
  controltype: number
  /** 2: the customer cannot pay online until the shop allows it. */
  is_payable: number
  /** 1: the platform's collection code is offered. It leads to `domain`, which ends in a slash. */
  platform_code: number
  domain: string
  /** Picture of the shop's own collection code. */
  offline_code: string
  /** Above 0: a related member, for whom the discount given (`receiveCost`) is limited to `max_discount`. */
  relation_uid: number
  receiveCost: string
  max_discount: string
  /** 1: an online payment can only be given back in cash by now. */
  is_next_day: number

  operating?: OrderLogEntry[]
}

export interface DesignatedInfo {
  /** Who hands the goods over: 1 the shop, 2 a pickup point, 3 a sorting point. */
  designated_name_status?: number
  /** Who collects them. */
  user_info?: { name: string | null; phone: string | null } | null
  business_info?: { logo: string; name: string; address: string; type?: string[] }
}

export interface OrderLine {
  id: number
  goodsid: number
  goodsname: string
  img: string
  goodscount: number
  goodscost: string
}

export interface SetMeal {
  name: string
  goods_list?: { type: string; goods?: { name: string; num: number }[] }[]
}

export interface AmountRow {
  receive_name: string
  money: string
}

/** Something that the cashier can take off the bill. */
export interface CollectionRow {
  id: number
  /** 1 hidden, 2 group-buy vouchers, 7 a discount in tenths (8.5 leaves 85 %), otherwise yuan. */
  type: number
  customize_name: string
  money: string
  /** The coupons written off on this row. */
  list?: MaybeList<UsedCoupon>
}

export interface UsedCoupon {
  coupon_id: number
  coupon_type: number
  coupon_name: string
}

export interface OrderLogEntry {
  content: string
  username: string
  /** Unix seconds. */
  create_time: number
}

import type { PageData } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

/** The board's list that an order belongs to. */
export type OrderListName = 'wait' | 'waitsend' | 'is_send' | 'over' | 'refund' | 'cancel'

/** `type` of the order list request. */
export type OrderTabId = 'all' | OrderListName

/** One order as the lists give it. Fields that a kind of order does not use are 0, '' or [], or missing. */
export interface OrderInfo {
  id: number
  shopid: number
  /** Serial number of the day. */
  daycode: number
  order_type_name: OrderListName
  /** 0 new, 1 accepted, 2 ready or under way, 3 completed, 4 and 5 cancelled. */
  status: number
  /** 0 unpaid, 1 paid. */
  paystatus: number
  /** The payment in words; '在线支付未付' marks an unpaid online payment. */
  payresult: string
  /** Refund: 0 none, 1 and 4 requested, 2 handled; 3 and 5 are treated like 0. */
  is_reback: number
  /** 1: goes through the shop, a pickup point or a sorting point (`designated_name_status`). */
  is_designated: number
  /** Above 0: a reservation order of the parcel station. */
  reservation_id: number
  /** Progress at the sorting point (0, 1 or 3); echoed with every action. */
  sort_status: number
  /** 1: part of a purchase with several delivery times; a refund takes the whole purchase. */
  ziti_alert_status: number
  /** Yuan with two decimals. */
  allcost: string
  /** Time of the order, or the delivery time it asks for, ready to show. */
  posttime: string
  address: string
  buyeraddress: string
  /** 1: shown highlighted. */
  is_today: number
  bgColor?: string
  /** 1: placed by the shop for the customer. */
  is_behalf_customers: number

  /** 1: may take part in the batch completion, receipt or shipment. */
  is_collect: number
  is_receipt: number
  piliang_fahuo: number

  // The customer
  buyeruid: number
  logo: string
  username: string
  user_label_list?: string[]
  /** The phone of the account that ordered. */
  userphone: string
  bindPhone: string
  buyername: string
  buyerphone: string
  /** How many times this customer has ordered. */
  order_num: number
  /** 1: already on the do-not-disturb list. */
  black_status: number

  // Ordinary orders
  /** 1 dine-in now, 2 errand delivery, 3 dine-in reservation. */
  order_type: number
  /** Sale channel; 3 express. */
  sell_type: number
  /** 1 dine-in, 0 delivery, 2 errand. */
  isbefore: number
  /** 1: the guest is served in the shop. */
  is_goshop: number
  people_number: number
  /** Table number. */
  buycode: string
  /** 1: accepted by the shop. */
  is_make: number
  /** 1: the shop serves or delivers the order itself; 0: a courier does. */
  pstype: number
  /** 0: the courier is not settled yet. */
  isqueren: number
  /** The courier who was proposed. */
  qishou: OrderCourier | null
  /** 1: an errand order that the shop delivers itself. */
  ps_way: number
  /** Not 0: the completion waits for the customer's confirmation. */
  is_acceptorder: number
  /** Unix seconds: the deadline; for a write-off record the time of the write-off. */
  overtime: number
  /** Unix seconds: when the meal has to be ready, and whether that has passed. */
  meal_time: number
  is_time_out: number
  /** Way and state of an errand delivery in words, and when it arrived (unix seconds). */
  show_label: string | null
  label_errands: string | null
  suretime: number
  /** 1: a coupon write-off record, of a group-buy coupon (`order_type_source` 1) or another (2). */
  is_verification: number
  order_type_source: number
  /** 1: a bill paid from outside the shop. */
  is_external: number

  // Reservation orders
  /** 0 the station delivers (代送), 1 the customer collects (取件). */
  rev_type: number
  /** Holds '*' when masked. */
  revphone?: string | null
  /** 1: a monthly subscription. */
  is_auto_status: number
  /** 1: a customer with a monthly package. */
  baoyue: number
  is_new_relation: number
  reservation_time: string
  /** Leave it at the door: 1 yes, 2 no. */
  to_home: number
  /** Group-buy items expected and stocked; parcels stocked. */
  yuji_tuangou_num: number
  yibei_tuangou_num: number
  package_num: number
  shelf_number: string
  label_list?: string[]
  /** How many times the service was paid, or is owed. */
  package_rate: number
  addtime: string
  refresh_time: string
  is_stock_up: number
  /** 1: may be stocked again. */
  cx_beihuo: number
  is_again_restock: number
  /** 1: part of a batch, which withholds the stocking actions. */
  batch_status: number
  /** 1: the customer is in arrears. */
  is_arrears: number
  is_admin: number
  /** The station's own remark. */
  shop_desc: string
  /** 1: folded away. */
  zedie: number
  /** 1: the first of `total` orders to one address. */
  is_head: number
  total: number
  get_address_info?: Place

  // Shipping of reservation and designated orders
  /** 0 and 8 by the shop or station itself, 2 by a rider. */
  zt_send_type: number
  /** The rider who took it; 0 until then. */
  zt_send_id: number
  /** The rider's progress: 1 accepted, 2 delivering. */
  zt_send_status: number
  /** 0 not shipped or signed for yet, 1 shipped, or ready at its point, 2 handed on, or on its way to the customer. */
  designated_status: number
  /** 1: cash on delivery is still to be collected. */
  huodaofukuan: number

  // Designated orders
  shopname: string
  /** Where it goes: 1 the shop itself, 2 a pickup point, 3 a sorting point. */
  designated_name_status: number
  designated_address_id: number
  /** The station's progress: 0, 1, 2, or 7 when `sort_status` decides. */
  designated_address_status: number
  designated_info?: {
    user_info?: { name: string | null; phone: string | null } | null
    business_info?: { name: string; address: string }
  }
  /** 1: stocking photos are taken. */
  photo_list_status: number
  cash_on_delivery: number
  order_goods?: OrderGoods[]
  /** 0 collected by the customer, 1 may be delivered to the door. */
  ziti_method: number
  /** 1: deliver at once; otherwise `zt_format` says when, and `zt_timeout` that this has passed. */
  song_mode: number
  zt_format: string
  zt_timeout: number
  /** 1: the shop may cancel the order. */
  ziti_button_status: number
  /** Above 0: stocked at the pickup point. */
  ziti_beihuo: number
}

/** `count` is the number of pages. */
export interface OrderSearchPage {
  data?: OrderInfo[]
  count: number
}

interface OrderCourier {
  psusername: string
  psphone: string
}

export interface OrderGoods {
  id: number
  img: string
  goodsname: string
}

/** Coordinates may come as texts. */
export interface Place {
  lat: number | string
  lng: number | string
}

/** UI flags that the pages add to each order. */
export interface OrderFlags {
  /** The deadline is near or has passed. */
  _overtime: boolean
  /** Ticked for a batch action. */
  overOrderCheck: boolean
  /** The card's 更多 menu is open. */
  moreButtonShow: boolean
}

export type ShownOrder = OrderInfo & OrderFlags

export interface OrderBadges {
  wait_num: number
  wait_send_num: number
  send_num: number
  over_num: number
  refund_num: number
}

/** Counts on the sub-tabs of 待完成. */
export interface SendCounts {
  daisong: number
  qujian: number
  shequtuangou: number
  ziti: number
  qianfei: number
}

/** Counts of the orders that wait to be stocked. */
interface WaitsendCounts {
  baowen: number
  daishou: number
  daisong: number
  jinrida: number
  lencang: number
  lendong: number
  weibei: number
  yibei: number
}

/** One page of a tab: `count` is the number of pages. */
export interface OrderList extends PageData<OrderInfo>, OrderBadges {
  /** The reservation orders, folded ones too. */
  yuye_list: MaybeList<OrderInfo>
  /** Addresses that wait for a delivery. */
  address_count: number
  /** 1: the list can be sorted by supplier. */
  is_pick: number
  /** 1: the dish statistics are offered. */
  have_batch: number
  is_send?: SendCounts
  waitsend?: WaitsendCounts
}

/** Response of an order action. `status` 1: the backend proposes a merge, and its message is the dialog's text. */
export interface OrderActionResult {
  status?: number
}

/** A parcel order that can be completed together with others. */
export interface ParcelOrder {
  id: number
  rev_type: number
  is_auto_status: number
  daycode: number
  maketime: string
  shelf_number: string
  package_num: number
  revphone: string
  /** 1: ordered by a friend of the customer. */
  is_friend?: number
}

export interface ParcelAlert {
  /** 1: there are orders to offer. */
  alert_status: number
  list: MaybeList<ParcelOrder>
  /** 1: the shop is a self-pickup station. */
  is_ziti?: number
}

export interface OrderLabel {
  id: number
  title: string
}

/** What the delivery platforms would charge for an order; amounts in yuan. */
export interface EstimatedFreight {
  /** Not empty: the balance has to be topped up first. */
  tips: string
  dada_balance: string
  budget_dada: string | null
  budget_dada_especial: string | null
  budget_judan: string | null
  budget_judan_max: string | null
  budget_judan_list?: MaybeList<CourierBrand>
}

export interface CourierBrand {
  brand: string
  brand_name: string
  total_fee: string
}

/** One page of a rider's board: `total` is the number of cards. */
export interface RiderOrderList extends Pick<OrderBadges, 'wait_num' | 'send_num' | 'over_num'> {
  list: MaybeList<RiderCard>
  total: number
}

/** The orders of one pickup place. */
export interface RiderCard {
  /** 0 new, 1 grabbed, 2 and 8 picked up, 3 delivered, 4 cancelled. */
  rider_order_status: number
  shop_info: RiderPlace & { distance_km: number; package_num: number; weight: number }
  shop_pickup_tags: string[]
  /** Grouped by delivery line on the tabs 新订单 and 待取货, else plain. */
  order: RiderLineGroup[] | RiderOrderItem[]
}

export interface RiderPlace extends Place {
  id: number
  shopname: string
  contactname: string
  address: string
  phone: string
  /** Empty without one. */
  line_no: string
}

export interface RiderLineGroup {
  /** '未编号' for orders without a line. */
  line_no: string
  statistics: { order_count: number; total_weight: number; shop_name: string }
  order: RiderOrderItem[]
}

export interface RiderOrderItem {
  id: number
  daycode: number
  /** The rider's own number of the day; 0 for none. */
  zt_send_daycode: number
  /** Where it goes. */
  shop_info: RiderPlace
  line_no: string
  distance_km: number
  highlight: boolean
  rider_money: string
  package_num: number
  /** Kilograms. */
  weight: number
  /** 1: deliver at once. */
  song_mode: number
  addtime_format: string
  /** Reserved pickup time; empty for none. */
  send_time: string
  /** 0 once the deadline has passed. */
  remaining_minutes: number
  deadline: string
  /** Cash on delivery: 1 not paid yet, 2 paid. */
  huodaofukuan_status: number
  tags: string[]
  reservation_id: number
  is_arrears: number
  is_designated: number
  zt_go_type: number
  ziti_master_ids: string
  designated_address_id: number
  ziti_method: number
}

/** Another order of the same pickup or delivery place, to be taken along. */
export interface SamePlaceOrder {
  id: number
  dno: string
  zt_send_daycode: number
  zt_weight: number
  line_no?: string
}

export interface SamePlaceOrders {
  list: MaybeList<SamePlaceOrder>
  delivery_line_no?: string
}

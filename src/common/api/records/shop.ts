import type { Id } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

/** Delivery of group-buy orders: at once or at set times, to the door or to a pickup point. */
type GroupDelivery = 'ljs_song' | 'ljs_ziti' | 'ds_song' | 'ds_ziti'

/** Starting price, the kilometres it covers, the price of each further one. All empty: the usual terms. */
type GroupDeliveryTerms = { [key in `${GroupDelivery}_${'fee' | 'range' | 'each'}`]?: number | string }

/** The current shop. Amounts are yuan, times of day "08:30~21:00", periods two unix seconds joined by "~". */
export interface ShopInfo extends GroupDeliveryTerms {
  id: Id
  shopname: string
  shoplogo: string
  /** The shop's banner. */
  backlogo: string
  shopphone: string
  shopaddress: string
  lat: number
  lng: number
  latitude: number
  longitude: number
  email: string
  intr_info: string
  notice_info: string
  /** Saved as addresses joined by commas. */
  notice_info_imgs?: string[]
  /** Service tags, shown with status 1. Saved as the ids of the shown ones, joined by commas. */
  labels: MaybeList<{ id: Id; name: string; status: number }>
  /** Unit of goods, such as 份. */
  goodattrdefault: string
  /** Lowest and highest spending per person. */
  per_person: MaybeList<number | string>

  /** 1: open. */
  shopopentype: number
  /** Dine-in: 1 open. */
  is_open: number
  /** Takeaway: 1 open. */
  wm_is_open: number
  /** Dine-in opens and closes by its hours: 1 on, 2 off. */
  is_automatic: number
  /** Takeaway opens and closes by its hours: 1 on, 2 off. */
  wm_is_automatic: number
  /** Hours of dine-in. */
  opentime: string[] | string
  /** Hours of takeaway. */
  postdate: string[] | string

  /** 0 the platform delivers, 1 the shop. */
  sendtype: number
  /** 1, 2 and 3 for 1, 3 and 5 km; 10 the whole city. */
  delivery_distance: number
  /** Minutes to prepare an order. */
  meal_time: number | string
  min_fee: string
  /** Kilometres that min_fee covers. */
  min_range: number | string
  /** For each further kilometre. */
  each_fee: string
  /** Smallest order. */
  limitcost: string
  /** Packing fee of an order. */
  dabaofei: string
  /** Immediate delivery; off only with 0. */
  ljs_open?: number
  /** When customers may choose it; empty: the platform's hours. */
  ljs_time: string
  ljs_time_platform?: string

  // Switches, on with 1
  is_autopreceipt: number
  is_ziti: number
  auto_send_order: number
  /** Off with 2, as the next three. */
  is_auto_print: number
  dine_errand_switch: number
  group_buy_switch: number
  code_h5_switch: number
  is_reservation: number
  is_courier: number
  is_stage: number
  /** External ordering codes: 0 none, 1 one for the shop, 2 one for each table. */
  table_number_redirect: number
  /** The most a cashier may take off. */
  max_discount: string

  // Service fees in per cent
  today_dine_rate: number
  tomorrow_dine_rate: number
  today_takeaway_rate: number
  tomorrow_takeaway_rate: number
  today_group_rate: number
  tomorrow_group_rate: number
  /** Review of the last change: 0 under way, 1 refused, 2 approved. */
  dine_status: number
  takeaway_status: number
  group_status: number
  /** Periods in which the rate may not be lowered: dine-in, takeaway, group-buy. */
  activity_time1?: string
  activity_time2?: string
  activity_group_time?: string

  /** 1: ask before every order action. */
  order_action_notice: number
  /** 1: the shop uses table numbers. */
  show_table_number: number
  /** 1: no quick completion, batches, added or returned dishes. */
  dish_ready_to_fastdone: number
  /** Set once payments are settled the day after. */
  t1_pay?: number | string
  /** 1: the preferential agreement waits for the shop's consent. */
  preferential_agreement: number
}

/** A banner that the platform offers to the shop. */
export interface PlatformBanner {
  id: Id
  url: string
  /** 1: on for this shop, 0: off. */
  is_show: number
}

/** The member's rights in the shop. */
export interface ShopRelation {
  /** 1: may work the shop's orders. */
  identity_authority: number
  /** 1: may take and refund money. */
  cash_status: number
  /** 2: the discount limit holds when a bill is closed. */
  is_shopkeeper: number
}

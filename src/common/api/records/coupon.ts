import type { Id } from '@/common/lib/http'
import type { Figure, MaybeList } from '@/common/values'

/** One dish of a set meal that is typed in freely. */
export interface TypedDish {
  name: string
  price: Figure
  num: Figure
}

/** When a coupon may be used directly by the customer. */
export interface ConsumeConfig {
  need_scan: Figure
  /** 1 is Monday. */
  use_dates: number[]
  use_time_slots: { start: string; end: string }[]
  /** 1 Saturday, 2 Sunday, 3 the days before a long holiday, 4 the days after one. */
  exclude_dates: number[]
  is_exclusive: Figure
}

/** Flags that are 1 or 0. */
export type CouponFlag =
  | 'is_subscribe'
  | 'identity'
  | 'new_member_limit'
  | 'group_purchase'
  | 'is_top'
  | 'is_store'
  | 'is_only'
  | 'class_limit'
  | 'is_new_member'
  | 'is_new_shop'
  | 'is_old_member'
  | 'is_care_wx'

/** Codes of a choice. `controltype` is the coupon's kind, `type` the price mode of a voucher pack. */
export type CouponChoice =
  | 'controltype'
  | 'juan_type'
  | 'use_type'
  | 'use_order_type'
  | 'use_time_method'
  | 'take_effect_method'
  | 'take_effect_type'
  | 'lx_method'
  | 'choice_type'
  | 'old_choice_type'
  | 'type'

/** Texts, amounts and counts. What `controlcontent` and `limitcontent` hold depends on the kind. */
export type CouponValue =
  | 'name'
  | 'coupon_name'
  | 'tagline'
  | 'content'
  | 'controlcontent'
  | 'limitcontent'
  | 'old_customer_cost'
  | 'old_customer_limit'
  | 'actual_payment'
  | 'zekou'
  | 'old_actual_payment'
  | 'old_zekou'
  | 'juan_money'
  | 'juan_num'
  | 'cost'
  | 'iffective'
  | 'yxtime'
  | 'take_effect_time'
  | 'subscribe_day'
  | 'lx_num'
  | 'quannum'
  | 'active_limit'
  | 'day_per_num'
  | 'week_per_num'
  | 'limit_per_num'
  | 'per_use_num'
  | 'day_limit'
  | 'use_method'
  | 'rev_claim_type'
  | 'is_ziqu'
  | 'goodsid'

/** "YYYY-MM-DD": the coupon's period, and the one in which referred users count. */
export type CouponDay = 'starttime' | 'endtime' | 'lx_begin_time' | 'lx_end_time'

/** A coupon product as its form reads it. Each kind has only some of the fields. */
export interface CouponRecord
  extends
    Partial<Record<CouponFlag | CouponChoice | CouponValue, Figure | null>>,
    Partial<Record<CouponDay, string>> {
  /** 1 on, 2 off. */
  status?: Figure
  /** 2 on, 1 off. */
  auto_delay?: Figure
  /** Only after referring new users: 1 in a free coupon, 2 in a paid one, 0 off. */
  lx_type?: Figure
  /** The number of days in the period. */
  startendtime?: Figure
  use_time_one?: string
  use_time_two?: string
  /** "HH:mm~HH:mm" */
  part_time?: MaybeList<string>
  user_consume_config?: string | Partial<ConsumeConfig> | null
  /** Issue channels and receiving channels, each joined by commas. */
  isuse_method?: Figure
  channel_ids?: Figure
  imgurl?: string
  goods_json_juan?: MaybeList<TypedDish>
  goods_name?: string
  /** These three are saved as `product`, `numberofdiners` and `typeofmeal`. */
  product_ids?: string
  number_of_diners?: Figure
  type_of_meal?: Figure
}

/** A coupon product in the shop's list. */
export interface CouponProduct {
  id: Id
  name: string
  /** A prefix of the name. */
  coupon_name?: string | null
  /** The kind: 1 to 9, or 999 for a voucher pack. */
  type: Figure
  /** 0 under review, 1 refused, 2 approved. */
  quan_status: Figure
  /** 1 on. */
  status: Figure
}

/** How many of a product were offered (-1 without limit), sold and written off. */
export type CouponFigures = Partial<Record<'quannum' | 'paynum' | 'delnum', Figure>>

export interface SoldCoupon {
  username: string
  /** 0 unused, 1 used, 2 expired. */
  status: Figure
  creattime: string
}

/** A coupon that can be sent to a customer. */
export interface OfferedCoupon {
  id: Id
  /** 1 voucher, 2 cash, 3 reduction, 4 goods, 5 group-buy: not the codes of a product's kind. */
  quan_type: Figure
  name: string
  /** Sold in the last half year. */
  salenum: Figure
  start: string
  end: string
  /** Days that it stays valid once claimed. */
  yxtime: Figure
  per_use_num: Figure
}

export interface SetMealDish {
  id: Id
  name: string
  img: string
  descgoods: string
  cost: Figure
  have_det: Figure
  /** The names of the chosen options, and their ids in ascending order joined by commas. */
  attrname?: string
  attrids?: string
  count: Figure
}

/** The dishes of one category in a set meal. */
export interface SetMealGroup {
  typeid: Id
  type_name: string
  /** The rule "all dishes" with its number, and the group's own rule with its label. */
  choice: { name: string; choice: Figure }[] | null
  goodsid: SetMealDish[] | null
}

/** The set meal of a group-buy coupon, kept by the backend while it is composed. */
export interface SetMeal {
  /** The number of different dishes. */
  dishesallnum: Figure
  dishesallprice: Figure
  choicedishes?: MaybeList<SetMealGroup>
}

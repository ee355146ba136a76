import type { Figure } from '@/common/values'
import type { MenuGoods } from './menu'

/** A shop without a promotion of this kind gets a good response with empty `data`. */
export type Stored<Promotion> = Partial<Promotion> | null

/** What every store promotion has. */
export interface PromotionTerms {
  /** "YYYY-MM-DD" */
  starttime: string
  endtime: string
  /** The number of days. */
  startendtime: number | string
  /** 1 on, 2 off. */
  status: number
}

export interface NewCustomerReduction extends PromotionTerms {
  /** Yuan off the order. */
  controlcontent: number | string
}

/** When in the week a promotion applies. */
export interface TimeArr {
  /** "HH:mm~HH:mm", or 999 for all day. */
  time_slot: Figure
  /** Weekdays joined by commas; 1 is Monday. */
  limittime: string
}

/** What every store promotion has but the new-customer reduction. */
export interface ScheduledTerms extends PromotionTerms {
  /** 2 on, 1 off. */
  auto_delay: number
  time_arr: TimeArr
}

/** A full reduction or a full return. */
export interface StagedPromotion extends ScheduledTerms {
  /** From an order amount of `full`, `reduction` is taken off or returned. */
  stage: { full: Figure; reduction: Figure }[]
}

export interface GoodsDiscount extends ScheduledTerms {
  /** What `controlcontent` holds: 1 a rate (8.5 is 85 %), 2 the price. */
  price_calculation: number
  controlcontent: Figure
  /** 1 everybody, 2 new customers. */
  to_user: number
  per_limit: Figure
  /** The daily stock is 1 unlimited, 2 limited to `everyday_num`. */
  everyday_status: number
  everyday_num: Figure
}

export interface DiscountedGoods extends MenuGoods {
  /** The rate of its discount, and the price after it. */
  controlcontent?: Figure
  discount?: Figure
}

/** From the end of the stage before it up to `distance` km, `price` is taken off the delivery fee. */
export interface DistanceStage {
  distance: Figure
  price: Figure
}

export interface DeliveryFeeReduction extends ScheduledTerms {
  /** The order amount to reach. */
  limitcontent: Figure
  /** Yuan taken off or returned. */
  controlcontent: Figure
  distance_stage: DistanceStage[] | null
}

export interface PayCampaign extends ScheduledTerms {
  /** The discount rate. */
  controlcontent: Figure
}

export interface Article {
  title: string
  /** HTML. */
  content: string
}

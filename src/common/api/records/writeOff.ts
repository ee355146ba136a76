import type { Id } from '@/common/lib/http'
import type { Figure } from '@/common/values'

/** One group of the set meal behind a coupon. */
export interface MealGroup {
  /** Its title. */
  type: string
  goods: { name: string; num: Figure }[]
}

interface WriteOffOrder {
  /** The table. */
  buycode: string
  /** The order number. */
  dno: string
  /** Unix seconds. */
  addtime: number
}

/** The order that a write-off made. */
export interface WriteOffRecord extends WriteOffOrder {
  id: Id
  /** 3 written off, 4 undone. */
  status: Figure
  is_verification: Figure
  coupon: { name: string }[]
  /** Yuan: paid, the discounted price, and the price without discount. */
  allcost: Figure
  zekou: Figure
  oldMoney: Figure
}

export interface WriteOffPage {
  list: WriteOffRecord[]
  /** The number of pages. */
  amount: number
}

export interface WrittenOffCoupon {
  name: string
  cost: Figure
  /** The price without discount, or the threshold of an ordinary coupon. */
  limitcost: Figure
  /** The validity, as text. */
  end: string
  goods_list?: MealGroup[]
}

export interface WriteOffDetail extends WriteOffOrder {
  /** 2 an ordinary coupon, otherwise a group-buy coupon. */
  coupon_type: Figure
  /** The clerk who wrote it off. */
  username: string
  juan_list: WrittenOffCoupon[]
}

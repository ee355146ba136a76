import type { Id } from '@/common/lib/http'
import type { Figure } from '@/common/values'

/** A promoter or user whom a member has recruited. */
export interface Recruit {
  uid: Id
  username: string
  /** How many they have recruited themselves. */
  juniorcount: number
  phone: string
}

/** What is saved for one kind of private-domain channel. */
export interface DomainAddition {
  /** The guide text. */
  advice: string
  /** The QR picture of the account or group. */
  image: string
}

/** An activity that a shop publishes. Fields that are not set hold the empty text. */
export interface ShopActivity {
  shop_id: Id
  type_name: string
  name: string
  /** 0 online, 1 offline. */
  address_type: number
  address_detail: string
  address_lat: number | string
  address_lng: number | string
  num_min: Figure
  num_max: Figure
  man_num: Figure
  woman_num: Figure
  /** 1 for a long-term activity. */
  active_time_one: number | ''
  /** Weekdays, 1 (Monday) to 7, joined by commas. */
  active_time_two: string
  /** One date: "YYYY-MM-DD HH:mm". */
  active_time_three: string
  active_level: string
  /** 0 free, 1 deposit, 2 full payment. */
  pay_type: number
  online_amount: Figure
  offline_amount: Figure
  price_note: string
  deal_title: string
  deal: string
  remark: string
  phone: string
  wx_number: string
  connect_image: string
  /** The main picture; the backend spells it so. */
  acitve_images: string
}

export interface ShopActivityRow extends Pick<ShopActivity, 'type_name' | 'name'> {
  id: Id
}

import type { Figure, MaybeList } from '@/common/values'
import type { Place } from './order'

interface Point {
  id: number
  shopname: string
  shoplogo: string
  address: string
}

/** A self-pickup point that a sorting point can serve. */
export interface PickupPoint extends Point {
  /** Kilometres. */
  juli: Figure
}

/** A self-pickup point that a rider can deliver to. */
export interface NearbyPoint extends Point, Place {
  service_type?: string[]
  /** The distance with its unit. */
  juli?: string
}

export interface NearbyPoints {
  /** An empty record when the order's own point is not known. */
  current?: NearbyPoint | { id?: undefined }
  list?: MaybeList<NearbyPoint>
}

/** A courier with accepted orders that are not delivered yet. */
export interface BusyCourier {
  uid: number
  username: string
  phone: string
  is_self: boolean | number
  delivery_count?: number
}

/** The station as a pickup point. */
export interface PickupSettings {
  /** 1 fridge, 2 freezer, 3 microwave, 5 insulated box. */
  service_type: Figure[]
  is_home_delivery: number
  minimum_amount: Figure
  /** Kilometres. */
  delivery_range: Figure
  delivery_fee: Figure
  /** 1 on, anything else off. */
  switch: number
}

/** The station as a sorting point. */
export interface SortingSettings {
  sorting_num: Figure
  pickup_points_list: PickupPoint[]
  /** Each "HH:mm:ss-HH:mm:ss". */
  delivery_time: string[]
  switch: number
}

/** Flags are 1 or 0. Fees count services (次); only `gift_money` is yuan. */
export interface ReservationSettings {
  /** Reserved pickup, and reserved delivery to the door. */
  is_scheduled: number
  is_scheduled_rev: number
  /** `gift_number` free services for every `gift_money` that a customer lets the station earn. */
  is_gift: number
  gift_money: Figure
  gift_number: Figure
  scheduled_require: string
  package_monthly: number
  new_user_monthly_number: Figure
  reservation_door_monthly: number
  reservation_door_monthly_number: Figure
  /** Up to so many parcels, their fee, and the fee for each further one. */
  parcel_chargeback_setting: Figure[]
  door_parcel_chargeback_setting: Figure[]
  withholding_fee: Figure
  door_withholding_fee: Figure
  /** Orders without any condition, and the days within which a purchase counts afterwards. */
  arrears_amount: Figure[]
  /** Windows, each "HH:mm-HH:mm", and excluded days: 1 Saturday, 2 Sunday, 3 before and 4 after holidays. */
  appointment_time: string[]
  appointment_not_time: number[]
  reservation_appointment_time: string[]
  reservation_appointment_not_time: number[]
}

export interface DoorCode {
  /** Address of the QR picture. */
  door_code_links: string
  /** The door is opened either through its device number or through an outside link. */
  door_dno: string
  open_door_links: string
  /** Start and end, or empty. */
  door_open_time: string[]
  /** Metres. */
  open_distance: Figure
}

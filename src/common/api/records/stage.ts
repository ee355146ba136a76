import type { Id } from '@/common/lib/http'
import type { Figure, MaybeList } from '@/common/values'

/** A station at which group-buy goods are handed over. */
export interface Station {
  id: Id
  shopname: string
  shoplogo: string
  address: string
  /** Its distance from the shop, as text. */
  juli: string
  /** True in the stations of a site group. */
  check?: boolean
}

/** A weekday or an exclusion, with its label as `key`. */
export interface DayTick {
  id: Figure
  key: string
  check: boolean
  /** Written on saving: a weekday's day of delivery, and the weekday that an exclusion stands for. */
  sendTime?: number
  time?: number
}

/** When a group buy closes and when its goods arrive. */
export interface TimeEntry {
  /** 1 every week, 2 once. */
  site_time_type: Figure
  /** Ids of the ticked weekdays joined by commas; written on saving. */
  time_value: string
  /** The cut-off: 'HH:mm' for weekly entries, 'YYYY-MM-DD HH:mm' for one-off ones. */
  time_value_two: string
  /** The one-off cut-off that was picked last. */
  temporaryTime: string
  /** 1 delivered `service_type_value` days after the cut-off, 2 on its day. */
  service_type: Figure
  service_type_value: string
  /** The delivery window ('17:00-18:30') of each type, and that of the chosen one. */
  service_type_value_time1: string
  service_type_value_time2: string
  service_type_value_two: string
  /** Ids of the ticked exclusions joined by commas; written on saving. */
  remove: string
  /** The discount in 折. */
  sale: string
  longTimeList: DayTick[]
  removeTimeList: DayTick[]
}

export interface SiteGroup {
  /** 1 a list of stations, 2 those around the shop, 3 those around a custom address. */
  site_type: Figure
  /** Type 1: the stations' ids joined by commas; type 2: the distance in km. */
  type_value: string
  shopStageList: Station[]
  /** Whether the list of stations is unfolded. */
  shopStageListShow: boolean
  value: TimeEntry[]
  /** 1 pickup points, 2 sorting points. */
  address_type: Figure
  custom_address?: string
  custom_lat?: Figure
  custom_lng?: Figure
  custom_distance?: Figure
}

/** Where and when group-buy goods are handed over. */
export interface Stage {
  id: Id
  /** 1: may be changed and deleted; 0: can only be viewed. */
  update_status: Figure
  content: SiteGroup[]
}

export interface StageRow extends Stage {
  add_time: string
  identifier: string
  is_default: Figure
}

/** The set-up of a goods item, with the item's own copy of the content. */
export interface StageBinding {
  site_id: Id
  update_status: Figure
  site_content: MaybeList<SiteGroup>
}

import dayjs from 'dayjs'
import type {
  ConsumeConfig,
  CouponChoice,
  CouponDay,
  CouponFlag,
  CouponValue,
  TypedDish,
} from '@/common/api/records/coupon'
import { dayFromToday } from '@/common/dates'
import type { Figure } from '@/common/values'

export const MOST_VALID_DAYS = 90
/** The `use_time_method` that has slots. */
export const PART_OF_DAY = 2
/** The `take_effect_method` that has hours. */
export const DELAYED = 1

/** Text as typed, or a value as loaded. A missing one is left out of the request. */
export type Value = Figure | null | undefined
export type Switch = CouponFlag | 'status' | 'auto_delay' | 'lx_type'

/** A coupon while it is edited, under the backend's field names. Each form uses some of the fields. */
export interface Draft
  extends
    Record<Switch, boolean>,
    Record<CouponChoice, number>,
    Record<CouponValue, Value>,
    Record<CouponDay, string> {
  /** The backend's day count of the period, shown until a day is changed. */
  startendtime?: Figure
  use_time_one?: string
  use_time_two?: string
  part_time: string[]
  user_consume_config: ConsumeConfig
  isuse_method: string[]
  channel_ids: string[]
  imgurl: string
  numberofdiners: Value
  typeofmeal: number
  goods_json_juan: TypedDish[]
  /** The full price of a set meal, for new and for old customers. It is sent as the threshold. */
  now_cost: Value
  old_now_cost: Value
  /** The option ids of the goods item. */
  product: string
  /** The goods item as a list of one, since a row counts as one value. Its name and picture are only shown. */
  goods?: { id: Value; product: string; name?: string; img?: string }[]
}

export type Field = keyof Draft

export const blankSlot = () => ({ start: '00:00', end: '00:00' })

export const blankConfig = (): ConsumeConfig => ({
  need_scan: 0,
  use_dates: [],
  use_time_slots: [blankSlot()],
  exclude_dates: [],
  is_exclusive: 0,
})

/** The same value under each of the names. */
export const all = <Name extends Field, Given>(names: readonly Name[], value: Given) =>
  Object.fromEntries(names.map((name) => [name, value])) as Record<Name, Given>

/** The switches that are sent as 1 and 0. */
export const PLAIN_SWITCHES = [
  'is_subscribe',
  'identity',
  'new_member_limit',
  'group_purchase',
  'is_top',
  'is_store',
  'is_only',
  'class_limit',
  'is_new_member',
  'is_new_shop',
  'is_old_member',
  'is_care_wx',
] satisfies Field[]

/** What a new coupon starts with, unless its form says otherwise. */
export const blankDraft = (): Draft => ({
  status: true,
  ...all(['auto_delay', 'lx_type', ...PLAIN_SWITCHES], false),
  ...all(
    [
      'name',
      'coupon_name',
      'tagline',
      'content',
      'controlcontent',
      'limitcontent',
      'old_customer_cost',
      'old_customer_limit',
      'actual_payment',
      'zekou',
      'old_actual_payment',
      'old_zekou',
      'now_cost',
      'old_now_cost',
      'juan_money',
      'juan_num',
      'cost',
      'take_effect_time',
      'subscribe_day',
      'lx_num',
      'quannum',
      'active_limit',
      'week_per_num',
      'limit_per_num',
      'per_use_num',
      'day_limit',
      'imgurl',
      'numberofdiners',
      'product',
    ],
    '',
  ),
  ...all(
    [
      'controltype',
      'juan_type',
      'use_type',
      'use_method',
      'use_time_method',
      'take_effect_type',
      'lx_method',
      'choice_type',
      'old_choice_type',
      'type',
      'typeofmeal',
      'iffective',
      'yxtime',
      'day_per_num',
      'rev_claim_type',
      'is_ziqu',
    ],
    1,
  ),
  ...all(['use_order_type', 'take_effect_method', 'goodsid'], 0),
  ...all(['starttime', 'endtime', 'lx_begin_time', 'lx_end_time'], dayFromToday()),
  use_time_one: '周一',
  use_time_two: '周日',
  part_time: [],
  user_consume_config: blankConfig(),
  // Code 4 has no option in any form, but the backend gets it with every new coupon.
  isuse_method: ['1', '2', '3', '4', '5'],
  channel_ids: [],
  goods_json_juan: [],
})

/** The days of a period, both ends included. */
export const dayCount = (start: string, end: string) => dayjs(end).diff(start, 'day') + 1 || 1

export const validityText = (days: Value) => `${days}日内有效`

/*
 * Makes the coupons that the sample shop starts with. Each row of samples becomes one coupon: its
 * own fields are laid over the defaults in common and, unless the kind is 3 or 999, over those in
 * claimed, so the row wins wherever both have a value. Each record is cloned, because two rows
 * point to the same dishes and a change to one coupon would otherwise show in the other.
 */
import type { CouponRecord } from '@/common/api/records/coupon'
import { dayFromToday } from '@/common/dates'
import type { DemoCoupon } from './store'

/**
 * A function, so that the dates count from the day of the call. From 7 days back to 53 ahead is a
 * difference of 60, which the store's recordOf turns into a startendtime of 61.
 */
const common = (): CouponRecord => ({
  status: 1,
  auto_delay: 1,
  starttime: dayFromToday(-7),
  endtime: dayFromToday(53),
  use_time_one: '周一',
  use_time_two: '周日',
  use_time_method: 1,
  part_time: [],
  use_type: 1,
  is_subscribe: 0,
  subscribe_day: '',
  is_only: 0,
  class_limit: 0,
  is_new_member: 0,
  is_new_shop: 0,
  lx_type: 0,
  lx_method: 1,
  lx_num: 0,
  lx_begin_time: dayFromToday(-7),
  lx_end_time: dayFromToday(-7),
  quannum: 200,
  active_limit: 2,
  per_use_num: 1,
  tagline: '',
  content: '不兑现、不找零，每单限用一张。',
})

/** What all kinds have but the two group-buy ones. */
const claimed: CouponRecord = {
  iffective: 30,
  juan_type: 1,
  take_effect_method: 0,
  take_effect_type: 1,
  take_effect_time: 0,
  day_per_num: 1,
  week_per_num: '',
  limit_per_num: '',
  old_customer_cost: '',
  old_customer_limit: '',
  limitcontent: '',
  isuse_method: '1,2,3,4,5',
  channel_ids: '',
  goodsid: 0,
}

/**
 * 48 + 16 + 2 × 3 comes to 70, the worth that the rows of kind 4 and 7 state themselves. Nothing
 * adds it up, so a new price here means changing those rows too.
 */
const dishes = [
  { name: '招牌砂锅粥（中锅）', price: '48', num: '1' },
  { name: '蒜蓉时蔬', price: '16', num: '1' },
  { name: '现炸油条', price: '3', num: '2' },
]

/**
 * Without a review the coupon is approved. A row with 0 stays under review, since couponsOf
 * approves only coupons that have an approvesAt and these have none.
 */
type Seed = [kind: number, fields: CouponRecord, review?: number]

/**
 * Order matters, as the place of a row gives its id: the third row must stay third to be 703, the
 * id under which its set meal is kept. The generated rows run from 713 to 726; steps 4 and 9 (717
 * and 722) get status 2, which keeps them out of liveProducts.
 */
const samples: Seed[] = [
  [1, { use_method: 1, controlcontent: '8', limitcontent: '50', quannum: -1, tagline: '到店吃粥，满50减8' }],
  [2, { use_method: 1, controlcontent: '6.8', goodsid: 101, product_ids: '10102', use_type: 2 }],
  [
    3,
    {
      name: '招牌双人餐',
      limitcontent: '88',
      controlcontent: '68',
      number_of_diners: '2~3',
      type_of_meal: 1,
      use_type: 2,
      iffective: 30,
      imgurl: '',
    },
  ],
  [
    4,
    {
      name: '暖胃三件套',
      number_of_diners: '2',
      goods_json_juan: dishes,
      choice_type: 1,
      actual_payment: '56',
      zekou: '8',
      limitcontent: '70',
      controlcontent: '',
      use_order_type: 2,
      is_only: 1,
    },
  ],
  [
    5,
    { coupon_name: '街坊专享', controlcontent: '10', limitcontent: '60', use_order_type: 3, iffective: 15 },
  ],
  [
    6,
    {
      coupon_name: '回头客',
      controlcontent: '1.9',
      juan_money: '5',
      juan_num: '3',
      limitcontent: '30',
      use_type: 3,
    },
  ],
  [
    7,
    {
      name: '粥&小菜 100%现熬',
      controlcontent: '39.9',
      juan_money: '70',
      juan_num: '1',
      number_of_diners: '2',
      goods_json_juan: dishes,
      limitcontent: 0,
      use_type: 2,
    },
  ],
  [
    8,
    {
      name: '早餐预约满5次减1次',
      limitcontent: '5',
      controlcontent: '1',
      rev_claim_type: 1,
      use_time_method: 2,
      part_time: ['06:30~09:30'],
    },
  ],
  [9, { name: '预约九折券', controlcontent: '9', rev_claim_type: 2 }],
  [
    999,
    {
      coupon_name: '全场通用',
      juan_money: '50',
      cost: '45',
      type: 1,
      juan_num: 1,
      day_limit: 1,
      yxtime: 30,
      is_ziqu: 1,
    },
  ],
  [1, { use_method: 2, controlcontent: '15', limitcontent: '99' }, 0],
  [5, { controlcontent: '30', limitcontent: '31', use_order_type: 2 }, 1],
  ...Array.from({ length: 14 }, (_, step): Seed => [
    1,
    {
      use_method: 1 + (step % 2),
      controlcontent: String(2 + step),
      limitcontent: String(20 + step * 5),
      status: step % 5 === 4 ? 2 : 1,
    },
  ]),
]

/** Ids count from 701 and follow the kinds: 701 to 709 are kinds 1 to 9, 710 is the voucher pack. */
export const sampleCoupons = (): DemoCoupon[] =>
  samples.map(([kind, fields, review = 2], index) => ({
    id: 701 + index,
    kind,
    quan_status: review,
    record: structuredClone({
      ...common(),
      ...(kind !== 3 && kind !== 999 && { ...claimed, controltype: kind }),
      ...fields,
    }),
  }))

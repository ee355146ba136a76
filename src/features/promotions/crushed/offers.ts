// @unocss-include
/** The flash sale and the free meal: two platform activities that a shop enters its own coupons into. */
import type { CrushedCoupon, CrushedEntry, CrushedField, CrushedFlag } from '@/common/api/records/campaigns'
import type { Check } from '@/common/checks'
import { type Figure, isFilled } from '@/common/values'

export interface Offer {
  title: string
  description: string
  icon: string
  /** The `type` of its two lists. */
  lists: { choosable: number; joined: number }
  /** Sent with joining and removing. */
  params: { type?: number }
  /** Stands above the fields of every coupon. */
  note?: string
  fields: { key: CrushedField; label: string; placeholder: string; unit: string; decimals: number }[]
}

const quantity = { key: 'num', placeholder: '输入数量', unit: '张', decimals: 0 } as const

export const flashSale: Offer = {
  title: '秒杀活动',
  description: '秒杀活动每日更新，参与活动的优惠券限时秒杀，秒完即止！有任何疑问请联系平台客服。',
  icon: 'i-ri-flashlight-fill',
  lists: { choosable: 1, joined: 2 },
  params: {},
  fields: [
    { key: 'money', label: '秒杀后实付', placeholder: '输入金额', unit: '元', decimals: 2 },
    { ...quantity, label: '每日数量' },
  ],
}

export const freeMeal: Offer = {
  title: '霸王餐活动',
  description:
    '霸王餐活动限时开展，实付0元，享最大优惠获最高流量！霸王餐限店铺新用户领取，成功领取并消费后，可领取其他店铺霸王餐。有任何疑问请联系平台客服。',
  icon: 'i-ri-vip-crown-2-fill',
  lists: { choosable: 3, joined: 4 },
  params: { type: 2 },
  note: '霸王餐券后实付0元',
  fields: [
    { ...quantity, label: '参与数量' },
    { key: 'iffective', label: '活动有效期:', placeholder: '点击输入', unit: '天', decimals: 0 },
  ],
}

export type Amounts = Partial<Record<CrushedField, Figure>>

export interface Tickable {
  name: string
  is_check: boolean
}

/** A coupon as it is edited, and sent when it joins. */
export type Candidate = CrushedCoupon & Record<CrushedFlag, number> & Amounts & Tickable

export const ticked = <Row extends Tickable>(rows: Row[]) => rows.filter((row) => row.is_check)

const flagOf = (value: Figure) => (Number(value) ? 1 : 0)

export const candidateOf = ({ fields }: Offer, coupon: CrushedCoupon): Candidate => ({
  ...coupon,
  ...Object.fromEntries(fields.map(({ key }) => [key, ''])),
  new_member_limit: flagOf(coupon.new_member_limit),
  is_new_member: flagOf(coupon.is_new_member),
  is_top: flagOf(coupon.is_top),
  is_check: false,
})

/** The fresh rows. Ticked coupons that come back unchanged keep what has been typed and chosen. */
export function keepTicked(offer: Offer, fresh: Candidate[], edited: Candidate[]) {
  const withoutInput = (row: Candidate) =>
    JSON.stringify({ ...candidateOf(offer, row), new_member_limit: 0, is_new_member: 0, is_top: 0 })
  const kept = new Map(ticked(edited).map((row) => [withoutInput(row), row]))
  return fresh.map((row) => kept.get(withoutInput(row)) ?? row)
}

export const priceCheck = (price: string, max: Figure | null): Check => [
  isFilled(max) && Number(price) > Number(max),
  `不能大于原实付金额${max}`,
]

export const joinParams = (offer: Offer, candidates: Candidate[]) => ({
  set_list: JSON.stringify(ticked(candidates)),
  ...offer.params,
})

export const changeParams = ({ fields }: Offer, entry: CrushedEntry) => ({
  crushed_id: entry.crushed_id,
  ...Object.fromEntries(fields.map(({ key }) => [key, entry[key]])),
})

export const removalParams = (offer: Offer, entries: (CrushedEntry & Tickable)[]) => ({
  crushed_ids: ticked(entries)
    .map((entry) => entry.crushed_id)
    .join(),
  ...offer.params,
})

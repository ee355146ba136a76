/*
 * Holds the rules of the lottery form and of the dialog values for a new prize. A stored or new
 * lottery goes through `formOf`, is checked, and leaves through `bodyOf`. A prize starts as a
 * `PrizeDraft`, which is checked and turned into a `Prize` by `prizeOf`; the balance is then
 * compared with that prize.
 */
import dayjs from 'dayjs'
import type { Lottery, Prize, PrizeCoupon, StoredLottery } from '@/common/api/records/campaigns'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { type Figure, ifKnown, isFilled, isSet, listOf, sameCode, toCents } from '@/common/values'

/**
 * Adds the event to the app's shared event map by declaration merging; `void` means that it
 * carries no data.
 */
declare module '@/platform/events' {
  interface AppEvents {
    /** A lottery has been saved. */
    lotteryListLoading: void
  }
}

export const RED_PACKET = 1
export const COUPON = 2
export const BLANK = 3
export const MOST_PRIZES = 6

/**
 * Both times start at the current minute, and the empty id marks a lottery that isn't stored yet.
 */
export function newLottery(): Lottery {
  const now = dayjs().format('YYYY-MM-DD HH:mm')
  return {
    id: '',
    draw_name: '',
    start_time: now,
    end_time: now,
    limit_num: '',
    reward_list: [],
    channel_ids: [],
  }
}

/** When the channels on offer could not be read, the lottery's own stand in, so that a save does not drop them. */
export const formOf = (lottery: StoredLottery, offered?: Id[]) => {
  const chosen = listOf(lottery.channel_ids)
  const drawInfo: Lottery = { ...lottery, reward_list: listOf(lottery.reward_list), channel_ids: chosen }
  // `??` matters here: an empty offer stays empty and so drops every chosen channel, while
  // `undefined` falls back to the stored ones.
  return { drawInfo, channels: offered ?? chosen }
}

export type LotteryForm = ReturnType<typeof formOf>

export const checks = ({ drawInfo }: LotteryForm): Check[] => [
  [!drawInfo.draw_name, '请输入活动名称'],
  [!isSet(drawInfo.limit_num), '请输入每人限抽次数'],
  [drawInfo.reward_list.length < 2, '奖项最少要有2个'],
]

/** A channel that is no longer on offer is dropped. */
export const bodyOf = ({ drawInfo, channels }: LotteryForm) => ({
  ...drawInfo,
  channel_ids: channels.filter((uid) => sameCode(uid, ...drawInfo.channel_ids)).join(),
})

/**
 * Positions count from 0, so position 3 has no name of its own and gives 奖项4.
 */
export const prizeTag = (position: number) =>
  ['一等奖', '二等奖', '三等奖'][position] ?? `奖项${position + 1}`

/**
 * Stored types may be text, hence `sameCode`. A type that is neither a red packet nor a coupon
 * gets the text for no win.
 */
export function prizeText({ type, cost, name }: Prize) {
  if (sameCode(type, RED_PACKET)) return ifKnown`${cost}元红包`
  return sameCode(type, COUPON) ? name : '谢谢惠顾'
}

/** What is entered for a new prize. Each type has its own count. */
export interface PrizeDraft {
  type: number
  counts: Record<number, string>
  amount: string
  coupon?: PrizeCoupon
}

/**
 * A blank needs no input at all, so all three checks let it through.
 */
export const prizeChecks = ({ type, counts, amount, coupon }: PrizeDraft): Check[] => [
  [type !== BLANK && !counts[type], '请输入数量'],
  [type === RED_PACKET && !amount, '请输入红包金额'],
  [type === COUPON && !coupon, '请选择优惠券'],
]

/**
 * Compares in cents, as 0.1 * 3 would exceed 0.3 in floating point, while 10 × 3 equals 30. The
 * whole balance may be used up, and an unknown balance passes.
 */
export const balanceCheck = ({ cost, num }: Prize, balance: Figure | null): Check => [
  isFilled(balance) && toCents(cost) * Number(num) > toCents(balance),
  `结算卡余额不足,当前只有：${balance}`,
]

/**
 * Starts with every field empty and fills in those of the chosen type, so an amount typed before a
 * switch to a coupon isn't sent.
 */
export function prizeOf({ type, counts, amount, coupon }: PrizeDraft): Prize {
  const prize = { id: '', type, num: counts[type] ?? '', cost: '', juan_id: '', juan_type: '', name: '' }
  if (type === RED_PACKET) return { ...prize, cost: amount }
  if (type === COUPON && coupon)
    return { ...prize, juan_id: coupon.id, juan_type: coupon.type, name: coupon.name }
  return prize
}

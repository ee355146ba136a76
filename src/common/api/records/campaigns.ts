/** The platform's activities: flash sale, free meal, lottery and new-store cash coupons. */
import type { Id } from '@/common/lib/http'
import type { Figure, MaybeList } from '@/common/values'

/** 0 is off: closed to new customers, only for new customers, pinned among the influencers' coupons. */
export type CrushedFlag = 'new_member_limit' | 'is_new_member' | 'is_top'

/** A coupon that may join the flash sale or the free meal. On joining, all its fields go back, unknown ones too. */
export interface CrushedCoupon extends Record<CrushedFlag, Figure> {
  name: string
  /** What a customer normally pays for it. */
  max: Figure
}

/** The flash price, the quantity, and the days that a free meal stays valid. */
export type CrushedField = 'money' | 'num' | 'iffective'

export interface CrushedEntry extends Partial<Record<CrushedField, Figure>> {
  crushed_id: Id
  name: string
}

export interface LotteryRow {
  id: Id
  draw_name: string
  /** 1 running, 2 stopped. */
  status: Figure
  /** "YYYY-MM-DD HH:mm" */
  start_time: string
  end_time: string
}

/** The fields that its type does not use are empty texts. */
export interface Prize {
  id: Id
  /** 1 red packet, 2 coupon, 3 blank. */
  type: Figure
  num: Figure
  /** Yuan in one red packet. */
  cost: Figure
  juan_id: Id
  juan_type: Figure
  name: string
}

export interface Lottery extends Omit<LotteryRow, 'status'> {
  /** Draws for each person. */
  limit_num: Figure
  reward_list: Prize[]
  /** The members through whose shares customers take part. Saved joined by commas. */
  channel_ids: Id[]
}

/** A lottery as it is read. */
export interface StoredLottery extends Omit<Lottery, 'reward_list' | 'channel_ids'> {
  reward_list: MaybeList<Prize>
  channel_ids: MaybeList<Id>
}

export interface PrizeCoupon {
  id: Id
  type: Figure
  name: string
}

export type DayPart = 'morning_num' | 'noon_num' | 'night_num'

/** The shop's issue of cash coupons that is in force. */
export interface CashRule extends Record<DayPart, Figure> {
  id: Id
  /** The quantity; saved as `quannum`. */
  num: Figure
  /** Face value, and the order amount from which it can be used. */
  cost: Figure
  limitcost: Figure
  /** The time slot, 1 to 3. */
  cash_type: Figure
  yxtime: Figure
  /** 1 only by reservation, otherwise 2. */
  is_reserve: Figure
}

export interface CashBatch extends Pick<CashRule, 'id' | 'cost' | 'limitcost'> {
  starttime: string
  timeslot: string
  quannum: Figure
  surplus_quannum: Figure
  /** 1 can be withdrawn, 2 withdrawn, 3 in force, 4 expired, 5 all taken. */
  cash_status: Figure
}

/*
 * Reads a shop's three commission rates into rows, tells which of them are locked for too short a
 * time, and turns the rows into the request body. KINDS ties each rate to the field that holds its
 * period, and both reading and sending go by it.
 */
import dayjs from 'dayjs'
import type { ShopInfo } from '@/common/api/records/shop'
import { DateHandle } from '@/common/lib/date'
import { lockPeriod } from '@/features/shop/record'

const KINDS = [
  { kind: 'dine', lock: 'activity_time1', title: '堂食（不含新店券订单）', placeholder: '请输入堂食提成率' },
  {
    kind: 'group',
    lock: 'activity_group_time',
    title: '团购券（含新店券订单）',
    placeholder: '请输入团购提成率',
  },
  { kind: 'takeaway', lock: 'activity_time2', title: '自提/团购/外卖', placeholder: '请输入外卖提成率' },
] as const

/** Unix seconds of the day's first instant on this phone. */
export const startOf = (day: string | Date) => dayjs(day).startOf('day').unix()

export const earliestLockDay = () => DateHandle.getTimeInterval(7).endDate

export const readRates = (shop: ShopInfo) =>
  KINDS.map((row) => {
    // Without a period the start of today is used, which lockedTooBriefly then reports.
    const period = shop[row.lock]
    return {
      ...row,
      percent: shop[`tomorrow_${row.kind}_rate`] as number | string,
      review: shop[`${row.kind}_status`],
      /** Unix seconds; until then the shop may not apply for a lower rate. */
      lockedUntil: period ? lockPeriod(period).end : startOf(new Date()),
    }
  })

export type Rate = ReturnType<typeof readRates>[number]

/**
 * An end exactly at the start of the earliest day is long enough; one second less is not.
 */
export const lockedTooBriefly = (rates: Rate[]) =>
  rates.filter(({ lockedUntil }) => lockedUntil < startOf(earliestLockDay()))

/**
 * Each row gives two entries, such as dine_rate and activity_time1.
 */
export const bodyOf = (rates: Rate[]) =>
  Object.fromEntries(
    rates.flatMap(({ kind, lock, percent, lockedUntil }): [string, number | string][] => [
      [`${kind}_rate`, percent],
      [lock, lockedUntil],
    ]),
  )

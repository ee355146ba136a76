/*
 * Takes three rates from a shop record to the request body at a fixed time, and checks which
 * periods end too early.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import type { ShopInfo } from '@/common/api/records/shop'
import { bodyOf, lockedTooBriefly, readRates } from './rates'

/**
 * Months count from 0, so 4 is May.
 */
const midnight = (day: number) => new Date(2024, 4, day).getTime() / 1000

test('each rate goes out with the end of its own period, which must lie seven days ahead', () => {
  vi.setSystemTime(new Date(2024, 4, 1, 15, 30))
  onTestFinished(() => void vi.useRealTimers())
  const rates = readRates({
    tomorrow_dine_rate: 1,
    tomorrow_group_rate: 3,
    tomorrow_takeaway_rate: 5,
    activity_time1: `5~${midnight(8)}`,
    activity_time2: `5~${midnight(8) - 1}`,
  } as ShopInfo)

  // The limit is the start of 8 May. Takeaway misses it by one second, and group has no period, so
  // it falls back to the start of 1 May.
  expect(lockedTooBriefly(rates).map(({ kind }) => kind)).toEqual(['group', 'takeaway'])
  expect(bodyOf(rates)).toStrictEqual({
    dine_rate: 1,
    group_rate: 3,
    takeaway_rate: 5,
    activity_time1: midnight(8),
    activity_group_time: midnight(1),
    activity_time2: midnight(8) - 1,
  })
})

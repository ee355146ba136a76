/*
 * Checks that days missing from a month or outside the limits turn to one on offer.
 */
import { expect, test } from 'vitest'
import { dateText, dateWheels, fillWheels, startWithin } from './wheels'

test.each([
  { wanted: '2024.5.1', day: '2024-05-01' },
  { wanted: '2024-02-31', day: '2024-02-29' },
  { wanted: '2025-02-31', day: '2025-02-28' },
  { wanted: '2022-12-31', day: '2023-03-10' },
  { wanted: '2023-04-01', day: '2023-04-01' },
  { wanted: '2027-01-01', day: '2026-06-15' },
  { wanted: '2026-05-31', day: '2026-05-31' },
])('the wheels turn from $wanted to $day', async ({ wanted, day }) => {
  const limits = ['2023-03-10', '2026-06-15'] as const
  // Without `startWithin`, 2027-01-01 would keep its month and day and end on 2026-01-01, not on
  // the last day.
  const { positions } = await fillWheels(dateWheels(...limits), startWithin(wanted, ...limits))
  expect(dateText(positions)).toBe(day)
})

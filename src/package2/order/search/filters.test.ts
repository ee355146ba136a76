/*
 * Checks how taps and dates become the search request, and when an incomplete time range is
 * refused.
 */
import { expect, it } from 'vitest'
import { firstError } from '@/common/checks'
import { afterTap, filterChecks, filterOptions, type Filters, noFilters, searchRequest } from './filters'

// The choice starts at 0, so tapping 0 clears it, and tapping 2 twice leaves nothing. Tapping 0
// after others replaces them, and several ids are sent in ascending order.
it.each([
  [[3, 1], '1,3'],
  [[1, 3, 0], '0'],
  [[0], ''],
  [[2, 2], ''],
])('taps on %j of a multiple choice send "%s"', (taps, sent) => {
  const chosen = taps.reduce((ids, id) => afterTap(filterOptions[0]!, ids, id), noFilters().search_number)
  expect(searchRequest({ ...noFilters(), search_number: chosen }, '')).toMatchObject({ search_number: sent })
})

const days = { start: '2024-05-01', end: '2024-05-03' }

// The two days are sent only while no preset is chosen; preset 0 wins over them.
it.each<[Partial<Filters>, string]>([
  [{}, 'all'],
  [{ ...days, search_time: [] }, '2024-05-01,2024-05-03'],
  [{ ...days, search_time: [0] }, '0'],
])('sends the time of %j', (changes, search_time) => {
  expect(searchRequest({ ...noFilters(), ...changes }, ' 5678')).toEqual({
    search_number: '0',
    search_service: '0',
    search_order_status: '0',
    search_time,
    search_order_type: '0',
    search_value: ' 5678',
  })
})

// A lone start or end is an error only without a preset, as the last case shows with preset 1.
it.each<[Partial<Filters>, string | undefined]>([
  [{ search_time: [], start: days.start }, '请选择终止时间'],
  [{ search_time: [], end: days.end }, '请选择起始时间'],
  [{ search_time: [1], end: days.end }, undefined],
])('checks %j', (changes, message) => {
  expect(firstError(filterChecks({ ...noFilters(), ...changes }))).toBe(message)
})

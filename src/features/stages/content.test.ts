/*
 * Tests the rules for the stages of site delivery: the time window around a picked time, the check
 * that precedes saving, the text that is saved, and the setters that keep dependent fields in
 * step. `weekly` and `groupWith` build input that passes the check, so each case spoils just the
 * part it is about.
 */
import { describe, expect, it } from 'vitest'
import type { SiteGroup, TimeEntry } from '@/common/api/records/stage'
import {
  deliveryWindow,
  newSiteGroup,
  newTimeEntry,
  serialiseContent,
  setServiceType,
  setSiteType,
  setStations,
  setTimeType,
} from './content'

/**
 * Ticks weekdays by id, 1 for Monday to 7 for Sunday. `excluded` takes ids of the other list,
 * where 1 is Saturday and 2 is Sunday. `changes` can replace the cut-off time and day count that
 * are set here.
 */
function weekly(days: number[], excluded: number[] = [], changes: Partial<TimeEntry> = {}) {
  const entry = { ...newTimeEntry(), time_value_two: '20:00', service_type_value: '1', ...changes }
  for (const day of entry.longTimeList) day.check = days.includes(Number(day.id))
  for (const day of entry.removeTimeList) day.check = excluded.includes(Number(day.id))
  return entry
}

const groupWith = (entry: TimeEntry, changes: Partial<SiteGroup> = {}): SiteGroup => {
  return { ...newSiteGroup(), site_type: 2, type_value: '3', value: [entry], ...changes }
}

// A window lasts 90 minutes and starts at the picked time as long as it ends by 23:59. From 22:30
// on it would reach midnight, so it ends at the picked time instead.
it.each([
  ['17:00', '17:00-18:30'],
  ['00:05', '00:05-01:35'],
  ['22:29', '22:29-23:59'],
  ['22:30', '21:00-22:30'],
  ['23:10', '21:40-23:10'],
])('a delivery at %s gets the window %s', (picked, window) => {
  expect(deliveryWindow(picked)).toBe(window)
})

describe('the check', () => {
  const good = weekly([1])

  // With a day count of 1, an order on Friday (5) arrives on Saturday, which exclusion 1 forbids.
  // The check fails only when no delivery day is left: Friday and Saturday orders with Saturday
  // excluded still have Sunday. With service type 2 the ticked day itself counts, so Saturday (6)
  // is refused without a shift.
  it.each<[string, SiteGroup, string | undefined]>([
    ['no station', groupWith(weekly([]), { site_type: '1' }), '请选择站点'],
    ['no distance', groupWith(good, { type_value: '' }), '请输入站点距离'],
    ['a custom address without distance', groupWith(good, { site_type: 3, type_value: '' }), undefined],
    ['no weekday', groupWith(weekly([], [], { time_value_two: '' })), '请选择长期时间周期'],
    ['no cut-off', groupWith(weekly([1], [], { time_value_two: '' })), '请选择截至时间'],
    ['no date', groupWith(weekly([], [], { site_time_type: 2, time_value_two: '' })), '请选择临时时间'],
    ['no day count', groupWith(weekly([1], [], { service_type_value: '' })), '请输入送达时间'],
    ['delivery on an excluded Saturday', groupWith(weekly([5], [1])), '送达时间不合规'],
    ['the same on the cut-off day', groupWith(weekly([6], [1], { service_type: 2 })), '送达时间不合规'],
    ['the whole weekend excluded', groupWith(weekly([5, 6], [1, 2])), '送达时间不合规'],
    ['Sunday left', groupWith(weekly([5, 6], [1, 3, 4])), undefined],
    ['a working day left', groupWith(weekly([1, 5], [1])), undefined],
    ['the day after Sunday', groupWith(weekly([7], [1, 2])), undefined],
  ])('%s', (_name, group, error) => {
    // The group under test comes second, after a valid one, so the check must look past the first
    // group.
    expect(serialiseContent([groupWith(good), group]).error).toBe(error)
  })

  // The copy taken beforehand shows that serialising leaves the form's own content untouched.
  it('writes the ticks and delivery days into the saved text only', () => {
    const content = [groupWith(weekly([5, 6], [1, 4]))]
    const before = structuredClone(content)
    const [entry] = (JSON.parse(serialiseContent(content).text) as SiteGroup[])[0]!.value
    expect(entry).toMatchObject({ time_value: '5,6', remove: '1,4' })
    // Delivery days are the weekday plus the day count and do not wrap: Sunday gives 8, not 1.
    expect(entry!.longTimeList.map(({ sendTime }) => sendTime)).toEqual([2, 3, 4, 5, 6, 7, 8])
    // Only the first two exclusions stand for a weekday; the others get no `time`.
    expect(entry!.removeTimeList.map(({ time }) => time)).toEqual([6, 7, undefined, undefined])
    expect(content).toEqual(before)
  })
})

// Choosing type 2 copies the temporary time into the shared field, and going back to 1 clears it,
// because the earlier `20:00` is not kept. Stations are kept: leaving site type 1 empties
// `type_value`, and returning rebuilds `7,9` from them.
it('switching types keeps the fields that follow them in step', () => {
  const entry = weekly([1], [], {
    temporaryTime: '2026-05-01 12:00',
    service_type_value_time2: '09:00-10:30',
  })
  setTimeType(entry, 1)
  expect(entry.time_value_two).toBe('20:00')
  setTimeType(entry, 2)
  expect(entry.time_value_two).toBe('2026-05-01 12:00')
  setTimeType(entry, 1)
  expect(entry.time_value_two).toBe('')
  setServiceType(entry, 2)
  expect(entry.service_type_value_two).toBe('09:00-10:30')

  const group = newSiteGroup()
  const station = { shopname: '', shoplogo: '', address: '', juli: '' }
  setStations(group, [
    { id: 7, ...station },
    { id: 9, ...station },
  ])
  setSiteType(group, 2)
  expect(group.type_value).toBe('')
  setSiteType(group, 1)
  expect(group.type_value).toBe('7,9')
})

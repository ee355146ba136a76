/*
 * Pins down the parts of the rider's board: how long a chosen address counts, what distance is
 * far, which filter fields become request parameters, and when the list is emptied. Storage is the
 * input of these tests, so each stores its record before it calls the code that reads it.
 */
import { expect, test, vi } from 'vitest'
import { orderApi } from '@/common/api/order'
import type { RiderOrderList } from '@/common/api/records/order'
import { setStorage } from '@/platform/storage'
import { useRiderBoard } from './rider'
import { isFarFromCurrent, loadPersistedSelectedAddress } from './riderAddress'
import { getRiderFilterParams } from './riderFilter'

const shop = { lat: 30.5821, lng: 114.3012 }

test('a chosen address lives until its end', () => {
  vi.useFakeTimers({ now: 1000 })
  const chosen = { ...shop, text: '柳巷18号', expireAt: 2000 }
  setStorage('rider_selected_address', chosen)
  // The end is exclusive: at 1999 an `expireAt` of 2000 still lies ahead, at 2000 it no longer
  // does.
  vi.setSystemTime(1999)
  expect(loadPersistedSelectedAddress()).toEqual(chosen)
  vi.setSystemTime(2000)
  expect(loadPersistedSelectedAddress()).toBeUndefined()
  vi.useRealTimers()
})

// Only the latitude differs, at about 111.2 km a degree: 0.0072 gives 0.8 km and 0.027 gives 3 km,
// on either side of the 1 km limit.
test.each([
  ['unknown', undefined, true],
  ['800 m away', { ...shop, lat: shop.lat + 0.0072 }, false],
  ['3 km away', { ...shop, lat: shop.lat + 0.027 }, true],
])('a place is far when the rider is %s', (_, rider, isFar) => {
  expect(isFarFromCurrent(shop, rider)).toBe(isFar)
})

test.each([
  ['nothing', undefined, {}],
  ['a broken record', '{"distance"', {}],
  ['zeros', { distance: 0, line_no_from: 0, line_no_to: 0, shunlu: [] }, {}],
  [
    'all fields',
    { distance: 5, line_no_from: '3', line_no_to: 12, shunlu: ['same_pickup', 'same_send_line'] },
    { distance: 5, line_no_from: 3, line_no_to: 12, shunlu: 'same_pickup,same_send_line' },
  ],
])('the filter page may have left %s', (_, stored, params) => {
  if (stored) setStorage('rider_search_filter', stored)
  expect(JSON.parse(JSON.stringify(getRiderFilterParams()))).toEqual(params)
})

test.each<[string, (board: ReturnType<typeof useRiderBoard>) => unknown]>([
  ['sorting', ({ filterId }) => (filterId.value = 2)],
  [
    'filter',
    ({ refreshQuietly }) => {
      setStorage('rider_search_filter', { distance: 5 })
      void refreshQuietly()
    },
  ],
])('the former orders do not stand under another %s', async (_, choose) => {
  const data = { list: [{ order: [{ id: 1 }] }], total: 1 } as RiderOrderList
  vi.spyOn(orderApi, 'riderAppOrder').mockResolvedValue({ code: 200, msg: '', data })
  // With a live stored address, `settle` needs no position from the phone.
  setStorage('rider_selected_address', { ...shop, text: '柳巷18号', expireAt: Date.now() + 60_000 })
  const board = useRiderBoard(() => true)
  await board.initOrder()
  expect(board.list.value.rows).toHaveLength(1)
  // Not awaited: the rows must be gone at once, before a new answer could arrive.
  choose(board)
  expect(board.list.value).toMatchObject({ rows: [], isEmpty: false })
})

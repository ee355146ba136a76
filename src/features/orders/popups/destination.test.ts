/*
 * Checks the booking slots, destinations and own delivery on offer.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { isOwnDeliveryOffered, placesOf, slotsFrom } from './destination'

// The count is 23 minus the current hour: 14:23 gives 9 slots, the last from 22:23 to 23:23. From
// 23:00 on there are none.
test.each([
  ['14:23', 9, '14:23-15:23', '22:23-23:23'],
  ['21:59', 2, '21:59-22:59', '22:59-23:59'],
  ['22:00', 1, '22:00-23:00', '22:00-23:00'],
  ['23:00', 0, undefined, undefined],
])('at %s a rider can be booked for %i slots', (time, count, first, last) => {
  const slots = slotsFrom(dayjs(`2025-03-31 ${time}:00`))
  expect([slots.length, slots[0], slots.at(-1)]).toEqual([count, first, last])
})

test.each([
  ['order', 0, ['自提点'], true],
  ['order', 1, ['自提点', '送货上门'], true],
  ['batch', 0, ['自提点'], false],
  ['daisong', 0, [], true],
] as const)('%s with ziti_method %i may go to %j', (shipment, ziti_method, names, isOwn) => {
  expect(placesOf(shipment, ziti_method).map(({ name }) => name)).toEqual(names)
  expect(isOwnDeliveryOffered(shipment, 0)).toBe(isOwn)
  // Type 2 rules out own delivery for every shipment.
  expect(isOwnDeliveryOffered(shipment, 2)).toBe(false)
})

import type { Dayjs } from 'dayjs'
import { sameCode } from '@/common/values'

/** What is shipped: one order, several at once, or a parcel that the station delivers. */
export type Shipment = 'order' | 'batch' | 'daisong'

const places = [
  { type: 0, name: '自提点' },
  { type: 2, name: '送货上门' },
] as const

export type PlaceType = (typeof places)[number]['type']

/** The destinations on offer. A parcel's address is fixed. */
export function placesOf(shipment: Shipment, ziti_method: number) {
  if (shipment === 'daisong') return []
  return sameCode(ziti_method, 1) ? places : places.slice(0, 1)
}

/** The shop itself delivers only single orders, and never to the customer's door. */
export const isOwnDeliveryOffered = (shipment: Shipment, type: PlaceType) =>
  shipment !== 'batch' && type !== 2

/** The hours from now on that end before midnight. */
export function slotsFrom(now: Dayjs) {
  const timeIn = (hours: number) => now.add(hours, 'hour').format('HH:mm')
  return Array.from({ length: 23 - now.hour() }, (_, hours) => `${timeIn(hours)}-${timeIn(hours + 1)}`)
}

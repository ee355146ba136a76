/*
 * Finds places as named addresses with numeric coordinates. A search text is geocoded and can give
 * several places, each named by that text; without one, a single city lookup gives one place, or
 * none when no address text results.
 */
import { addressApi, addressText } from '@/common/api/address'
import { listOf } from '@/common/values'
import type { Place, Position } from '@/platform/maps'

/** Searches the map service. An empty text gives the place at `start`, or at the phone's position. */
export async function findPlaces(text: string, start?: Position): Promise<Place[]> {
  if (text) return search(text)
  const query = start ? { lat: start.latitude, lng: start.longitude } : { location: true }
  const { data, address: position } = await addressApi.getCityInfo(query)
  const address = addressText(data)
  if (!address) return []
  const name = start ? '原位置' : '当前位置'
  return [{ name, address, latitude: Number(position.lat), longitude: Number(position.lng) }]
}

async function search(text: string) {
  const { data } = await addressApi.getGeocodeGeo({ address: text })
  return listOf(data.geocodes).map(({ formatted_address: address, location }): Place => {
    // The location is one string with the longitude first: "120.5,30.2" gives longitude 120.5 and
    // latitude 30.2.
    const [longitude, latitude] = location.split(',').map(Number)
    return { name: text, address, latitude: latitude!, longitude: longitude! }
  })
}

import { addressApi, addressText } from '@/common/api/address'
import type { Place } from '@/platform/maps'

/** The phone's own place for an empty text, else what the map service finds. */
export async function findPlaces(text: string): Promise<Place[]> {
  if (text) return search(text)
  const { data, address: position } = await addressApi.getCityInfo({ location: true })
  const address = addressText(data)
  if (!address) return []
  return [{ name: '当前位置', address, latitude: Number(position.lat), longitude: Number(position.lng) }]
}

async function search(text: string) {
  const { geocodes = [] } = (await addressApi.getGeocodeGeo({ address: text })).data
  return geocodes.map(({ formatted_address: address, location }): Place => {
    const [longitude, latitude] = location.split(',').map(Number)
    return { name: text, address, latitude: latitude!, longitude: longitude! }
  })
}

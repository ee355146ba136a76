import { lazyPopup } from './popup'
import { openOutside } from './runtime'
import type { ServiceFailure } from './services'

export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  name: string
  address: string
}

/** Finds places for a text; for an empty one the place at `start`, or else where the phone is. */
export type FindPlaces = (text: string, start?: Position) => Promise<Place[]>

let findPlaces: FindPlaces = () => Promise.resolve([])

export function providePlaces(finder: FindPlaces) {
  findPlaces = finder
}

/** Where the phone is. */
export function getLocation(): Promise<Position> {
  return new Promise((resolve, reject) => {
    const fail = () => {
      const failure: ServiceFailure = { errMsg: '定位失败' }
      reject(failure)
    }
    if (!('geolocation' in navigator)) return fail()
    // The API's own timeout excludes the permission prompt, which never returns in some web views.
    setTimeout(fail, 15_000)
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), fail, {
      enableHighAccuracy: true,
      timeout: 10_000,
      maximumAge: 30_000,
    })
  })
}

/** Shows the place of a record in the phone's map. */
export function openMapAt({ lat, lng }: { lat?: unknown; lng?: unknown }, name = '') {
  const [latitude, longitude] = [Number(lat), Number(lng)]
  if (!latitude || !longitude) return
  const query = new URLSearchParams({ position: `${longitude},${latitude}`, name, callnative: '1' })
  openOutside(`https://uri.amap.com/marker?${query}`)
}

const openPlacePicker = lazyPopup(() => import('./ui/PlacePicker.vue'))

/** Lets the user choose a place, starting at the given position if there is one; undefined if cancelled. */
export function chooseLocation({ lat, lng }: { lat?: unknown; lng?: unknown } = {}) {
  const start = Number(lat) && Number(lng) ? { latitude: Number(lat), longitude: Number(lng) } : undefined
  return openPlacePicker({ findPlaces, start })
}

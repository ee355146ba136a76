import { defineAsyncComponent } from 'vue'
import { showToast } from './notice'
import { openPopup } from './popup'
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

/** Where the places come from that the user can choose. */
export interface PlaceFinder {
  /** For an empty text, places nearby, where the service knows them. */
  findPlaces: (text: string) => Promise<Place[]>
  /** Taken for the phone's position where it cannot be found out. */
  fallback?: Position
}

let finder: PlaceFinder | undefined

export function providePlaces(given: PlaceFinder) {
  finder = given
}

/** Where the phone is. */
export function getLocation(): Promise<Position> {
  return new Promise((resolve, reject) => {
    const fail = () => {
      const failure: ServiceFailure = { errMsg: '定位失败' }
      if (finder?.fallback) resolve(finder.fallback)
      else reject(failure)
    }
    if (!('geolocation' in navigator)) return fail()
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), fail, {
      enableHighAccuracy: true,
      timeout: 10_000,
      maximumAge: 30_000,
    })
  })
}

/** Shows a place in the phone's map. */
export function openLocation({ latitude, longitude, name = '' }: Position & { name?: string }) {
  if (!latitude || !longitude) return
  const query = new URLSearchParams({ position: `${longitude},${latitude}`, name, callnative: '1' })
  openOutside(`https://uri.amap.com/marker?${query}`)
}

const PlacePicker = defineAsyncComponent(() => import('./ui/PlacePicker.vue'))

/** Lets the user choose a place; nothing when they leave without one. */
export async function chooseLocation() {
  if (finder) return openPopup<Place>(PlacePicker, { findPlaces: finder.findPlaces })
  showToast({ title: '当前环境不支持选择位置', duration: 2000 })
  return undefined
}

/*
 * Decides which point the rider's orders are listed around and holds it in a ref. A chosen address
 * is also stored with an end time and outranks the phone's position until then; `settle` looks at
 * the storage again each time, so an expired choice gives way by itself. Choosing and resetting
 * both set the ref before they call `refresh`, because the new list is asked for with that point.
 */
import { computed, shallowRef } from 'vue'
import { addressApi, addressText } from '@/common/api/address'
import { safeJsonParse } from '@/common/json'
import { $toast } from '@/common/page'
import { showModal } from '@/platform/dialog'
import { chooseLocation, getLocation } from '@/platform/maps'
import { hideLoading, showLoading } from '@/platform/notice'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

interface Point {
  lat: number
  lng: number
}

interface RiderAddress extends Point {
  text: string
  /** When a chosen address ends, in milliseconds; the phone's own position has no end. */
  expireAt?: number
}

const STORAGE_KEY = 'rider_selected_address'
const LIFE = 60 * 60 * 1000

/**
 * A record that has expired or has no end is removed as well as ignored, and the result is
 * undefined.
 */
export function loadPersistedSelectedAddress() {
  const stored = safeJsonParse<RiderAddress>(getStorage(STORAGE_KEY))
  if (stored?.expireAt && stored.expireAt > Date.now()) return stored
  removeStorage(STORAGE_KEY)
}

const radians = (degrees: number) => (degrees * Math.PI) / 180

/** More than a kilometre apart. */
export function isFarFromCurrent(point: Point, current?: Point) {
  if (!current) return true
  // Haversine formula: longitude is shrunk by the cosines of both latitudes, and the angle is then
  // scaled to kilometres. A difference of 0.0072 degrees in latitude alone gives about 0.8, which
  // is not far.
  const across = Math.sin(radians(current.lat - point.lat) / 2) ** 2
  const along = Math.sin(radians(current.lng - point.lng) / 2) ** 2
  const share = across + Math.cos(radians(point.lat)) * Math.cos(radians(current.lat)) * along
  return 12742 * Math.asin(Math.sqrt(share)) > 1
}

/** The address of a point, where the map service answers with one. */
async function addressOf(point: Point) {
  // A failed lookup becomes undefined, so a known point is not lost for want of its name: the
  // callers put in a stock text.
  const answer = await addressApi.getCityInfo({ ...point }).catch(() => undefined)
  return answer && addressText(answer.data)
}

/** Where the phone is. */
async function locate(): Promise<RiderAddress> {
  const { latitude: lat, longitude: lng } = await getLocation()
  return { lat, lng, text: (await addressOf({ lat, lng })) || '当前位置' }
}

export const LOCATING_FAILED = '定位失败，请稍后重试'

export function failLocating(reason: unknown): never {
  $toast(LOCATING_FAILED)
  throw reason
}

/** The place that the rider's list starts from: an address chosen for an hour, else where the phone is. */
export function useRiderAddress(refresh: () => unknown) {
  const riderAddress = shallowRef<RiderAddress>()

  /** Before each reading of the list. */
  async function settle() {
    const found = loadPersistedSelectedAddress() ?? (await locate())
    // Another may have been chosen meanwhile.
    riderAddress.value = loadPersistedSelectedAddress() ?? found
  }

  function applySelectedAddress(point: Point, text: string) {
    riderAddress.value = { ...point, text, expireAt: Date.now() + LIFE }
    setStorage(STORAGE_KEY, riderAddress.value)
    return refresh()
  }

  async function chooseLocation_() {
    const place = await chooseLocation()
    if (!place) return
    const point = { lat: place.latitude, lng: place.longitude }
    const text = place.address.trim() || place.name.trim()
    if (text) return applySelectedAddress(point, text)
    // A point without text is still taken when it lies over a kilometre from the present place, or
    // when there is no present place yet. A nearer one leads to the prompt and back to the map.
    if (isFarFromCurrent(point, riderAddress.value)) {
      showLoading({ title: '解析地址中...' })
      const found = await addressOf(point).finally(hideLoading)
      return applySelectedAddress(point, found || '已选择地址')
    }
    await showModal({
      title: '提示',
      content: '未选中具体地址，请在下方列表中点选一项后再点确定。',
      showCancel: false,
      confirmText: '重新选择',
    })
    return chooseLocation_()
  }

  async function resetToCurrentLocation_() {
    showLoading({ title: '定位中...' })
    // When locating fails, `failLocating` throws again, so the former address, its stored record
    // and the list stay as they were.
    riderAddress.value = await locate().catch(failLocating).finally(hideLoading)
    removeStorage(STORAGE_KEY)
    return refresh()
  }

  return {
    riderAddress,
    isCurrentPosition: computed(() => !riderAddress.value?.expireAt),
    settle,
    chooseLocation_,
    resetToCurrentLocation_,
  }
}

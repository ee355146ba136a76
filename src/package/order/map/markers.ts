// @unocss-include
import type { Tracking } from '@/common/api/records/delivery'

export interface Marker {
  id: string
  /** Longitude and latitude. */
  position: [number, number]
  title?: string
  picture?: string
  /** Shown without a picture. */
  icon: string
}

export interface ShopLook {
  shop_name?: string
  shop_log?: string
}

const at = (lng: unknown, lat: unknown): Marker['position'] => [Number(lng) || 0, Number(lat) || 0]

/** Shop, customer and courier, as far as their positions are known. The map is centred on the last one. */
export function markersOf(now: Tracking, { shop_name, shop_log }: ShopLook): Marker[] {
  const shop = at(now.shopLng, now.shopLat)
  const user = at(now.userLng, now.userLat)
  const courier = at(now.transporterLng, now.transporterLat)
  return [
    { id: '100', position: shop, title: shop_name, picture: shop_log, icon: 'i-ri-store-2-fill' },
    { id: '101', position: user, title: '你的位置', picture: now.userAvatar, icon: 'i-ri-user-3-fill' },
    { id: '102', position: courier, picture: now.transporterAvatar, icon: 'i-ri-e-bike-2-fill' },
  ].filter(({ position }) => position.some(Boolean))
}

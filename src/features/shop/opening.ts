import type { ShopInfo } from '@/common/api/records/shop'

/** The two services that a shop opens and closes, with their fields in the shop record. */
export const SERVICES = [
  { name: '堂食', type: 1, open: 'is_open', automatic: 'is_automatic', hours: 'opentime' },
  { name: '外卖', type: 2, open: 'wm_is_open', automatic: 'wm_is_automatic', hours: 'postdate' },
] as const

export type Service = (typeof SERVICES)[number]

/** Opening hours as a list of their own. The backend may send a single range as plain text. */
export const rangesOf = (hours: string[] | string | null | undefined) => (hours ? [hours].flat() : [])

/** What the opening form of a service edits. */
export const openingOf = (service: Service, shop: ShopInfo) => ({
  open: shop[service.open],
  automatic: shop[service.automatic],
  hours: rangesOf(shop[service.hours]),
})

export type Opening = ReturnType<typeof openingOf>

import type { ShopInfo } from '@/common/api/records/shop'
import { isFilled, sameCode } from '@/common/values'

declare module '@/platform/events' {
  interface AppEvents {
    /** A form has saved, so the pages below it are out of date. The shop's editor sends its record along. */
    handleUpdate: ShopInfo | undefined
  }
}

export interface NamedCode {
  code: number
  name: string
}

export const findCode = (table: NamedCode[], value: unknown) =>
  table.find(({ code }) => sameCode(value, code))

/** How external ordering codes are bound. */
export const BINDINGS: NamedCode[] = [
  { code: 0, name: '不绑定' },
  { code: 1, name: '整店绑定' },
  { code: 2, name: '按桌码绑定' },
]

export const WHOLE_CITY: NamedCode = { code: 10, name: '同城' }

export const DISTANCES: NamedCode[] = [
  { code: 1, name: '1KM' },
  { code: 2, name: '3KM' },
  { code: 3, name: '5KM' },
  WHOLE_CITY,
]

const feeGroup = <Key extends string>(key: Key, name: string) =>
  ({ name, fee: `${key}_fee`, range: `${key}_range`, each: `${key}_each` }) as const

/** The four ways of delivering a group-buy order, with the fields of their fees. */
export const FEE_GROUPS = [
  feeGroup('ljs_song', '立即送+送货上门'),
  feeGroup('ljs_ziti', '立即送+自提点自提'),
  feeGroup('ds_song', '定时送+送货上门'),
  feeGroup('ds_ziti', '定时送+自提点自提'),
]

export type FeeGroup = (typeof FEE_GROUPS)[number]

/** A fee of 0 is filled in: it means free delivery. */
export const filledFees = (shop: ShopInfo, { fee, range, each }: FeeGroup) =>
  [shop[fee], shop[range], shop[each]].filter(isFilled)

export const deliversAtOnce = (shop: ShopInfo) => !sameCode(shop.ljs_open, 0)

/** When customers may choose immediate delivery. `lead` stands before the platform's hours if the shop has none. */
export function immediateHours(shop: ShopInfo, lead: string) {
  if (!deliversAtOnce(shop)) return '—（立即送已关闭）'
  return shop.ljs_time || `未设置（${lead}${shop.ljs_time_platform || '不限制'}）`
}

/** Start and end, in unix seconds, of a period in which a rate may not be lowered. */
export function lockPeriod(period: string) {
  const [start = 0, end = 0] = period.split('~').map(Number)
  return { start, end }
}

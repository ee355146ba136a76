/** What the application and registration forms have in common. */
import type { BankAccount, BranchPlace, ShopDetails } from '@/common/api/records/onboarding'
import type { Check } from '@/common/checks'
import { copyOf, listOf } from '@/common/values'
import { rangesOf } from '@/features/shop/opening'

// The backend's own patterns. In the first, `\\s` is a backslash and an "s": names with blanks are refused.
const LEGAL_NAME = /^[\u0391-\uFFE5a-zA-Z\xb7&\\s]+$/
const MOBILE = /^1(3\d|4[5-9]|5[0-35-9]|6[567]|7[0-8]|8\d|9[0-35-9])\d{8}$/

export const nameChecks = (name: string, label: string): Check[] => [
  [!name, `请输入${label}`],
  [!LEGAL_NAME.test(name), `请输入正确的${label}`],
]

export const mobileChecks = (mobile: string, label: string): Check[] => [
  [!mobile, `请输入${label}`],
  [!MOBILE.test(mobile), `请输入正确的${label}`],
]

/** A record with an empty text for each key. */
export const emptyTexts = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map((key) => [key, ''])) as Record<Key, string>

/** A copy of `source` with exactly the keys of `blank`, whose values stand in for missing ones. */
export function fieldsOf<Fields extends object>(blank: Fields, source: object) {
  const given = source as Record<string, unknown>
  const entries = Object.entries(blank).map(([key, value]) => [
    key,
    given[key] === undefined ? value : given[key],
  ])
  return copyOf(Object.fromEntries(entries)) as Fields
}

export const blankAccount = (): BankAccount => ({
  ...emptyTexts('bank_acct_name', 'bank_acct_no', 'bank_no', 'bank_branch_name'),
  ...emptyTexts('bank_province_id', 'bank_city_id', 'bank_country_id'),
})

/** What the branch search shows and searches with. None of it is sent. */
export interface BranchSearch extends BranchPlace {
  /** Stands in the search field for the chosen branch. */
  branchText: string
}

export const blankBranchSearch = (): BranchSearch =>
  emptyTexts('bank_name', 'bank_code', 'bank_city_name', 'bank_city_area_code', 'bank_address', 'branchText')

/** A number that was typed here must not go out with a bank that was chosen on another phone. */
export const ACCOUNT = Object.keys({ ...blankAccount(), ...blankBranchSearch() })

export const blankDetails = (): ShopDetails => ({
  ...emptyTexts('advertising_words_out', 'advertising_words', 'keywords', 'shield_words'),
  ...emptyTexts('broadcast', 'broadcast_bz', 'phone_img'),
  ...emptyTexts('preferred_method', 'offline_code', 'h5_url', 'miniapp_url', 'aliapp_url'),
  starttime: [],
  photos: [],
})

export function detailsOf(stored: Partial<ShopDetails>): ShopDetails {
  const details = fieldsOf(blankDetails(), stored)
  return { ...details, starttime: rangesOf(details.starttime), photos: listOf(details.photos) }
}

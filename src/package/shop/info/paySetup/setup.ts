/*
 * Converts the payment settings between the backend's records and the page's state. `readSetup`
 * gathers options, choices, both tables and the offline code into one `Setup`, and the body
 * builders turn parts of it back into requests. Codes are compared with `sameCode`, since the same
 * code may arrive as a number or as text.
 */
import type { PaymentOptions, PaymentSettings, ReceiveRow } from '@/common/api/records/paymentSetup'
import type { Id } from '@/common/lib/http'
import { isYes, listOf, sameCode } from '@/common/values'

export const ON = 1
export const OFF = 2

/** The two tables. `number` is sent as the `type` of a rename, `newType` as that of a new row. */
export const TABLES = [
  { rows: 'discount_set', number: 1, word: '优惠', newType: 5, newTypeName: '优惠' },
  { rows: 'receive_set', number: 2, word: '支付', newType: 6, newTypeName: '第三方支付' },
] as const

/**
 * Derived from the constant, so `rows` and the type numbers stay literal and a new table needs no
 * second declaration.
 */
export type Table = (typeof TABLES)[number]

/**
 * Lists pass through `listOf` and texts fall back to '', so the functions below can search, join
 * and spread them without null checks.
 */
export const readSetup = (options: PaymentOptions, settings: PaymentSettings) => ({
  options,
  choices: {
    place_order: settings.dine_place_order,
    order_complete: settings.dine_order_complete,
    default_payable: settings.default_payable,
    preferred_method: settings.preferred_method,
    dine_scan: listOf(settings.dine_scan_method),
    takeaway: listOf(settings.takeaway_method),
    dine_reservation: listOf(settings.dine_reservation_method),
  },
  discount_set: listOf(settings.discount_set),
  receive_set: listOf(settings.receive_set),
  hasOfflineCode: isYes(settings.edit_show),
  /** As the backend has stored it; the popup edits a copy. */
  offlineCode: {
    img: settings.offline_code ?? '',
    code_content: settings.code_content ?? '',
    miniapp_url: settings.codeInfo?.miniapp_url ?? '',
    h5_url: settings.codeInfo?.h5_url ?? '',
    aliapp_url: settings.codeInfo?.aliapp_url ?? '',
  },
})

export type Setup = ReturnType<typeof readSetup>
export type OfflineCode = Setup['offlineCode']

export const isOfflineCode = (row: ReceiveRow) => sameCode(row.type, 9)
export const isOwn = (row: ReceiveRow) => sameCode(row.is_fixed, 2)
export const hasSwitch = (row: ReceiveRow) => !isOwn(row) && !sameCode(row.type, 1)

/** With the offline code switched off, guests have only one QR code. */
export function offersPreference({ discount_set, receive_set }: Setup) {
  // Both tables are searched, discounts first, and the first type 9 row decides. Without one there
  // is nothing switched off, so the result is true.
  const row = [...discount_set, ...receive_set].find(isOfflineCode)
  return !row || sameCode(row.status, ON)
}

/** In the order of the options. Where there are none to tick, what is stored stays. */
function joinKeys(labels: PaymentOptions[keyof PaymentOptions], ticked: Id[]) {
  // Object keys are texts and integer-like ones come in ascending order, so options 1, 2, 3 with
  // `['3', 1]` ticked give '1,3'. A ticked code without an option is dropped, unless there are no
  // options whatsoever.
  const keys = Object.keys(labels ?? {})
  return (keys.length ? keys.filter((key) => sameCode(key, ...ticked)) : ticked).join(',')
}

/**
 * The spread must come first, so that the joined texts replace the lists. The reservation options
 * are stored under `reservation`, but their choices under `dine_reservation`.
 */
export const settingsBody = ({ options, choices }: Setup) => ({
  ...choices,
  dine_scan: joinKeys(options.dine_scan, choices.dine_scan),
  takeaway: joinKeys(options.takeaway, choices.takeaway),
  dine_reservation: joinKeys(options.reservation, choices.dine_reservation),
})

export function newRowBody({ rows, word, newType }: Table, name: string) {
  const needsWord = rows === 'discount_set' && !name.includes(word)
  return { id: 0, type: newType, name: needsWord ? name + word : name }
}

/**
 * The name sent is `customize_name`, not `type_name`. The status is passed separately, so the row
 * itself stays unchanged.
 */
const rowBody = ({ id, type, customize_name }: ReceiveRow, status: number) => ({
  id,
  type,
  name: customize_name,
  status,
})

/**
 * Spreading an empty `code_content` adds no key, whereas `img` is sent even when empty.
 */
export const switchBody = (row: ReceiveRow, status: number, { img, code_content }: OfflineCode) => ({
  ...rowBody(row, status),
  img,
  ...(code_content && { code_content }),
})

export const offlineCodeBody = (row: ReceiveRow, status: number, code: OfflineCode) => ({
  ...rowBody(row, status),
  ...code,
})

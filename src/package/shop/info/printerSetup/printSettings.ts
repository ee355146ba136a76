/*
 * Turns the print settings of a printer into state for a form and back into a request body.
 * `readSettings` builds the state, `chooseMode` changes it in place, and `settingsBody` serialises
 * it. Group-buy printers take a separate path through `momentOf` and `groupBuyBody`, as they have
 * only a moment to choose.
 */
import type { PrintDetail, Printer } from '@/common/api/records/printers'
import type { Id } from '@/common/lib/http'
import { listOf, sameCode } from '@/common/values'

export const TICKETS = [
  { value: 1, label: '下单票' },
  { value: 2, label: '退菜单' },
  { value: 3, label: '加菜单' },
  { value: 4, label: '结账单' },
]

export const MODES = [
  { value: 'normal', label: '常规打印' },
  { value: 'single', label: '单菜品打印' },
  { value: 'byCategory', label: '按分类打印' },
] as const

export type Mode = (typeof MODES)[number]['value']

/**
 * The result follows the order of `ids`, not of `chosen`: categories 13, 1, 12 with '12,13' chosen
 * give 13, 12. Unknown codes drop out.
 */
const among = (ids: Id[], chosen: Id[]) => ids.filter((id) => sameCode(id, ...chosen))
const ticketCodes = TICKETS.map(({ value }) => value)

/** The settings of a front-desk or kitchen printer. */
export function readSettings({ goods_type, print_info }: PrintDetail) {
  // `page_out` may be a list or a text, and `String` brings both to the form '4,1'. Null becomes
  // 'null', which matches no ticket.
  const { page_out, print_method } = print_info ?? {}
  const { normal = 0, single = 0, type } = print_method ?? {}
  const categories = listOf(goods_type).map(({ id, name }) => ({ value: id, label: name }))
  const allIds = categories.map(({ value }) => value)
  return {
    categories,
    tickets: among(ticketCodes, String(page_out).split(',')),
    modes: { normal, single, byCategory: Boolean(type) },
    categoryIds: among(allIds, String(type).split(',')),
  }
}

export type PrintSettings = ReturnType<typeof readSettings>

const allCategoryIds = ({ categories }: PrintSettings) => categories.map(({ value }) => value)

/** Several modes may arrive switched on; a tap leaves only one. */
export function chooseMode(settings: PrintSettings, mode: Mode) {
  // This must run before the modes are replaced, because it looks at the old one. Switching to
  // categories ticks them all, while tapping the active mode again keeps the selection.
  if (mode === 'byCategory' && !settings.modes.byCategory) settings.categoryIds = allCategoryIds(settings)
  settings.modes = { normal: mode === 'normal', single: mode === 'single', byCategory: mode === 'byCategory' }
}

export function settingsBody(id: Id, settings: PrintSettings) {
  // `normal` and `single` go out as they were read, 1 or 0, until `chooseMode` makes them
  // booleans. Printing by category is sent only through the ids in `type`.
  const { normal, single, byCategory } = settings.modes
  const type = byCategory ? among(allCategoryIds(settings), settings.categoryIds).join(',') : ''
  return {
    id,
    page_out: among(ticketCodes, settings.tickets).join(','),
    print_mode: JSON.stringify({ normal, single, type }),
    jietuan_print: 0,
  }
}

const AFTER_CLOSING = 2

/** When a group-buy printer prints by itself; 0 is never. */
export const MOMENTS = [
  { value: 1, label: '下单自动打印' },
  { value: AFTER_CLOSING, label: '截团后自动打印' },
]

/**
 * Codes 0 and 1 are kept, as numbers even if they arrive as text. Anything else, including a
 * missing value, counts as 2.
 */
export const momentOf = ({ jietuan_print }: Printer) =>
  sameCode(jietuan_print, 0, 1) ? Number(jietuan_print) : AFTER_CLOSING

export const groupBuyBody = (id: Id, moment: number) => ({
  id,
  page_out: '',
  print_mode: '{}',
  jietuan_print: moment,
})

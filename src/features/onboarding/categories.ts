/** The five category slots of a form. */
import type { Category } from '@/common/api/records/onboarding'
import type { Id } from '@/common/lib/http'
import { openForResult } from '@/common/use/openForResult'

declare module '@/platform/events' {
  interface AppEvents {
    /** The category picker's choice. */
    shopTypeEdit: Category
  }
}

export interface CategorySlots {
  /** An unused slot has the id 0, a cleared one "". */
  categories: Category[]
  /** The chosen ids joined by commas; 0 before any choice. */
  shoptype: Id
}

const SLOTS = [0, 1, 2, 3, 4]

export const joinIds = (categories: Category[]) =>
  categories
    .map(({ id }) => id)
    .filter(Boolean)
    .join(',')

export function slotsOf(stored?: Category[]): CategorySlots {
  const categories = SLOTS.map((slot) => ({ id: stored?.[slot]?.id ?? 0, name: stored?.[slot]?.name ?? '' }))
  return { categories, shoptype: stored ? joinIds(categories) : 0 }
}

/** The slots as the fields `shoptype0`, `shoptypeText0` and so on. */
export const slotFields = (categories: Category[]): Record<string, Id> =>
  Object.fromEntries(
    categories.flatMap(({ id, name }, slot) => [
      [`shoptype${slot}`, id],
      [`shoptypeText${slot}`, name],
    ]),
  )

export const fromSlotFields = (fields: Record<string, unknown>) =>
  SLOTS.map(
    (slot) => ({ id: fields[`shoptype${slot}`] ?? 0, name: fields[`shoptypeText${slot}`] ?? '' }) as Category,
  )

export const pickCategory = (then: (category: Category) => void) =>
  openForResult('/package/open/store/types', 'shopTypeEdit', { then })

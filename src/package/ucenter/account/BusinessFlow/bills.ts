/*
 * Flattens sums keyed by item, optionally nested in groups, into a list of lines; missing sums
 * give none.
 */
import type { Amounts } from '@/common/api/records/money'

export const linesOf = (sums: Amounts | undefined, group?: string) =>
  Object.entries(sums ?? {}).map(([item, amount]) => ({ group, item, amount }))

export const groupedLinesOf = (sums: Record<string, Amounts> | undefined) =>
  Object.entries(sums ?? {}).flatMap(([group, items]) => linesOf(items, group))

// @unocss-include
import { $navTo } from '@/common/page'
import type { PageLink } from '@/platform/navigation'

/** Icon and ground colours. */
export const tones = {
  orange: 'text-[#f07c12] bg-brand-soft',
  blue: 'text-info bg-info-soft',
  green: 'text-[#1f9d57] bg-success-soft',
  red: 'text-[#e5483d] bg-danger-soft',
}

/** A door to a page (`to`) or to an action (`run`). */
export interface Entry {
  text: string
  icon: string
  tone: keyof typeof tones
  to?: PageLink
  run?: () => unknown
  /** False hides the entry. */
  when?: boolean
  badge?: number
}

export const shown = <Row extends Entry>(entries: Row[]) => entries.filter(({ when = true }) => when)

export function openEntry({ to, run }: Entry) {
  if (to) $navTo(...to)
  return run?.()
}

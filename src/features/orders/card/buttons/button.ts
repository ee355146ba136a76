import { sameCode } from '@/common/values'
import type { PageLink } from '@/platform/navigation'
import type { CardRequest } from '../requests'

/** A button without a request, link or notice is only a status label. */
export interface Button<Request = CardRequest> {
  text: string
  request?: Request
  /** Opens a page. */
  link?: PageLink
  /** A toast that explains why the action is unavailable. */
  notice?: string
  /** Advances the order. A card's first such button is its primary one. */
  isStep?: boolean
  isDisabled?: boolean
  badge?: string
}

export const MORE: Button = { text: '更多', request: ['openMoreList'] }

/** Adds the cash-on-delivery badge, as a reminder to collect the money. */
export const withCashBadge = (button: Button, { huodaofukuan }: { huodaofukuan: number }): Button =>
  sameCode(huodaofukuan, 1) ? { ...button, badge: '货到付款' } : button

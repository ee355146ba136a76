import { sameCode } from '@/common/values'
import type { PageLink } from '@/platform/navigation'
import type { CardRequest } from '../requests'

/** Without a request, link or notice it only tells how things stand. */
export interface Button<Request = CardRequest> {
  text: string
  request?: Request
  /** Opens a page. */
  link?: PageLink
  /** Tells why this cannot be done. */
  notice?: string
  /** Takes the order further. The first such button of a card is the one to press next. */
  isStep?: boolean
  isDisabled?: boolean
  badge?: string
}

export const MORE: Button = { text: '更多', request: ['openMoreList'] }

/** Reminds whoever hands the order over to take the money. */
export const withCashBadge = (button: Button, { huodaofukuan }: { huodaofukuan: number }): Button =>
  sameCode(huodaofukuan, 1) ? { ...button, badge: '货到付款' } : button

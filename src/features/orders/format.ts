import type { OrderInfo } from '@/common/api/records/order'
import { sameCode } from '@/common/values'

/**
 * One of the three display groups of a phone number: 138, 1234, 5678. Joined they always give the whole number,
 * even if it is longer, shorter or masked with four '*'.
 */
export function phonePart(value: string | number | undefined, part: 1 | 2 | 3) {
  const number = String(value ?? '').replace(/[^\d*]/g, '')
  const pieces = /^(.*?\d{3})(\d{4}|\*{4})(.*)$/.exec(number) ?? ['', number, '', '']
  return pieces[part]!
}

/** The service that a parcel order requests from the station. */
export const parcelKind = ({ rev_type, is_auto_status }: Pick<OrderInfo, 'rev_type' | 'is_auto_status'>) =>
  `${sameCode(is_auto_status, 1) ? '包月' : ''}${sameCode(rev_type, 0) ? '代送' : '取件'}`

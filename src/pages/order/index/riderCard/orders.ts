import type { RiderCard, RiderLineGroup, RiderOrderItem } from '@/common/api/records/order'
import { listOf } from '@/common/values'

export const isGroup = (entry: RiderLineGroup | RiderOrderItem): entry is RiderLineGroup => 'order' in entry

/** The orders of a pickup place, whether they are grouped by delivery line or not. */
export const ordersOf = ({ order }: Pick<RiderCard, 'order'>) =>
  listOf<RiderLineGroup | RiderOrderItem>(order).flatMap((entry) =>
    isGroup(entry) ? listOf(entry.order) : entry,
  )

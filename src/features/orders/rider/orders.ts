import type { RiderCard, RiderLineGroup, RiderOrderItem } from '@/common/api/records/order'

export const isGroup = (entry: RiderLineGroup | RiderOrderItem): entry is RiderLineGroup => 'order' in entry

/** The orders of a pickup place, whether they are grouped by delivery line or not. */
export const ordersOf = ({ order }: Pick<RiderCard, 'order'>) =>
  order.flatMap((entry) => (isGroup(entry) ? entry.order : entry))

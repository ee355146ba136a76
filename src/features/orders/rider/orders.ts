import type { RiderCard, RiderLineGroup, RiderOrderItem } from '@/common/api/records/order'

const isGroup = (entry: RiderLineGroup | RiderOrderItem): entry is RiderLineGroup => 'order' in entry

/** The orders of a pickup place, whether they are grouped by delivery line or not. */
export const ordersOf = ({ order }: RiderCard) =>
  order.flatMap((entry) => (isGroup(entry) ? entry.order : entry))

/** The numbered delivery lines of a pickup place. */
export const linesOf = ({ order }: RiderCard) =>
  order.filter(isGroup).filter(({ line_no }) => line_no !== '未编号')

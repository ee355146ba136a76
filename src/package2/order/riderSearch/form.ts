import type { Check } from '@/common/checks'
import type { RiderFilter } from '@/features/orders/riderFilter'

export const shunluList = [
  { id: 'same_destination', name: '同目的地' },
  { id: 'same_pickup', name: '同取件地' },
  { id: 'same_pickup_line', name: '同取线路' },
  { id: 'same_send_line', name: '同送线路' },
]

/** The known ids among the given ones, in the order of the chips. */
const known = (ids: string[] = []) => shunluList.map(({ id }) => id).filter((id) => ids.includes(id))
const textOf = (limit?: number) => String(limit || '')

/** Five kilometres are only proposed while nothing is stored: a stored 0 means no limit and shows as empty. */
export const formOf = (stored: Partial<RiderFilter> | null) => ({
  distanceText: stored ? textOf(stored.distance) : '5',
  lineNoFromText: textOf(stored?.line_no_from),
  lineNoToText: textOf(stored?.line_no_to),
  shunlu: known(stored?.shunlu),
})

const lineNo = (text: string) => Number(text.replace(/\D/g, ''))

export const filterOf = (form: ReturnType<typeof formOf>): RiderFilter => ({
  distance: Math.max(0, Number(form.distanceText) || 0),
  line_no_from: lineNo(form.lineNoFromText),
  line_no_to: lineNo(form.lineNoToText),
  shunlu: known(form.shunlu),
})

export const checks = ({ line_no_from, line_no_to }: RiderFilter): Check[] => [
  [line_no_to > 0 && line_no_from > line_no_to, '线路号起始值需小于等于结束值'],
]

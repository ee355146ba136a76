/*
 * Turns the stored rider filter into request parameters, giving undefined for a distance or line
 * number that is missing, not numeric or not above 0, and for an empty shunlu.
 */
import { storedRiderFilter } from '@/features/orders/riderFilter'

/** Only what is set narrows the list. */
export function getRiderFilterParams() {
  const { distance, line_no_from, line_no_to, shunlu = [] } = storedRiderFilter() ?? {}
  const above0 = (value?: number) => (Number(value) > 0 ? Number(value) : undefined)
  return {
    distance: above0(distance),
    line_no_from: above0(line_no_from),
    line_no_to: above0(line_no_to),
    shunlu: shunlu.length ? shunlu.join(',') : undefined,
  }
}

import { clockText } from '@/common/dates'

/** The remaining time as minutes and seconds, preceded by hours if there are any. */
export function timeLeft(until: number, now: number) {
  const left = Math.max(0, until - now)
  const parts = [Math.floor(left / 60) % 60, left % 60]
  const hours = Math.floor(left / 3600)
  if (hours) parts.unshift(hours)
  return clockText(parts)
}

import { showToast } from '@/platform/notice'

/** Rules of a form in the order in which they are told: each wrong condition with its message. */
export type Check = [isWrong: boolean, message: string]

export const firstError = (checks: Check[]) => checks.find(([isWrong]) => isWrong)?.[1]

/** Shows the first thing that is wrong; true when nothing is. */
export function passes(checks: Check[]) {
  const error = firstError(checks)
  if (error) showToast({ title: error, duration: 2000 })
  return !error
}

import { showToast } from '@/platform/notice'

/** One validation rule: the failing condition and its message. Rules are checked in order. */
export type Check = [isWrong: boolean, message: string]

export const firstError = (checks: Check[]) => checks.find(([isWrong]) => isWrong)?.[1]

/** Shows the message of the first failing check. True if all pass. */
export function passes(checks: Check[]) {
  const error = firstError(checks)
  if (error) showToast({ title: error, duration: 2000 })
  return !error
}

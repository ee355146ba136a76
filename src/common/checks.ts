import { NOT_SENT } from '@/common/failure'
import { showToast } from '@/platform/notice'

/** One validation rule: the failing condition and its message. Rules are checked in order. */
export type Check = [isWrong: boolean, message: string]

/** Before a request that only flips a state: after a change by another phone it would do the opposite. */
export const stateCheck = (isSame: boolean): Check => [!isSame, '状态已变化，请确认后再操作']

export const firstError = (checks: Check[]) => checks.find(([isWrong]) => isWrong)?.[1]

/** Shows the message of the first failing check. True if all pass. */
export function passes(checks: Check[]) {
  const error = firstError(checks)
  if (error) showToast({ title: error, duration: 2000 })
  return !error
}

/**
 * Ends a request whose checks need data that it has to read first. The user has been told why. `renew` then reads again
 * what the page shows.
 */
export function mustPass(checks: Check[], renew?: () => unknown) {
  if (passes(checks)) return
  void renew?.()
  throw NOT_SENT
}

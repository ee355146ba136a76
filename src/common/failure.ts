/**
 * Failed requests and cancelled dialogs reject with a plain object or undefined, and need no further message. Only
 * an `Error` is a bug.
 */
export const isFailure = (reason: unknown) => !(reason instanceof Error)

/** Swallows a failed request, whose message has been shown already. Bugs are rethrown. */
export function ignoreFailure(reason: unknown) {
  if (!isFailure(reason)) throw reason
}

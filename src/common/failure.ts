/**
 * Failed requests and cancelled dialogs reject with a plain object or undefined, and need no further message. Only
 * an `Error` is a bug.
 */
export const isFailure = (reason: unknown) => !(reason instanceof Error)

/** The backend has answered, and declined. */
export const isRefusal = (reason: unknown) =>
  isFailure(reason) && typeof reason === 'object' && reason !== null && 'code' in reason

/** Reads again after a refusal: another phone may have been faster, and what the page offers is out of date. */
export async function renewIfRefused<T>(action: () => T, renew?: () => unknown): Promise<Awaited<T>> {
  try {
    return await action()
  } catch (reason) {
    if (isRefusal(reason)) await renew?.()
    throw reason
  }
}

/** Stands for an answer that is not the backend's usual record, such as an error page. */
export const UNREADABLE = { code: 0, msg: '服务器返回异常，请稍后重试', data: undefined }

/** A request has ended without a readable answer, so the backend may have done what it was asked for. */
export const isAnswerLost = (reason: unknown) => reason === undefined || reason === UNREADABLE

/** Rejects an action that a check has ended before its request. */
export const NOT_SENT = { isSent: false }

/** Swallows a failed request, whose message has been shown already. Bugs are rethrown. */
export function ignoreFailure(reason: unknown) {
  if (!isFailure(reason)) throw reason
}

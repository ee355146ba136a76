/**
 * The backend client and cancelled dialogs reject with records or nothing: the user knows why. Only an `Error` is
 * a fault of the program.
 */
export const isFailure = (reason: unknown) => !(reason instanceof Error)

/** For requests whose failure changes nothing beyond the message already shown. */
export function ignoreFailure(reason: unknown) {
  if (!isFailure(reason)) throw reason
}

/** Rules of a form in the order in which they are told: each wrong condition with its message. */
export type Check = [isWrong: boolean, message: string]

export const firstError = (checks: Check[]) => checks.find(([isWrong]) => isWrong)?.[1]

/** Referral and invitation codes have this many characters. */
export const CODE_LENGTH = 6

/** Keeps ASCII letters, digits and the underscore. */
export const cleanCode = (text: string) => text.normalize('NFKC').replace(/\W/g, '')

/** The colour of a tag. */
export type Tone = 'plain' | 'brand' | 'info' | 'success' | 'danger'

/** The tag for each status code. */
export type StatusTable = Record<number | string, { text: string; tone: Tone }>

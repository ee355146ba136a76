/** The colour of a `StateTag`. */
export type Tone = 'plain' | 'brand' | 'info' | 'success' | 'danger'

/** What every row of a form takes. */
export interface RowProps {
  label?: string
  /** Draws the star; the check itself is the form's. */
  required?: boolean
  /** A grey line under the row. */
  hint?: string
  readonly?: boolean
  /** Puts the control under the label, at full width. */
  stacked?: boolean
}

export type FieldValue = string | number | null | undefined

/** Limits apply to typing only: a loaded value stays as it is until the user edits it. */
export interface TypingRules {
  maxlength?: number
  /** Makes a number field: 0 for digits only, 2 for money. The value is emitted as text. */
  decimals?: number
  /** Any other rule; returns the text to keep. */
  filter?: (text: string) => string
}

export interface InputProps extends TypingRules {
  placeholder?: string
  readonly?: boolean
  multiline?: boolean
  /** The keyboard. A number field picks its own, so there is no 'decimal': without `decimals` it would let any text through. */
  inputmode?: 'text' | 'numeric' | 'tel' | 'email' | 'url'
  password?: boolean
}

export interface Tick<Value> {
  label: string
  value: Value
  /** A grey line under the label; options with hints are listed one under the other. */
  hint?: string
  disabled?: boolean
}

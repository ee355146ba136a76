import type { TypingRules } from './props'

/** An edit has turned `before` into `text`. */
interface Edit {
  text: string
  before: string
  caret: number
}

/**
 * Chinese keyboards offer full-width digits and "。", some others only a comma as the point. In a whole number a comma
 * parts the thousands.
 */
const asciiNumber = (text: string, decimals: number) =>
  text.normalize('NFKC').replace(decimals ? /。|,$/g : /。/g, '.')

/**
 * Nothing for a text with a second point between its digits. A whole number keeps the point, so that "2.5" becomes 2 and
 * not 25, and ".5" not 5.
 */
function keepNumber(text: string, decimals: number) {
  const [whole = '', fraction, ...rest] = asciiNumber(text, decimals)
    .replace(/[^\d.]/g, '')
    .split('.')
  if (rest.some(Boolean)) return undefined
  if (fraction === undefined) return whole
  return `${whole || (decimals ? '0' : '')}.${fraction.slice(0, decimals)}`
}

/** In a whole number, a point typed between digits would delete those behind it. */
function partsDigits({ text, before, caret }: Edit) {
  const head = text.slice(0, caret)
  return asciiNumber(head, 0).endsWith('.') && !before.startsWith(head) && /\d/.test(text.slice(caret))
}

/** The value that a field's text stands for: a number goes out without a point at its end. */
export const valueOf = (text: string, { decimals }: TypingRules) =>
  decimals === undefined ? text : text.replace(/\.$/, '')

/** Drops what was typed over the limit, in front of the caret, so that the end of the text survives. */
function keepLength(text: string, caret: number, limit: number) {
  const excess = text.length - limit
  if (excess <= 0) return text
  const head = text.slice(0, Math.max(caret - excess, 0)).replace(/[\ud800-\udbff]$/, '')
  return (head + text.slice(caret)).slice(0, limit)
}

/** The text that a field keeps after an edit. */
export function afterTyping(edit: Edit, { maxlength, decimals, filter }: TypingRules) {
  const { text, before, caret } = edit
  const typed = decimals === undefined ? text : keepNumber(text, decimals)
  if (typed === undefined || (decimals === 0 && partsDigits(edit))) return before
  // The filter judges the value, while the field keeps the point for what is typed next.
  const value = valueOf(typed, { decimals })
  const kept = (filter?.(value) ?? value) + typed.slice(value.length)
  if (!maxlength) return kept
  // A loaded text over the limit may be shortened, but is never cut.
  return keepLength(kept, Math.max(caret + kept.length - text.length, 0), Math.max(maxlength, before.length))
}

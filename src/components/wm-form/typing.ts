import type { TypingRules } from './props'

/**
 * Chinese keyboards offer full-width digits and "。", some others only a comma as the point. In a whole number a comma
 * parts the thousands.
 */
export const asciiNumber = (text: string, decimals: number) =>
  text.normalize('NFKC').replace(decimals ? /。|,$/g : /。/g, '.')

/** Nothing for a text with a second point. A whole number keeps the point, so that "2.5" becomes 2 and not 25. */
function keepNumber(text: string, decimals: number) {
  const [whole = '', fraction, ...rest] = asciiNumber(text, decimals)
    .replace(/[^\d.]/g, '')
    .split('.')
  if (rest.length) return undefined
  if (fraction === undefined || (!whole && !decimals)) return whole
  return `${whole || '0'}.${fraction.slice(0, decimals)}`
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

/** The text that a field keeps after an edit that turned `before` into `text`. */
export function afterTyping(
  { text, before, caret }: { text: string; before: string; caret: number },
  { maxlength, decimals, filter }: TypingRules,
) {
  const number = decimals === undefined ? text : keepNumber(text, decimals)
  if (number === undefined) return before
  const kept = filter?.(number) ?? number
  if (!maxlength) return kept
  // A loaded text over the limit may be shortened, but is never cut.
  return keepLength(kept, Math.max(caret + kept.length - text.length, 0), Math.max(maxlength, before.length))
}

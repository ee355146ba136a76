import type { TypingRules } from './props'

function keepNumber(text: string, decimals: number) {
  if (!decimals) return text.normalize('NFKC').replace(/\D/g, '')
  // Chinese keyboards offer full-width digits and "。", some others only a comma as the point.
  const plain = text.normalize('NFKC').replace(/。|,$/g, '.')
  const [whole = '', fraction] = plain.replace(/[^\d.]/g, '').split('.')
  return fraction === undefined ? whole : `${whole || '0'}.${fraction.slice(0, decimals)}`
}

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
  let kept = decimals === undefined ? text : keepNumber(text, decimals)
  kept = filter?.(kept) ?? kept
  if (!maxlength) return kept
  // A loaded text over the limit may be shortened, but is never cut.
  return keepLength(kept, Math.max(caret + kept.length - text.length, 0), Math.max(maxlength, before.length))
}

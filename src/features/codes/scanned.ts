import { showToast } from '@/platform/notice'
import { scanCode } from '@/platform/scanner'

/** The fields of a code's text: `type`, `id`, and on some codes `table`, `shopid` or `code`. */
export type CodeFields = Record<string, string | undefined>

/** The pairs after the last "?", or of the whole text without one. Values are not decoded. */
export function readPairs(text: string): CodeFields {
  const pairs = text.slice(text.lastIndexOf('?') + 1).split('&')
  return Object.fromEntries(pairs.map((pair) => pair.split('=')))
}

/** The pairs of a URL-encoded address; none when the encoding is broken. */
function readEncodedPairs(text: string): CodeFields {
  try {
    return readPairs(decodeURIComponent(text))
  } catch {
    return {}
  }
}

/** Reads a table or pay-the-bill code. The fields of an address nested in `q` win over the outer ones. */
export function readShopCode(text: string): CodeFields {
  const outer = readPairs(text)
  return outer.q ? { ...outer, ...readEncodedPairs(outer.q) } : outer
}

/** Opens the scanner and reads the code; nothing when the user cancels or the code is empty. */
export async function scanShopCode() {
  const text = await scanCode()
  if (text === '') showToast({ title: '未识别二维码' })
  return text ? readShopCode(text) : undefined
}

/** Converts rpx lengths (750rpx is the app's width) to CSS. The build does this for static styles. */
export const fromRpx = (text: string) => text.replace(/(-?[\d.]+)rpx\b/g, 'calc($1 * var(--rpx))')

/** A length or several ("24rpx 22rpx", "calc(100% - 88rpx)"); a bare number is in px. */
export function addUnit(length: number | string = '') {
  const text = String(length).trim()
  return text && !Number.isNaN(Number(text)) ? `${text}px` : fromRpx(text)
}

export type Style = string | Record<string, string | number | undefined>

/** Converts the rpx lengths of a style prop, given as text or as an object. */
export function styleOf(style: Style = '') {
  if (typeof style === 'string') return fromRpx(style)
  return Object.fromEntries(
    Object.entries(style).map(([name, value]) => [name, typeof value === 'string' ? fromRpx(value) : value]),
  )
}

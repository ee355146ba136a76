/*
 * Builds SVG markup as plain strings: a bare QR code for a text, or a poster with the code of a
 * referral in its white panel. `qrCode` returns a nested svg that `picture` wraps, so the same
 * drawing serves both at different places and sizes.
 */
import QRCode from 'qrcode'

/** A QR code with its quiet zone, as a square at this place of a drawing. */
function qrCode(text: string, x: number, y: number, edge: number) {
  const { size, data } = QRCode.create(text).modules
  // The modules come as one flat list, row by row: with size 21, index 45 is column 3 of row 2 and
  // starts at "M3 2".
  const dots = [...data].map((isDark, at) => (isDark ? `M${at % size} ${Math.floor(at / size)}h1v1h-1z` : ''))
  return (
    `<svg x="${x}" y="${y}" width="${edge}" height="${edge}" viewBox="-2 -2 ${size + 4} ${size + 4}">` +
    `<path d="M-2-2h${size + 4}v${size + 4}H-2z" fill="#fff"/><path d="${dots.join('')}" shape-rendering="crispEdges"/></svg>`
  )
}

const picture = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" ` +
  `font-family="sans-serif" text-anchor="middle">${content}</svg>`

export const codePicture = (text: string) => picture(400, 400, qrCode(text, 0, 0, 400))

const posters: Record<string, [colour: string, heading: string, line: string]> = {
  1: ['#e8742a', '好吃的就在身边', '扫码点餐，新客立减'],
  2: ['#1a7f45', '把店开到禾畔铺', '零门槛入驻，顾客自己来'],
  3: ['#1f6fd1', '来禾畔铺当骑手', '时间自由，收入日结'],
}

/** "HP0001" is that referral code as a QR code, "HP0001-2" its poster of type 2. */
export function referralPicture(name: string) {
  // The whole name must match, or `code` stays undefined.
  const [, code, type = ''] = /^(\w+)(?:-(\d))?$/.exec(name) ?? []
  if (!code) return undefined
  // An unlisted digit, as in "HP0001-7", gives the plain code as well.
  if (!posters[type]) return codePicture(code)
  const [colour, heading, line] = posters[type]
  return picture(
    600,
    900,
    `<rect width="600" height="900" fill="${colour}"/><g fill="#fff">` +
      `<text x="300" y="170" font-size="60" font-weight="700">${heading}</text>` +
      `<text x="300" y="240" font-size="32">${line}</text>` +
      `<rect x="90" y="320" width="420" height="490" rx="28"/></g>${qrCode(code, 120, 350, 360)}` +
      `<text x="300" y="765" font-size="32">推荐码 ${code}</text>`,
  )
}

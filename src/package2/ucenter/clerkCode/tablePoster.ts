/*
 * Describes a table's poster, with shop name, headline, code and captions, and hands it to
 * `composePoster`. The link decides the colours, and `showsNumber` decides between the table
 * number and a welcome.
 */
import type { TablePosterInfo } from '@/common/api/records/codes'
import { formatImage } from '@/common/page'
import { tokens } from '@/design'
import { composePoster, nameLines, type PosterText } from '@/features/posters/compose'
import { isWebLink } from '@/features/posters/counterPoster'

const { colors } = tokens

/** Codes that open a web page are green, so that the staff can tell the two kinds apart. */
const looks = {
  web: { background: ['#3dab85', colors.success], color: colors.surface },
  miniProgram: { background: [colors['brand-light'], colors.brand], color: colors['on-brand'] },
} as const

export function drawTablePoster(info: TablePosterInfo, showsNumber: boolean) {
  const { background, color } = isWebLink(info.url) ? looks.web : looks.miniProgram
  const lines = nameLines(info.shopName, 7)
  // A single line stands at 140. Two lines stand at 104 and 172, 68 apart, which keeps the name
  // around the same height.
  const firstLine = lines.length > 1 ? 104 : 140
  const headline: PosterText = showsNumber
    ? { text: String(info.tableNumber), suffix: { text: ' 号桌', size: 40 }, y: 304, size: 112, color }
    : { text: '欢迎光临', y: 296, size: 88, color }
  // The background is copied because `as const` makes the pairs in `looks` readonly. Of the user
  // name only the first line is drawn.
  return composePoster({
    width: 668,
    height: 962,
    background: [...background],
    card: [360, 914],
    code: {
      link: info.url,
      logo: info.userlogo ? formatImage(info.userlogo) : undefined,
      top: 440,
      size: 390,
    },
    texts: [
      ...lines.map((text, row) => ({ text, y: firstLine + 68 * row, size: 56, color })),
      headline,
      { text: '微信扫码点餐', y: 422, size: 32, color: colors.ink },
      { text: nameLines(info.username, 14)[0] ?? '', y: 876, size: 36, color: colors['brand-ink'] },
    ],
  })
}

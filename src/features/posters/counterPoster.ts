import { services } from '@/common/config'
import { tokens } from '@/design'
import { composePoster, nameLines } from './compose'

const { colors } = tokens

/** The link opens a web page, not the mini-program. */
export const isWebLink = (link: string) => link.includes('/#/?q=')

function logoOf(link: string) {
  const isUrlLink = services.urlLinkHost !== '' && link.includes(services.urlLinkHost)
  return isWebLink(link) || isUrlLink ? services.webCodeLogo : services.codeLogo
}

/** The poster that stands on the counter: a heading such as "扫码买单", the code of the link, and a name below. */
export function drawCounterPoster({ heading, link, name }: { heading: string; link: string; name: string }) {
  const lines = nameLines(name, 12)
  const firstLine = lines.length > 1 ? 722 : 742
  return composePoster({
    width: 620,
    height: 847,
    background: [colors['brand-light'], colors.brand],
    card: [220, 799],
    code: { link, logo: logoOf(link), top: 256, size: 412 },
    texts: [
      { text: heading, y: 122, size: 72, color: colors['on-brand'] },
      { text: '禾畔铺 · 打开微信扫一扫', y: 178, size: 28, color: colors['on-brand'] },
      ...lines.map((text, row) => ({ text, y: firstLine + 44 * row, size: 36, color: colors['brand-ink'] })),
    ],
  })
}

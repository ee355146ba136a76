import { makeQrImage } from '@/common/lib/qrImage'
import { tokens } from '@/design'
import { keepCanvas, loadImage } from '@/platform/media'

/** All lengths are rpx. */
export interface Poster {
  width: number
  height: number
  /** The colours of the background, from top to bottom. */
  background: [string, string]
  /** Stands centred on a white card; `top` is the upper edge of the code. */
  code: { link: string; logo?: string; top: number; size: number }
  /** The upper and the lower edge of the white card. */
  card: [number, number]
  texts: PosterText[]
}

export interface PosterText {
  text: string
  /** The baseline. */
  y: number
  size: number
  color: string
  /** A smaller text right behind it, such as a unit. The two are centred together. */
  suffix?: { text: string; size: number }
}

/** Sharp enough to print. */
const PIXELS_PER_RPX = 2
const CARD_MARGIN = 48

/** A name on one or two lines of `length` characters; what does not fit ends in "...". */
export function nameLines(name: string, length: number) {
  // By whole characters, so that an emoji is not cut in half.
  const characters = [...name]
  const rest = characters.slice(length)
  const second = rest.length > length ? `${rest.slice(0, length - 1).join('')}...` : rest.join('')
  return [characters.slice(0, length).join(''), second].filter(Boolean)
}

function drawBackground(pen: CanvasRenderingContext2D, { width, height, background, card }: Poster) {
  const gradient = pen.createLinearGradient(0, 0, width / 3, height)
  background.forEach((color, place) => gradient.addColorStop(place, color))
  pen.fillStyle = gradient
  pen.fillRect(0, 0, width, height)

  pen.fillStyle = '#ffffff26'
  pen.beginPath()
  pen.arc(width - 30, 20, 190, 0, 2 * Math.PI)
  pen.arc(10, height / 3, 120, 0, 2 * Math.PI)
  pen.fill()

  pen.fillStyle = tokens.colors.surface
  pen.beginPath()
  pen.roundRect(CARD_MARGIN, card[0], width - 2 * CARD_MARGIN, card[1] - card[0], 32)
  pen.fill()
}

function drawText(pen: CanvasRenderingContext2D, line: PosterText, posterWidth: number) {
  const { fontFamily } = getComputedStyle(document.body)
  const pieces = (line.suffix ? [line, line.suffix] : [line]).map(({ text, size }) => {
    pen.font = `bold ${size}px ${fontFamily}`
    return { text, font: pen.font, width: pen.measureText(text).width }
  })
  const lineWidth = pieces.reduce((sum, { width }) => sum + width, 0)
  // A line that is wider than the card is drawn smaller.
  const scale = Math.min(1, (posterWidth - 2 * CARD_MARGIN) / lineWidth)
  pen.save()
  pen.translate(posterWidth / 2, line.y)
  pen.scale(scale, scale)
  pen.fillStyle = line.color
  let x = -lineWidth / 2
  for (const { text, font, width } of pieces) {
    pen.font = font
    pen.fillText(text, x, 0)
    x += width
  }
  pen.restore()
}

/** Draws a poster with a QR code and gives the path of the picture. */
export async function composePoster(poster: Poster) {
  const { width, height, code } = poster
  const picture = await loadImage(
    await makeQrImage({ data: code.link, size: code.size, fileType: 'png' }, code.logo),
  )
  const canvas = document.createElement('canvas')
  canvas.width = width * PIXELS_PER_RPX
  canvas.height = height * PIXELS_PER_RPX
  const pen = canvas.getContext('2d')!
  pen.scale(PIXELS_PER_RPX, PIXELS_PER_RPX)
  drawBackground(pen, poster)
  pen.drawImage(picture, (width - code.size) / 2, code.top, code.size, code.size)
  for (const line of poster.texts) drawText(pen, line, width)
  return keepCanvas(canvas, 'png')
}

import { services } from '@/common/config'
import { keepCanvas, loadImage } from '@/platform/media'

interface QrOptions {
  /** The text to encode. */
  data: string
  /** Side length in rpx. */
  size?: number
  /** Quiet zone, in QR modules. */
  margin?: number
  backgroundColor?: string
  backgroundImageSrc?: string
  foregroundColor?: string
  fileType?: 'jpg' | 'png'
}

/** Sharp on any phone, and on the posters that are printed. */
const PIXELS_PER_RPX = 2

/** Draws a QR code with a logo in its middle; gives the path of the picture. */
export async function makeQrImage(options: QrOptions, logo = services.codeLogo) {
  const { data, size = 400, margin = 2, backgroundColor = '#ffffff', foregroundColor = '#000000' } = options
  const edge = size * PIXELS_PER_RPX
  const { toCanvas } = await import('qrcode')
  const code = document.createElement('canvas')
  await toCanvas(code, data, {
    width: edge,
    margin,
    errorCorrectionLevel: 'H',
    color: { dark: foregroundColor, light: '#0000' },
  })

  const canvas = Object.assign(document.createElement('canvas'), { width: edge, height: edge })
  const pen = canvas.getContext('2d')!
  pen.fillStyle = backgroundColor
  pen.fillRect(0, 0, edge, edge)
  if (options.backgroundImageSrc) pen.drawImage(await loadImage(options.backgroundImageSrc), 0, 0, edge, edge)
  pen.drawImage(code, 0, 0, edge, edge)
  await drawLogo(pen, logo, backgroundColor)
  return keepCanvas(canvas, options.fileType)
}

async function drawLogo(pen: CanvasRenderingContext2D, logo: string, backgroundColor: string) {
  // The logo is optional: the code scans without it.
  const picture = await loadImage(logo).catch(() => undefined)
  if (!picture) return
  const { width: edge } = pen.canvas
  const padding = 6 * PIXELS_PER_RPX
  const side = edge / 5
  const at = (edge - side) / 2
  pen.fillStyle = backgroundColor
  pen.beginPath()
  pen.roundRect(at - padding, at - padding, side + 2 * padding, side + 2 * padding, padding)
  pen.fill()
  pen.beginPath()
  pen.roundRect(at, at, side, side, padding)
  pen.clip()
  pen.drawImage(picture, at, at, side, side)
}

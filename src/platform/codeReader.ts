import { loadImage } from './media'

/** Decodes a QR code, and barcodes where the browser supports them. */
type Read = (picture: HTMLVideoElement | ImageBitmap) => Promise<string | undefined>

/** The browser's native detector; few browsers have it. */
interface Detector {
  detect: (picture: ImageBitmapSource) => Promise<{ rawValue: string }[]>
}
interface DetectorClass {
  new (): Detector
  getSupportedFormats: () => Promise<string[]>
}

/** Longest side in pixels: enough for a code that fills a third of the picture, and quick on old phones. */
const LONGEST = 1000

async function nativeReader(): Promise<Read | undefined> {
  const { BarcodeDetector } = window as { BarcodeDetector?: DetectorClass }
  if (!BarcodeDetector || !(await BarcodeDetector.getSupportedFormats()).length) return undefined
  const detector = new BarcodeDetector()
  return async (picture) => (await detector.detect(picture))[0]?.rawValue
}

async function libraryReader(): Promise<Read> {
  const { default: readPixels } = await import('jsqr')
  const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!
  return (picture) => {
    const isVideo = picture instanceof HTMLVideoElement
    const width = isVideo ? picture.videoWidth : picture.width
    const height = isVideo ? picture.videoHeight : picture.height
    const scale = Math.min(1, LONGEST / Math.max(width, height))
    const { canvas } = context
    canvas.width = width * scale
    canvas.height = height * scale
    context.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const { data } = context.getImageData(0, 0, canvas.width, canvas.height)
    return Promise.resolve(readPixels(data, canvas.width, canvas.height)?.data || undefined)
  }
}

export const createReader = async () => (await nativeReader()) ?? libraryReader()

/** The text of the code in the picture at a path. */
export async function readPicture(path: string) {
  const [read, picture] = await Promise.all([createReader(), loadImage(path).then(createImageBitmap)])
  return read(picture)
}

import { showActionSheet } from './dialog'
import { isTemporary, keepFile } from './files'
import { lazyPopup } from './popup'
import { systemInfo } from './system'

// Pictures, videos and files are handed around by their paths.

export type Source = 'album' | 'camera'

interface PickOptions {
  /** The maximum number of files to pick. */
  count?: number
  sourceType?: readonly Source[]
}

interface Size {
  width: number
  height: number
}

/** Opens the browser's file picker; empty if cancelled. */
function pickFiles(options: { accept?: string; multiple?: boolean; capture?: string }): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input')
    const finish = () => {
      input.remove()
      resolve([...(input.files ?? [])])
    }
    Object.assign(input, options, { type: 'file', hidden: true, onchange: finish, oncancel: finish })
    // Some phones fire no events on an input that is not in the document.
    document.body.append(input)
    input.click()
  })
}

/** On Android the browser offers the album only, unless it is asked for the camera. */
async function chooseSource(sources: readonly Source[]): Promise<Source | undefined> {
  const isAsked =
    sources.length > 1 && systemInfo.platform === 'android' && matchMedia('(pointer: coarse)').matches
  if (!isAsked) return sources[0]
  return (['camera', 'album'] as const)[await showActionSheet(['拍照', '从相册选择'])]
}

async function pickMedia(accept: string, { count = 1, sourceType = ['album', 'camera'] }: PickOptions) {
  const source = await chooseSource(sourceType)
  if (!source) return []
  const isCamera = source === 'camera'
  const files = await pickFiles({
    accept,
    multiple: count > 1 && !isCamera,
    ...(isCamera && { capture: 'environment' }),
  })
  return files.slice(0, count).map(keepFile)
}

const openCrop = lazyPopup(() => import('./ui/CropView.vue'))
const openPictures = lazyPopup(() => import('./ui/PictureView.vue'))

/** With `crop`, the user picks one picture and crops it to that size. */
export async function chooseImage({ crop, ...options }: PickOptions & { crop?: Size } = {}) {
  if (!crop) return pickMedia('image/*', options)
  const [path] = await pickMedia('image/*', { ...options, count: 1 })
  const cropped = path && (await openCrop({ path, ...crop }))
  return cropped ? [cropped] : []
}

export const chooseVideo = (options: Omit<PickOptions, 'count'> = {}) => pickMedia('video/*', options)

export const chooseMedia = (options: PickOptions = {}) => pickMedia('image/*,video/*', options)

export async function chooseFile({ count = 1 } = {}) {
  const files = await pickFiles({ multiple: count > 1 })
  return files.slice(0, count).map(keepFile)
}

/** Shows pictures on the whole screen, to swipe and zoom. */
export function previewImage(images: string[] = [], startPosition = 0) {
  if (images.length) void openPictures({ images, startPosition })
}

/** Loads an image, by default for drawing on a canvas. One that is only shown needs no CORS from its host. */
export function loadImage(path: string, { forCanvas = true } = {}): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image()
    // Without CORS the image would taint the canvas, which then cannot be exported.
    if (forCanvas && !isTemporary(path)) image.crossOrigin = 'anonymous'
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error('the picture cannot be read'))
    image.src = path
  })
}

/** Saves a canvas as a temporary file and returns its path. */
export function keepCanvas(canvas: HTMLCanvasElement, type: 'jpg' | 'png' = 'jpg'): Promise<string> {
  return new Promise((resolve, reject) => {
    const keep = (blob: Blob | null) => {
      if (blob) resolve(keepFile(new File([blob], `${Date.now()}.${type}`, { type: blob.type })))
      else reject(new Error('the canvas gave no picture'))
    }
    canvas.toBlob(keep, type === 'jpg' ? 'image/jpeg' : 'image/png', 0.92)
  })
}

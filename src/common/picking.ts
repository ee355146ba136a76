/*
 * Opens the picker that fits a field's `accept` and describes each picked path as a `PickedFile`,
 * and also tells kinds of values apart for its callers. `chooseFile` gets bare paths from
 * `pickPaths`, then looks up name, type and size with `fileAt`.
 */
import { fileAt } from '@/platform/files'
import { chooseFile as pickFile, chooseImage, chooseMedia, chooseVideo, type Source } from '@/platform/media'

export interface PickedFile {
  path: string
  name: string
  /** As in "image/png". */
  type: string
  size: number
}

interface PickOptions {
  accept: string
  multiple?: boolean
  capture?: readonly Source[]
  maxCount?: number
}

const MOST_PICTURES = 9

function pickPaths({ accept, multiple, capture, maxCount = MOST_PICTURES }: PickOptions) {
  const count = multiple ? maxCount : 1
  // With `multiple` and a `maxCount` of 20, pictures and media are capped at 9 while files get 20.
  // Without `multiple` the count is 1.
  const ofPictures = { count: Math.min(count, MOST_PICTURES), sourceType: capture }
  if (accept === 'image') return chooseImage(ofPictures)
  if (accept === 'media') return chooseMedia(ofPictures)
  if (accept === 'video') return chooseVideo({ sourceType: capture })
  return pickFile({ count })
}

/** Picks what `accept` names: "image", "media", "video" or any file. */
export async function chooseFile(options: PickOptions): Promise<PickedFile[]> {
  const files = (await pickPaths(options)).map(async (path) => {
    const { name, type, size } = await fileAt(path)
    return { path, name, type, size }
  })
  // Keeps the order of the paths; one failed lookup rejects the whole choice.
  return Promise.all(files)
}

const PICTURE = /\.(jpeg|jpg|gif|png|svg|webp|jfif|bmp|dpg)/i

export function isImageFile({ type, path, url }: { type?: string; path?: string; url?: string }) {
  // An empty type counts as none, and an empty path gives way to `url`.
  return type ? type.startsWith('image') : PICTURE.test(path || url || '')
}

export const isVideo = (_item: unknown, accept: string) => accept === 'video'
export const isFunction = (value: unknown) => typeof value === 'function'
export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null
export const isPromise = (value: unknown) =>
  isObject(value) && isFunction(value.then) && isFunction(value.catch)

import { uploadType } from '@/common/api/upload'
import { uploadFile } from '@/common/use/upload'
import { chooseImage } from '@/platform/media'

/** Stores a photo of an order and gives its address. */
export const uploadPhoto = (path: string) => uploadFile(uploadType.order, path, '正在上传')

/** A photo from the camera, stored; nothing when the user takes none. */
export async function takePhoto() {
  const [path] = await chooseImage({ sourceType: ['camera'] })
  return path && uploadPhoto(path)
}

import { uploadType } from '@/common/api/upload'
import { uploadFile } from '@/common/use/upload'
import { chooseImage } from '@/platform/media'

/** Uploads a photo of an order and returns its address. */
export const uploadPhoto = (path: string) => uploadFile(uploadType.order, path, '正在上传')

/** Takes a photo and uploads it; undefined if the user cancels. */
export async function takePhoto() {
  const [path] = await chooseImage({ sourceType: ['camera'] })
  return path && uploadPhoto(path)
}

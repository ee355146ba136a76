import { upload, uploadType } from '@/common/api/upload'
import { chooseImage } from '@/platform/media'
import { hideLoading, showLoading } from '@/platform/notice'

/** Stores a photo of an order and gives its address. */
export async function uploadPhoto(path: string) {
  const tell = (progress: number) => showLoading({ title: `正在上传 ${progress}%` })
  tell(0)
  const { data } = await upload(uploadType.order, path, ({ progress }) => tell(progress)).finally(hideLoading)
  return data
}

/** A photo from the camera, stored; nothing when the user takes none. */
export async function takePhoto() {
  const [path] = await chooseImage({ sourceType: ['camera'] })
  return path && uploadPhoto(path)
}

import { readPicture } from '@/platform/codeReader'
import { showModal } from '@/platform/dialog'
import { chooseImage } from '@/platform/media'

/** The text of the code in a picture; empty when there is none. */
export const analyzeQRCode = async (path: string) => (await readPicture(path)) ?? ''

/** Gets a code without the camera: from a picture, or typed. Empty if the user cancels. */
export async function codeFromPictureOrText() {
  const { confirm } = await showModal({
    content: '使用输入还是打开文件？',
    confirmText: '打开文件',
    cancelText: '输入内容',
  })
  if (!confirm) return (await showModal({ title: '输入链接', editable: true })).content ?? ''
  const [path] = await chooseImage()
  return path ? analyzeQRCode(path) : ''
}

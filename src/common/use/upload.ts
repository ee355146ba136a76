import { type Id } from '@/common/lib/http'
import { upload } from '@/common/api/upload'
import { showLoading } from '@/platform/notice'
import { perform } from './perform'

/** Stores a picked file under a mask that counts the percentage, and gives its address. */
export async function uploadFile(type: Id, path: string, text = '上传中') {
  const { data } = await perform(
    () => upload(type, path, ({ progress }) => showLoading({ title: `${text} ${progress}%` })),
    { mask: `${text}...`, toast: false },
  )
  return data
}

import { type Id } from '@/common/lib/http'
import { upload } from '@/common/api/upload'
import { showLoading } from '@/platform/notice'
import { perform } from './perform'

/** Stores a picked file under a mask that counts the percentage, and gives its address. */
export async function uploadFile(type: Id, path: string) {
  const { data } = await perform(
    () => upload(type, path, ({ progress }) => showLoading({ title: `上传中 ${progress}%` })),
    { mask: '上传中...', toast: false },
  )
  return data
}

import { type Id } from '@/common/lib/http'
import { type OnProgress, upload } from '@/common/api/upload'
import { topPage } from '@/platform/navigation'
import { showLoading } from '@/platform/notice'
import { perform } from './perform'

/** Stores a picked file under a mask that counts the percentage, and gives its address. */
export async function uploadFile(type: Id, path: string, text = '上传中') {
  const page = topPage()
  const count: OnProgress = ({ progress }) => {
    // Who has left does not wait for it.
    if (topPage() === page) showLoading({ title: `${text} ${progress}%` })
  }
  const { data } = await perform(() => upload(type, path, count), { mask: `${text}...`, toast: false })
  return data
}

import { $toast } from '@/common/page'
import { saveFile } from '@/platform/files'

/** Saves a drawn poster to the album (in a browser: among the downloads) and says how it went. */
export const savePoster = (path: string) =>
  saveFile(path).then(
    () => $toast('保存成功！'),
    () => $toast('保存失败！'),
  )

import { type OnProgress, upload } from '@/common/api/upload'
import { HTTP, type Id } from '@/common/lib/http'

class Storage extends HTTP {
  /** Uploads a picture. */
  upload = upload

  /** Uploads a picture of a payment code. */
  pay_upload(type: Id, filePath: string, progress?: OnProgress) {
    return this.uploadFile<string>({
      url: `/api/dr/pay_upload?type=${type}`,
      filePath,
      name: 'image',
      progress,
    })
  }
}

export const storageApi = new Storage()

import { storageApi } from '@/common/api/storage'
import { storeApi } from '@/common/api/store'
import { type OnProgress, upload } from '@/common/api/upload'
import { ignoreFailure } from '@/common/failure'
import type { ApiResult, Id } from '@/common/lib/http'
import { chooseImage, type Source } from '@/platform/media'
import { topPage } from '@/platform/navigation'
import { hideLoading, showLoading, showToast } from '@/platform/notice'

/** An `uploadType`, or one of the three uploads that have an operation of their own. */
export type UploadTarget = number | 'paymentCode' | 'attachment' | 'wechatMedia'

export interface StoredPicture {
  url: string
  /** The id of an attachment, or the `media_id` of a WeChat media item. */
  id?: Id
}

export interface PictureOptions {
  to: UploadTarget
  /** Size in pixels. With a crop, one picture is picked at a time. */
  crop?: { width: number; height: number }
  /** Camera or album only; both when left out. */
  source?: Source
  /** Stands before the percentage in the mask. */
  maskText?: string
  /** Uploads all picked pictures at the same time, and keeps the others when some fail. */
  parallel?: boolean
}

async function send(to: UploadTarget, path: string, progress?: OnProgress): Promise<StoredPicture> {
  if (to === 'attachment') {
    const { attachment } = (await storeApi.uploadAttachment(path, progress)).data
    return { url: attachment.public_path, id: attachment.id }
  }
  if (to === 'wechatMedia') {
    const { oss, media_id } = (await storeApi.uploadOssAndWxMedia(path, progress)).data
    return { url: oss, id: media_id }
  }
  const answer = to === 'paymentCode' ? storageApi.pay_upload(1, path, progress) : upload(to, path, progress)
  return { url: (await answer).data }
}

/** Shows the mask and gives the callback that writes the percentage into it. */
function showProgress(text: string): OnProgress {
  const page = topPage()
  showLoading({ title: `${text}...` })
  return ({ progress }) => {
    // Do not cover another page when the user has left this one.
    if (topPage() === page) showLoading({ title: `${text} ${progress}%` })
  }
}

/** Stores a picked file under a mask that counts the percentage, and gives its address. */
export async function uploadFile(to: UploadTarget, path: string, text = '上传中') {
  const { url } = await send(to, path, showProgress(text)).finally(hideLoading)
  return url
}

async function sendInParallel(to: UploadTarget, paths: string[], title: string) {
  showLoading({ title })
  const results = await Promise.allSettled(paths.map((path) => send(to, path)))
  hideLoading()
  const failures = results.filter((result) => result.status === 'rejected')
  if (failures.length) {
    const messages = failures.map(({ reason }) => (reason as Partial<ApiResult> | undefined)?.msg)
    const cause = messages.findLast(Boolean) ?? '网络错误'
    showToast({ title: `有${failures.length}张图片上传失败，原因：${cause}`, duration: 3000 })
  }
  return results.filter((result) => result.status === 'fulfilled').map(({ value }) => value)
}

/**
 * Lets the user pick up to `count` pictures, and stores them in the order of picking under one mask.
 * Never rejects: a cancelled pick gives none, a failed upload gives those stored before it.
 */
export async function pickPictures(
  { to, crop, source, maskText = '上传中', parallel }: PictureOptions,
  count = 1,
) {
  const paths = await chooseImage({ crop, count, sourceType: source && [source] })
  const stored: StoredPicture[] = []
  if (!paths.length) return stored
  if (parallel) return sendInParallel(to, paths, maskText)
  const show = showProgress(maskText)
  try {
    for (const path of paths) {
      const ofAll: OnProgress = (event) =>
        show({ ...event, progress: Math.round((stored.length * 100 + event.progress) / paths.length) })
      stored.push(await send(to, path, ofAll))
    }
  } catch (failure) {
    ignoreFailure(failure)
  } finally {
    hideLoading()
  }
  return stored
}

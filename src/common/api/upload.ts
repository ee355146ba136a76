import { HTTP, type Id } from '@/common/lib/http'
import type { Progress } from '@/platform/request'

export type OnProgress = (event: Progress) => void

/** What an upload holds; the backend files it accordingly. */
export const uploadType = {
  picture: 1,
  idCardFront: 2,
  idCardBack: 3,
  /** Also pictures of a shop activity. */
  selfie: 4,
  healthCertificate: 5,
  /** Also the shop's logo. */
  avatar: 6,
  /** Also pictures of coupons. */
  goods: 7,
  wechatMedia: 11,
  goodsVideo: 12,
  order: 15,
  /** Also pictures in the shop's notice. */
  shopBanner: 16,
} as const

const http = new HTTP()

/** Answers with the address of the stored file. */
export const upload = (type: Id, filePath: string, progress?: OnProgress) =>
  http.uploadFile<string>({ url: `/api/dr/upload?type=${type}`, filePath, name: 'image', progress })

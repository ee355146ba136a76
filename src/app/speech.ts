import { orderApi } from '@/common/api/order'
import { seconds } from '@/platform/clock'
import { getStorage, setStorage } from '@/platform/storage'

interface SpeechToken {
  /** Unix seconds. */
  expiresTime: number
  token: string
}

const KEY = 'baiduAccessToken'

/** The token of the speech service, renewed when it has run out; nothing when none is to be had. */
export async function speechToken() {
  const cached = getStorage(KEY) as SpeechToken | undefined
  if (cached && cached.expiresTime > seconds()) return cached.token
  const asked = seconds()
  const answer = await orderApi.getBaiduAccessToken().catch(() => undefined)
  if (!answer?.data) return undefined
  const { access_token: token, expires_in: lifetime } = answer.data
  setStorage(KEY, { expiresTime: asked + Number(lifetime), token })
  return token
}

import { orderApi } from '@/common/api/order'
import { seconds } from '@/platform/clock'
import { getStorage, setStorage } from '@/platform/storage'

interface SpeechToken {
  /** Unix seconds. */
  expiresTime: number
  token: string
}

const KEY = 'baiduAccessToken'

/** The speech service's token, renewed when expired; undefined if it cannot be fetched. */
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

import { $showModal } from '@/common/page'
import { parseAddress } from '@/platform/address'
import { authorize } from '@/platform/services'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'

const STARTED = 'alipayStarted'
const LONGEST = 10 * 60_000

/** Requests Alipay authorisation. The code is returned here, or arrives in a deep link that reopens the app. */
export async function $alipay() {
  setStorage(STARTED, Date.now())
  const { code } = await authorize('alipay').finally(() => removeStorage(STARTED))
  return code
}

/**
 * The Alipay code in the deep link that opened the app, if any. Such a link can be forged, so the user must confirm
 * `question` unless this phone has just requested a code.
 */
export async function takeAlipayCode(question: string) {
  const system = useSystem()
  const { platform, auth_code } = parseAddress(system.scheme ?? '').query
  system.clearScheme()
  if (platform !== 'alipay' || !auth_code) return undefined
  const isExpected = Date.now() - Number(getStorage(STARTED) ?? 0) < LONGEST
  removeStorage(STARTED)
  if (!isExpected) await $showModal({ title: '提示', content: question })
  return auth_code
}

import { $showModal } from '@/common/page'
import { parseAddress } from '@/platform/address'
import { authorize } from '@/platform/services'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useSystem } from '@/store/system'

const STARTED = 'alipayStarted'
const LONGEST = 10 * 60_000

/** Asks Alipay for the user's account. Its code comes back here, or with a link that opens the app again. */
export async function $alipay() {
  setStorage(STARTED, Date.now())
  const { code } = await authorize('alipay').finally(() => removeStorage(STARTED))
  return code
}

/**
 * The code in the link that opened the app, if there is one. Anybody can send such a link: unless this phone has
 * just asked for a code, the user answers the question first.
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

import { commonApi } from '@/common/api/common'
import { version } from '@/common/config'
import { ignoreFailure } from '@/common/failure'
import { UPGRADE } from '@/common/paths'
import { getCurrentPages, navigateTo } from '@/platform/navigation'

/** An update prompt is scheduled, or was shown a moment ago. */
let uploadShow = false

/** Offers a newer version of the app, at most once in 15 seconds and never over an offer that is open. */
export async function initVersionCheck() {
  const answer = await commonApi.checkUpdate().catch(ignoreFailure)
  const isNewer = Number(answer?.data?.version_code) > version.code
  if (!isNewer || uploadShow || getCurrentPages().some((page) => `/${page.route}` === UPGRADE)) return
  uploadShow = true
  setTimeout(() => navigateTo(UPGRADE), 6000)
  setTimeout(() => (uploadShow = false), 15_000)
}

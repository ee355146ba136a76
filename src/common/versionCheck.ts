import { type AppVersion, commonApi } from '@/common/api/common'
import { version } from '@/common/config'
import { ignoreFailure } from '@/common/failure'
import { $toast } from '@/common/page'
import { UPGRADE } from '@/common/paths'
import { wait } from '@/platform/clock'
import { getCurrentPages, navigateTo } from '@/platform/navigation'
import { hideLoading, showLoading } from '@/platform/notice'

/** An update prompt is scheduled, or was shown a moment ago. */
let uploadShow = false
let timedOffer: ReturnType<typeof setTimeout> | undefined

const isNewer = (newest?: AppVersion) => Number(newest?.version_code) > version.code

const isOfferOpen = () => getCurrentPages().some((page) => `/${page.route}` === UPGRADE)

/** One card only: this offer takes the place of one that is still scheduled. */
function offer() {
  clearTimeout(timedOffer)
  if (!isOfferOpen()) navigateTo(UPGRADE)
}

/** Offers a newer version of the app, at most once in 15 seconds and not while the offer is open. */
export async function initVersionCheck() {
  const answer = await commonApi.checkUpdate().catch(ignoreFailure)
  if (!isNewer(answer?.data) || uploadShow || isOfferOpen()) return
  uploadShow = true
  timedOffer = setTimeout(offer, 6000)
  setTimeout(() => (uploadShow = false), 15_000)
}

/** The manual check, which also reports that the app is up to date. */
export async function checkVersionNow() {
  showLoading({ title: '检查版本中' })
  try {
    const { data } = await commonApi.checkUpdate()
    if (!isNewer(data)) return $toast('当前为最新版本，无需更新')
    await wait(800)
    offer()
  } finally {
    hideLoading()
  }
}

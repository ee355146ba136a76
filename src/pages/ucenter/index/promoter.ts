/*
 * Brings the member to the promoter centre, or to the step that is still open before it. The path
 * is chosen from a freshly loaded record, by the signed treaty, the phone binding and the fair
 * agreement in this order. The referral page joins the same path through an event.
 */
import { uCenterApi } from '@/common/api/ucenter'
import type { ApiResult } from '@/common/lib/http'
import { $navTo, $showModal } from '@/common/page'
import { sameCode } from '@/common/values'
import { changeLevel, LEVEL_CHANGE_NEEDED } from '@/features/referral/levels'
import { wait } from '@/platform/clock'
import { hideLoading, showLoading } from '@/platform/notice'
import { listenOnce, usePage } from '@/platform/page'
import { openPopup } from '@/platform/popup'
import type { Centre } from './centre'
import FairAgreementPopup from './parts/FairAgreementPopup.vue'
import PromoterPopup from './parts/PromoterPopup.vue'

declare module '@/platform/events' {
  interface AppEvents {
    /** The referral QR page cannot show a code, and the member wants to become a promoter. */
    jumpMaster: void
  }
}

/** Leads the member through the promoter's agreements to the promoter centre. */
export function usePromoter({ info, initData }: Centre) {
  const page = usePage()
  const hasPhone = () => !sameCode(info.value.isBindPhone, 0)

  async function offerLevelChange(content: string) {
    await $showModal({ content })
    await changeLevel()
    await initData()
  }

  // The failure is thrown on after the level change has been offered, so whoever calls sign still
  // sees that signing failed. The offer is not waited for.
  const sign = () =>
    uCenterApi.readTreaty({ id: info.value.single_id }).catch((failure?: ApiResult) => {
      if (sameCode(failure?.code, LEVEL_CHANGE_NEEDED)) void offerLevelChange(failure!.msg)
      throw failure
    })

  // After a signature it starts over if a phone is bound, so the next step is chosen from the
  // reloaded record. With is_read_singe 1, a phone and is_sign_fair 0 the fair agreement opens;
  // with another is_sign_fair the promoter centre does.
  async function promote(): Promise<unknown> {
    showLoading()
    if (!(await initData().finally(hideLoading))) return
    if (!sameCode(info.value.is_read_singe, 1)) {
      if (!(await openPopup(PromoterPopup, { sign }))) return
      return hasPhone() ? promote() : $navTo('/package2/oauth/login/bind/index/index', { pageType: 'user' })
    }
    if (!hasPhone() || !sameCode(info.value.is_sign_fair, 0))
      return $navTo('/package2/ucenter/distribution/index/index')
    await openPopup(FairAgreementPopup, { info: info.value })
    return initData()
  }

  let stopListening: (() => void) | undefined

  function showReferralCode() {
    // An earlier visit may have left its listener waiting. Without this, one event after a second
    // visit could start promote twice.
    stopListening?.()
    // The referral page closes right after its event.
    stopListening = listenOnce(page, 'jumpMaster', () => void wait(300).then(promote))
    $navTo('/package2/ucenter/distribution/invite/index')
  }

  return { promote, showReferralCode }
}

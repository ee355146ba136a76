import { computed, ref, shallowRef } from 'vue'
import type { ShopSwitch, UserInfo } from '@/common/api/records/member'
import type { ShopInfo } from '@/common/api/records/shop'
import { storeApi } from '@/common/api/store'
import { uCenterApi } from '@/common/api/ucenter'
import { firstError } from '@/common/checks'
import { ignoreFailure } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $navTo } from '@/common/page'
import { sameCode } from '@/common/values'
import { useMember } from '@/features/account/member'
import { showModal } from '@/platform/dialog'
import type { PageLink } from '@/platform/navigation'
import { onShow } from '@/platform/page'
import { unlessRestarting } from '@/store/gate'
import { reportInvitation } from '@/store/invitation'
import { usePageLoad } from '@/store/pageLoad'
import { currentShopCheck } from '@/store/shopCheck'
import { useSystem } from '@/store/system'

/** The backend hands over a notice as the message of a refusal. */
function showNotice(failure?: ApiResult) {
  ignoreFailure(failure)
  const isNotice = failure?.msg && !sameCode(failure.code, 0, 401)
  if (isNotice) void showModal({ content: failure.msg, showCancel: false })
}

/** What the my-centre tab knows about the member and their shop. Its areas call `initData` after a change. */
export function useCentre() {
  const { member, readMember } = useMember()
  /** Complete wherever it is read: the content shows only once the record is there. */
  const info = computed(() => member.value as UserInfo)
  const shopState = shallowRef<ShopSwitch>()
  const shopInfo = shallowRef<ShopInfo>()
  const inviteShow = ref(false)
  let hasAskedForReferral = false

  async function readShop() {
    const answer = await storeApi.info()
    shopInfo.value = answer.data
    return answer
  }

  async function readShopState() {
    shopState.value = await uCenterApi.switchShop()
    if (sameCode(shopState.value.is_online, 1)) void readShop()
  }

  async function readRecord() {
    await readMember()
    useSystem().setPass(info.value.is_pass)
    useSystem().followShop(info.value.shopid)
  }

  async function load() {
    // Not waited for: the sign-in has done that.
    void reportInvitation()
    await readRecord()
    if (!sameCode(info.value.is_relation, 1) && !hasAskedForReferral)
      hasAskedForReferral = inviteShow.value = true
    await Promise.all([uCenterApi.viewNotice().catch(showNotice), readShopState()])
  }

  const source = usePageLoad(load, { on: 'call' })
  let isStale = false
  /** The shop is under review, or has not been approved. */
  const isWaiting = () => !sameCode(info.value.is_pass, 1) || sameCode(shopState.value?.has_check, 1)
  /** Another page has followed the member to another shop. */
  const hasMoved = () => Boolean(firstError([currentShopCheck(info.value)]))

  onShow(() => {
    if (!source.isLoaded.value) unlessRestarting(source.load)
    else if (isStale || isWaiting() || hasMoved()) void Promise.all([readRecord(), readShopState()])
    isStale = false
  })

  return {
    source,
    info,
    shopState,
    shopInfo,
    inviteShow,
    readShop,
    /** Loads everything again; true when that has worked. */
    initData: () => source.load().then(() => !source.hasFailed.value),
    /** Takes over a change that the backend has confirmed. */
    patchMember: (change: Partial<UserInfo>) => (member.value = { ...member.value, ...change }),
    patchShop: (change: Partial<ShopInfo>) => (shopInfo.value &&= { ...shopInfo.value, ...change }),
    /** Opens a page that edits the member or the shop's state; both are read again when the user is back. */
    openMemberPage(...link: PageLink) {
      isStale = true
      $navTo(...link)
    },
  }
}

export type Centre = ReturnType<typeof useCentre>

import type { ShopSwitch } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { type Check, mustPass, stateCheck } from '@/common/checks'
import { useAction } from '@/common/use/action'
import { sameCode } from '@/common/values'
import { currentShopCheck } from '@/store/shopCheck'
import { useSystem } from '@/store/system'

const isOffline = (state: ShopSwitch) => sameCode(state.is_online, 0)

const reviewCheck = (state: ShopSwitch): Check => [
  isOffline(state) && sameCode(state.has_check, 1),
  '有审核单在待审核，不能提交',
]

/** Puts the shop on the platform or takes it off, whichever its state calls for. */
export function useShopSwitch(reload: () => unknown) {
  async function toggle(shown: ShopSwitch) {
    const [state, { data: member }] = await Promise.all([uCenterApi.switchShop(), uCenterApi.init()])
    const checks = [
      currentShopCheck(member),
      stateCheck(isOffline(state) === isOffline(shown)),
      reviewCheck(state),
    ]
    // The page then shows the other shop, and the next tap is meant for that one.
    useSystem().followShop(member.shopid)
    mustPass(checks, reload)
    return uCenterApi.set_switchShop()
  }

  return useAction(toggle, {
    checks: (state) => [reviewCheck(state)],
    ask: (state) =>
      isOffline(state) ? '是否上架店铺进行开店营业?' : '下架表示您不再开店，再次上架店铺需经审核!',
    toast: true,
    renew: reload,
  }).run
}

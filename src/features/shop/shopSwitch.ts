import type { ShopSwitch } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { useAction } from '@/common/use/action'
import { sameCode } from '@/common/values'

/** Puts the shop on the platform or takes it off, whichever its state calls for. */
export function useShopSwitch(reload: () => unknown) {
  const isOffline = (state: ShopSwitch) => sameCode(state.is_online, 0)

  return useAction<[state: ShopSwitch], unknown>(uCenterApi.set_switchShop, {
    checks: (state) => [[isOffline(state) && sameCode(state.has_check, 1), '有审核单在待审核，不能提交']],
    ask: (state) =>
      isOffline(state) ? '是否上架店铺进行开店营业?' : '下架表示您不再开店，再次上架店铺需经审核!',
    toast: true,
    then: reload,
  }).run
}

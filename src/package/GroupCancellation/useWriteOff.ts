import { activityApi } from '@/common/api/activity'
import type { Params } from '@/common/lib/http'
import { $navTo } from '@/common/page'
import { useAction } from '@/common/use/action'
import { wait } from '@/platform/clock'
import { topPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'

/** Writes a coupon off and, `delay` milliseconds later, opens the order that this made, unless the user has left. */
export function useWriteOff(delay: number) {
  const page = usePage()
  return useAction((code: Params<'id' | 'juan_id' | 'type' | 'code'>) => activityApi.delCouponOrder(code), {
    toast: true,
    async then({ data: id }) {
      await wait(delay)
      if (topPage() === page) $navTo('/package2/order/detail/index', { id })
    },
  })
}

import { watch } from 'vue'
import { $toast } from '@/common/page'
import { sameCode } from '@/common/values'
import { useShopSwitches } from '@/features/orders/shopSwitches'
import { topPage } from '@/platform/navigation'
import { usePage } from '@/platform/page'
import { currentShopId } from '@/store/activity'
import { useSystem } from '@/store/system'

/**
 * The shop of the board. On another phone the member can choose another one: the backend then lists the orders of
 * that shop, so the board starts again.
 */
export function useCurrentShop(restart: () => Promise<unknown>) {
  const page = usePage()
  const { switches, readSwitches } = useShopSwitches()

  async function readShop() {
    const { id, shopname } = await readSwitches()
    // A page above the board goes on with its own shop: its form or cart must not be saved in another one.
    if (!Number(id) || sameCode(id, currentShopId()) || topPage() !== page) return
    useSystem().followShop(id)
    $toast(`当前店铺：${shopname}`)
  }

  watch(
    () => Number(currentShopId()),
    (id, former) => id && former && restart(),
  )

  return { switches, readShop }
}

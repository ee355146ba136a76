import { orderApi } from '@/common/api/order'
import type { Id } from '@/common/lib/http'
import { $navTo, $showModal, $toast } from '@/common/page'
import { perform, readFirst } from '@/common/use/perform'
import { openPopup } from '@/platform/popup'
import { kindOf, type Marks } from '../popups/courierWays'
import DispatchChooser from '../popups/DispatchChooser.vue'

const BY_THE_SHOP = 3

/**
 * Hands errand orders to a courier: the shop's own, or those of the delivery platforms. The detail page shows no
 * hint over the brands, and sends its marks along.
 */
export function useDispatch<OrderId extends Id>(
  host: { refresh: (id: OrderId) => unknown },
  { isDetail = false } = {},
) {
  /** The previous choice of couriers, preselected next time. */
  let last: Marks | undefined

  async function deliverByShop({ id }: { id: OrderId }) {
    await perform(() => orderApi.confirmRider({ orderid: id, decision: BY_THE_SHOP }), {
      icon: 'success',
      toast: true,
    })
    await host.refresh(id)
  }

  async function handleok(order: { id: OrderId }, isExpress: boolean) {
    if (isExpress) return deliverByShop(order)
    const { data: estimate } = await readFirst(orderApi.estimatedFreight(order.id))
    if (estimate.tips) {
      await $showModal({
        title: '提示',
        content: estimate.tips,
        confirmText: '充值',
        confirmColor: '#249dd3',
      })
      return $navTo('/package/ucenter/recharge/recharge')
    }
    const dispatch = await openPopup(DispatchChooser, { estimate, last, hasHint: !isDetail })
    if (!dispatch) return
    const { marks, brands } = dispatch
    last = marks
    const type = kindOf(marks)
    if (!type) return $toast('请选择配送方式!')
    if (type === 'shop') return deliverByShop(order)
    const choice = isDetail && { is_direct_delivery: { ...marks, fal_type: type } }
    await perform(() => orderApi.orderErrands({ order_id: order.id, ...choice, type, brands }), {
      icon: 'success',
      toast: true,
    })
    await host.refresh(order.id)
  }

  return { handleok }
}

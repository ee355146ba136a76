import { orderApi } from '@/common/api/order'
import { $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { showModal } from '@/platform/dialog'
import { openPopup } from '@/platform/popup'
import PickupPopup from './PickupPopup.vue'
import ServicePopup from './ServicePopup.vue'

// What takes a rider's orders from new to delivered. Each tells whether the orders have changed.

export async function grab(ids: number[]) {
  if (!ids.length) return $toast('请选择配送订单')
  await perform(() => orderApi.handle({ rider_ids: ids.join(','), dostring: 'jiedan' }), { toast: true })
  return true
}

/** Offers to take along what else waits at the place. */
export async function pickup(shopid: number, quhuoOrderids: number[]) {
  if (!quhuoOrderids.length) return $toast('请选择取货订单')
  const { data } = await perform(() =>
    orderApi.riderSamePickupList({ shopid, order_ids: quhuoOrderids.join(',') }),
  )
  return openPopup(PickupPopup, { quhuoOrderids, samePickupOrders: data.list })
}

/** Offers to deliver what else goes to the same place. */
export async function service(orderid: number) {
  const { data } = await perform(() => orderApi.riderSameDeliveryList({ order_id: orderid }))
  return openPopup(ServicePopup, {
    orderid,
    sameDeliveryOrders: data.list,
    deliveryLineNo: data.delivery_line_no,
  })
}

export const showLineNoDetail = (line_no: string, shopname: string) =>
  showModal({
    title: '线路号详情',
    content: `线路号：${line_no}\n名称：${shopname}`,
    showCancel: false,
    confirmText: '关闭',
  })

import { orderApi } from '@/common/api/order'
import type { RiderOrderItem, RiderPlace } from '@/common/api/records/order'
import { $navTo, $showModal, $toast } from '@/common/page'
import { openForResult } from '@/common/use/openForResult'
import { perform, readFirst } from '@/common/use/perform'
import { listOf, sameCode } from '@/common/values'
import { copyText } from '@/platform/clipboard'
import { showModal } from '@/platform/dialog'
import { topPage } from '@/platform/navigation'
import { openPopup } from '@/platform/popup'
import PickupPopup from './PickupPopup.vue'
import ServicePopup from './ServicePopup.vue'

// What takes a rider's orders from new to delivered. Each tells whether the orders have changed. They work from
// their arguments alone, because the list may drop the card while the rider is at the camera.

export async function grab(ids: number[]) {
  if (!ids.length) return $toast('请选择配送订单')
  await perform(() => orderApi.handle({ rider_ids: ids.join(','), dostring: 'jiedan' }), { toast: true })
  return true
}

/** Offers to take along what else waits at the place. */
export async function pickup(shopid: number, quhuoOrderids: number[]) {
  if (!quhuoOrderids.length) return $toast('请选择取货订单')
  const { data } = await readFirst(
    orderApi.riderSamePickupList({ shopid, order_ids: quhuoOrderids.join(',') }),
  )
  return openPopup(PickupPopup, { quhuoOrderids, samePickupOrders: listOf(data.list) })
}

export const isInArrears = (order?: RiderOrderItem) => sameCode(order?.is_arrears, 1)

/** Offers to deliver what else goes to the same place. */
export async function service(order: RiderOrderItem) {
  if (isInArrears(order)) return $toast('该用户欠费')
  const { data } = await readFirst(orderApi.riderSameDeliveryList({ order_id: order.id }))
  return openPopup(ServicePopup, {
    orderid: order.id,
    sameDeliveryOrders: listOf(data.list),
    deliveryLineNo: data.delivery_line_no,
  })
}

/** Delivers to another self-pickup point. Never settles when the rider chooses none. */
export async function serviceElsewhere(order: RiderOrderItem) {
  if (isInArrears(order)) return $toast('该用户欠费')
  // The choice arrives while its own page is still on top.
  const board = topPage()
  return new Promise((resolve) =>
    openForResult('/package2/order/pickup/rider-pickup', 'riderChangePickup', {
      params: { orderid: order.id, shopid: order.designated_address_id },
      then: (newPickupShop) => resolve(openPopup(ServicePopup, { orderid: order.id, newPickupShop }, board)),
    }),
  )
}

export async function cancel({ id }: RiderOrderItem) {
  await $showModal({ title: '提示', content: '确定取消订单?' })
  await perform(() => orderApi.handle({ dostring: 'quxiao', orderid: id }), { toast: true })
  return true
}

export const copyPlace = ({ shopname, phone, address }: RiderPlace) =>
  copyText([shopname, phone, address].filter(Boolean).join(' '))

export function openDetail({ id, reservation_id, shop_info }: RiderOrderItem) {
  const page = reservation_id > 0 ? 'stocking' : 'index'
  $navTo(`/package2/order/detail/${page}`, { from: 'rider', id, shopid: shop_info.id })
}

export function showLineNoDetail(line_no: string, shopname: string) {
  if (line_no === '未编号') return
  const content = `线路号：${line_no ?? ''}\n名称：${shopname ?? ''}`
  void showModal({ title: '线路号详情', content, showCancel: false, confirmText: '关闭' })
}

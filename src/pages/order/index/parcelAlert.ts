import { ref, shallowReactive } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ParcelOrder } from '@/common/api/records/order'
import { ignoreFailure } from '@/common/failure'
import { listOf, sameCode } from '@/common/values'
import OrderAllCompletion from '@/features/orders/popups/OrderAllCompletion.vue'
import { usePage } from '@/platform/page'
import { openPopup } from '@/platform/popup'

/** Offers to complete the parcel orders that the backend considers finished. */
export function useParcelAlert() {
  /** The shop is a pickup station, which has other tab names and reservations. */
  const isStation = ref(true)
  /** Reactive props, so that the open popup updates with the list. */
  const popup = shallowReactive({
    question: '以下订单是否确认完成',
    parcels: [] as ParcelOrder[],
    allTicked: true,
  })
  const page = usePage()
  let isOpen = false
  let settled = 0

  async function checkParcels() {
    const before = settled
    const { data } = await orderApi.alertKuaidiOrder()
    isStation.value = Number(data.is_ziti ?? 1) === 1
    // Ignore a stale response: it was requested before the user answered the popup.
    if (before !== settled) return
    popup.parcels = sameCode(data.alert_status, 1) ? listOf(data.list) : []
    if (isOpen || !popup.parcels.length) return
    isOpen = true
    await openPopup(OrderAllCompletion, popup, page)
    // The backend goes on offering them until it is told to stop.
    await orderApi.refusedKuaidiOrder().catch(ignoreFailure)
    settled++
    isOpen = false
  }

  return { isStation, checkParcels }
}

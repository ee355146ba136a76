import { ref, shallowRef } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ParcelOrder } from '@/common/api/records/order'
import { ignoreFailure } from '@/common/failure'
import { perform } from '@/common/use/perform'
import { usePage } from '@/platform/page'
import { openPopup } from '@/platform/popup'
import ParcelAlert from '@/features/orders/popups/ParcelAlert.vue'

/** Offers parcel orders that seem to be done for completion. */
export function useParcelAlert() {
  /** The shop is a pickup station, which names its tabs another way and has reservations. */
  const isStation = ref(true)
  const parcels = shallowRef<ParcelOrder[]>([])
  const page = usePage()
  let isOpen = false

  async function offer() {
    isOpen = true
    try {
      // The open popup follows the list; what the user has unticked stays so.
      const ids = await openPopup<number[]>(ParcelAlert, { parcels }, page)
      if (ids) await perform(() => orderApi.finishKuaidiOrder({ ids: ids.join(',') }))
      await orderApi.refusedKuaidiOrder()
    } finally {
      isOpen = false
    }
  }

  async function checkParcels() {
    const answer = await orderApi.alertKuaidiOrder().catch(ignoreFailure)
    if (!answer) return
    isStation.value = Number(answer.data.is_ziti ?? 1) === 1
    parcels.value = answer.data.list
    if (answer.data.alert_status === 1 && !isOpen) void offer()
  }

  return { isStation, checkParcels }
}

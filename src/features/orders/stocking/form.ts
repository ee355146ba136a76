import { ref, shallowRef } from 'vue'
import { orderApi } from '@/common/api/order'
import type { MergeRevInfo } from '@/common/api/records/stocking'
import { mustPass } from '@/common/checks'
import { $navTo, $toast } from '@/common/page'
import { useAction } from '@/common/use/action'
import { readFirst } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { emitEvent } from '@/platform/events'
import { openPopup } from '@/platform/popup'
import { setStorage } from '@/platform/storage'
import { sharedRecord } from '@/store/sharedRecord'
import { callCustomer } from '../popups/callCustomer'
import FriendPopup from './FriendPopup.vue'
import {
  formOf,
  infoOf,
  mergedRequestOf,
  ordersToMerge,
  requestOf,
  stockingCheck,
  type StockingForm,
  type StockingRequest,
  ticked,
  unconfirmedFriends,
} from './rules'

/** What the page that confirms a merged stocking goes on with. */
export const MERGED_STOCKING = 'stocking_post_confirm_data'
export interface MergedStocking {
  stockingData: StockingRequest
  /** With the ticked orders only. */
  info: MergeRevInfo
}

export const callPhone = ({ bindphone, buyerphone }: MergeRevInfo) =>
  callCustomer({ userphone: bindphone, pickupPhone: buyerphone, pickupName: '取件' })

/** Stocks a reservation, or changes its stocking. */
export function useStockingForm(id: string, isChange: boolean) {
  const info = shallowRef<MergeRevInfo>()
  const form = ref<StockingForm>()

  const stocking = sharedRecord<StockingForm>(async (known) => {
    const now = infoOf((await orderApi.mergeRevOrder({ id })).data)
    // Show what a colleague has changed. What was cancelled must not be stocked again.
    const renew = isChange && sameCode(now.is_stock_up, 1) ? () => readFirst(init()) : undefined
    if (known) mustPass([stockingCheck(info.value!, now, sent)], renew)
    info.value = now
    const stored = formOf(info.value, isChange)
    if (!known) return stored
    // An order that the user has not seen is not merged. Once a first try has arrived, the backend no longer gives the
    // count with which the form opened.
    return { ...stored, parcels: known.parcels, number: isChange ? stored.number : known.number }
  })
  let sent: StockingRequest | undefined

  async function init() {
    if (id) form.value = await stocking.load()
  }

  /** Nobody's parcels go to a customer whom the station does not know as theirs. */
  function refuse(buyer: number) {
    const refused = info.value!.list.filter(({ buyeruid }) => buyeruid === buyer).map(({ id }) => id)
    form.value!.parcels = form.value!.parcels.filter((id) => !refused.includes(id))
  }

  const request = () => requestOf(id, info.value!, form.value!, isChange)

  const { run: stock, isBusy } = useAction(
    () => stocking.send(form.value!, () => orderApi.dealReservationOrder((sent = request()))),
    { toast: true, then: () => emitEvent('uploadOrderItemInfo', Number(id)), back: 0 },
  )

  const { run: merge } = useAction(
    (orders: MergeRevInfo['list']) =>
      orderApi.mergeRevdno({ id, ids: orders.map((order) => order.id).join() }),
    {
      then({ data: orderId }, orders) {
        const groupBuys = ticked(info.value!.zt_show_list, form.value!.groupBuys)
        const merged: MergedStocking = {
          stockingData: mergedRequestOf(request(), orders, orderId),
          info: { ...info.value!, list: orders, zt_show_list: groupBuys },
        }
        setStorage(MERGED_STOCKING, merged)
        $navTo('/package2/order/detail/stocking_post_confirm')
      },
    },
  )

  /** Decides by the orders as they are now: another phone may have changed them. */
  async function check() {
    const renew = () => readFirst(stocking.renew(form.value!))
    await renew()
    const friends = unconfirmedFriends(info.value!, form.value!)
    const orders = ordersToMerge(info.value!, form.value!)
    if (friends.length) {
      await openPopup(FriendPopup, { friends, onRefuse: refuse })
      await renew()
    } else if (orders.length) await merge(orders)
    else await stock()
  }

  function submit() {
    const { number, groupBuys } = form.value!
    return number || groupBuys.length ? check() : $toast('请输入快递数量')
  }

  return { info, form, init, submit, isBusy }
}

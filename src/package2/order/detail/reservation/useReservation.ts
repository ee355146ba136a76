/*
 * Loads one reservation order and offers the page its state together with the steps that can be
 * taken on it. The page's query settles which order it is and whether a rider is reading; that
 * choice goes into the request and into the links to other pages. The stocking button is computed
 * from the loaded order, so it follows each reload. Changes made here lead to a reload instead of
 * being patched into the shown order.
 */
import { computed } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ReservationDetail } from '@/common/api/records/stocking'
import { $navTo } from '@/common/page'
import { useAction } from '@/common/use/action'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { openForm } from '@/components'
import { openRejectReason } from '@/features/orders/popups/forms'
import { usePage, usePageEvent } from '@/platform/page'
import { usePageLoad } from '@/store/pageLoad'
import { stockingOf } from './rules'

/** The reservation order of the page's query, and what can be done with it. */
export function useReservation() {
  const { query } = usePage()
  const id = query.id ?? ''
  // `||` also replaces an empty `from`, which `??` would keep; `stockingOf` offers its steps only
  // for exactly 'order'.
  const from = query.from || 'order'
  const isRider = from === 'rider'

  const source = usePageLoad(async () => (await orderApi.get<ReservationDetail>(id, Number(isRider))).data, {
    gate: false,
  })
  // The event carries an order id, and those of other orders are ignored.
  usePageEvent('uploadOrderItemInfo', (changed) => sameCode(changed, id) && source.load())

  // Undefined until the order has loaded, and also when no stocking step is open.
  const stocking = computed(() => source.answer.value && stockingOf(source.answer.value, from))

  // May run only while `stocking` has a value: both assertions rely on it, and without a loaded
  // order the destructuring would throw.
  function stock() {
    const { buyeruid, shopid } = source.answer.value!
    const { type } = stocking.value!
    $navTo('/package2/order/detail/stocking_post', { id, from: 'detail', type, buyeruid, shopid })
  }

  const { run: sendRejection } = useAction(
    (text: string) => orderApi.dealReservationOrder({ id, type: 1, text }),
    { toast: true, renew: source.load },
  )

  async function reject() {
    const reason = await openRejectReason()
    // Without a chosen reason nothing is sent.
    if (reason) await sendRejection(reason.text)
  }

  async function editPhone() {
    const saved = await openForm({
      title: '修改手机号',
      fields: [{ key: 'phone', label: '手机号', required: '请输入手机号' }],
      confirmText: '确认',
      submit: ({ phone }) => perform(() => orderApi.saveReservationPhone({ id, phone }), { toast: true }),
    })
    // A form that ends without a result leaves the order as it is, so there is nothing to reload.
    if (saved) await source.load()
  }

  /** A rider stays a reader on the pages of linked orders. */
  const openLinked = (page: 'stocking' | 'index', linkedId: number) =>
    $navTo(`/package2/order/detail/${page}`, { id: linkedId, ...(isRider && { from, shopid: query.shopid }) })

  const openDelivery = () => $navTo('/package2/order/detail/riderDeliveryDatail', { id, from })

  return { source, stocking, stock, reject, editPhone, openLinked, openDelivery }
}

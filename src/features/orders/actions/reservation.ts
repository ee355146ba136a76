/*
 * Handles a reservation order from stocking to delivery, completion or cancellation. A card's
 * stocking request is looked up in one table of steps, most of which end in deal: send an action
 * code, then refresh the order. Shipping and unfolding use the general order request instead.
 * Completion holds a shared lock, which is also returned so that the page can show it.
 */
import { ref } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { $navTo, $showModal } from '@/common/page'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { openPopup } from '@/platform/popup'
import type { StockingStep } from '../card/requests'
import { takePhoto } from '../photo'
import { completeWithFriends } from '../popups/completeWithFriends'
import { openRejectReason } from '../popups/forms'
import SelectSorting from '../popups/SelectSorting.vue'
import { closeMore, type OrderHost } from './host'
import { questions, stepRequest } from './steps'

/** The backend's action codes for a reservation order. */
export const deals = { cancelWaiting: 1, complete: 3, cancelStocking: 4, cancel: 5, reject: 6 }

/** The actions on a parcel station's reservation orders. */
export function useReservationActions(host: OrderHost) {
  /** One completion at a time. */
  const isCompleting = ref(false)

  // Fields in more are laid over id and type, such as a reject reason or the photos.
  const send = ({ id }: ShownOrder, type: number, more: object = {}) =>
    perform(() => orderApi.dealReservationOrder({ id, type, ...more }), { toast: true })

  async function deal(order: ShownOrder, type: number, more?: object) {
    await send(order, type, more)
    await host.refresh(order.id)
  }

  async function dealWithReason(order: ShownOrder, type: number) {
    const reason = await openRejectReason()
    // Closing the popup without a reason sends nothing.
    if (reason) await deal(order, type, reason)
  }

  async function complete(order: ShownOrder, photo?: string) {
    // The lock is set before the first await, so a second tap finds it and returns, even if it
    // concerns another order.
    if (isCompleting.value) return
    isCompleting.value = true
    // The request follows once completeWithFriends has resolved. The lock is released on failure
    // too, but then the error passes on and the refresh below is skipped.
    await completeWithFriends(order, photo)
      .then(() => send(order, deals.complete, photo ? { photos: [photo] } : {}))
      .finally(() => (isCompleting.value = false))
    await host.refresh(order.id)
  }

  function openStocking({ id, buyeruid, shopid }: ShownOrder, isAgain: boolean) {
    // The target page learns from these two values how it was reached: first stocking sends 'list'
    // and 'unStockUp', a later change 'detail' and 'stockUp'.
    const mode = isAgain ? { from: 'detail', type: 'stockUp' } : { from: 'list', type: 'unStockUp' }
    $navTo('/package2/order/detail/stocking_post', { id, ...mode, buyeruid, shopid })
  }

  async function cancel(order: ShownOrder) {
    const isPartOfPurchase = sameCode(order.ziti_alert_status, 1)
    const content = isPartOfPurchase
      ? '该订单为子订单，还有其余送达时间订单，只支持整笔退款，是否确认退款'
      : '确定取消该订单？'
    await $showModal({ content })
    await deal(order, deals.cancel)
  }

  async function cancelStocking(order: ShownOrder) {
    await $showModal({ content: '确定取消备货？' })
    await deal(order, deals.cancelStocking)
  }

  async function unfold(order: ShownOrder) {
    await perform(() => orderApi.handle(stepRequest(order, 'close')), { toast: true })
    // Reads the whole list again, where the other steps refresh a single order.
    await host.reload()
  }

  // The Record type demands an entry for each StockingStep, so a new step without a handler does
  // not compile.
  const steps: Record<StockingStep, (order: ShownOrder) => unknown> = {
    stocking: (order) => openStocking(order, false),
    stockingInfo: (order) => openStocking(order, true),
    reject: (order) => dealWithReason(order, deals.reject),
    cancelWaitsend: (order) => dealWithReason(order, deals.cancelWaiting),
    complete,
    cancelStocking,
    cancel,
    cancelFold: unfold,
  }

  function stocking(order: ShownOrder, step: StockingStep) {
    closeMore(host, order)
    // Passes just the order, so complete runs without a photo here; deliver is the caller that
    // supplies one.
    return steps[step](order)
  }

  async function ship(order: ShownOrder) {
    const destination = await openPopup(SelectSorting, { mode: 'daisong' })
    // Without a chosen destination neither the question nor the request follows.
    if (!destination) return
    await $showModal(questions.shipping)
    // The destination is spread last and travels in the same body as the step.
    await perform(() => orderApi.handle({ ...stepRequest(order, 'shipping'), ...destination }), {
      toast: true,
    })
    await host.refresh(order.id)
  }

  /** A parcel is delivered with a photo as proof. */
  async function deliver(order: ShownOrder) {
    const photo = await takePhoto()
    // No photo means no completion. With one, complete sends it as a list of one.
    if (photo) await complete(order, photo)
  }

  /** Not awaited: some browsers never report that the camera was cancelled. */
  const postApiStocking = (order: ShownOrder, step: 'shipping' | 'service') =>
    step === 'shipping' ? ship(order) : void deliver(order)

  async function refreshOrder(order: ShownOrder) {
    closeMore(host, order)
    // Asks the backend to refresh the reservation but does not read the order again through the
    // host.
    await perform(() => orderApi.reservationRefresh({ id: order.id }), { toast: true })
  }

  return { stocking, postApiStocking, refreshOrder, isCompleting }
}

/*
 * Carries out what a card asks concerning the customer and the order's extras. Simple actions open
 * a page, a map or the phone; those with a popup go through change, which closes the card's menu,
 * awaits the answer and refreshes the order if something changed. Redeemed coupons and
 * blacklisting send a request first and read data again afterwards.
 */
import { activityApi } from '@/common/api/activity'
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { $navTo, $showModal } from '@/common/page'
import { perform } from '@/common/use/perform'
import { copyText } from '@/platform/clipboard'
import { wait } from '@/platform/clock'
import { openMapAt } from '@/platform/maps'
import { makePhoneCall } from '@/platform/phone'
import { openPopup } from '@/platform/popup'
import { isWhole } from '../card/customer'
import { isReservation } from '../kinds'
import { callCustomer } from '../popups/callCustomer'
import CreateTags from '../popups/CreateTags.vue'
import { openAdditionalCharges, openOrderRemark } from '../popups/forms'
import OrderStocking from '../popups/OrderStocking.vue'
import { closeMore, type OrderHost } from './host'

/** A card's customer actions: pages, phone numbers, labels, remarks, charges. */
export function useCustomerActions(host: OrderHost) {
  /** Refreshes the order if the popup reports that it has changed something. */
  async function change(order: ShownOrder, answer: Promise<unknown>) {
    // The popup is already opening at this point, because the caller creates the promise as an
    // argument. The menu closes without waiting for the answer.
    closeMore(host, order)
    if (await answer) await host.refresh(order.id)
  }

  async function addBlacklist({ id }: ShownOrder) {
    await $showModal({ content: '是否不再打扰该用户', cancelText: '否', confirmText: '是' })
    // The request waits for the dialog to resolve, and the refresh for the request, so a rejection
    // at either step ends the action there.
    await perform(() => orderApi.pullBlack({ id }), { toast: true })
    await host.refresh(id)
  }

  async function backHX({ id }: ShownOrder) {
    await perform(() => activityApi.cancelCoupon(id), { toast: true })
    // Leaves a second between the successful request and the new reading, which covers the whole
    // list and not just this order. The returned promise lasts until that reading ends.
    await wait(1000)
    await host.reload()
  }

  return {
    navDetail: (order: ShownOrder) =>
      $navTo(`/package2/order/detail/${isReservation(order) ? 'stocking' : 'index'}`, { id: order.id }),
    handleRefund: ({ id }: ShownOrder) => $navTo('/package2/order/detail/index', { id }),
    issuingCoupons: ({ id }: ShownOrder) => $navTo('/package/shop/activity/post/index', { id }),
    // Without an address no map is opened.
    openLocation: ({ get_address_info: place }: ShownOrder) => place && openMapAt(place),
    callPhone: ({ revphone }: ShownOrder) => makePhoneCall(revphone ?? ''),
    copyPhone: ({ revphone }: ShownOrder) => isWhole(revphone) && copyText(revphone),
    callPhoneZiti: ({ userphone, designated_info }: ShownOrder) =>
      callCustomer({ userphone, pickupPhone: designated_info?.user_info?.phone ?? '' }),
    backHX,
    addBlacklist,
    // The tag popup can also refresh the order itself through its callback, before it has given
    // its answer.
    addOrderTags: (order: ShownOrder) =>
      change(order, openPopup(CreateTags, { order, onUploadOrderData: () => host.refresh(order.id) })),
    remarkOrder: (order: ShownOrder) => change(order, openOrderRemark(order)),
    // Unlike the popups that go through change, this one triggers no refresh here.
    additionalCharges(order: ShownOrder) {
      closeMore(host, order)
      return openAdditionalCharges(order)
    },
    wmOrderStockingOpen: (order: ShownOrder) => change(order, openPopup(OrderStocking, { order })),
    // Toggles the menu, so a second tap closes it again.
    openMoreList: (order: ShownOrder) => host.setFlags(order, { moreButtonShow: !order.moreButtonShow }),
  }
}

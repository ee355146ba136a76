import { activityApi } from '@/common/api/activity'
import { orderApi } from '@/common/api/order'
import type { CollectionRow, UsedCoupon } from '@/common/api/records/orderDetail'
import { passes } from '@/common/checks'
import { makeQrImage } from '@/common/lib/qrImage'
import { $showModal, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { wait } from '@/platform/clock'
import { showModal } from '@/platform/dialog'
import { openPopup } from '@/platform/popup'
import { scanCode } from '@/platform/scanner'
import {
  adjustOf,
  type Amounts,
  collectionLink,
  type CollectionWay,
  exceedsLimit,
  moneyOf,
  unsavedCheck,
  voucherOf,
  waysOf,
} from './collection'
import { asksFirst, type Detail } from './detail'
import { type OrderDetail, TOAST_TIME } from './load'
import CollectionPopup from './parts/CollectionPopup.vue'

/** The work at the till: discounts, vouchers and payment. */
export function useCollection({ id, page, info, typed, readOrder, readBefore, initData }: OrderDetail) {
  /**
   * Takes saved values into the order, so that they stay on the screen if the reload fails. What has been typed
   * since is kept too.
   */
  function keep(saved: Amounts) {
    const receive = info.value?.receive?.map((row) => ({ ...row, money: saved[row.id] ?? row.money }))
    info.value &&= { ...info.value, receive }
    for (const rowId of Object.keys(saved).map(Number))
      if (Number(typed[rowId]) === Number(saved[rowId])) delete typed[rowId]
  }

  /** All rows go out, so the order is read first: another phone may have changed those that were not typed here. */
  async function adjust(rows: Amounts) {
    const { data } = await readOrder()
    return orderApi.orderCostAdjust({ orderid: id, adjust: adjustOf(data, rows) })
  }

  async function calculatePrice(row: CollectionRow) {
    // As it is shown, also when the value from before a failed try is back: the backend may have stored the other one.
    const sent = { ...typed, [row.id]: typed[row.id] ?? moneyOf(row) }
    try {
      await perform(() => adjust(sent), { toast: true })
    } catch (reason) {
      delete typed[row.id]
      throw reason
    }
    keep(sent)
    await initData()
  }

  async function writeOff({ info: { shopid } }: Detail, row: CollectionRow) {
    const text = await scanCode()
    if (!text) return
    const request = { shopid, ...voucherOf(text), order_id: id }
    const { data } = await perform(() => activityApi.goodsJuanDetailDel(request), { toast: true })
    keep({ [row.id]: String(data.money) })
    await initData()
  }

  async function cancelWriteOff(detail: Detail, { coupon_id, coupon_type }: UsedCoupon) {
    if (asksFirst(detail)) await $showModal({ content: '是否确认取消核销该券?' })
    const request = { id: coupon_id, type: coupon_type, order_id: id }
    await perform(() => activityApi.memberCouponCancel(request), { toast: true })
    await wait(TOAST_TIME)
    await initData()
  }

  async function showCode(image: string) {
    const isPaid = await openPopup(CollectionPopup, { id, image, amount: () => info.value?.allcost }, page)
    if (isPaid) void showModal({ content: '订单支付成功' })
  }

  async function collect(shown: Detail, way: CollectionWay) {
    if (!passes([unsavedCheck(shown, typed)])) return
    const detail = await readBefore(shown, (now) => waysOf(now).includes(way))
    if (exceedsLimit(detail, way)) return $toast('超过最大可优惠金额')
    if (way === 'close') await perform(() => orderApi.orderBill(id), { toast: true })
    else if (way === 'offline') await showCode(detail.info.offline_code)
    else await showCode(await makeQrImage({ data: collectionLink(detail), fileType: 'jpg' }))
    // Also when the popup was closed by hand: the guest may have paid since the last check.
    await initData()
  }

  return { typed, calculatePrice, writeOff, cancelWriteOff, collect }
}

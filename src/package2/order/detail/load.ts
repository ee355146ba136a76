import { computed, reactive, shallowRef } from 'vue'
import { orderApi } from '@/common/api/order'
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import { storeApi } from '@/common/api/store'
import { mustPass } from '@/common/checks'
import { readFirst } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { emitEvent } from '@/platform/events'
import { onShow, usePage } from '@/platform/page'
import { usePageLoad } from '@/store/pageLoad'
import type { Amounts } from './collection'
import { type Detail, hasRefundRequest } from './detail'

/** Milliseconds. Where money goes back, the order is read again only when the toast has ended. */
export const TOAST_TIME = 2000

/** Loads the order of the page's query with all that decides how it is shown, and again each time the page shows. */
export function useOrderDetail() {
  const page = usePage()
  const { id = '', from = 'order', shopid = '', history } = page.query
  const shopQuery = from === 'rider' ? { is_rider: 1, shopid } : { is_rider: 0 }

  const info = shallowRef<OrderDetailInfo>()
  /** Discounts typed and not yet saved. They are kept apart from the order, so that a reload does not wipe them out. */
  const typed = reactive<Amounts>({})
  let sent = 0
  let shown = 0

  /** Reads the order alone. A response that has been overtaken by a newer one is not shown. */
  async function readOrder() {
    const mine = ++sent
    const answer = await orderApi.get(id, shopQuery.is_rider)
    if (mine > shown) {
      shown = mine
      info.value = answer.data
    }
    return answer
  }

  async function readOrderAndRefund() {
    const { data } = await readOrder()
    return hasRefundRequest(data) ? (await orderApi.refundInfo(id)).data : undefined
  }

  const source = usePageLoad(
    async () => {
      const [refundInfo, rights, shop] = await Promise.all([
        readOrderAndRefund(),
        orderApi.shop_relation(shopQuery),
        storeApi.info(shopQuery),
      ])
      return { refundInfo, rights: rights.data, shop: shop.data }
    },
    { on: 'show', gate: false },
  )

  const detail = computed<Detail | undefined>(
    () =>
      info.value &&
      source.answer.value && {
        id,
        from,
        isHistory: sameCode(history, 1),
        info: info.value,
        ...source.answer.value,
      },
  )

  /** Delayed reloads can come after the user has left. */
  async function initData() {
    if (!page.closed) await source.load()
  }

  /**
   * The order as it is now, before a step that was chosen on an older state: it may have been paid, or taken on by
   * another phone. Ends the action if it no longer allows the step.
   */
  async function readBefore(shown: Detail, allowsStep: (detail: Detail) => boolean) {
    const { data } = await readFirst(readOrder())
    const now = { ...shown, info: data }
    mustPass([[!allowsStep(now), '订单状态已变化']], initData)
    return now
  }

  // On every show, so that pushes reach this page again once a sub-order's page above it has closed.
  onShow(() => emitEvent('refreshOrderDetail', initData))

  return { id, page, source, info, typed, detail, readOrder, readBefore, initData }
}

export type OrderDetail = ReturnType<typeof useOrderDetail>

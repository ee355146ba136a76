/*
 * Lets the user tick orders on the board and finish, receive or dispatch them together. Choosing a
 * kind clears old ticks and turns the mode on; `complete` then hands the eligible ticked orders to
 * the action of that kind. Each action asks for confirmation, sends one request and has the board
 * read the orders again. The ticks live in the board's rows, while this code keeps just the mode
 * and the kind.
 */
import { computed, ref } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { $showModal, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { sameCode, sumYuan } from '@/common/values'
import { type BatchKind, batchTabs, isEligible } from '@/features/orders/card/batch'
import SelectSorting from '@/features/orders/popups/SelectSorting.vue'
import { openPopup } from '@/platform/popup'
import type { Board } from './board'
import type { ShopSwitches } from '@/features/orders/shopSwitches'

/** Kinds of batches, in the order of the menu. */
export const batchKinds = ['快捷完成', '批量收货', '批量发货']

/** Count and sum of the unpaid orders, added in cents to avoid rounding errors. */
export function unpaidOf(orders: Pick<ShownOrder, 'paystatus' | 'allcost'>[]) {
  const unpaid = orders.filter(({ paystatus }) => sameCode(paystatus, 0))
  return { count: unpaid.length, sum: sumYuan(unpaid.map(({ allcost }) => allcost)) }
}

/** Batch actions on the ticked orders. `refresh` reloads the board. */
export function useBatch(board: Board, switches: ShopSwitches, refresh: () => unknown) {
  const isOn = ref(false)
  // An index into `batchKinds` and `completions`, so the order of both must stay the same.
  const kind = ref<BatchKind>(0)

  // Offered on the tabs listed in `batchTabs`, unless the shop's `dish_ready_to_fastdone` is 1.
  const isOffered = computed(
    () => batchTabs.includes(board.current.value) && !sameCode(switches.value.dish_ready_to_fastdone, 1),
  )
  /** Skip ticked orders that are no longer eligible, for example because another phone has handled them. */
  const ticked = computed(() =>
    board.list.value.rows.filter((order) => order.overOrderCheck && isEligible(order, kind.value)),
  )
  const untick = () => board.setFlags((order) => order.overOrderCheck, { overOrderCheck: false })

  // Old ticks are cleared because they were made for another kind, with other rules of
  // eligibility.
  function orderOverAllChange(chosen: number) {
    kind.value = chosen as BatchKind
    untick()
    isOn.value = isOffered.value
  }

  function orderOverAllChangeHide() {
    untick()
    isOn.value = false
  }

  async function orderOverAllChangeComplete(ids: number[], orders: ShownOrder[]) {
    const { count, sum } = unpaidOf(orders)
    // Unpaid orders change the question: confirming then also means that their sum was collected
    // offline.
    const content = count
      ? `存在待支付订单${count}笔，订单待支付金额共${sum}元，是否线下收款并完成该订单？`
      : '确定快捷完成所有已选订单？'
    // The result is not looked at, so a rejection is what stops the request below.
    await $showModal({ content })
    await perform(() => orderApi.collectMoney({ ids: ids.join(',') }), { toast: true })
    untick()
    await refresh()
  }

  async function orderHandleAllComplete(ids: number[]) {
    await $showModal({ content: '确认批量收获多个订单吗？' })
    await perform(() => orderApi.batchConfirmReceipt({ ids }), { toast: true })
    // Reads just the handled orders again instead of the whole board, which keeps the rest of the
    // list in place.
    await Promise.all(ids.map(board.getOrderItemInfo))
  }

  async function orderShippingAllChangeComplete(ids: number[], orders: ShownOrder[]) {
    // Counts distinct addresses, not orders: three orders for the addresses 7, 7 and 9 make 2.
    const places = new Set(orders.map((order) => order.designated_address_id)).size
    const destination = await openPopup(SelectSorting, { mode: 'batch' })
    // Closing the popup without a choice ends the batch before anything is sent; mode and ticks
    // stay.
    if (!destination) return
    await $showModal({
      content: `需要批量发送${places}单配送订单，是否发单？`,
      cancelText: '否',
      confirmText: '是',
    })
    const request = { orderids: ids.join(','), dostring: 'shipping', ...destination }
    await perform(() => orderApi.shopBulkShipment(request), { toast: true })
    isOn.value = false
    await Promise.all(ids.map(board.getOrderItemInfo))
  }

  const completions = [orderOverAllChangeComplete, orderHandleAllComplete, orderShippingAllChangeComplete]

  function complete() {
    // Taken once, so the ids and the orders passed on agree even if the board changes during the
    // confirmation.
    const orders = ticked.value
    if (!orders.length) return $toast('当前未选中订单')
    const ids = orders.map(({ id }) => id)
    return completions[kind.value]!(ids, orders)
  }

  // `isOn` also depends on the offer, so moving to a tab without batches hides the mode though its
  // own flag is still set.
  return {
    isOn: computed(() => isOn.value && isOffered.value),
    isOffered,
    kind,
    getOrderOverAllNum: computed(() => ticked.value.length),
    orderOverAllChange,
    orderOverAllChangeHide,
    complete,
  }
}

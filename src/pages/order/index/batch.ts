import { computed, ref } from 'vue'
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { $showModal, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { shipmentOf } from '@/features/orders/actions/progress'
import SelectSorting, { type Destination } from '@/features/orders/popups/SelectSorting.vue'
import { openPopup } from '@/platform/popup'
import type { Board } from './board'
import { allRows } from './rows'
import type { ShopSwitches } from './shopSwitches'
import { batchTabs } from './tabs'

/** Kinds of batches, in the order of the menu. */
export const batchKinds = ['快捷完成', '批量收货', '批量发货']
type Kind = 0 | 1 | 2

/** What is still to be paid, in whole cents so that the sum is right. */
export function unpaidOf(orders: Pick<ShownOrder, 'paystatus' | 'allcost'>[]) {
  const unpaid = orders.filter(({ paystatus }) => paystatus === 0)
  const cents = unpaid.reduce((sum, { allcost }) => sum + Math.round(Number(allcost) * 100), 0)
  return { count: unpaid.length, sum: (cents / 100).toFixed(2) }
}

/** Several orders ticked on the board and dealt with at once. */
export function useBatch(board: Board, switches: ShopSwitches) {
  const isOn = ref(false)
  const kind = ref<Kind>(0)

  const isOffered = computed(
    () => batchTabs.includes(board.current.value) && switches.value.dish_ready_to_fastdone !== 1,
  )
  const ticked = computed(() => allRows(board.state.value.rows).filter((order) => order.overOrderCheck))
  const idsOfTicked = () => ticked.value.map(({ id }) => id)
  const untick = () => board.setFlags((order) => order.overOrderCheck, { overOrderCheck: false })

  function orderOverAllChange(chosen: number) {
    kind.value = chosen as Kind
    untick()
    isOn.value = isOffered.value
  }

  function orderOverAllChangeHide() {
    untick()
    isOn.value = false
  }

  async function orderOverAllChangeComplete() {
    const { count, sum } = unpaidOf(ticked.value)
    const content = count
      ? `存在待支付订单${count}笔，订单待支付金额共${sum}元，是否线下收款并完成该订单？`
      : '确定快捷完成所有已选订单？'
    await $showModal({ content })
    await perform(() => orderApi.collectMoney({ ids: idsOfTicked().join(',') }))
    await board.initOrder()
  }

  async function orderHandleAllComplete() {
    const ids = idsOfTicked()
    await $showModal({ content: '确认批量收获多个订单吗？' })
    await perform(() => orderApi.batchConfirmReceipt({ ids }))
    await Promise.all(ids.map(board.getOrderItemInfo))
  }

  async function orderShippingAllChangeComplete() {
    const ids = idsOfTicked()
    const places = new Set(ticked.value.map((order) => order.designated_address_id)).size
    const destination = await openPopup<Destination>(SelectSorting, { mode: 'batch' })
    if (!destination) return
    await $showModal({
      content: `需要批量发送${places}单配送订单，是否发单？`,
      cancelText: '否',
      confirmText: '是',
    })
    const request = { orderids: ids.join(','), dostring: 'shipping', ...shipmentOf(destination) }
    await perform(() => orderApi.shopBulkShipment(request))
    isOn.value = false
    await Promise.all(ids.map(board.getOrderItemInfo))
  }

  const completions = [
    orderOverAllChangeComplete,
    orderHandleAllComplete,
    orderShippingAllChangeComplete,
  ] as const

  return {
    isOn: computed(() => isOn.value && switches.value.dish_ready_to_fastdone !== 1),
    isOffered,
    kind,
    getOrderOverAllNum: computed(() => ticked.value.length),
    orderOverAllChange,
    orderOverAllChangeHide,
    complete: () => (ticked.value.length ? completions[kind.value]() : $toast('当前未选中订单')),
  }
}

export type Batch = ReturnType<typeof useBatch>

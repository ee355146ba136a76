import { orderApi } from '@/common/api/order'
import type { OrderActionResult, OrderInfo, ShownOrder } from '@/common/api/records/order'
import type { ApiResult } from '@/common/lib/http'
import { $showModal, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { showModal } from '@/platform/dialog'
import { openPopup } from '@/platform/popup'
import type { OrderStep } from '../card/requests'
import { openStorageRack } from '../popups/forms'
import SelectSorting from '../popups/SelectSorting.vue'
import { closeMore, type OrderHost } from './host'

type Question = Record<'title' | 'content', string>

const question = (title: string, content: string): Question => ({ title, content })
const final = (title: string, what: string) => question(title, `请确认订单是否${what}，操作后订单将不可更改`)

export const questions: Record<OrderStep, Question> = {
  domake: question('确认有效', '请仔细查看订单信息，确认后务必按照平台规定完成此订单'),
  unmake: question('二次确认', '是否确认进行此操作，操作后无法更改请谨慎操作！'),
  send: final('确认出餐', '出餐'),
  over: final('确认完成', '完成'),
  shipping: final('确认发货', '发货'),
  service: final('确认送达', '送达'),
}

const wholePurchase = question(
  '取消订单',
  '该订单为子订单，还有其余送达时间订单，只支持整笔退款，是否确认退款！',
)

const courierQuestions = {
  1: question('确认骑手', '操作后订单将不可更改'),
  2: question('更换骑手', '确认更换骑手吗？'),
  3: question('商家配送', '操作后订单将不可更改'),
}

const PICKUP_POINT = 2

/** What the backend is sent to take an order a step on. */
export const stepRequest = ({ id, sort_status }: OrderInfo, dostring: string) => ({
  orderid: id,
  dostring,
  sort_status,
})

/** What takes an order from new to completed. */
export function useProgressActions(host: OrderHost) {
  /** The backend may propose to merge the order with others; either answer is sent. */
  async function finish({ id }: ShownOrder, { msg, data }: ApiResult<OrderActionResult>) {
    if (!sameCode(data?.status, 1)) {
      $toast(msg)
      return host.refresh(id)
    }
    const { confirm } = await showModal({
      title: '提示',
      content: msg,
      confirmText: '合并订单',
      cancelText: '否',
    })
    await perform(() => orderApi.mergeOrder(id, confirm ? 1 : 2), { toast: true })
    return host.reload()
  }

  const send = (order: ShownOrder, step: OrderStep, more: object) =>
    perform(() => orderApi.handle({ ...stepRequest(order, step), ...more }))

  /** Goods that have come to the pickup point are put on a shelf. The popup waits for the backend alone. */
  async function receive(order: ShownOrder) {
    let answer: ApiResult<OrderActionResult> | undefined
    await openStorageRack(async (rack) => (answer = await send(order, 'shipping', rack)))
    if (answer) await finish(order, answer)
  }

  async function handleConfirm(order: ShownOrder, step: OrderStep, zt = false) {
    closeMore(host, order)
    const { ziti_method } = order
    const destination = zt ? await openPopup(SelectSorting, { ziti_method }) : {}
    if (!destination) return
    if (step === 'shipping' && sameCode(order.designated_name_status, PICKUP_POINT)) return receive(order)
    if (step === 'over' && order.payresult === '在线支付未付') return $toast('订单未付款，无法确认')
    const isPartOfPurchase = step === 'unmake' && sameCode(order.ziti_alert_status, 1)
    if (host.asksFirst() || isPartOfPurchase)
      await $showModal(isPartOfPurchase ? wholePurchase : questions[step])
    return finish(order, await send(order, step, destination))
  }

  /** 1 takes the proposed courier, 2 asks for another, 3 lets the shop deliver. */
  async function handleConfirmRider({ id }: ShownOrder, decision: 1 | 2 | 3) {
    if (host.asksFirst()) await $showModal(courierQuestions[decision])
    await perform(() => orderApi.confirmRider({ orderid: id, decision }), { icon: 'success', toast: true })
    await host.refresh(id)
  }

  /** Completes an order at once; an unpaid one has then been paid at the counter. */
  async function collectMoney({ id, paystatus, allcost }: ShownOrder) {
    const content = sameCode(paystatus, 0)
      ? `该订单待支付${allcost}元，是否线下收款并完成该订单？`
      : '确定快捷完成该订单？'
    await $showModal({ content })
    await perform(() => orderApi.collectMoney({ ids: id }), { toast: true })
    await host.refresh(id)
  }

  async function handlePrintOrder(order: ShownOrder, type: 1 | 2) {
    closeMore(host, order)
    await $showModal(question('打印订单', '确定打印订单'))
    await perform(() => orderApi.printOrder(order.id, type), { toast: true })
  }

  return { handleConfirm, handleConfirmRider, collectMoney, handlePrintOrder }
}

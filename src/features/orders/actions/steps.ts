import { orderApi } from '@/common/api/order'
import type { OrderActionResult } from '@/common/api/records/order'
import { renewIfRefused } from '@/common/failure'
import type { ApiResult, Id } from '@/common/lib/http'
import { $showModal, $toast } from '@/common/page'
import { perform } from '@/common/use/perform'
import { sameCode } from '@/common/values'
import { showModal } from '@/platform/dialog'
import { openPopup } from '@/platform/popup'
import type { OrderStep } from '../card/requests'
import { openStorageRack } from '../popups/forms'
import SelectSorting from '../popups/SelectSorting.vue'

export type Question = Record<'title' | 'content', string>

export const question = (title: string, content: string): Question => ({ title, content })
const final = (title: string, what: string) => question(title, `请确认订单是否${what}，操作后订单将不可更改`)

export const questions: Record<OrderStep, Question> = {
  domake: question('确认有效', '请仔细查看订单信息，确认后务必按照平台规定完成此订单'),
  unmake: question('二次确认', '是否确认进行此操作，操作后无法更改请谨慎操作！'),
  send: final('确认出餐', '出餐'),
  over: final('确认完成', '完成'),
  shipping: final('确认发货', '发货'),
  service: final('确认送达', '送达'),
}

/** An order that is paid on delivery is cancelled, any other refunded. */
export type RefundWord = '取消' | '退款'

export const wholePurchaseText = (word: RefundWord) =>
  `该订单为子订单，还有其余送达时间订单，只支持整笔${word}，是否确认${word}`
export const wholePurchase = (word: RefundWord) => question('取消订单', `${wholePurchaseText(word)}！`)

/** The order fields that a step needs, present in both the list and the detail record. */
interface StepOrder {
  id: Id
  sort_status: number
  ziti_method: number
  designated_name_status?: number
}

/** Options that differ between the board and the detail page. */
interface StepOptions {
  /** The shop chooses first where the order goes. */
  asksDestination: boolean
  isUnpaid: boolean
  /** A confirmation dialog before the request; without one it is sent at once. */
  question?: Question
  refresh: () => unknown
  /** Runs in place of `refresh` when the backend has proposed a merge. */
  afterMerge: (isMerged: boolean) => unknown
}

/** The request body that advances an order by one step. */
export const stepRequest = ({ id, sort_status }: StepOrder, dostring: string) => ({
  orderid: id,
  dostring,
  sort_status,
})

const PICKUP_POINT = 2

/** Goods that arrive at a pickup point are put on a shelf. */
export const goesOnShelf = (order: StepOrder, step: OrderStep) =>
  step === 'shipping' && sameCode(order.designated_name_status, PICKUP_POINT)

/** Advances an order by one step, with that step's popups and dialogs. */
export async function takeStep(order: StepOrder, step: OrderStep, options: StepOptions) {
  const send = (more: object) => perform(() => orderApi.handle({ ...stepRequest(order, step), ...more }))

  /** The backend may propose merging the order with others. The user's yes or no is sent back. */
  async function finish({ msg, data }: ApiResult<OrderActionResult>) {
    if (!sameCode(data?.status, 1)) {
      $toast(msg)
      return options.refresh()
    }
    const { confirm } = await showModal({
      title: '提示',
      content: msg,
      confirmText: '合并订单',
      cancelText: '否',
    })
    await perform(() => orderApi.mergeOrder(order.id, confirm ? 1 : 2), { toast: true })
    return options.afterMerge(confirm)
  }

  const { ziti_method } = order
  const destination = options.asksDestination ? await openPopup(SelectSorting, { ziti_method }) : {}
  if (!destination) return
  if (goesOnShelf(order, step)) {
    // The popup stays open until the request succeeds, and closes before the merge question.
    let answer: ApiResult<OrderActionResult> | undefined
    await openStorageRack(async (rack) => (answer = await renewIfRefused(() => send(rack), options.refresh)))
    return answer && finish(answer)
  }
  if (step === 'over' && options.isUnpaid) return $toast('订单未付款，无法确认')
  if (options.question) await $showModal(options.question)
  return finish(await send(destination))
}

/** 1 prints the order, 2 the bill before settling, 3 the settled bill. */
export async function printOrder(id: Id, type: number | undefined, asksFirst: boolean) {
  if (asksFirst) await $showModal(question('打印订单', '确定打印订单'))
  await perform(() => orderApi.printOrder(id, type), { toast: true })
}

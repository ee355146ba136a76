/*
 * Maps each request from a history card to the call that fulfils it. Order steps and rider
 * decisions share one sequence of question, request and reload, while printing, the table form and
 * the coupon cancellation have their own. The returned function wraps all of them, so a failure on
 * any path reaches the same handler together with reload.
 */
import { activityApi } from '@/common/api/activity'
import { orderApi } from '@/common/api/order'
import type { OrderInfo } from '@/common/api/records/order'
import { renewIfRefused } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $showModal } from '@/common/page'
import { perform } from '@/common/use/perform'
import { courierQuestions } from '@/features/orders/actions/progress'
import { printOrder, question, questions } from '@/features/orders/actions/steps'
import { openDineSetOrder } from '@/features/orders/popups/forms'
import { wait } from '@/platform/clock'
import type { ModalOptions } from '@/platform/dialog'
import type { HistoryRequest, HistoryStep } from './card'

/**
 * The record type demands a question for every step, so a new HistoryStep does not compile until
 * it has one here.
 */
const stepQuestions: Record<HistoryStep, ModalOptions> = {
  domake: questions.domake,
  unmake: question('确认无效', '设置无效后将会给用户造成很大麻烦，请务必同用户电话沟通后再进行操作！'),
  send: questions.shipping,
  over: questions.over,
}

/** Carries out what a history card asks for. Unlike on the board, every step asks first. */
export function historyActions(reload: () => unknown) {
  // The request is passed as a function so that it cannot start before the question is settled.
  // Each part is awaited, so a rejection stops the parts after it.
  async function deal(ask: ModalOptions, request: () => Promise<ApiResult>) {
    await $showModal(ask)
    await perform(request, { toast: '订单已处理', icon: 'success' })
    await reload()
  }

  async function answer(order: OrderInfo, request: HistoryRequest) {
    const orderid = order.id
    switch (request.name) {
      case 'step':
        return deal(stepQuestions[request.step], () => orderApi.handle({ orderid, dostring: request.step }))
      case 'rider':
        return deal(courierQuestions[request.decision], () =>
          orderApi.confirmRider({ orderid, decision: request.decision }),
        )
      case 'print':
        return printOrder(orderid, undefined, true)
      case 'dineSetOrder':
        return openDineSetOrder(order, '修改成功')
      case 'backHX':
        // The list is read again one second after the cancellation has finished, not at once.
        await perform(() => activityApi.cancelCoupon(orderid), { toast: true })
        await wait(1000)
        return reload()
    }
  }

  return (order: OrderInfo, request: HistoryRequest) => renewIfRefused(() => answer(order, request), reload)
}

/*
 * Moves an order forward by confirming steps, settling the courier, taking money or printing.
 * Confirming a step and printing are handed to takeStep and printOrder; the others ask, send and
 * refresh here. Whether a question comes first depends partly on the shop's setting, read from the
 * host at the moment of the tap.
 */
import { orderApi } from '@/common/api/order'
import type { ShownOrder } from '@/common/api/records/order'
import { $showModal } from '@/common/page'
import { perform } from '@/common/use/perform'
import { ifKnown, sameCode } from '@/common/values'
import type { OrderStep } from '../card/requests'
import { closeMore, type OrderHost } from './host'
import { printOrder, question, questions, takeStep, wholePurchase } from './steps'

export const courierQuestions = {
  1: question('确认骑手', '操作后订单将不可更改'),
  2: question('更换骑手', '确认更换骑手吗？'),
  3: question('商家配送', '操作后订单将不可更改'),
}

/** The actions that take an order from new to completed. */
export function useProgressActions(host: OrderHost) {
  function handleConfirm(order: ShownOrder, step: OrderStep, zt = false) {
    closeMore(host, order)
    // Cancelling one part of a split purchase refunds the whole, so its question appears even when
    // the shop has switched confirmations off. Otherwise the setting decides whether the step's
    // own question is asked.
    const isPartOfPurchase = step === 'unmake' && sameCode(order.ziti_alert_status, 1)
    return takeStep(order, step, {
      asksDestination: zt,
      isUnpaid: order.payresult === '在线支付未付',
      question: isPartOfPurchase ? wholePurchase('退款') : host.asksFirst() ? questions[step] : undefined,
      refresh: () => host.refresh(order.id),
      afterMerge: () => host.reload(),
    })
  }

  /** 1 takes the proposed courier, 2 asks for another, 3 lets the shop deliver. */
  async function handleConfirmRider({ id }: ShownOrder, decision: 1 | 2 | 3) {
    if (host.asksFirst()) await $showModal(courierQuestions[decision])
    await perform(() => orderApi.confirmRider({ orderid: id, decision }), { icon: 'success', toast: true })
    await host.refresh(id)
  }

  /** Completes an order at once; an unpaid one has then been paid at the counter. */
  async function collectMoney({ id, paystatus, allcost }: ShownOrder) {
    // An unpaid order gets a text that names the open amount. This dialog appears whatever the
    // shop's setting is.
    const content = sameCode(paystatus, 0)
      ? `该订单待支付${ifKnown`${allcost}元`}，是否线下收款并完成该订单？`
      : '确定快捷完成该订单？'
    await $showModal({ content })
    await perform(() => orderApi.collectMoney({ ids: id }), { toast: true })
    await host.refresh(id)
  }

  function handlePrintOrder(order: ShownOrder, type: 1 | 2) {
    closeMore(host, order)
    // The true makes printOrder ask first, again regardless of the setting.
    return printOrder(order.id, type, true)
  }

  return { handleConfirm, handleConfirmRider, collectMoney, handlePrintOrder }
}

/*
 * Carries out what the bottom bar's buttons ask for. A button with a step goes through
 * `handleConfirm` and the shared step logic, and one with an action is looked up in a table. Most
 * paths end by reading the order again or by leaving the page, and the returned promise lasts
 * until then. A rejected question or request ends the action at that point, so the reload or exit
 * after it does not happen.
 */
import { activityApi } from '@/common/api/activity'
import { orderApi } from '@/common/api/order'
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import { passes } from '@/common/checks'
import { renewIfRefused } from '@/common/failure'
import type { ApiResult } from '@/common/lib/http'
import { $showModal } from '@/common/page'
import { perform } from '@/common/use/perform'
import { ifKnown, sameCode } from '@/common/values'
import { openForm } from '@/components'
import { useDispatch } from '@/features/orders/actions/dispatch'
import { goesOnShelf, printOrder, takeStep, wholePurchaseText } from '@/features/orders/actions/steps'
import type { OrderStep } from '@/features/orders/card/requests'
import { wait } from '@/platform/clock'
import { showActionSheet } from '@/platform/dialog'
import { backFrom } from '@/platform/navigation'
import { type BarAction, type BarButton, barOf, questionOf } from './bar'
import { unsavedCheck } from './collection'
import { asksFirst, type Detail, isSubOrder, isUnpaid, refundWord } from './detail'
import { type OrderDetail, TOAST_TIME } from './load'

const AGREE = 2
const REFUSE = 3
const PRINTS = ['打印订单信息', '预结单打印', '结账单打印']
/** The bill before settling, as `printOrder` numbers it. */
const BILL = 2

/**
 * A sub-order gets the whole-purchase text instead, whatever `start` says.
 */
const refundQuestion = (info: OrderDetailInfo, start: string) =>
  isSubOrder(info) ? wholePurchaseText(refundWord(info)) : `${start}${refundWord(info)}？`

/** What the buttons of the bottom bar do. Each action lasts until the page shows its result, or has closed. */
export function useBarActions({ id, page, typed, readBefore, initData }: OrderDetail) {
  const { handleok } = useDispatch({ refresh: initData }, { isDetail: true })

  async function leave(delay: number) {
    await wait(delay)
    backFrom(page, 0)
  }

  async function handleConfirm(shown: Detail, step: OrderStep, { text, asksDestination = false }: BarButton) {
    // The order may have moved on since the bar was drawn, so the condition asks whether a button
    // with this text is still offered. Everything below uses the detail that comes back, not
    // `shown`.
    const detail = await readBefore(shown, (now) => barOf(now).some((button) => button.text === text))
    const { info } = detail
    // `id` follows the spread so that the page's id wins over the one in `info`.
    // `designated_name_status` is lifted out of its nested record to the top level.
    const order = { ...info, id, designated_name_status: info.designated_info?.designated_name_status }
    await takeStep(order, step, {
      asksDestination,
      isUnpaid: isUnpaid(info),
      question: questionOf(detail, step),
      refresh: initData,
      // After a merge the page closes, unless the step puts the order on the shelf. In all other
      // cases it stays and reloads.
      afterMerge: (isMerged) => (isMerged && !goesOnShelf(order, step) ? leave(TOAST_TIME) : initData()),
    })
  }

  async function print(detail: Detail, type: number) {
    // Only the bill before settling is held back by a typed but unconfirmed discount, which it
    // would not include. The other prints go ahead.
    if (type === BILL && !passes([unsavedCheck(detail, typed)])) return
    await printOrder(id, type, asksFirst(detail))
    await initData()
  }

  // Shared by refund and reversal. The reload waits for `TOAST_TIME`, so the result can be read
  // first.
  async function payBack(content: string, request: () => Promise<ApiResult>) {
    await $showModal({ content })
    await perform(request, { toast: true })
    await wait(TOAST_TIME)
    await initData()
  }

  // Neither reloads nor leaves: both callers close the page once this has succeeded.
  async function reviewRefund(content: string, status: number, reason: string) {
    await $showModal({ content })
    await perform(() => orderApi.reviewRefund({ orderid: id, status, reason }))
  }

  const actions: Record<BarAction, (detail: Detail) => Promise<unknown>> = {
    dispatch: ({ info }) => handleok({ id }, sameCode(info.sell_type, 3)),
    printInfo: (detail) => print(detail, 1),
    printBill: (detail) => print(detail, BILL),
    async choosePrint(detail) {
      const choice = await showActionSheet(PRINTS)
      // The index becomes the print type, so the order of `PRINTS` matters: choosing the second
      // entry gives 1 + 1 = 2, which is `BILL`. A negative choice prints nothing.
      if (choice >= 0) await print(detail, choice + 1)
    },
    chargeback: ({ info }) => payBack(refundQuestion(info, '确定'), () => orderApi.Chargeback(id)),
    antiSettlement: ({ info }) =>
      payBack(
        sameCode(info.is_next_day, 1)
          ? `订单线上支付${ifKnown`${info.allcost}元`}，是否现金退回？`
          : '确定反结算?',
        () => orderApi.Reverse_settlement(id),
      ),
    async changeTable({ info }) {
      const saved = await openForm({
        title: '修改订单桌号',
        fields: [
          { key: 'code', placeholder: '桌号', value: String(info.buycode ?? ''), required: '请输入桌号' },
        ],
        submit: ({ code }) => perform(() => orderApi.saveDeskCode(id, code), { toast: true }),
      })
      // A form closed without saving leaves the order as it is, so there is nothing to reload.
      if (saved) await initData()
    },
    async backHX() {
      await perform(() => activityApi.cancelCoupon(id), { toast: true })
      await leave(1000)
    },
    async agreeRefund({ info }) {
      await reviewRefund(refundQuestion(info, '确定同意'), AGREE, '')
      await leave(0)
    },
    async refuseRefund({ info }) {
      const title = `请输入拒绝${refundWord(info)}原因`
      const refused = await openForm({
        title,
        fields: [{ key: 'reason', type: 'textarea', placeholder: title, required: '请输入拒绝原因' }],
        // The question and the request both run inside the submit, so the page is left only after
        // the refusal has gone through. `initData` is handed over to renew the order if the
        // backend turns the request down.
        submit: ({ reason }) =>
          renewIfRefused(() => reviewRefund('确定拒绝该订单？', REFUSE, reason), initData),
      })
      if (refused) await leave(0)
    },
  }

  // A step takes precedence over an action. A button with neither, such as 已撤销, does nothing.
  return (detail: Detail, button: BarButton) =>
    button.step ? handleConfirm(detail, button.step, button) : button.action && actions[button.action](detail)
}

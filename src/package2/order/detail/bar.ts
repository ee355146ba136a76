/*
 * Decides which buttons the bottom bar offers for an order and which question precedes a step.
 * `barOf` first settles riders and open refund requests, then splits designated orders from
 * ordinary ones, and each branch goes by the order's progress codes. Nothing is sent from here: a
 * button only names a step or an action, which barActions.ts carries out.
 */
import type { OrderDetailInfo } from '@/common/api/records/orderDetail'
import { sameCode } from '@/common/values'
import { type Question, question, questions, wholePurchase } from '@/features/orders/actions/steps'
import type { OrderStep } from '@/features/orders/card/requests'
import { isBill, isDesignated, isErrand, isWriteOff } from '@/features/orders/kinds'
import {
  allowsCorrections,
  asksFirst,
  type Detail,
  isAtTable,
  isCashier,
  isPaid,
  isSubOrder,
  refundWord,
} from './detail'

/** What the buttons of the bottom bar ask for, besides the steps of the order. */
export type BarAction =
  | 'dispatch'
  | 'choosePrint'
  | 'printInfo'
  | 'printBill'
  | 'chargeback'
  | 'antiSettlement'
  | 'changeTable'
  | 'backHX'
  | 'agreeRefund'
  | 'refuseRefund'

/** Without a step or an action it only tells how things stand. */
export interface BarButton {
  /**
   * Also identifies the button: before a step runs, barActions.ts looks for the same text in the
   * bar of the order it has read. Two buttons of one bar should not share a text.
   */
  text: string
  step?: OrderStep
  /** The shop chooses first where the order goes. */
  asksDestination?: boolean
  action?: BarAction
  /** Filled rather than outlined. */
  isMain?: boolean
}

const next = (text: string, step: OrderStep): BarButton => ({ text, step, isMain: true })
const main = (text: string, action: BarAction): BarButton => ({ text, action, isMain: true })
const onlyIf = (condition: boolean, ...buttons: BarButton[]) => (condition ? buttons : [])

const cancel: BarButton = { text: '取消订单', step: 'unmake' }
const print: BarButton = { text: '打印订单', action: 'choosePrint' }

/**
 * An order not yet accepted can only be refused or accepted. After that, types 1 and 3 are served
 * directly, while the others go through dispatch. A bill of type 1 or 3 leaves nothing for someone
 * who is not a cashier, so the list can be empty.
 */
function preparing(detail: Detail): BarButton[] {
  const { info } = detail
  if (!sameCode(info.is_make, 1)) return [{ text: '确认无效', step: 'unmake' }, next('确认接单', 'domake')]
  if (sameCode(info.order_type, 1, 3)) {
    return [
      ...onlyIf(isCashier(detail), cancel, { text: '预打结账单', action: 'printBill' }),
      ...onlyIf(!isBill(info), next('商家出餐', 'send')),
    ]
  }
  return [
    ...onlyIf(isCashier(detail), cancel),
    main(sameCode(info.sell_type, 3) ? '商家发货' : '商家出餐', 'dispatch'),
  ]
}

/**
 * With `ps_way` 1, `is_acceptorder` decides: 0 lets the shop confirm the delivery, 1 only shows a
 * text without a step. Any other `ps_way` leaves just the print button.
 */
const delivering = ({ ps_way, is_acceptorder }: OrderDetailInfo) => [
  print,
  ...onlyIf(sameCode(ps_way, 0), next('确认完成', 'over')),
  ...onlyIf(sameCode(ps_way, 1) && sameCode(is_acceptorder, 0), next('确认送达', 'over')),
  ...onlyIf(sameCode(ps_way, 1) && sameCode(is_acceptorder, 1), { text: '确认中' }),
]

/**
 * Refunds and reversals need a cashier, but changing the table needs only a correctable order at a
 * table.
 */
function completed(detail: Detail) {
  const { info } = detail
  const isCorrectable = isAtTable(info) && allowsCorrections(detail)
  return [
    ...onlyIf(isCashier(detail), print),
    ...onlyIf(isCashier(detail) && (isBill(info) || isErrand(info)), main('退款', 'chargeback')),
    ...onlyIf(isCashier(detail) && isCorrectable, main('反结算', 'antiSettlement')),
    ...onlyIf(isCorrectable, main('换桌', 'changeTable')),
  ]
}

function ordinary(detail: Detail) {
  const { info } = detail
  const state = Number(info.orderstatus)
  // Comes before the refund check, so `is_reback` does not affect the buttons of a write-off
  // order.
  if (isWriteOff(info))
    return [...onlyIf(state === 3, main('撤销核销', 'backHX')), ...onlyIf(state === 4, { text: '已撤销' })]
  if (!sameCode(info.is_reback, 0, 3, 5)) return []
  // A bill in state 2 still counts as being prepared; other orders in state 2 are on their way.
  if (state < 2 || (state === 2 && isBill(info))) return preparing(detail)
  if (state === 2) return delivering(info)
  return state === 3 ? completed(detail) : []
}

/**
 * Kept as a constant because `handOver` recognises it by identity. A copy with the same fields
 * would not match there; the same goes for `handOut`.
 */
const shipFromShop: BarButton = { ...next('发货', 'shipping'), asksDestination: true }
const handOut = next('确认提货', 'service')

/** By who hands the goods over (1 the shop, 2 a pickup point, 3 a sorting point), and by the progress there. */
const HAND_OVER: Record<number, BarButton[]> = {
  1: [shipFromShop, next('确认送达', 'service')],
  2: [next('确认到货', 'shipping'), handOut],
  3: [next('确认到货', 'shipping'), next('发货', 'shipping'), next('确认送达', 'service')],
}

/**
 * The first index is the party, the second the progress from 0. Party 3 at progress 1 gives 发货, at
 * progress 2 确认送达. A missing party or a progress past the end of the list gives no button.
 */
function handOver(info: OrderDetailInfo): BarButton[] {
  const button = HAND_OVER[info.designated_info?.designated_name_status ?? 0]?.[info.designated_status]
  if (!button || (button === shipFromShop && sameCode(info.zt_send_type, 2))) return []
  // Once `ziti_beihuo` is above 0, the pickup button gives way to a plain text without a step.
  return [button === handOut && info.ziti_beihuo > 0 ? { text: '已备货' } : button]
}

function designated(info: OrderDetailInfo) {
  if (sameCode(info.is_reback, 1, 4) || info.orderstatus >= 4) return []
  const isOnDelivery = sameCode(info.cash_on_delivery, 1)
  // A refund on offer replaces all other buttons. The wording changes for cash on delivery, but
  // the action is the same.
  if (sameCode(info.ziti_tk_button_status, 1)) return [main(isOnDelivery ? '取消订单' : '退款', 'chargeback')]
  // Cash on delivery may proceed unpaid. Other unpaid orders get at most the cancel button.
  const mayGoOn = isPaid(info) || isOnDelivery
  return [
    ...onlyIf(sameCode(info.ziti_button_status, 1) && sameCode(info.ziti_beihuo, 0), cancel),
    ...onlyIf(mayGoOn && !sameCode(info.designated_status, 2), { text: '打印订单', action: 'printInfo' }),
    ...onlyIf(mayGoOn, ...handOver(info)),
  ]
}

/** The buttons of the bottom bar, from left to right. */
export function barOf(detail: Detail): BarButton[] {
  const { info, from } = detail
  if (from === 'rider') return []
  // Must come before the split, since both branches return nothing for `is_reback` 4. A designated
  // order also needs `is_operace_status` 1 to be decided here.
  if (sameCode(info.is_reback, 4) && (!isDesignated(info) || sameCode(info.is_operace_status, 1)))
    return [{ text: '拒绝', action: 'refuseRefund' }, main('同意', 'agreeRefund')]
  return isDesignated(info) ? designated(info) : ordinary(detail)
}

/** The confirmation before a step, if there is one. Two of them are worded differently than on the board. */
export function questionOf(detail: Detail, step: OrderStep): Question | undefined {
  const { info } = detail
  // Comes before `asksFirst`, so cancelling a sub-order brings up the whole-purchase question even
  // where other steps go unasked.
  if (step === 'unmake' && isSubOrder(info)) return wholePurchase(refundWord(info))
  if (!asksFirst(detail)) return undefined
  if (step === 'unmake')
    return question('确认无效', '设置无效后将会给用户造成很大麻烦，请务必同用户电话沟通后再进行操作！')
  if (step !== 'send') return questions[step]
  // Only `send` gets here. With `isbefore` 1 the question warns that the order can't be changed
  // afterwards; otherwise the shipping question is reused.
  return sameCode(info.isbefore, 1)
    ? question('确认出餐', '请确认是否出餐，操作后订单将不可更改')
    : questions.shipping
}

/*
 * Derives everything a history card displays from the codes of an order: tags, text lines, amount,
 * payment and buttons. Each part lists its candidates with their conditions, and those that do not
 * apply are filtered out, so the order in the lists is the order on the card. Buttons carry either
 * a request for the page, a link, or just a text that tells the state. Reservations and orders
 * with a designated pickup take different branches in several parts.
 */
import type { OrderInfo } from '@/common/api/records/order'
import { ifKnown, sameCode } from '@/common/values'
import type { Button } from '@/features/orders/card/buttons/button'
import type { CardTone } from '@/features/orders/card/progress'
import { parcelKind } from '@/features/orders/format'
import { isBill, isDesignated, isReservation, isWriteOff } from '@/features/orders/kinds'

/**
 * These values are sent to the backend as they stand, so renaming one changes the request.
 */
export type HistoryStep = 'domake' | 'unmake' | 'send' | 'over'

/** What a button of a history card asks of the page. */
export type HistoryRequest =
  | { name: 'step'; step: HistoryStep }
  | { name: 'rider'; decision: 1 | 2 | 3 }
  | { name: 'print' | 'dineSetOrder' | 'backHX' }

type HistoryButton = Button<HistoryRequest>

/**
 * A line without text is dropped unless it has a badge; phone alone does not keep it.
 */
interface Line {
  text: string
  /** Shown in three pieces, with a call button. */
  phone?: string
  isCopyable?: boolean
  badge?: string
}

interface Context {
  isRefundTab: boolean
  isOwner: boolean
}

const orderType: Record<string, string> = { 1: '堂食即时就餐', 2: '堂食跑腿', 3: '堂食预约' }

/**
 * Lets a list be written as conditions joined with &&. Every falsy entry goes, including 0 and
 * empty text, and the order stays.
 */
const present = <Item>(items: (Item | false | '' | null | undefined)[]) => items.filter(Boolean) as Item[]
const spaced = (...texts: (string | false | undefined)[]) => present(texts).join(' ')
/**
 * Both codes are needed: order_type 1 without isbefore 1 does not count as being at the table.
 */
const isAtTable = ({ isbefore, order_type }: OrderInfo) => sameCode(isbefore, 1) && sameCode(order_type, 1)

function tagsOf(order: OrderInfo, { isRefundTab }: Context) {
  const { status, is_reback } = order
  const isCancelled = sameCode(status, 4, 5)
  // Refund code 2 appears in two rows, but the status keeps them apart: with status 2 it reads as
  // pending, with 4 or 5 as refunded. Outside the refund tab neither is shown.
  return present<{ text: string; tone: CardTone }>([
    isReservation(order) && sameCode(status, 3) && { text: '已完成', tone: 'green' },
    isReservation(order) && isCancelled && { text: '已取消', tone: 'grey' },
    isRefundTab && sameCode(is_reback, 1, 2, 4) && status < 3 && { text: '待处理', tone: 'red' },
    isRefundTab && sameCode(is_reback, 2) && isCancelled && { text: '已退款', tone: 'green' },
    isWriteOff(order) && sameCode(status, 4) && { text: '已撤销', tone: 'grey' },
  ])
}

/**
 * Code 1 shows the shop and code 2 the person. If the matching details are missing, no line is
 * added.
 */
function pickupLines({ designated_name_status: place, designated_info }: OrderInfo): Line[] {
  const { business_info: shop, user_info: person } = designated_info ?? {}
  if (sameCode(place, 1) && shop) return [{ text: shop.name, badge: '已确认' }, { text: shop.address }]
  if (sameCode(place, 2) && person)
    return [
      { text: ifKnown`提货人—${person.name}`, badge: '已确认' },
      { text: ifKnown`电话 ${person.phone}` },
    ]
  return []
}

function linesOf(order: OrderInfo) {
  const { qishou, bindPhone, isqueren } = order
  const isParcel = isReservation(order)
  // True for orders without a designated pickup; those with one get the pickup lines instead of
  // the type line.
  const isOwn = !isDesignated(order)
  // An order type that is not in the table arrives as undefined and becomes empty text, leaving
  // "#7 时间：12:30".
  const numbered = (kind = '') => ({
    text: spaced(kind + ifKnown`#${order.daycode}`, ifKnown`时间：${order.posttime}`),
  })
  // This is false away from the table, and spaced drops it, so the line then holds just the count
  // of orders.
  const table =
    isAtTable(order) && spaced(ifKnown`用餐人数:${order.people_number}`, ifKnown`桌号:${order.buycode}`)
  // The two kinds of numbered line are not exclusive: a bill that is no reservation also gets the
  // line of its order type. The rider's badge exists for isqueren 0 and 1; with another value the
  // line stays without one. The last filter removes lines such as an unknown address.
  return present<Line>([
    isOwn && isBill(order) && numbered('直接买单'),
    isOwn && isParcel && { text: '取件手机：', phone: order.revphone ?? '', isCopyable: true },
    isOwn && !isParcel && numbered(orderType[order.order_type]),
    isParcel && { text: `${parcelKind(order)}：${order.reservation_time ?? ''}` },
    bindPhone && { text: '下单手机：', phone: bindPhone },
    isParcel && { text: ifKnown`订单时间：${order.addtime}` },
    !isOwn && numbered('自提'),
    { text: order.address },
    !isParcel &&
      !sameCode(order.designated_name_status, 2) && { text: spaced(order.buyername, order.buyerphone) },
    !isParcel && { text: spaced(ifKnown`第${order.order_num}次下单`, table) },
    ...(isOwn ? [] : pickupLines(order)),
    qishou && {
      text: spaced(qishou.psusername && `骑手- ${qishou.psusername}`, qishou.psphone),
      badge: { 0: '待确认', 1: '已确认' }[Number(isqueren)],
    },
  ]).filter(({ text, badge }) => text || badge)
}

const PRINT: HistoryButton = { text: '打印订单', request: { name: 'print' } }
/**
 * Marking an order invalid is the one step here that does not set isStep.
 */
const step = (text: string, step: HistoryStep): HistoryButton => ({
  text,
  request: { name: 'step', step },
  isStep: step !== 'unmake',
})
/**
 * Decision 2, asking for a different rider, is likewise not marked as a step; 1 and 3 are.
 */
const rider = (text: string, decision: 1 | 2 | 3): HistoryButton => ({
  text,
  request: { name: 'rider', decision },
  isStep: decision !== 2,
})

/**
 * The checks run from the earliest stage on, and each return relies on those before it. An order
 * not yet taken offers nothing but refusing or taking it, whatever its rider codes say.
 */
function acceptedButtons({ is_make, pstype, isqueren, qishou, order_type }: OrderInfo) {
  if (!sameCode(is_make, 1)) return [step('确认无效', 'unmake'), step('确认接单', 'domake')]
  if (sameCode(pstype, 1)) return [PRINT, step('确认发货', 'send')]
  // From here on pstype is not 1. Once isqueren has left 0, there is nothing to press but
  // printing.
  if (!sameCode(isqueren, 0)) return [PRINT, { text: '等待配送员取/发货' }]
  // The rider buttons need an assigned rider, the others depend on the order type alone. Type 2
  // with a rider gives print, change, confirm and own delivery; type 3 without one gives print and
  // send.
  return present<HistoryButton>([
    PRINT,
    qishou && rider('换一个', 2),
    qishou && rider('确认骑手', 1),
    sameCode(order_type, 2) && rider('商家配送', 3),
    sameCode(order_type, 1, 3) && step('商家出餐', 'send'),
  ])
}

function progressButtons(order: OrderInfo, { isRefundTab, isOwner }: Context): HistoryButton[] {
  const { id, status, pstype } = order
  // Any refund code other than 0 and 5 replaces all progress buttons. The refund tab then offers
  // the application, and other tabs offer nothing.
  if (!sameCode(order.is_reback, 0, 5))
    return isRefundTab ? [{ text: '查看申请', link: ['/package2/order/detail/index', { id }] }] : []
  // Status 2 always allows printing; pstype then decides between a button to complete the order
  // and a text that tells of waiting.
  const isUnderWay = sameCode(status, 2)
  return present<HistoryButton>([
    ...(sameCode(status, 1) ? acceptedButtons(order) : []),
    isUnderWay && PRINT,
    isUnderWay && sameCode(pstype, 1) && step('确认完成', 'over'),
    isUnderWay && sameCode(pstype, 0) && { text: '等待配送员送达' },
    sameCode(status, 1, 2) && isAtTable(order) && { text: '操作', request: { name: 'dineSetOrder' } },
    sameCode(status, 3) && isOwner && { text: '发券', link: ['/package/shop/activity/post/index', { id }] },
  ])
}

/** What the card of an order in the history shows. */
export function historyCard(order: OrderInfo, context: Context) {
  // A reservation shows its day number in place of the amount and gets no progress buttons. The
  // button that reverts a write-off is decided separately and does not depend on this.
  const isParcel = isReservation(order)
  return {
    number: isParcel ? ifKnown`#${order.daycode}` : '',
    tags: tagsOf(order, context),
    lines: linesOf(order),
    amount: isParcel ? '' : ifKnown`￥${order.allcost}`,
    payment: sameCode(order.isqueren, 0) ? '' : order.payresult,
    buttons: present<HistoryButton>([
      isWriteOff(order) && sameCode(order.status, 3) && { text: '撤销核销', request: { name: 'backHX' } },
      ...(isParcel ? [] : progressButtons(order, context)),
    ]),
  }
}

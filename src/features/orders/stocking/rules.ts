import type { FriendOrder, MergeRevAnswer, MergeRevInfo } from '@/common/api/records/stocking'
import { stateCheck } from '@/common/checks'
import { listOf, sameCode } from '@/common/values'

/** What the station enters about the stocking of a reservation. */
export interface StockingForm {
  number: number
  text: string
  photos: string[]
  shelf_number: string
  /** Ids of the ticked orders: parcels to merge with this one, and group-buy orders to stock along. */
  parcels: number[]
  groupBuys: number[]
}

/** What a stocking sends. Merged orders have a number of their own and a total. */
export interface StockingRequest extends Pick<StockingForm, 'number' | 'text' | 'photos' | 'shelf_number'> {
  type: 2
  id: string
  ids: string
  beihuo_ids: string
  orderId?: string
  kdAll?: number | ''
  tgAll?: ''
}

export const infoOf = (answer: MergeRevAnswer): MergeRevInfo => ({
  ...answer,
  photos: listOf(answer.photos),
  buyerphone: answer.buyerphone ?? '',
  list: listOf(answer.list),
  show_list: listOf(answer.show_list),
  zt_show_list: listOf(answer.zt_show_list),
})

/** The order is on its way or done: the form only shows it. */
export const isSettled = ({ status }: MergeRevInfo) => status >= 3

type Stocking = Pick<MergeRevAnswer, 'is_stock_up' | 'package_num' | 'shelf_number' | 'photos'>

/** The addresses of photos may change with each reading. */
const textOf = ({ package_num, shelf_number, photos }: Omit<Stocking, 'is_stock_up'>) =>
  [package_num, shelf_number, listOf(photos).length].join()

/**
 * Another phone may have stocked the order since, or cancelled its stocking. If the answer to what this phone has `sent`
 * was lost, the order may also hold that.
 */
export function stockingCheck(shown: Stocking, now: Stocking, sent?: StockingRequest) {
  const isSame = sameCode(now.is_stock_up, 1) === sameCode(shown.is_stock_up, 1)
  if (!sent) return stateCheck(isSame)
  const stored = textOf(now)
  const hasArrived = sameCode(now.is_stock_up, 1) && stored === textOf({ ...sent, package_num: sent.number })
  return stateCheck(hasArrived || (isSame && stored === textOf(shown)))
}

/** More parcels came after the first stocking. */
export const isAgain = ({ is_stock_up, is_again_restock }: MergeRevInfo) =>
  sameCode(is_stock_up, 0) && sameCode(is_again_restock, 1)

/** A count as it is typed; parcels are whole. */
export const wholeNumber = (text: string | number) => Math.max(0, Math.floor(Number(text) || 0))

const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id)
export const ticked = <Row extends { id: number }>(rows: Row[], ids: number[]) =>
  rows.filter(({ id }) => ids.includes(id))

/** The form as it opens: a change begins with the stocking as it stands. */
export function formOf(info: MergeRevInfo, isChange: boolean): StockingForm {
  const stocked = isChange ? info : { photos: [], shelf_number: '' }
  const number = isChange ? info.package_num : isAgain(info) ? info.package_num1 : 0
  return {
    number: wholeNumber(number),
    text: info.shop_desc,
    photos: stocked.photos,
    shelf_number: stocked.shelf_number,
    parcels: idsOf(info.list.filter(({ is_stock_up }) => sameCode(is_stock_up, 1))),
    groupBuys: idsOf(info.zt_show_list.filter(({ ziti_beihuo }) => !sameCode(ziti_beihuo, 0))),
  }
}

export function requestOf(
  id: string,
  info: MergeRevInfo,
  { number, text, photos, shelf_number, groupBuys }: StockingForm,
  isChange: boolean,
): StockingRequest {
  return {
    type: 2,
    id,
    number,
    text,
    photos,
    // An emptied field leaves the parcels on their shelf.
    shelf_number: shelf_number || (isChange ? info.shelf_number : ''),
    ids: '',
    beihuo_ids: idsOf(ticked(info.zt_show_list, groupBuys)).join(),
    ...(!isChange && { orderId: '', kdAll: '', tgAll: '' }),
  }
}

/** The orders that this one takes in; a merged order takes no more. */
export const ordersToMerge = (info: MergeRevInfo, { parcels }: StockingForm) =>
  sameCode(info.is_merge_rev, 0) ? ticked(info.list, parcels) : []

/** The request for an order that has taken in others under a new number. */
export function mergedRequestOf(
  request: StockingRequest,
  orders: { id: number; package_num: number }[],
  orderId: string,
): StockingRequest {
  const kdAll = orders.reduce((sum, { package_num }) => sum + wholeNumber(package_num), request.number)
  return { ...request, ids: idsOf(orders).join(), orderId, kdAll }
}

/** Buyers who are not known yet as the customer's relatives or friends, each by one of their orders. */
export function unconfirmedFriends(info: MergeRevInfo, { parcels }: StockingForm) {
  const buyers = new Map<number, FriendOrder>()
  for (const order of [...ticked(info.list, parcels), info.info])
    if (!buyers.has(order.buyeruid)) buyers.set(order.buyeruid, order)
  return [...buyers.values()].filter(({ is_confirm_friend }) => sameCode(is_confirm_friend, 1))
}

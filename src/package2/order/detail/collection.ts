import type { CollectionRow, OrderDetailInfo } from '@/common/api/records/orderDetail'
import type { Check } from '@/common/checks'
import { ifKnown, isSet, listOf, sameCode } from '@/common/values'
import { isBill, isDesignated, isWriteOff } from '@/features/orders/kinds'
import { type Detail, isCashier, isDineIn, isPaid, isUnpaid } from './detail'

/** Texts of the collection rows by row id. */
export type Amounts = Record<number, string>

export const isVoucherRow = ({ type }: CollectionRow) => sameCode(type, 2)
export const isRateRow = ({ type }: CollectionRow) => sameCode(type, 7)
export const shownRows = ({ receive }: OrderDetailInfo) =>
  listOf(receive).filter(({ type }) => !sameCode(type, 1))

/** A row's value as it is shown and sent: any kind of zero becomes "0.00", or "0" for a rate. */
export function moneyOf(row: CollectionRow, money = row.money) {
  if (Number(money ?? 0) !== 0) return money
  return isRateRow(row) ? '0' : '0.00'
}

export const isChanged = (row: CollectionRow, typed?: string) =>
  typed !== undefined && Number(typed) !== Number(moneyOf(row))

/** Every row is sent, the hidden ones too, with what is typed in it or else what was loaded. */
export const adjustOf = ({ receive }: OrderDetailInfo, typed: Amounts) =>
  JSON.stringify(
    Object.fromEntries(listOf(receive).map((row) => [row.id, (typed[row.id] ?? moneyOf(row)) || 0])),
  )

/** The voucher of a scanned text: 3 a group-buy set meal, 999 a voucher pack. */
export function voucherOf(text: string) {
  const [id = '', kind] = text.split('&type=')
  return { id, type: Number(kind) === 1 ? 3 : 999 }
}

/** The order's id can come from a link, so it must not be able to add parameters. */
export const collectionLink = ({ id, info }: Detail) =>
  `${info.domain}api/payment/collectionCode?orderid=${encodeURIComponent(id)}`

const mayCollect = (detail: Detail) =>
  isCashier(detail) && isUnpaid(detail.info) && !isBill(detail.info) && !isWriteOff(detail.info)

export const mayAdjust = (detail: Detail) => mayCollect(detail) && isDineIn(detail.info)

/** A typed discount counts only once its row is confirmed: until then the guest would be asked for too much. */
export function unsavedCheck(detail: Detail, typed: Amounts): Check {
  const rows = mayAdjust(detail) ? shownRows(detail.info) : []
  const unsaved = rows.find((row) => isChanged(row, typed[row.id]))
  return [Boolean(unsaved), `请先确定${ifKnown`“${unsaved?.customize_name}”` || '优惠'}`]
}

export const showsReceipt = (info: OrderDetailInfo) =>
  isPaid(info) && isDineIn(info) && !isBill(info) && !sameCode(info.controltype, 2)

export const collectionWays = { platform: '禾畔铺收款码', offline: '商户线下收款码', close: '结单' }
export type CollectionWay = keyof typeof collectionWays

/** By a code while something is left to pay; otherwise the bill is simply closed. */
export function waysOf(detail: Detail): CollectionWay[] {
  const { info } = detail
  if (!mayCollect(detail) || isDesignated(info)) return []
  if (!(Number(info.allcost) > 0)) return sameCode(info.orderstatus, 5) ? [] : ['close']
  const codes = [
    sameCode(info.platform_code, 1) && 'platform',
    isSet(info.offline_code) && 'offline',
  ] as const
  return codes.filter((way) => way !== false)
}

/** More has been taken off the bill than the shop allows. */
export function exceedsLimit({ info, rights }: Detail, way: CollectionWay) {
  const isLimited = way === 'close' ? sameCode(rights.is_shopkeeper, 2) : info.relation_uid > 0
  return isLimited && Number(info.receiveCost) > Number(info.max_discount)
}

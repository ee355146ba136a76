/*
 * Turns the contents of a review order into labelled rows of text or pictures, grouped by card.
 * `contentsOf` picks a builder by the order's type and hands it both the `info` record and the
 * whole order, since some types keep their data outside that record. Most builders describe their
 * rows as `Row` tuples, which `rowsOf` fills from a record; types whose `info` is a ready list of
 * names and values go through `namedRows` instead.
 */
import dayjs from 'dayjs'
import type { NamedValue, ReviewedShop, ReviewInfo, ReviewOrderDetail } from '@/common/api/records/review'
import { listOf, sameCode } from '@/common/values'
import type { Fact } from '@/components/wm-facts/facts'
import { infoOf } from './types'

/** A row's label, and what it shows: a field as it comes, the text for a field's code, or pictures. */
type Row = [label: string, field: string | string[], texts?: Record<number, string>]

/**
 * An array of fields makes a picture row with one entry for each field. With `texts`, the field's
 * value is used as a code, and a code without a text shows as `--`.
 */
function rowsOf(record: object | undefined, ...rows: Row[]): Fact[] {
  // A missing record or a null field reads as an empty string, so the rows keep their labels even
  // without data. For a coded row that string becomes 0, which shows `--` unless the table has a
  // 0.
  const read = (field: string) => String((record as Record<string, unknown> | undefined)?.[field] ?? '')
  return rows.map(([label, field, texts]) => {
    if (Array.isArray(field)) return { label, pictures: field.map(read) }
    return { label, value: texts ? (texts[Number(read(field))] ?? '--') : read(field) }
  })
}

/**
 * Rows shared by several types. Where a type needs another label for the same field, as the clerk
 * relation does for `phone`, it writes its own tuple.
 */
const phone: Row = ['手机号', 'phone']
const username: Row = ['用户名', 'username']
const idNumber: Row = ['身份证号', 'uid_idcard']
const idPictures: Row = ['身份证', ['idpositive_url', 'idnegative_url']]
const shopName: Row = ['店铺名称', 'shopname']
const shopAddress: Row = ['店铺地址', 'address']
const pledge: Row[] = [
  ['被担保人id', 'uid'],
  ['担保人id', 'guarantee_uid'],
  ['担保积分', 'guarantee_score'],
]

/**
 * Used for a shop application, whose shop lies in `info`, and for a business licence, whose shop
 * lies on the order.
 */
const shopRows = (shop?: ReviewedShop) =>
  rowsOf(shop, phone, shopName, shopAddress, ['营业执照', ['shoplicense']])

/** The rows of a list at these positions hold "start~end" in milliseconds. */
const TIME_RANGES = [4, 5, 6, 7]

/**
 * Positions count from 0 in the list as the backend sends it, so rows must not be filtered or
 * reordered before this step.
 */
export function namedRows(rows: NamedValue[]): Fact[] {
  const timeText = (milliseconds: string) => dayjs(Number(milliseconds)).format('YYYY-MM-DD HH:mm:ss')
  return rows.map(({ name, value }, position) => {
    // The position alone is not enough: `10~20` or `09:00~11:00` at position 5 does not have 13
    // digits on each side and passes through unchanged.
    const isRange = TIME_RANGES.includes(position) && /^\d{13}~\d{13}$/.test(String(value))
    return { label: name, value: isRange ? String(value).split('~').map(timeText).join('~') : value }
  })
}

/**
 * Reads `info` from the order, because `infoOf` gives an empty record when it is a list. Anything
 * but a list yields no group.
 */
const listed = (_: ReviewInfo, { info }: ReviewOrderDetail) => (Array.isArray(info) ? [namedRows(info)] : [])

/**
 * Each builder returns one array of rows per card. Type 5 makes a card for each exam and each
 * guarantee, so empty lists give no cards, while type 3 has three cards even if its shop is
 * missing.
 */
const groupsByType: Record<number, (info: ReviewInfo, order: ReviewOrderDetail) => Fact[][]> = {
  // Personal data
  1: (info) => [
    rowsOf(
      info,
      phone,
      ['申请时间', 'time'],
      username,
      ['姓名', 'idcardname'],
      ['身份证号', 'idcard'],
      idPictures,
    ),
  ],
  // Rider application
  2: (info) => [
    rowsOf(
      info,
      phone,
      ['意向工作区域', 'address'],
      username,
      ['关联方ID', 'uids'],
      idNumber,
      idPictures,
      ['自拍照', ['selfie_url']],
      ['健康证', ['healthy_url']],
    ),
  ],
  // Shop application
  3: ({ shop, citylist, catlist, ...info }) => [
    [
      { label: '城市', value: listOf(citylist).find(({ adcode }) => sameCode(shop?.admin_id, adcode))?.name },
      { label: '店铺分类', value: listOf(catlist).find(({ id }) => sameCode(shop?.shoptypeids, id))?.name },
    ],
    shopRows(shop),
    rowsOf(info, ['利益关联人平台ID码', 'uids']),
  ],
  // Reviewer application: exam records, then guarantees
  5: ({ choice, guarantee }) => [
    ...listOf(choice).map((exam) =>
      rowsOf(
        exam,
        ['考试时间', 'create_time'],
        ['考试得分', 'get_score'],
        ['考试结果', 'adopt', { 1: '未通过', 2: '已通过', 4: '未通过' }],
        ['题目等级', 'checker_level', { 1: '初级审核员', 2: '中级审核员', 3: '高级审核员' }],
      ),
    ),
    ...listOf(guarantee).map((entry) =>
      rowsOf(entry, ...pledge, ['担保类型', 'main_lesser', { 1: '非主担保的担保人', 2: '主担保的担保人' }]),
    ),
  ],
  // Clerk relation: the shop, then the clerk
  9: (info) => [
    rowsOf(
      info,
      ['店铺id', 'id'],
      shopName,
      shopAddress,
      ['店铺手机号', 'phone'],
      ['店铺未加入平台店员数', 'unjoinclerknum'],
      ['店铺已加入平台店员数', 'joinclerknum'],
    ),
    rowsOf(
      info,
      ['店员id', 'clerkuid'],
      ['店员账号', 'clerkusername'],
      ['店员手机号', 'clerkphone'],
      idNumber,
      idPictures,
    ),
  ],
  10: listed,
  // Complaint
  13: (info) => [rowsOf(info, ['投诉内容', 'content'])],
  // Guarantee
  15: (info) => [
    rowsOf(
      info,
      ...pledge,
      ['担保时间', 'guarantee_time'],
      ['担保审核类型', 'is_bind', { 1: '绑定', 2: '担保人解除担保' }],
      ['解除担保时间', 'create_time'],
    ),
  ],
  // Business licence
  16: (_, order) => [shopRows(order.shop)],
  // Identity card
  17: (info) => [rowsOf(info, phone, ['姓名', 'username'], idNumber, idPictures)],
  // Phone number
  18: (info) => [rowsOf(info, phone)],
  19: listed,
}

/** The label and value rows of an order, one group for each card. Some types have none. */
export const contentsOf = (order: ReviewOrderDetail) => groupsByType[order.type]?.(infoOf(order), order) ?? []

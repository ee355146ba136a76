/*
 * Holds each shop's payment settings together with its discount and receiving rows, and serves and
 * edits them. settingsOf seeds one object per shop, and the save and delete handlers change that
 * object, so later reads see the result. saveRow adds or edits a single row and passes the offline
 * code's picture on to saveOfflineCode, from where offlineCodeOf picks it up.
 */
import type { PaymentOptions, PaymentSettings, ReceiveRow } from '@/common/api/records/paymentSetup'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { newId } from '../goods/catalogue'
import { perShop } from './perShop'

const options: PaymentOptions = {
  dine_place: { 1: '先付款后用餐', 2: '先用餐后付款' },
  order_complete: { 1: '付款后自动完成', 2: '商家手动完成' },
  dine_scan: { 1: '在线支付', 2: '余额支付', 3: '到店付款' },
  takeaway: { 1: '在线支付', 2: '余额支付', 4: '货到付款' },
  reservation: { 1: '在线支付', 3: '到店付款' },
}

/**
 * These row types get special treatment below; the other types occur only as seeded rows.
 */
const [GROUP_COUPON, OWN_DISCOUNT, OWN_METHOD, OFFLINE_CODE] = [2, 5, 6, 9]

/**
 * is_fixed is 2 for the two types that saveRow can add and 1 for the rest.
 */
const row = (
  id: number,
  type: number,
  type_name: string,
  customize_name: string,
  status = 1,
): ReceiveRow => ({
  id,
  type,
  type_name,
  customize_name,
  status,
  is_fixed: type === OWN_DISCOUNT || type === OWN_METHOD ? 2 : 1,
})

/**
 * Row ids run from 11 to 17 across both lists without a repeat, because editing and deleting look
 * a row up by id alone. Outside the sample shop the offline row starts with status 2, which isOn
 * reads as off.
 */
export const settingsOf = perShop('payment settings', (shopId): PaymentSettings => {
  const isSetUp = shopId === SAMPLE_SHOP
  return {
    dine_place_order: 2,
    dine_order_complete: 2,
    default_payable: 1,
    preferred_method: 1,
    dine_scan_method: [1, 3],
    takeaway_method: [1, 2],
    dine_reservation_method: [1],
    offline_code: isSetUp ? '/uploads/image/collection-code.svg' : '',
    edit_show: isSetUp,
    code_content: isSetUp ? 'https://pay.example.com/1001' : '',
    discount_set: [
      row(13, 7, '折扣', '整单折扣'),
      row(14, 3, '优惠', '抹零'),
      row(15, 4, '优惠', '店长优惠'),
      ...(isSetUp ? [row(16, OWN_DISCOUNT, '优惠', '老客优惠')] : []),
    ],
    receive_set: [
      row(11, 1, '平台支付', '在线支付'),
      row(12, GROUP_COUPON, '平台支付', '团购券'),
      row(17, OFFLINE_CODE, '线下支付', '线下收款码', isSetUp ? 1 : 2),
    ],
  }
})

const isOn = ({ receive_set }: PaymentSettings, method: number) =>
  receive_set.some(({ type, status }) => type === method && status === 1)

/** The picture of the shop's offline QR code while that is switched on, for collecting a bill. */
export function offlineCodeOf({ world, link }: Call, shopId: number) {
  // Passes the given shopId and not the call's own, so the code can belong to a shop other than
  // the current one.
  const settings = settingsOf({ world, shopId })
  const { offline_code } = settings
  // Both conditions count: a row that is switched on but has no picture still yields an empty
  // text.
  if (!isOn(settings, OFFLINE_CODE) || !offline_code) return ''
  return offline_code.startsWith('/') ? link(offline_code) : offline_code
}

function saveSettings(call: Call) {
  const { params } = call
  // '1,3' becomes [1, 3]. Without the filter an empty text would become [0] and not an empty list.
  const keys = (field: string) => String(params[field]).split(',').filter(Boolean).map(Number)
  // Overwrites just these fields; the rows and the offline code stay as they are.
  Object.assign(settingsOf(call), {
    dine_place_order: Number(params.place_order),
    dine_order_complete: Number(params.order_complete),
    default_payable: Number(params.default_payable),
    preferred_method: Number(params.preferred_method),
    dine_scan_method: keys('dine_scan'),
    takeaway_method: keys('takeaway'),
    dine_reservation_method: keys('dine_reservation'),
  } satisfies Partial<PaymentSettings>)
  return answer({ msg: '保存成功' })
}

function saveOfflineCode(settings: PaymentSettings, params: Call['params']) {
  const { img, miniapp_url, h5_url, aliapp_url } = params as Record<string, string | undefined>
  // The picture must come with each save of the offline row, even if only its switch changes.
  if (!img) throw new Refusal('请上传线下收款码图片')
  settings.offline_code = img
  settings.edit_show = true
  // A mere switch sends no links.
  if (h5_url !== undefined) settings.codeInfo = { miniapp_url, h5_url, aliapp_url }
}

function saveRow(call: Call) {
  const { params, world } = call
  const settings = settingsOf(call)
  const { discount_set, receive_set } = settings
  const name = String(params.name).trim()
  if (!name) throw new Refusal('名称不能为空')
  if (!params.id) {
    // The comparison is strict, so only the number 5 makes a discount; other types become a
    // receiving row.
    if (params.type === OWN_DISCOUNT) discount_set.push(row(newId(world), OWN_DISCOUNT, '优惠', name))
    else receive_set.push(row(newId(world), OWN_METHOD, '第三方支付', name))
    return answer({ msg: '添加成功' })
  }
  const stored = [...discount_set, ...receive_set].find(({ id }) => id === Number(params.id))
  if (!stored) throw new Refusal('收款方式不存在')
  // Runs before the row is touched, so a refusal over the missing picture leaves name and status
  // unchanged.
  if (stored.type === OFFLINE_CODE) saveOfflineCode(settings, params)
  stored.customize_name = name
  stored.status = Number(params.status ?? stored.status)
  return answer({ msg: '保存成功' })
}

export const payment: Domain = {
  'GET /api/pos/shopDineSelect': () => options,
  'GET /api/pos/shopDineInfo': settingsOf,
  'GET /api/pos/getCouponSwitch': (call) => (isOn(settingsOf(call), GROUP_COUPON) ? 1 : 0),
  'POST /api/pos/shopDineSet': saveSettings,
  'POST /api/pos/saveShopReceive': saveRow,
  'GET /api/pos/delShopReceive': (call) => {
    const settings = settingsOf(call)
    // The request does not say which list holds the row, so both are filtered; an unknown id
    // changes neither.
    for (const table of ['discount_set', 'receive_set'] as const)
      settings[table] = settings[table].filter(({ id }) => id !== Number(call.params.id))
    return answer({ msg: '删除成功' })
  },
}

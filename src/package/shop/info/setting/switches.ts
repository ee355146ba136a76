import type { ShopInfo } from '@/common/api/records/shop'
import { sameCode } from '@/common/values'

type NumberField = { [key in keyof ShopInfo]-?: ShopInfo[key] extends number ? key : never }[keyof ShopInfo]

export interface FormSwitch {
  label: string
  field: NumberField
  /** All switches are on with 1, but the backend has two codes for off. */
  off: 0 | 2
  /** Only shops with one of these flags have the switch. */
  needs?: NumberField[]
  /** Asked before a change. */
  warning?: string
}

const SWITCHES: FormSwitch[] = [
  { label: '自动接单', field: 'is_autopreceipt', off: 0 },
  { label: '自动打印快递面单', field: 'is_auto_print', off: 2, needs: ['is_courier', 'is_stage'] },
  { label: '堂食跑腿开关', field: 'dine_errand_switch', off: 2, needs: ['is_reservation'] },
  { label: '团购功能', field: 'group_buy_switch', off: 2 },
  { label: 'H5桌号码开关', field: 'code_h5_switch', off: 2, warning: '修改后可能会影响使用，请谨慎修改' },
  { label: '是否允许用户自提', field: 'is_ziti', off: 0 },
  { label: '自动发配送单', field: 'auto_send_order', off: 0 },
]

export const switchesOf = (shop: ShopInfo) =>
  SWITCHES.filter(({ needs }) => needs?.some((flag) => sameCode(shop[flag], 1)) ?? true)

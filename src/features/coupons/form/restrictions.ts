import type { Draft, Switch } from './draft'

/** A switch that limits who gets a coupon. Hiding its row never changes its value. */
export interface Restriction {
  field: Switch
  label: string
  /** Shown only while this one is on. */
  needs?: Switch
  /** Hidden while one of these is on. */
  hiddenBy?: Switch[]
}

/** A switch that is on always shows, so that it can be switched off. */
export const isShown = ({ field, needs, hiddenBy = [] }: Restriction, draft: Draft) =>
  draft[field] || ((!needs || draft[needs]) && !hiddenBy.some((other) => draft[other]))

const notForNewcomers: Switch[] = ['new_member_limit', 'identity', 'lx_type']

/** The rows of the free coupons; each form lists them in its own order. */
export const free = {
  promoters: {
    field: 'identity',
    label: '本店下级达人可领取(达人券)',
    hiddenBy: ['is_new_member', 'new_member_limit', 'is_only', 'is_store', 'lx_type'],
  },
  groupBuy: { field: 'group_purchase', label: '是否加入团购' },
  pinned: { field: 'is_top', label: '加入置顶达人发券' },
  notAfterScan: { field: 'is_store', label: '当日扫码后无法领取', hiddenBy: ['identity', 'lx_type'] },
  soleSeller: { field: 'is_only', label: '独家发售', hiddenBy: ['identity'] },
  notForJuniors: { field: 'class_limit', label: '本店发展下级/下下级不可见', hiddenBy: ['lx_type'] },
  newCustomers: { field: 'is_new_member', label: '新客专享', hiddenBy: notForNewcomers },
  newShop: { field: 'is_new_shop', label: '新店券', hiddenBy: notForNewcomers },
  oldCustomerPrice: {
    field: 'is_old_member',
    label: '制定老客价格',
    needs: 'is_new_member',
    hiddenBy: ['identity'],
  },
  referral: {
    field: 'lx_type',
    label: '拉新成功后可领取',
    hiddenBy: ['new_member_limit', 'identity', 'is_store', 'is_new_member', 'class_limit'],
  },
  noNewCustomers: {
    field: 'new_member_limit',
    label: '禁止本店平台新客领取',
    hiddenBy: ['is_new_member', 'identity', 'lx_type'],
  },
  weCom: { field: 'is_care_wx', label: '加企业微信可领' },
} satisfies Record<string, Restriction>

export const paidVisibility: Restriction[] = [
  { ...free.soleSeller, hiddenBy: [] },
  { ...free.notForJuniors, hiddenBy: [] },
]

export const paidBuyers: Restriction[] = [
  { field: 'lx_type', label: '拉新成功后可购买', hiddenBy: ['is_new_member'] },
  { ...free.newCustomers, hiddenBy: ['lx_type'] },
  { ...free.newShop, hiddenBy: ['lx_type'] },
]

import type { ReviewOrderDetail, ShopPermission } from '@/common/api/records/review'
import { isType } from './types'

export interface Permission {
  label: string
  /** Missing where the backend has not named a code yet: such a switch is drawn disabled. */
  opertype?: number
  /** Of the order's `operation`. Without one the switch starts off. */
  field?: ShopPermission
}

const basic: Permission[] = [
  { label: '店铺身份', opertype: 1, field: 'shop_identity' },
  { label: '售卖资格', opertype: 2, field: 'sale_qual' },
  { label: '团购权限', opertype: 5, field: 'group_rule' },
  { label: '堂食权限', opertype: 6, field: 'dine_rule' },
]
const goods: Permission = { label: '商品操作权限', opertype: 7, field: 'goods_rule' }
const sticky: Permission = { label: '置顶达人权限', opertype: 8, field: 'sticky_rule' }
const withoutCode = ['堂食跑腿开关', '团购功能开关', '是否可以使用h5点餐'].map((label) => ({ label }))

export function permissionsOf(order: ReviewOrderDetail, isReviewer: boolean): Permission[] {
  if (isType(order, 'chain')) return [{ label: '入口达人资格', opertype: 4 }]
  if (!isType(order, 'shop')) return []
  return isReviewer ? [...basic, sticky, goods, ...withoutCode] : [...basic, goods, sticky]
}

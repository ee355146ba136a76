import type { Check } from '@/common/checks'
import { toggled } from '@/common/values'

export interface Category {
  id: number
  name: string
  /** An item's id is its position, counted from 1. */
  items: string[]
  /** The kinds of influence take several items, but exclude each other. The other categories take one item. */
  isInfluence?: boolean
}

export const categories: Category[] = [
  {
    id: 1,
    name: '超级影响力',
    items: ['决策超级', '股份', '店铺', '决策不可缺', '决策一般'],
    isInfluence: true,
  },
  {
    id: 2,
    name: '其他影响力',
    items: ['决策不可缺', '决策一般', '股份', '店铺', '房东/债权债务'],
    isInfluence: true,
  },
  { id: 3, name: '普通', items: ['股东', '店员'] },
  { id: 5, name: '近亲属', items: ['直系', '普通'] },
]

/** The chosen item ids of each selected category, by its id. */
export type Selection = Record<number, number[] | undefined>

export interface DeclarationForm {
  uid: string
  selection: Selection
  desc: string
}

export function tapCategory(selection: Selection, { id, isInfluence }: Category): Selection {
  if (!isInfluence) return { ...selection, [id]: selection[id] ? undefined : [] }
  const cleared = categories.filter((one) => one.isInfluence).map((one) => [one.id, undefined] as const)
  return { ...selection, ...Object.fromEntries(cleared), [id]: [] }
}

export function tapItem(selection: Selection, { id, isInfluence }: Category, item: number): Selection {
  const chosen = selection[id]
  if (!chosen) return selection
  if (!isInfluence) return { ...selection, [id]: [item] }
  return { ...selection, [id]: toggled(chosen, item).sort((a, b) => a - b) }
}

export const checksOf = ({ uid, selection }: DeclarationForm): Check[] => [
  [!uid, '请输入用户id'],
  ...categories.map(({ id, name }): Check => [selection[id]?.length === 0, `${name}至少选一个`]),
  [!categories.some(({ id }) => selection[id]), '关联关系至少选一个'],
]

/** JSON lists integer keys in ascending order and drops the unselected categories. */
export const bodyOf = ({ uid, selection, desc }: DeclarationForm) => ({
  uid,
  type: JSON.stringify(selection),
  desc,
})

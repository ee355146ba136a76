import type { MenuGoods, MenuOption } from '@/common/api/records/menu'
import { fromCents, listOf, sameCode, sumYuan, toCents } from '@/common/values'

/** A goods item with the options chosen for it. */
export interface GoodsChoice {
  goods: MenuGoods
  /** One option for each required group, in group order. */
  required: MenuOption[]
  /** In the order in which they were ticked. */
  optional: MenuOption[]
}

export const hasOptions = ({ have_det }: Pick<MenuGoods, 'have_det'>) => sameCode(have_det, 1)

/** A required group without options offers nothing to choose, so it does not count. */
export const requiredGroups = ({ product_attr }: MenuGoods) =>
  listOf(product_attr?.required).filter(({ childs }) => listOf(childs).length)

/** Plain goods as they are; goods with options with the first one of each required group. */
export const firstChoice = (goods: MenuGoods): GoodsChoice => ({
  goods,
  required: hasOptions(goods) ? requiredGroups(goods).map(({ childs }) => listOf(childs)[0]!) : [],
  optional: [],
})

export const withRequired = (choice: GoodsChoice, group: number, option: MenuOption): GoodsChoice => ({
  ...choice,
  required: choice.required.map((old, index) => (index === group ? option : old)),
})

export function withOptionalToggled(choice: GoodsChoice, option: MenuOption): GoodsChoice {
  const others = choice.optional.filter(({ id }) => id !== option.id)
  return { ...choice, optional: others.length < choice.optional.length ? others : [...others, option] }
}

const optionsOf = ({ required, optional }: GoodsChoice) => [...required, ...optional]

/** How the backend names a combination: the option ids in ascending order, "7,12,40"; empty without options. */
export const specIds = (choice: GoodsChoice) =>
  optionsOf(choice)
    .map(({ id }) => Number(id))
    .sort((a, b) => a - b)
    .join(',')

export const optionNames = (choice: GoodsChoice) =>
  optionsOf(choice)
    .map(({ attrname }) => attrname)
    .join(',')

/** The price of one unit. Required options replace the goods' own price; optional ones are added on top. */
export const normo_price = (choice: GoodsChoice) =>
  sumYuan([choice.required.length ? 0 : choice.goods.cost, ...optionsOf(choice).map(({ cost }) => cost)])

/** The price of several units, with two decimals. */
export const lineTotal = (cost: number | string, count: number | string) =>
  fromCents(toCents(cost) * Number(count))

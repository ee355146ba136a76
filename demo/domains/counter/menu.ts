/*
 * Converts catalogue categories and goods into the shape that menus read: options are split into
 * required and optional groups, and cover pictures become links. It builds new objects and leaves
 * the catalogue as it is.
 */
import type { MenuCategory, MenuGoods } from '@/common/api/records/menu'
import type { Call } from '../../domain'
import { coverOf, type DemoCategory, type DemoGoods } from '../goods/catalogue'

/**
 * Each group lands in exactly one of the two lists. An option's price is renamed to cost and its
 * count to stock.
 */
const groupsOf = ({ product_attr }: DemoGoods, isRequired: boolean) =>
  product_attr
    .filter(({ is_required }) => (is_required === 1) === isRequired)
    .map(({ name, child }) => ({
      name,
      childs: child.map(({ id, attrname, price, count }) => ({ id, attrname, cost: price, stock: count })),
    }))

function menuGoodsOf({ link }: Call, goods: DemoGoods): MenuGoods {
  const { id, typeid, name, descgoods, cost, sellcount, have_det } = goods
  const product_attr = { required: groupsOf(goods, true), not_required: groupsOf(goods, false) }
  // Without a cover the empty value is passed on as it is and `link` is not called.
  const img = coverOf(goods) && link(coverOf(goods))
  return { id, typeid, name, descgoods, cost, sellcount, have_det, img, product_attr }
}

/** Categories of the catalogue in the form that menus and pickers read. */
export const inMenuForm = (call: Call, categories: DemoCategory[]): MenuCategory[] =>
  categories.map(({ id, name, goods }) => ({ id, name, det: goods.map((one) => menuGoodsOf(call, one)) }))

/*
 * Answers the list side of the catalogue: categories and goods are read, searched, sorted, put on
 * or off sale, submitted and deleted here. Reads choose between the shop's own catalogue and the
 * prepared update by `is_update`, while changes look an id up in both. The lookups return the
 * stored objects themselves, so the operations change the catalogue in place. Confirming the
 * update moves its goods into the shop's own catalogue.
 */
import type { GoodsCategory, GoodsRow } from '@/common/api/records/goods'
import { sameCode } from '@/common/values'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import {
  allGoodsOf,
  catalogueOf,
  type DemoCategory,
  type DemoGoods,
  newId,
  pendingUpdateOf,
} from './catalogue'

const own = ({ world, shopId }: Call) => catalogueOf(world, shopId)
const pending = ({ world, shopId }: Call) => pendingUpdateOf(world, shopId)

/** The catalogue that a read asks for. */
const shown = (call: Call) => (sameCode(call.params.is_update, 1) ? pending(call) : own(call))

// Changes do not say which catalogue they mean: the id tells.
const both = (call: Call) => [...own(call), ...pending(call)]

/**
 * Searching both catalogues at once works because their ids start apart: own categories at 1,
 * prepared ones at 51. The result is the stored category, not a copy.
 */
export function categoryById(call: Call, id: unknown) {
  const category = both(call).find((one) => sameCode(id, one.id))
  if (!category) throw new Refusal('分类不存在')
  return category
}

/**
 * Returns the category as well, since sorting and deleting need the list that holds the item.
 */
export function goodsById(call: Call, id: unknown) {
  for (const category of both(call)) {
    const goods = category.goods.find((one) => sameCode(id, one.id))
    if (goods) return { category, goods }
  }
  throw new Refusal('商品不存在')
}

/**
 * `img` is a comma list, so each path gets its link separately before they are joined again.
 */
export function rowOf({ link }: Call, goods: DemoGoods, category: DemoCategory): GoodsRow {
  const { id, name, audit, count, cost, is_live } = goods
  const img = goods.img.split(',').map(link).join(',')
  return { id, name, img, audit, count, cost, is_live, typeName: category.name }
}

/**
 * The check matters: for a missing item `indexOf` gives -1, and `splice` would then take out the
 * last entry.
 */
function remove<Item>(list: Item[], item: Item) {
  if (list.includes(item)) list.splice(list.indexOf(item), 1)
}

/** Directly behind the target; first without one. */
function move<Item>(list: Item[], item: Item, target?: Item) {
  // An item from another list is left alone; otherwise sorting a prepared category would insert it
  // into the shop's own catalogue.
  if (item === target || !list.includes(item)) return
  // Must come before the target is looked up, as the removal shifts places. Moving A behind C in
  // A, B, C leaves B, C, finds C at 1 and inserts at 2: B, C, A. A target from another list gives
  // -1 + 1 = 0, so the item goes first.
  remove(list, item)
  list.splice(target ? list.indexOf(target) + 1 : 0, 0, item)
}

/**
 * The category being edited is left out of the comparison, so it can keep its name when only its
 * place changes.
 */
function freeName(call: Call, category?: DemoCategory) {
  const name = String(call.params.name)
  if (own(call).some((one) => one !== category && one.name === name)) throw new Refusal('分类名称已存在')
  return name
}

const idsOf = (joined: unknown) => String(joined).split(',')

const categories: Domain = {
  'GET /api/pos/goodsType': (call) =>
    shown(call).map(({ id, name, goods }, place): GoodsCategory => ({
      id,
      name,
      orderid: place + 1,
      shuliang: goods.length,
    })),
  'GET /api/pos/addGoodsType': (call) => {
    own(call).push({ id: newId(call.world), name: freeName(call), goods: [] })
  },
  'GET /api/pos/updateGoodsType': (call) => {
    const category = categoryById(call, call.params.id)
    category.name = freeName(call, category)
    // `orderid` counts from 1 and is the wanted place. With the category itself left out, place 3
    // means behind `others[1]`; place 1 gives `others[-1]`, which is undefined, so `move` puts it
    // first.
    const others = own(call).filter((one) => one !== category)
    move(own(call), category, others[Number(call.params.orderid) - 2])
  },
  'GET /api/pos/delGoodsType': (call) => {
    const category = categoryById(call, call.params.id)
    // Goods live inside their category, so deleting a filled one would take them along.
    if (category.goods.length) throw new Refusal(`“${category.name}”下还有商品，不能删除`)
    // The id may belong to either catalogue; `remove` does nothing in the one that lacks the
    // category.
    for (const catalogue of [own(call), pending(call)]) remove(catalogue, category)
  },
  'GET /api/pos/goodsTypeTop': (call) => move(own(call), categoryById(call, call.params.id)),
  'POST /api/pos/goodsTypeSortInsert': (call) =>
    move(own(call), categoryById(call, call.params.id), categoryById(call, call.params.targetId)),
  'GET /api/pos/goodsOnline': (call) => {
    // All ids are looked up before the first change, so one unknown id refuses the call with
    // nothing altered.
    const goods = idsOf(call.params.ids).flatMap((id) => categoryById(call, id).goods)
    for (const one of goods) one.is_live = '0'
    return answer({ msg: '上架成功' })
  },
  'GET /api/pos/submitAudit': ({ world, shopId }) => {
    // Moves goods from `audit` 0 to 1 and leaves other states alone. A second call finds none
    // waiting and is refused.
    const waiting = allGoodsOf(world, shopId).filter(({ audit }) => audit === 0)
    if (!waiting.length) throw new Refusal('没有待提交审核的商品')
    for (const goods of waiting) goods.audit = 1
    return answer({ msg: '已提交审核' })
  },
  'GET /api/pos/whetherFetchUpdate': (call) => {
    // Counts goods, not categories: the sample update has two categories and gives 3.
    const count = pending(call).flatMap(({ goods }) => goods).length
    return { is_update: Number(count > 0), count }
  },
  'GET /api/pos/fetchGoodsConfirm': (call) => {
    // `splice(0)` empties the stored list and hands over its categories, so confirming twice adds
    // nothing the second time.
    for (const category of pending(call).splice(0)) {
      // Categories are matched by name. The prepared "饮品" merges into the shop's category 5, so
      // its item 5201 keeps its id but gets `typeid` 5; "时令新品" has no match and is added whole as
      // category 51.
      const known = own(call).find(({ name }) => name === category.name)
      if (known) known.goods.push(...category.goods.map((goods) => ({ ...goods, typeid: known.id })))
      else own(call).push(category)
    }
    return answer({ msg: '更新成功' })
  },
}

/** The rows of the category that the call names, or of all. */
const rowsOf = (call: Call) =>
  shown(call)
    .filter(({ id }) => !Number(call.params.typeid) || sameCode(call.params.typeid, id))
    .flatMap((category) => category.goods.map((goods) => rowOf(call, goods, category)))

const goodsLists: Domain = {
  'GET /api/pos/goodsList': (call) => ({ list: rowsOf(call), count: 1 }),
  'GET /api/pos/goodsSearchList': (call) => ({
    list: rowsOf(call).filter(({ name }) => name.includes(String(call.params.text))),
  }),
  'GET /api/pos/goodsTop': (call) => {
    const { category, goods } = goodsById(call, call.params.id)
    move(category.goods, goods)
  },
  'POST /api/pos/goodsSortInsert': (call) => {
    const { category, goods } = goodsById(call, call.params.id)
    // If the target sits in another category, the item goes to the front of its own.
    move(category.goods, goods, goodsById(call, call.params.targetId).goods)
  },
  'GET /api/pos/liveGoods': (call) => {
    // The same code as the stored `is_live`: 1 takes goods off sale.
    const isOff = sameCode(call.params.islive, 1)
    // Resolved in full first, so an unknown id refuses the call before any item changes.
    const found = idsOf(call.params.id).map((id) => goodsById(call, id))
    for (const { goods } of found) goods.is_live = isOff ? '1' : '0'
    return answer({ msg: isOff ? '下架成功' : '上架成功' })
  },
  'GET /api/pos/delGoods': (call) => {
    const { category, goods } = goodsById(call, call.params.id)
    remove(category.goods, goods)
  },
}

export const listOperations = { ...categories, ...goodsLists }

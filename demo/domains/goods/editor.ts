/*
 * Serves the goods editor: one item in full form, saving an item, the option templates of a shop,
 * and the picture search. A save turns the sent form into stored fields, merges them into a copy,
 * builds the reply from that copy, and only then touches the catalogue. Reading goes the other
 * way, adding picture links and the pickup set-up to the stored item. The catalogue and its
 * lookups come from `catalogue` and `lists`, and the set-up from `stages`.
 */
import type { GoodsInfo, PicturePage, SpecGroup, SpecRow, SpecTemplate } from '@/common/api/records/goods'
import { fromCents, sameCode, toCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { pageOf } from '../../paging'
import { blankGoods, type DemoCategory, type DemoGoods, newId } from './catalogue'
import { categoryById, goodsById, rowOf } from './lists'
import { bindingOf } from './stages'

/** The editor's form of a goods item, with the fields of its list row. */
function recordOf(call: Call, goods: DemoGoods, category: DemoCategory): GoodsInfo {
  // Null when the item has no set-up. An id that names no set-up of the shop throws a Refusal
  // here, and `save` relies on that to check the sent `site_id`.
  const binding = bindingOf(call, goods)
  // The order of the spreads matters: the row's linked `img` must replace the stored paths, and
  // the fields below replace the stored values in turn.
  return {
    ...goods,
    ...rowOf(call, goods, category),
    type_name: category.name,
    img_desc: goods.img_desc?.map(({ img, text }) => ({ img: call.link(img), text })),
    goods_video: call.link(goods.goods_video),
    site_content: binding ? JSON.stringify(binding.site_content) : '',
  }
}

/**
 * An option the user has just added has no id yet.
 */
type SentGroups = SpecGroup<SpecRow & { id?: number }>[]
type Sent = Omit<GoodsInfo, 'product_attr'> & { product_attr: string | SentGroups }

/**
 * Goes through cents, so the price is stored in the form that `fromCents` gives, however it was
 * typed.
 */
const yuan = (amount: GoodsInfo['cost']) => fromCents(toCents(amount))

/** An option keeps its id, so that carts and coupons still find it. */
function groupsFrom(call: Call, { product_attr }: Sent, before: DemoGoods): DemoGoods['product_attr'] {
  // The groups arrive either as JSON text or as an array.
  const groups = typeof product_attr === 'string' ? (JSON.parse(product_attr) as SentGroups) : product_attr
  // Just the option ids of this very item count as known. An id from another item, or none at all,
  // gets a fresh one, which keeps ids unique in the shop.
  const known = before.product_attr.flatMap(({ child }) => child.map(({ id }) => id))
  return groups.map(({ id, name, is_required, child }) => ({
    id,
    name,
    is_required: Number(is_required),
    child: child.map((row) => ({
      id: known.find((one) => one === row.id) ?? newId(call.world),
      attrname: row.attrname,
      price: yuan(row.price),
      count: Number(row.count),
      attrids: row.attrids,
      ...(sameCode(is_required, 1) && { weight: row.weight ?? '' }),
    })),
  }))
}

/**
 * Leaves out `id`, `typeid`, `audit`, `is_live`, `sellcount` and `good_order`, so a save keeps
 * what `before` has there, whatever the form sent.
 */
function changesFrom(call: Call, sent: Sent, before: DemoGoods): Partial<DemoGoods> {
  // Undoes `link`: the form sends back the addresses it was given, while the catalogue stores
  // paths that begin with a slash.
  const path = (address: string) => address.replace(call.link('/'), '/')
  const product_attr = groupsFrom(call, sent, before)
  // Looks for a whole entry of the comma list: '1,2' gives false and '4' gives true. Without
  // self-pickup the set-up and its copy are cleared, so the item is no longer bound.
  const isSelfPickup = sent.sell_type.split(',').includes('4')
  return {
    name: sent.name,
    keywords: sent.keywords ?? '',
    descgoods: sent.descgoods,
    img: sent.img.split(',').map(path).join(','),
    img_desc: (sent.img_desc ?? []).map(({ img, text }) => ({ img: path(img), text })),
    goods_video: path(sent.goods_video),
    cost: yuan(sent.cost),
    bagcost: yuan(sent.bagcost),
    count: Number(sent.count),
    weight: sent.weight ?? '',
    per_limit: Number(sent.per_limit),
    purchase_limit: Number(sent.purchase_limit),
    day_limit: Number(sent.day_limit),
    have_det: Number(product_attr.length > 0),
    product_attr,
    sell_type: sent.sell_type,
    site_id: isSelfPickup ? Number(sent.site_id) : '',
    site_content: isSelfPickup ? sent.site_content : '',
    is_good: Number(sent.is_good),
    automatic_removal_time: sent.automatic_removal_time,
  }
}

function save(call: Call) {
  const sent = call.params as unknown as Sent
  if (!sent.name.trim()) throw new Refusal('商品名称不能为空')
  // A null id means a new item. A known item stays in the category where it is found, and the sent
  // `typeid` counts just for new ones.
  const known = sent.id === null ? undefined : goodsById(call, sent.id)
  const category = known?.category ?? categoryById(call, sent.typeid)
  const goods = known?.goods ?? blankGoods(newId(call.world), category.id)
  // A merged copy, so a Refusal from `recordOf` leaves the stored item as it was.
  const saved = { ...goods, ...changesFrom(call, sent, goods) }
  // Refuses an unknown set-up before anything is stored.
  const data = recordOf(call, saved, category)
  // Writes into the existing object, because the category's list holds that same object.
  Object.assign(goods, saved)
  // New items go to the front of their category, and only once nothing can be refused any more.
  if (!known) category.goods.unshift(goods)
  return answer({ msg: '保存成功', data })
}

function templatesOf({ world, shopId }: Call) {
  const template = (id: number, name: string, is_required: number, rows: string[]): SpecTemplate => {
    return { id, name, is_required, shop_id: shopId, child: rows.map((row) => ({ name: row })) }
  }
  // Template 1 has `shop_id` 0, which marks it as belonging to no shop; the delete operation below
  // skips it for that reason.
  return world.slice(`templates ${shopId}`, () => [
    { ...template(1, '通用规格', 1, ['标准']), shop_id: 0 },
    template(11, '份量', 1, ['小锅', '中锅', '大锅']),
    template(12, '杯型', 1, ['中杯', '大杯']),
    template(21, '加料', 2, ['油条碎', '皮蛋', '干贝']),
    template(22, '口味', 2, ['少盐', '不要葱', '不要香菜']),
  ])
}

/**
 * The library holds 45 pictures, nine dishes with five views each, so a search for all of them
 * spans several pages.
 */
const PAGE_SIZE = 20

/** The picture library: five views of each dish, and the words that find them. */
const library = Object.entries({
  porridge: '海鲜 虾 砂锅粥',
  century: '皮蛋 瘦肉粥',
  fish: '鱼片粥',
  beef: '牛肉粥',
  pumpkin: '南瓜 小米粥',
  mushroom: '香菇 鸡粥 八宝粥',
  crab: '蟹 砂锅粥',
  plain: '白粥',
  soup: '豆腐 汤 粥',
}).flatMap(([dish, words]) =>
  [1, 2, 3, 4, 5].map((view) => ({ path: `/uploads/goods/${dish}-${view}.svg`, words: words.split(' ') })),
)

/** Every porridge matches a text with "粥" in it; the closest ones come first. */
function searchLibrary({ params, link }: Call): PicturePage {
  // Without a key the text is empty. Each word contains the empty text, so the whole library
  // matches.
  const key = String(params.key ?? '')
  const isClose = ({ words }: (typeof library)[number]) =>
    words.some((word) => word.includes(key) || key.includes(word))
  // With "鱼片粥", the fish and soup pictures are close, soup through its word "粥"; the other 35
  // follow. A key without "粥" gets the close ones alone.
  const further = key.includes('粥') ? library.filter((picture) => !isClose(picture)) : []
  const found = [...library.filter(isClose), ...further]
  const { list, count } = pageOf(
    found.map(({ path }) => link(path)),
    params.page,
    PAGE_SIZE,
  )
  // Here `count` is the number of pictures on this page, not of all that were found.
  return { list, count: list.length, page_size: PAGE_SIZE, page_count: count }
}

export const editorOperations: Domain = {
  'GET /api/pos/goodsInfo': (call) => {
    const { goods, category } = goodsById(call, call.params.goodsid)
    return recordOf(call, goods, category)
  },
  'POST /api/pos/updateOrInsertGoods': save,
  'GET /api/pos/goodsSpecifications': (call) => {
    // Templates use the same codes as the groups of an item: 1 is required, 2 is optional.
    const ofKind = (kind: number) => templatesOf(call).filter(({ is_required }) => is_required === kind)
    return { required: ofKind(1), not_required: ofKind(2) }
  },
  'GET /api/pos/specificationSave': (call) => {
    const templates = templatesOf(call)
    // The test of `shop_id` comes first, so the shared template with 0 is never found and asking
    // to delete it ends in the Refusal below.
    const index = templates.findIndex(({ id, shop_id }) => shop_id && sameCode(call.params.id, id))
    if (index < 0) throw new Refusal('规格不存在')
    templates.splice(index, 1)
  },
  'GET /api/dr/searchImg': searchLibrary,
}

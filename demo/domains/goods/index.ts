/*
 * Joins the goods operations of the editor, the lists and the pickup set-ups into one domain, and
 * adds a control that fills the catalogue in bulk and the sample pages to visit.
 */
import type { Controls, Domain, SamplePage } from '../../domain'
import { catalogueOf, newId } from './catalogue'
import { editorOperations } from './editor'
import { listOperations } from './lists'
import { stageOperations } from './stages'

export const operations: Domain = { ...listOperations, ...editorOperations, ...stageOperations }

export const controls: Controls = {
  /** Adds a category with `count` copies of the porridge shop's goods. */
  goods(world, { count = 500 }) {
    const catalogue = catalogueOf(world, 1001)
    // Only items without option groups serve as models, since copies of the others would repeat
    // option ids that must be unique in the shop.
    const models = catalogue.flatMap(({ goods }) => goods).filter(({ have_det }) => !have_det)
    const id = newId(world)
    const goods = Array.from({ length: Number(count) }, (_, index) => {
      // Walks through the models in turn and starts again after the last. The deep clone keeps
      // nested lists such as `img_desc` from being shared between copies.
      const model = structuredClone(models[index % models.length]!)
      return { ...model, id: newId(world), typeid: id, name: `${model.name}（${index + 1}号）` }
    })
    catalogue.push({ id, name: '批量商品', goods })
  },
}

/**
 * The ids in these addresses rest on the order of the sample menu: `typeId=2` is its second
 * category, and 101 the first item of the first.
 */
export const pages: SamplePage[] = [
  { address: 'package/shop/catalog/index/index', text: '广式点心' },
  { address: 'package/shop/catalog/index/index?noteType=updata', text: '时令新品' },
  { address: 'package/shop/goods/index/index?typeId=2&typeName=生滚粥', text: '皮蛋瘦肉粥' },
  { address: 'package/shop/goods/index/index?type=search&searchValue=虾', text: '虾饺皇' },
  { address: 'package/shop/goods/detail/index?typeId=2&typeName=生滚粥', text: '金桂苑自提点' },
  { address: 'package/shop/goods/detail/index?has_goods=1&id=101', text: '招牌砂锅粥' },
  { address: 'package/shop/goods/gallery/index?good_name=粥', text: '加载更多' },
  { address: 'package/shop/goods/openGroup/index', text: '金桂苑自提点' },
  { address: 'package/shop/goods/openGroup/create-group?id=3&update_status=0', text: '学府路120号' },
  { address: 'package/shop/goods/openGroup/shop-stage-list', text: '南门菜场驿站' },
]

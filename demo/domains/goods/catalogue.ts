import type { GoodsInfo, SpecGroup, SpecRow } from '@/common/api/records/goods'
import type { World } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { type DishSeed, type GroupSeed, menuSeedOf, type MenuSeed, updateSeed } from './menus'

interface DemoOption extends SpecRow {
  /** Unique in the shop; stays the same when the goods item is edited. */
  id: number
  /** Yuan with two decimals. In a required group it is the whole price, in an optional one a surcharge. */
  price: string
  /** The stock. */
  count: number
}

/** A goods item in editor form, with what the backend alone keeps. Pictures are paths: answer them with `link`. */
export interface DemoGoods extends GoodsInfo {
  id: number
  typeid: number
  cost: string
  bagcost: string
  /** The stock. */
  count: number
  have_det: number
  product_attr: (SpecGroup<DemoOption> & { is_required: number })[]
  audit: number
  /** '0' is on sale. */
  is_live: '0' | '1'
  /** Units sold this month. */
  sellcount: number
}

export interface DemoCategory {
  id: number
  name: string
  /** In display order. */
  goods: DemoGoods[]
}

const counters = (world: World) => world.slice('goods ids', () => ({ last: 900_000 }))

/** The id of a category, goods item, option or set-up that is added while the backend runs. */
export const newId = (world: World) => ++counters(world).last

export const blankGoods = (id: number, typeid: number): DemoGoods => ({
  id,
  typeid,
  name: '',
  keywords: '',
  descgoods: '',
  img: '',
  img_desc: [],
  goods_video: '',
  cost: '0.00',
  count: 1000,
  bagcost: '0.00',
  weight: '',
  per_limit: 0,
  purchase_limit: 0,
  day_limit: 0,
  have_det: 0,
  product_attr: [],
  sell_type: '1,2',
  site_id: '',
  site_content: '',
  is_good: 0,
  good_order: 0,
  automatic_removal_time: '',
  audit: 0,
  is_live: '0',
  sellcount: 0,
})

function groupOf({ id, name, isRequired, options }: GroupSeed, firstOptionId: number) {
  const child = options.map(([attrname, yuan, count = 1000], index): DemoOption => {
    const option = { id: firstOptionId + index, attrname, price: yuan.toFixed(2), count, attrids: id }
    return isRequired ? { ...option, weight: '' } : option
  })
  return { id, name, is_required: isRequired ? 1 : 2, child }
}

function goodsOf(seed: DishSeed, id: number, typeid: number): DemoGoods {
  const [name, yuan, pictures, descgoods = '', { groups = [], ...rest } = {}] = seed
  return {
    ...blankGoods(id, typeid),
    name,
    descgoods,
    cost: yuan.toFixed(2),
    bagcost: '1.00',
    img: [pictures]
      .flat()
      .map((picture) => `/uploads/goods/${picture}.svg`)
      .join(','),
    have_det: groups.length ? 1 : 0,
    product_attr: groups.map((group, index) => groupOf(group, id * 100 + index * 10 + 1)),
    audit: 2,
    sellcount: 12 + ((id * 137) % 420),
    ...rest,
  }
}

/** Categories count from `first + 1`, and the goods of category 3 from 301. */
const categoriesFrom = (menu: MenuSeed, first = 0): DemoCategory[] =>
  menu.map(([name, dishes], index) => {
    const id = first + index + 1
    const goods = dishes.map((dish, place) => goodsOf(dish, id * 100 + place + 1, id))
    return { id, name, goods }
  })

/** The categories of a shop in display order, each with all its goods. Ids are unique per shop. */
export const catalogueOf = (world: World, shopId: number) =>
  world.slice(`catalogue ${shopId}`, () => categoriesFrom(menuSeedOf(shopId)))

/** The goods that the platform has prepared for the shop; empty once the owner has confirmed them. */
export const pendingUpdateOf = (world: World, shopId: number) =>
  world.slice(`catalogue update ${shopId}`, () =>
    shopId === SAMPLE_SHOP ? categoriesFrom(updateSeed, 50) : [],
  )

/** Every goods item of a shop, on sale or not. */
export const allGoodsOf = (world: World, shopId: number) =>
  catalogueOf(world, shopId).flatMap(({ goods }) => goods)

/** What customers can buy: the goods on sale, without the categories that have none. */
export const goodsOnSale = (world: World, shopId: number): DemoCategory[] =>
  catalogueOf(world, shopId)
    .map((category) => ({ ...category, goods: category.goods.filter(({ is_live }) => is_live === '0') }))
    .filter(({ goods }) => goods.length)

/** The path of the first picture; empty without one. */
export const coverOf = ({ img }: DemoGoods) => img.split(',')[0]!

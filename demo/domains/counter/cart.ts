/*
 * Keeps the cart for ordering at the counter and turns it into order lines. `addGoods` looks for a
 * line under the key of goods and options and lets `newLine` check and price the choice only when
 * there is none, so a line keeps its first price. `checkOut` empties the cart, which means a
 * caller has to use its result.
 */
import type { CartContent } from '@/common/api/records/menu'
import { fromCents, sumYuan, toCents } from '@/common/values'
import { type Call, Refusal } from '../../domain'
import { allGoodsOf, coverOf, type DemoGoods } from '../goods/catalogue'

interface Line {
  goods: DemoGoods
  options: { id: number; attrname: string }[]
  cost: string
  count: number
}

/** One cart a shop, by goods id and option ids. */
export function cartOf({ world, shopId, params }: Call) {
  if (Number(params.shopid) !== shopId) throw new Refusal('店铺不存在')
  return world.slice(`cart ${shopId}`, () => new Map<string, Line>())
}

/**
 * The same goods with other options get a line of their own, for example `12:3` and `12:4`.
 */
const keyOf = ({ params }: Call) => `${String(params.goods_id)}:${String(params.spec_ids ?? '')}`

function newLine({ world, shopId, params }: Call): Line {
  const goods = allGoodsOf(world, shopId).find(({ id }) => id === Number(params.goods_id))
  if (!goods || goods.is_live !== '0') throw new Refusal('该商品已下架')
  // Without spec_ids this gives a list holding just NaN, which matches no option.
  const ids = String(params.spec_ids).split(',').map(Number)
  const groups = goods.product_attr.map(({ is_required, child }) => ({
    isRequired: is_required === 1,
    chosen: child.filter(({ id }) => ids.includes(id)),
  }))
  const required = groups.filter(({ isRequired }) => isRequired)
  // Each required group needs exactly one choice; optional groups may have none or several.
  if (required.some(({ chosen }) => chosen.length !== 1)) throw new Refusal('请选择规格')
  const options = groups.flatMap(({ chosen }) => chosen)
  if (options.some(({ count }) => count < 1)) throw new Refusal('该规格已售罄')
  // The prices of required options replace the base price and optional ones are added. Goods at
  // 12.00 with a required option at 38.00 and an extra at 2.00 cost 40.00; without a required
  // group the same extra makes 14.00.
  const cost = sumYuan([required.length ? 0 : goods.cost, ...options.map(({ price }) => price)])
  return { goods, options, cost, count: 0 }
}

export function addGoods(call: Call) {
  const line = cartOf(call).get(keyOf(call)) ?? newLine(call)
  // The count is compared before it is raised, so with a stock of 3 the fourth piece is refused.
  // Lines with options skip this check; `newLine` looks at the stock of each option instead.
  if (!line.options.length && line.count >= line.goods.count) throw new Refusal('商品库存不足')
  cartOf(call).set(keyOf(call), { ...line, count: line.count + 1 })
}

export function reduceGoods(call: Call) {
  const line = cartOf(call).get(keyOf(call))
  // The decrement happens inside the condition, so it also applies when the line stays. A count of
  // 1 drops to 0 and the line is deleted.
  if (line && --line.count < 1) cartOf(call).delete(keyOf(call))
}

export function shopCart(call: Call): CartContent {
  const list = [...cartOf(call).values()].map(({ goods, options, cost, count }) => ({
    name: goods.name,
    img: coverOf(goods) && call.link(coverOf(goods)),
    cost,
    count,
    have_det: goods.have_det,
    gg: options.map(({ attrname }) => ({ attrname })),
  }))
  // Adding up in whole cents avoids the rounding errors of decimal fractions.
  return { list, sum: fromCents(list.reduce((sum, { cost, count }) => sum + toCents(cost) * count, 0)) }
}

/** Empties the cart and gives its lines as the goods of an order. */
export function checkOut(call: Call, batch: number) {
  // The lines are copied into an array first, because clearing the map would otherwise lose them.
  const lines = [...cartOf(call).values()]
  cartOf(call).clear()
  return lines.map(({ goods, options, cost, count }) => {
    goods.sellcount += count
    const names = options.map(({ attrname }) => attrname).join(',')
    const goodsname = names ? `${goods.name}(${names})` : goods.name
    return { id: goods.id, goodsname, img: coverOf(goods), goodscost: cost, goodscount: count, batch }
  })
}

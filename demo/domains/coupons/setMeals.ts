/*
 * Keeps the dishes picked for each group-buy coupon and works out the grouped and priced set meal
 * from them. Only goods ids, options and counts are stored; names and prices come from the
 * catalogue at each reading. The operations change the stored meal in place, and a meal begun
 * before its coupon exists waits under id 0 until handOverSetMeal gives it the new id.
 */
import type { SetMeal, SetMealDish } from '@/common/api/records/coupon'
import { fromCents, listOf, sumYuan, toCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { allGoodsOf, catalogueOf, coverOf, type DemoGoods } from '../goods/catalogue'

/**
 * The goods id and the options together identify a line, so one dish with two choices of options
 * takes two lines.
 */
interface Line {
  goodsId: number
  /** Option ids joined by commas. */
  ggids: string
  count: number
}

interface DemoSetMeal {
  lines: Line[]
  /** How many dishes of a category may be chosen, by category id; all of them where there is no entry. */
  usable: Record<number, number>
}

/**
 * A function, because counts are changed in place and each world needs lines of its own.
 */
const sampleLines = (): Line[] => [
  { goodsId: 101, ggids: '10102', count: 1 },
  { goodsId: 301, ggids: '', count: 1 },
  { goodsId: 302, ggids: '', count: 2 },
]

/** By coupon id; 0 is the set meal of a coupon that has not been saved yet. */
const setMealsOf = ({ world, shopId }: Call) =>
  world.slice(`set meals ${shopId}`, (): Record<number, DemoSetMeal> =>
    shopId === SAMPLE_SHOP ? { 703: { lines: sampleLines(), usable: {} } } : {},
  )

/**
 * An id not met before gets an empty meal that is stored at once, so callers can change what they
 * get back.
 */
const storedMeal = (call: Call, id = Number(call.params.id)) =>
  (setMealsOf(call)[id] ??= { lines: [], usable: {} })

/** Gives the set meal composed so far to the coupon that has just been created. */
export function handOverSetMeal(call: Call, couponId: number) {
  setMealsOf(call)[couponId] = storedMeal(call, 0)
  // The object itself was moved, not a copy. If it stayed here too, the next new coupon would
  // start with these dishes and share every change.
  delete setMealsOf(call)[0]
}

function dishOf({ link }: Call, goods: DemoGoods, { ggids, count }: Line): SetMealDish {
  const ids = ggids.split(',').map(Number)
  const options = goods.product_attr.flatMap(({ child }) => child).filter(({ id }) => ids.includes(id))
  // With a required attribute the chosen options make up the whole price; otherwise they are added
  // to the cost of the goods. A cost of 10 and an option at 2 give 2 in the first case and 12 in
  // the second.
  const base = goods.product_attr.some(({ is_required }) => is_required === 1) ? 0 : goods.cost
  const { id, name, descgoods, have_det } = goods
  return {
    id,
    name,
    descgoods,
    have_det,
    count,
    img: link(coverOf(goods)),
    cost: sumYuan([base, ...options.map(({ price }) => price)]),
    attrname: options.map(({ attrname }) => attrname).join(','),
    attrids: ggids,
  }
}

/** The set meal of a group-buy coupon, grouped by category. */
export function setMealOf(call: Call, couponId = Number(call.params.id)): Required<SetMeal> {
  const { lines, usable } = storedMeal(call, couponId)
  // Goes through the catalogue, not the lines: the result follows its order, and a line whose
  // goods are gone is left out but stays stored.
  const groups = catalogueOf(call.world, call.shopId).flatMap(({ id, name, goods }) => {
    const dishes = goods.flatMap((one) =>
      lines.filter(({ goodsId }) => goodsId === one.id).map((line) => dishOf(call, one, line)),
    )
    // A limit can outlast its dishes: 3 set when there were four becomes 2 once two are left.
    const own = Math.min(usable[id] ?? Infinity, dishes.length)
    const choice = [
      { name: '全部可用', choice: dishes.length },
      { name: `${dishes.length}选${own}`, choice: own },
    ]
    return dishes.length ? [{ typeid: id, type_name: name, choice, goodsid: dishes }] : []
  })
  // One entry per line, not per portion: counts of 1, 1 and 2 give a dishesallnum of 3, while the
  // price below does multiply by the count.
  const all = groups.flatMap(({ goodsid }) => goodsid)
  const cents = all.reduce((sum, { cost, count }) => sum + toCents(cost) * Number(count), 0)
  return { dishesallnum: all.length, dishesallprice: fromCents(cents), choicedishes: groups }
}

export const setMealOperations: Domain = {
  'POST /api/pos/choicedDishesList': (call) => setMealOf(call),
  'POST /api/pos/addDishes': () => {},
  'POST /api/pos/deleteOrAddDishes': (call) => {
    const goodsId = Number(call.params.goodsid)
    const ggids = String(call.params.ggids ?? '')
    if (!allGoodsOf(call.world, call.shopId).some(({ id }) => id === goodsId)) throw new Refusal('商品不存在')
    const meal = storedMeal(call)
    const line = meal.lines.find((one) => one.goodsId === goodsId && one.ggids === ggids) ?? {
      goodsId,
      ggids,
      count: 0,
    }
    line.count += Number(call.params.status) === 1 ? 1 : -1
    // The Set appends a new line and leaves a known one in its place. Taking off a dish that is
    // not there gives 0 - 1 = -1, which the filter drops.
    meal.lines = [...new Set([...meal.lines, line])].filter(({ count }) => count > 0)
  },
  'POST /api/pos/fillInNum': (call) => {
    const typeid = Number(call.params.typeid)
    const num = Number(call.params.num)
    const group = listOf(setMealOf(call).choicedishes).find((one) => one.typeid === typeid)
    const size = listOf(group?.goodsid).length
    // Written as a negation so that NaN is refused too. A category without dishes has size 0,
    // which no number fits.
    if (!(num >= 1 && num <= size)) throw new Refusal(`可选数量需在1到${size}之间`)
    // The full number is kept as no limit, so that 3 of 3 still means all after a fourth dish is
    // added.
    storedMeal(call).usable[typeid] = num === size ? Infinity : num
  },
  'POST /api/pos/confirmPackage': (call) => {
    const { dishesallnum, dishesallprice } = setMealOf(call)
    if (!dishesallnum) throw new Refusal('请先添加菜品')
    return answer({ msg: '套餐已保存', data: { price: dishesallprice } })
  },
}

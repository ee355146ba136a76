/** What the lists and the counter know of a coupon product, whatever its kind. */
import type { MealGroup } from '@/common/api/records/writeOff'
import { fromCents, listOf, toCents } from '@/common/values'
import type { Call } from '../../domain'
import { setMealOf } from './setMeals'
import { couponsOf, type DemoCoupon, recordOf } from './store'

/** Approved and switched on. */
export const liveProducts = ({ world, shopId }: Call) =>
  couponsOf(world, shopId).filter(
    ({ quan_status, record }) => quan_status === 2 && Number(record.status) === 1,
  )

function mealOf(call: Call, { id, kind, record }: DemoCoupon): MealGroup[] {
  if (kind === 3)
    return listOf(setMealOf(call, id).choicedishes).map(({ type_name, goodsid }) => ({
      type: type_name,
      goods: listOf(goodsid).map(({ name, count }) => ({ name, num: count })),
    }))
  return kind === 4 || kind === 7 ? [{ type: '套餐内容', goods: listOf(record.goods_json_juan) }] : []
}

/** Yuan: what the customer pays, and what that is worth. Nothing for a coupon that only takes something off. */
function pricesOf({ kind, record }: DemoCoupon) {
  const { controlcontent, limitcontent, actual_payment, juan_money, cost } = record
  if (kind === 3) return [controlcontent, limitcontent]
  if (kind === 4) return [actual_payment, limitcontent]
  if (kind === 6 || kind === 7) return [controlcontent, juan_money]
  if (kind !== 999) return undefined
  return [Number(record.type) === 2 ? (Number(juan_money) * Number(cost)) / 10 : cost, juan_money]
}

export function termsOf(call: Call, coupon: DemoCoupon) {
  const prices = pricesOf(coupon)
  const [paid, worth] = prices ?? []
  return {
    name: String(recordOf(call, coupon).name),
    isGroupBuy: Boolean(prices),
    paid: fromCents(toCents(paid)),
    worth: fromCents(toCents(worth)),
    meal: mealOf(call, coupon),
  }
}

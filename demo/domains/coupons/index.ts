import { fromCents, toCents } from '@/common/values'
import { answer, type Call, type Domain } from '../../domain'
import { handOverSetMeal, setMealOperations } from './setMeals'
import { couponById, recordOf, saveCoupon } from './store'

const GROUP_BUY = 3
const VOUCHER_PACK = 999

const read = (idKey: string) => (call: Call) => recordOf(call, couponById(call, call.params[idKey]))

/** The two group-buy forms send no kind: it follows from the operation. */
const save = (idKey: string, ownKind?: number) => (call: Call) => {
  const isNew = !Number(call.params[idKey])
  const { id, kind } = saveCoupon(call, Number(call.params.controltype ?? ownKind), call.params[idKey])
  if (isNew && kind === GROUP_BUY) handOverSetMeal(call, id)
  return answer({ msg: isNew ? '创建成功，等待审核' : '修改成功' })
}

export const operations: Domain = {
  'GET /api/pos/sureShopGoods': read('goodsjuanid'),
  'POST /api/pos/sureShopGoods': save('goodsjuanid'),
  'GET /api/pos/groupCoupon': read('id'),
  'POST /api/pos/groupCoupon': save('id', GROUP_BUY),
  'GET /api/pos/reservationCoupon': read('id'),
  'POST /api/pos/reservationCoupon': save('id'),
  'GET /api/pos/shopJuanOperation': read('id'),
  'POST /api/pos/shopJuanOperation': save('id', VOUCHER_PACK),
  'GET /api/pos/choiceShopGoods': () => {},
  /** One percent of the threshold, and at least 0.10 yuan. */
  'GET /api/pos/getMoneyScore': ({ params }) => ({
    get_score: fromCents(Math.max(toCents(String(params.limitcontent)) / 100, 10)),
  }),
  ...setMealOperations,
}

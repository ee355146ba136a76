/*
 * Offers reading and saving for several kinds of coupon through two handler factories, `read` and
 * `save`, and adds the operations for set meals, sold coupons and writing off. The kinds differ
 * only in the name of the id parameter and in a fixed kind for forms that send none. A saved
 * coupon comes back from `saveCoupon` with its id and kind, which decide whether a set meal has to
 * be handed over to it. The `approveCoupons` control stands in for the review.
 */
import { fromCents, toCents } from '@/common/values'
import { answer, type Call, type Controls, type Domain, type SamplePage } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { sampleOrderId } from '../orders/store'
import { handOverSetMeal, setMealOperations } from './setMeals'
import { soldOperations } from './sold'
import { couponById, couponsOf, recordOf, saveCoupon } from './store'
import { writeOffOperations } from './writeOff'

const GROUP_BUY = 3
const VOUCHER_PACK = 999

/**
 * The id parameter is goodsjuanid for one form and id for the others, so its name is fixed when
 * the table is built and its value is read on each call.
 */
const read = (idKey: string) => (call: Call) => recordOf(call, couponById(call, call.params[idKey]))

/** The two group-buy forms send no kind: it follows from the operation. */
const save = (idKey: string, ownKind?: number) => (call: Call) => {
  // A missing, empty or zero id means a new coupon, since Number gives NaN or 0 for these.
  const isNew = !Number(call.params[idKey])
  // A kind sent with the form wins; `ownKind` is used only when controltype is absent.
  const { id, kind } = saveCoupon(call, Number(call.params.controltype ?? ownKind), call.params[idKey])
  // The set meal can be handed over only now, because a new coupon has no id before it is saved.
  // Editing an existing one does not repeat the step.
  if (isNew && kind === GROUP_BUY) handOverSetMeal(call, id)
  return answer({ msg: isNew ? '创建成功，等待审核' : '修改成功' })
}

/**
 * In getMoneyScore a threshold of 50.00 is 5000 cents and gives 0.50, while 5.00 would give 5
 * cents and is raised to 0.10. The three tables spread at the end would replace an entry above
 * that had the same key.
 */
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
  ...soldOperations,
  ...writeOffOperations,
}

export const controls: Controls = {
  approveCoupons(world, { shop = SAMPLE_SHOP }) {
    // Only coupons with quan_status 0 move on to 2, so other states are kept and a second run
    // changes nothing.
    for (const coupon of couponsOf(world, Number(shop))) if (coupon.quan_status === 0) coupon.quan_status = 2
  },
}

const writtenOff = sampleOrderId(({ is_verification }) => is_verification === 1)
/**
 * The negation accepts an order whose is_verification is 0 as well as one where it is not set.
 */
const completed = sampleOrderId(({ status, is_verification }) => status === 3 && !is_verification)

export const pages: SamplePage[] = [
  { address: 'package/activity/businessCircle/index/index?id=701&type=1', text: '到店吃粥，满50减8' },
  { address: 'package/activity/businessCircle/optGoods/optGoods?id=0', text: '鲜虾砂锅粥' },
  { address: 'package/activity/groupPurchaseCoupon/index/index?id=703&type=1', text: '招牌双人餐' },
  { address: 'package/activity/groupPurchaseCoupon/setMeal/setMeal?id=703', text: '虾饺皇' },
  { address: 'package/activity/exclusive/index/index?id=704&type=1', text: '暖胃三件套' },
  { address: 'package/activity/customers/index/index?id=706&type=1', text: '回头客' },
  { address: 'package/activity/reserve/index/index?id=708&type=0', text: '06:30~09:30' },
  { address: 'package/activity/voucher/index/index?id=710&type=1', text: '￥45.00' },
  { address: 'package/activity/detailIndex/index?id=701&type=1&name=满50减8元', text: '无限制' },
  { address: `package/shop/activity/post/index?id=${completed}`, text: '招牌双人餐' },
  { address: 'package/GroupCancellation/GroupCancellation?shopid=1001', text: '扫码核销' },
  { address: 'package/GroupCancellation/WriteOffConfirmation?id=70301&type=3', text: '虾饺皇' },
  { address: 'package/GroupCancellation/gropNotes', text: '街坊自选套餐' },
  { address: `package/GroupCancellation/gropMsg?id=${writtenOff}`, text: '周敏' },
]

/** The flash sale and the free meal. */
import type { CrushedCoupon, CrushedEntry } from '@/common/api/records/campaigns'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { liveProducts, termsOf } from '../coupons/products'
import { newId } from '../goods/catalogue'
import { idsOf } from '../orders/store'

/**
 * `couponId` ties an entry to its coupon. A coupon in one promotion can still be chosen for the
 * other, as `choosable` looks only at entries of the kind asked for.
 */
interface Entry extends CrushedEntry {
  couponId: number
  isFreeMeal: boolean
}

const samples = (): Entry[] => [
  { crushed_id: 7, couponId: 707, isFreeMeal: false, name: '粥&小菜 100%现熬', money: '19.9', num: 10 },
  { crushed_id: 9, couponId: 704, isFreeMeal: true, name: '暖胃三件套', num: 5, iffective: 7 },
]

/**
 * The array sits in an object so that deleting can put a new one in its place.
 */
const storeOf = ({ world, shopId }: Call) =>
  world.slice(`crushed ${shopId}`, () => ({ entries: shopId === SAMPLE_SHOP ? samples() : [] }))

const entriesOf = (call: Call, isFreeMeal: boolean) =>
  storeOf(call).entries.filter((entry) => entry.isFreeMeal === isFreeMeal)

/** Coupons that cost the customer something, and have not joined yet. */
const choosable = (call: Call, isFreeMeal: boolean): (CrushedCoupon & { id: number })[] =>
  liveProducts(call)
    .map((coupon) => ({ id: coupon.id, ...termsOf(call, coupon) }))
    .filter(
      ({ id, paid }) => Number(paid) && !entriesOf(call, isFreeMeal).some(({ couponId }) => couponId === id),
    )
    .map(({ id, name, paid }) => ({ id, name, max: paid, new_member_limit: 0, is_new_member: 0, is_top: 0 }))

/**
 * Hands the entry back so that the check can stand inside an expression. For quantity and
 * validity, `Number` turns an empty text into 0 and a missing value into NaN, and both are
 * refused.
 */
function checked(entry: Entry) {
  if (!entry.isFreeMeal && !entry.money) throw new Refusal('请输入秒杀后实付金额')
  if (!Number(entry.num)) throw new Refusal('请输入数量')
  if (entry.isFreeMeal && !Number(entry.iffective)) throw new Refusal('请输入活动有效期')
  return entry
}

export const crushed: Domain = {
  'GET /api/pos/choiceCrushedJuan': (call) => {
    // 1 and 2 are the flash sale, 3 and 4 the free meal; odd values list coupons to choose from,
    // even ones the entries already made.
    const type = Number(call.params.type)
    return { list: type % 2 ? choosable(call, type > 2) : entriesOf(call, type > 2) }
  },
  'GET /api/pos/setCrushed': (call) => {
    const rows = JSON.parse(String(call.params.set_list)) as (CrushedEntry & { id: number })[]
    if (!rows.length) throw new Refusal('请选择参加活动的券')
    // Here 2 means the free meal, unlike in the listing above.
    const isFreeMeal = Number(call.params.type) === 2
    // All rows are checked before `unshift`, so one refused row keeps the whole selection out.
    const entries = rows.map(({ id, name, money, num, iffective }) =>
      checked({ crushed_id: newId(call.world), couponId: id, isFreeMeal, name, money, num, iffective }),
    )
    storeOf(call).entries.unshift(...entries)
    return answer({ msg: '参与成功' })
  },
  'GET /api/pos/updateCrushed': (call) => {
    const { crushed_id, ...changes } = call.params
    const entry = storeOf(call).entries.find((one) => one.crushed_id === Number(crushed_id))
    if (!entry) throw new Refusal('活动不存在')
    // Checks a merged copy first, so a refusal leaves the stored entry as it was.
    Object.assign(entry, checked({ ...entry, ...changes }))
    return answer({ msg: '修改成功' })
  },
  'GET /api/pos/delCrushed': (call) => {
    const ids = idsOf(call.params.crushed_ids)
    if (!ids.length) throw new Refusal('请选择要删除的活动')
    const store = storeOf(call)
    // Ids that match no entry are passed over without a refusal.
    store.entries = store.entries.filter(({ crushed_id }) => !ids.includes(Number(crushed_id)))
    return answer({ msg: '删除成功' })
  },
}

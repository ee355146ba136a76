/*
 * Stores the promotions of every shop in one shared record and serves a read and a save route for
 * each kind, both made by `promotion`. `keyOf` joins shop, kind and, where needed, goods or
 * delivery way, so a read finds a save just when both carry the same parameters. The goods listing
 * looks into the same record, so a saved discount shows in the next listing.
 */
import dayjs from 'dayjs'
import type { MenuGoods } from '@/common/api/records/menu'
import type {
  DeliveryFeeReduction,
  DiscountedGoods,
  GoodsDiscount,
  NewCustomerReduction,
  PayCampaign,
  PromotionTerms,
  StagedPromotion,
  Stored,
} from '@/common/api/records/promotions'
import { dayFromToday } from '@/common/dates'
import { fromCents, listOf, toCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { inMenuForm } from '../counter/menu'
import { goodsOnSale } from '../goods/catalogue'
import { shopOf } from '../shop'

/**
 * The length in days is left out because reading derives it from the two dates.
 */
type Saved<Promotion> = Omit<Promotion, 'startendtime'>

/** By "<shop>:<kind>", followed by the goods or the way where a shop has several. Other kinds start unset. */
function samples(): Record<string, Saved<PromotionTerms>> {
  // Day -10 to day +20 makes the 30 days that a read reports for these samples.
  const terms = { starttime: dayFromToday(-10), endtime: dayFromToday(20), status: 1 }
  const schedule = { ...terms, auto_delay: 2, time_arr: { time_slot: 999, limittime: '1,2,3,4,5,6,7' } }
  const newCustomers: Saved<NewCustomerReduction> = { ...terms, controlcontent: '5.00' }
  const payTheBill: Saved<PayCampaign> = { ...schedule, controlcontent: '9.5' }
  // This `time_arr` replaces the one from `schedule` as a whole, so both of its fields have to be
  // given again.
  const fullReduction: Saved<StagedPromotion> = {
    ...schedule,
    time_arr: { time_slot: '11:00~13:30', limittime: '1,2,3,4,5' },
    stage: [
      { full: '40', reduction: '4' },
      { full: '80', reduction: '10' },
    ],
  }
  const discount: Saved<GoodsDiscount> = {
    ...schedule,
    price_calculation: 1,
    controlcontent: '8.8',
    to_user: 1,
    per_limit: 2,
    everyday_status: 2,
    everyday_num: 30,
  }
  const deliveryFee: Saved<DeliveryFeeReduction> = {
    ...schedule,
    limitcontent: '',
    controlcontent: 2,
    distance_stage: null,
  }
  // The keys must equal what `keyOf` builds, or the samples are never found.
  return {
    '1001:newCusReduction': newCustomers,
    '1001:payCampaign': payTheBill,
    '1001:fullReduct': fullReduction,
    '1001:disGoProducts:102': discount,
    '1001:deliveryFee:1': deliveryFee,
  }
}

const promotions = (world: World) => world.slice('promotions', samples)

function keyOf(call: Call, kind: string, which?: unknown) {
  // Zero, missing and non-numeric shop ids are all refused here, before the shop is looked up.
  if (!Number(call.params.shopid)) throw new Refusal('店铺不存在')
  // Dropping falsy parts keeps a kind without a third part at "1001:payCampaign", with no trailing
  // colon.
  return [shopOf(call, call.params.shopid).id, kind, which].filter(Boolean).join(':')
}

/** The two operations of a promotion; `by` names the parameter that tells several of a shop apart. */
const promotion = (kind: string, by = ''): Domain => ({
  [`GET /api/pos/${kind}`]: (call): Stored<PromotionTerms> => {
    const saved = promotions(call.world)[keyOf(call, kind, call.params[by])]
    // Set after the spread so that a length saved with the parameters cannot replace the computed
    // one. A promotion never saved reads as null.
    return saved ? { ...saved, startendtime: dayjs(saved.endtime).diff(saved.starttime, 'day') } : null
  },
  [`POST /api/pos/${kind}`]: (call) => {
    // A save replaces the entry as a whole: fields left out of the request are gone, not kept from
    // before.
    promotions(call.world)[keyOf(call, kind, call.params[by])] = call.params as Saved<PromotionTerms>
    return answer({ msg: '保存成功' })
  },
})

function withDiscount(call: Call, goods: MenuGoods): DiscountedGoods {
  const saved = promotions(call.world)[keyOf(call, 'disGoProducts', goods.id)] as Stored<GoodsDiscount>
  if (!saved) return goods
  const [cost, value] = [toCents(goods.cost), Number(saved.controlcontent)]
  // With calculation 1 the value is a rate in tenths: a cost of 20.00 at 8.8 gives 2000 * 8.8 / 10
  // = 1760 cents. Otherwise the value is the new price itself.
  const cents = saved.price_calculation === 1 ? (cost * value) / 10 : toCents(value)
  // The rate is worked out again from the prices, so a fixed price gets one too: 15.00 on a cost
  // of 20.00 shows as 7.5.
  return { ...goods, controlcontent: ((cents / cost) * 10).toFixed(1), discount: fromCents(cents) }
}

/**
 * The listing takes its goods from `call.shopId`, but discounts are keyed by the `shopid`
 * parameter, so a request for a shop with goods must carry both.
 */
export const storePromotions: Domain = {
  ...promotion('fullReduct'),
  ...promotion('fullReturn'),
  ...promotion('newCusReduction'),
  ...promotion('payCampaign'),
  ...promotion('disGoProducts', 'goodsid'),
  ...promotion('deliveryFee', 'delivery_way'),
  'GET /api/pos/shopGoodList': (call) =>
    inMenuForm(call, goodsOnSale(call.world, call.shopId)).map((category) => ({
      ...category,
      det: listOf(category.det).map((goods) => withDiscount(call, goods)),
    })),
}

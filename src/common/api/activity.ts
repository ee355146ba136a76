import { call, get, HTTP, type Id, type PageData, post } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'
import type {
  CashBatch,
  CashRule,
  CrushedCoupon,
  CrushedEntry,
  LotteryRow,
  PrizeCoupon,
  StoredLottery,
} from './records/campaigns'
import type { CouponFigures, CouponProduct, CouponRecord, SetMeal, SoldCoupon } from './records/coupon'
import type { MenuCategory } from './records/menu'
import type {
  Article,
  DeliveryFeeReduction,
  DiscountedGoods,
  GoodsDiscount,
  NewCustomerReduction,
  PayCampaign,
  StagedPromotion,
  Stored,
} from './records/promotions'
import type { MealGroup, WriteOffDetail, WriteOffPage } from './records/writeOff'

/** What every promotion of the shop has. */
type Terms = 'shopid' | 'starttime' | 'endtime' | 'status' | 'auto_delay' | 'time_arr'

class Activity extends HTTP {
  // Store promotions

  /** The shop's spend-and-reduce promotion. */
  getFullReduct(shopid: Id) {
    return this.request<Stored<StagedPromotion>>({ url: '/api/pos/fullReduct', data: { shopid } })
  }

  /** Saves the spend-and-reduce promotion. */
  setFullReduct = post<unknown, Terms | 'stage'>('/api/pos/fullReduct')

  /** The spend-and-return promotion. */
  getFullReturn(shopid: Id) {
    return this.request<Stored<StagedPromotion>>({ url: '/api/pos/fullReturn', data: { shopid } })
  }

  /** Saves the spend-and-return promotion. */
  setFullReturn = post<unknown, Terms | 'stage'>('/api/pos/fullReturn')

  /** The discount of a goods item. */
  getDisProducts(shopid: Id, goodsid: Id) {
    return this.request<Stored<GoodsDiscount>>({ url: '/api/pos/disGoProducts', data: { shopid, goodsid } })
  }

  /** Saves the discount of a goods item: by rate (1) or by price (2). */
  setDisProducts = post<
    unknown,
    | Terms
    | 'goodsid'
    | 'price_calculation'
    | 'controlcontent'
    | 'to_user'
    | 'per_limit'
    | 'everyday_status'
    | 'everyday_num'
  >('/api/pos/disGoProducts')

  /** The new-customer reduction. */
  getNewCusReduction(shopid: Id) {
    return this.request<Stored<NewCustomerReduction>>({ url: '/api/pos/newCusReduction', data: { shopid } })
  }

  /** Saves the new-customer reduction. */
  setNewCusReduction = post<unknown, 'shopid' | 'starttime' | 'endtime' | 'status' | 'controlcontent'>(
    '/api/pos/newCusReduction',
  )

  /** The delivery-fee reduction of one delivery way. */
  getDeliveryFee = get<Stored<DeliveryFeeReduction>, 'shopid' | 'delivery_way'>('/api/pos/deliveryFee')
  /** Saves the delivery-fee reduction. */
  deliveryFee = post<unknown, Terms | 'delivery_way' | 'limitcontent' | 'controlcontent' | 'distance_stage'>(
    '/api/pos/deliveryFee',
  )

  /** Whether the pay-the-bill offer is on (1). */
  getPayCampaignOpen(shopid: Id) {
    return this.request<number>({ url: '/api/pos/payCampaignOpen', data: { shopid } })
  }

  /** Switches the pay-the-bill offer on (1) or off (2). */
  payCampaignOpen(shopid: Id, isOpen: number) {
    return this.request({ url: '/api/pos/payCampaignOpen', method: 'POST', data: { shopid, isOpen } })
  }

  /** The pay-the-bill offer. */
  getPayCampaign(shopid: Id) {
    return this.request<Stored<PayCampaign>>({ url: '/api/pos/payCampaign', data: { shopid } })
  }

  /** Saves the pay-the-bill offer. */
  setPayCampaign = post<
    unknown,
    Terms | 'price_calculation' | 'best_offer' | 'limitcontent' | 'controlcontent'
  >('/api/pos/payCampaign')

  /** The shop's promotions that run (1), wait (2) or have ended (3). */
  storeActivities = get<unknown, 'shopid' | 'status'>('/api/pos/storeActivities')

  // Coupon products

  /** One page of the shop's coupon products. */
  goodsJuanActivities = get<PageData<CouponProduct>, 'page' | 'shopid'>('/api/pos/goodsJuanActivities')
  /** One coupon product. */
  goodsJuanDetail = get('/api/pos/goodsJuanDetail')

  /** How many of a coupon were offered, sold and written off. */
  goodsJuanStatistics = get<CouponFigures, 'shopid' | 'id' | 'type'>('/api/pos/goodsJuanStatistics')

  /** One page of a coupon product's buyers. */
  goodsJuanDetailPay = get<PageData<SoldCoupon>, 'shopid' | 'id' | 'type' | 'page'>(
    '/api/pos/goodsJuanDetailPay',
  )
  /** The write-off records of a coupon product. */
  couponWriteOff = get<unknown, 'shopid' | 'id' | 'status'>('/api/pos/couponWriteOff')
  /** Deletes a coupon product. */
  delCoupon = get<unknown, 'shopid' | 'juan_id' | 'type'>('/api/pos/delCoupon')

  /** The service fee (yuan) of a coupon that is being set up. */
  getMoneyScore = get<
    { get_score: number | string },
    'controlcontent' | 'controltype' | 'limitcontent' | 'product' | 'goods'
  >('/api/pos/getMoneyScore')

  /** The members whose channels can hand out coupons, and the days of the claim rule. */
  clerkList() {
    return this.request<unknown, { coupon_data: MaybeList<{ id: Id; uid: Id }>; set: number }>({
      url: '/api/pos/clerkList',
    })
  }

  /** The shop's goods to choose from, by category. */
  shopGoodList(shopid: Id) {
    return this.request<MaybeList<MenuCategory<DiscountedGoods>>>({
      url: '/api/pos/shopGoodList',
      data: { shopid },
    })
  }

  // Vouchers, group-buy, business-circle and reservation coupons

  /** One voucher pack. */
  getShopJuanOperation(shopid: Id, id: Id = 0) {
    return this.request<CouponRecord>({ url: '/api/pos/shopJuanOperation', data: { shopid, id } })
  }

  /** Saves a voucher pack. */
  setShopJuanOperation = post('/api/pos/shopJuanOperation')

  /** One group-buy coupon. */
  getGroupCoupon(shopid: Id, id: Id) {
    return this.request<CouponRecord>({ url: '/api/pos/groupCoupon', data: { shopid, id } })
  }

  /** Saves a group-buy coupon. */
  groupCoupon = post('/api/pos/groupCoupon')

  /** Chooses a goods item and its options (ids joined by commas) for a business-circle coupon. */
  choiceShopGoods(shopid: Id, goods: Id, product: string) {
    return this.request({ url: '/api/pos/choiceShopGoods', data: { shopid, goods, product } })
  }

  /** One business-circle coupon. */
  getSureShopGoods(shopid: Id, goodsjuanid: Id) {
    return this.request<CouponRecord>({ url: '/api/pos/sureShopGoods', data: { shopid, goodsjuanid } })
  }

  /** Saves a business-circle coupon. */
  sureShopGoods = post('/api/pos/sureShopGoods')
  /** One reservation coupon. */
  getReservationCoupon = get<CouponRecord, 'id' | 'shopid'>('/api/pos/reservationCoupon')
  /** Saves a reservation coupon. */
  reservationCoupon = post('/api/pos/reservationCoupon')

  // Set-meal dishes

  /** Starts the choice of dishes for a set meal. */
  addDishes(shopid: Id, id: Id = 0) {
    return this.request({ url: '/api/pos/addDishes', method: 'POST', data: { shopid, id } })
  }

  /** The dishes chosen for a set meal. */
  choicedDishesList(shopid: Id, id: Id) {
    return this.request<SetMeal>({ url: '/api/pos/choicedDishesList', method: 'POST', data: { shopid, id } })
  }

  /** Adds (1) or removes (2) one of a dish. */
  deleteOrAddDishes = post<unknown, 'shopid' | 'goodsid' | 'typeid' | 'status' | 'id' | 'ggids'>(
    '/api/pos/deleteOrAddDishes',
  )

  /** Sets how many of a group's dishes the set meal holds. */
  fillInNum = post<unknown, 'shopid' | 'typeid' | 'num' | 'id'>('/api/pos/fillInNum')

  /** Confirms the set meal; answers with its price. */
  confirmPackage(shopid: Id, id: Id = 0) {
    const data = { shopid, id }
    return this.request<{ price: string }>({ url: '/api/pos/confirmPackage', method: 'POST', data })
  }

  // Flash sale and free meal

  /** The coupons that can join the flash sale (1) or the free meal (3). */
  choiceCrushedJuanAll = get<{ list: CrushedCoupon[] }, 'type'>('/api/pos/choiceCrushedJuan')
  /** The coupons in the flash sale (2) or the free meal (4). */
  choiceCrushedJuan = get<{ list: CrushedEntry[] }, 'type'>('/api/pos/choiceCrushedJuan')
  /** Lets coupons (JSON text) join the flash sale, or with type 2 the free meal. */
  setCrushed = get<unknown, 'set_list' | 'type'>('/api/pos/setCrushed')
  /** Changes a coupon in the flash sale or the free meal. */
  updateCrushed = get<unknown, 'crushed_id' | 'money' | 'num' | 'iffective'>('/api/pos/updateCrushed')
  /** Takes coupons (ids joined by commas) out of the flash sale, or with type 2 of the free meal. */
  delCrushed = get<unknown, 'crushed_ids' | 'type'>('/api/pos/delCrushed')

  // New-store cash coupons

  /** How many merchants take part in each time slot. */
  cashCouponfp(shopid: Id) {
    return this.request<{ first: number; second: number; third: number }>({
      url: '/api/pos/cashCouponfp',
      data: { shopid },
    })
  }

  /** The coupons in force; without an id there are none. */
  cashCouponRule = call<Partial<CashRule> | null>('/api/pos/cashCouponRule')

  /** Issues cash coupons, or changes the issue with that id. */
  cashCouponAdd = post<
    unknown,
    | 'id'
    | 'shopid'
    | 'quannum'
    | 'quannum1'
    | 'morning_num'
    | 'noon_num'
    | 'night_num'
    | 'cost'
    | 'limitcost'
    | 'cash_type'
    | 'yxtime'
    | 'is_reserve'
  >('/api/pos/cashCouponAdd')

  /** Asks to cancel the release. */
  ReleaseCancel = call('/api/pos/ReleaseCancel')

  /** One page of released cash coupons. */
  cashCouponOList(shopid: Id, page: number) {
    return this.request<PageData<CashBatch>>({ url: '/api/pos/cashCouponOList', data: { shopid, page } })
  }

  /** Withdraws released cash coupons (operation 1). */
  cashCouponWithdraw(shopid: Id, operation: number, id: Id) {
    return this.request({ url: '/api/pos/cashCouponWithdraw', data: { shopid, operation, id } })
  }

  // Lotteries

  /** One page of the shop's lotteries; counts lotteries, not pages. */
  shopDrawList = get<PageData<LotteryRow>, 'page' | 'limit'>('/api/pos/shopDrawList')
  /** One lottery. */
  drawInfo = get<StoredLottery, 'id'>('/api/pos/drawInfo')

  /** Saves a lottery; an empty id makes a new one. */
  drawCreate = post<
    unknown,
    'id' | 'draw_name' | 'start_time' | 'end_time' | 'limit_num' | 'reward_list' | 'channel_ids'
  >('/api/pos/drawCreate')

  /** Deletes a lottery. */
  drawDelete = get<unknown, 'id'>('/api/pos/drawDelete')
  /** Starts or stops a lottery. */
  shopDrawArrive = get<unknown, 'id'>('/api/pos/shopDrawArrive')
  /** The coupons that can be prizes. */
  shopDrawJuanList = call<PrizeCoupon[]>('/api/pos/shopDrawJuanList')
  /** The balance (yuan) for red-packet prizes. */
  drawBalance = call<number | string>('/api/pos/drawBalance')

  // Sending and write-off

  /** Sends a coupon to an order's customer. */
  issuingCoupon = get<unknown, 'orderid' | 'juan_id' | 'type'>('/api/pos/issuingCoupon')
  /** The set meal behind a scanned coupon. */
  couponGoods = get<MealGroup[], 'id' | 'type'>('/api/pos/couponGoods')
  /** Writes a scanned coupon off; answers with the id of the order it makes. */
  delCouponOrder = get<Id, 'juan_id' | 'type' | 'id' | 'code'>('/api/pos/delCouponOrder')
  /** One page of write-off records. */
  couponDelList = get<WriteOffPage, 'page' | 'code' | 'loadMore'>('/api/pos/couponDelList')

  /** One write-off record. */
  couponDelInfo(id: Id) {
    return this.request<WriteOffDetail>({ url: '/api/pos/couponDelInfo', data: { id } })
  }

  /** Reverses a write-off. */
  cancelCoupon(id: Id) {
    return this.request({ url: '/api/pos/cancelCoupon', data: { id } })
  }

  /** Takes back the write-off of one coupon of an order. */
  memberCouponCancel = get<unknown, 'id' | 'type' | 'order_id'>('/api/pos/memberCouponCancel')

  /** Writes a set meal (3) or a voucher (999) off against an order; answers with its value. */
  goodsJuanDetailDel = get<{ money: number | string }, 'shopid' | 'id' | 'type' | 'order_id'>(
    '/api/pos/goodsJuanDetailDel',
  )

  /** Whether the shop can write coupons off (1). */
  getCouponSwitch = call<number>('/api/pos/getCouponSwitch')

  // Help articles

  /** One page of articles to read first (1) or common questions (2). */
  articleList = get<{ list: Article[] }, 'page' | 'type'>('/api/oneself/articleList')
}

export const activityApi = new Activity()

/*
 * Merges the route tables of the promotion features into one `operations` map and adds two small
 * read routes of its own. Keys are the HTTP method plus the path, and a later spread wins, so two
 * tables sharing a key would silently leave just the last handler.
 */
import type { Domain, SamplePage } from '../../domain'
import { shopOf } from '../shop'
import { articles } from './articles'
import { cashCoupons } from './cashCoupons'
import { crushed } from './crushed'
import { lotteries } from './lotteries'
import { storePromotions } from './storePromotions'

/**
 * The campaign flag falls back to 1 just for null or undefined, so a stored 0 survives. An article
 * type without a list gives an empty list.
 */
export const operations: Domain = {
  ...storePromotions,
  ...crushed,
  ...lotteries,
  ...cashCoupons,
  'GET /api/pos/payCampaignOpen': (call) => shopOf(call, call.params.shopid).pay_campaign_open ?? 1,
  'GET /api/oneself/articleList': ({ params }) => ({ list: articles[Number(params.type)] ?? [] }),
}

/**
 * An address is no unique key: the first appears again for the clerk account with another text.
 * Ids such as 102 and 801 point at the seeded discount and the first seeded lottery.
 */
export const pages: SamplePage[] = [
  { address: 'package/activity/index/index', text: '买单优惠' },
  { address: 'package/activity/index/index', account: 'clerk', text: '您不是店主' },
  { address: 'package/activity/fullReduction/index/index', text: '11:00~13:30' },
  { address: 'package/activity/fullReduction/timeInterval/timeInterval', text: '周日' },
  { address: 'package/activity/fullReturn/index/index', text: '每天 全天' },
  { address: 'package/activity/discount/index/index', text: '8.8 折' },
  { address: 'package/activity/discount/discount/discount?id=102', text: '30天' },
  { address: 'package/activity/deliveryFee/index/index', text: '30天' },
  { address: 'package/activity/newCustomers/index/index', text: '30天' },
  { address: 'package/activity/payCampaignOpen/index/index', text: '9.5' },
  { address: 'package/activity/flashKilling/index/index', text: '点击选择参加秒杀活动的券' },
  { address: 'package/activity/overlord/index/index', text: '点击选择参加霸王餐活动的券' },
  { address: 'package/activity/lottery/index/index', text: '周年店庆幸运转盘' },
  { address: 'package/activity/lottery/index/create?id=801', text: '8.8元红包' },
  { address: 'package/activity/newStoreCashCoupon/index/index', text: '已有18家商家参与' },
  { address: 'package/activity/newStoreCashCoupon/Issue/Issue?type=1', text: '我要修改' },
  { address: 'package/activity/newStoreCashCoupon/releaseMe/releaseMe', text: '剩余17张' },
]

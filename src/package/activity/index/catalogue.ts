// @unocss-include
import type { PagePath } from '@/platform/navigation'

/**
 * One entry that a section of the catalogue can list. Both optional keys are left out where they
 * don't apply, so a reader has to treat a missing `needsT1` as false.
 */
export interface Campaign {
  badge: string
  label: string
  description?: string
  path: PagePath
  /** Customers pay for it, which takes the shop's T+1 payment. */
  needsT1?: boolean
}

/**
 * Stands apart from the lists because it is conditional: `catalogue` puts it in its section when
 * `hasPayTheBill` is true. Otherwise the section is still returned, with an empty list.
 */
const payTheBill: Campaign = {
  badge: '单',
  label: '买单优惠',
  description: '买单的描述文案',
  path: '/package/activity/payCampaignOpen/index/index',
}

/**
 * The label of each entry says whether the coupon is claimed for free or bought. `needsT1` is set
 * on the two group-buy entries.
 */
const coupons: Campaign[] = [
  { badge: '预', label: '预约优惠券(免费领)', path: '/package/activity/reserve/index/index' },
  { badge: '商', label: '商家发券(免费领)', path: '/package/activity/businessCircle/index/index' },
  { badge: '专', label: '专属优惠券(免费领)', path: '/package/activity/exclusive/index/index' },
  { badge: '锁', label: '小额锁客券(花钱买)', path: '/package/activity/customers/index/index' },
  {
    badge: '团',
    label: '团购套餐券(花钱买)',
    path: '/package/activity/groupPurchaseCoupon/index/index',
    needsT1: true,
  },
  { badge: '代', label: '团购代金券(花钱买)', path: '/package/activity/voucher/index/index', needsT1: true },
]

/**
 * The section made from these has no `subTitle`, unlike the other two.
 */
const activities: Campaign[] = [
  { badge: '秒', label: '秒杀活动', path: '/package/activity/flashKilling/index/index' },
  { badge: '霸', label: '霸王餐活动', path: '/package/activity/overlord/index/index' },
  { badge: '奖', label: '抽奖活动', path: '/package/activity/lottery/index/index' },
]

/** The other store promotions are not on offer here: only their addresses open them. */
export const catalogue = (hasPayTheBill: boolean) => [
  {
    title: '店铺优惠',
    subTitle: '设置店铺专属优惠，获店铺暴增收益',
    tone: 'bg-info-soft text-info',
    list: hasPayTheBill ? [payTheBill] : [],
  },
  { title: '优惠券', subTitle: '优惠券专属优惠', tone: 'bg-brand-soft text-brand-ink', list: coupons },
  { title: '平台活动', tone: 'bg-danger-soft text-danger', list: activities },
]

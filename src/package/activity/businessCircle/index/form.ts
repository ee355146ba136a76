/*
 * Describes the merchant coupon's form as data: how a record becomes a draft, which checks a draft
 * must pass, and what the fee query and the saved body contain. controltype, either REDUCTION or
 * GOODS, decides which checks and query fields apply. The functions further down work out which
 * issue channels can be picked.
 */
import { activityApi } from '@/common/api/activity'
import {
  bookingAndSlots,
  dailyLimit,
  delayHours,
  needs,
  oldCustomerPrice,
  referralCount,
  thresholdCheck,
} from '@/features/coupons/form/checks'
import type { Draft } from '@/features/coupons/form/draft'
import { ISSUED_FIELDS, readIssued, writeIssued } from '@/features/coupons/form/issued'
import { free, type Restriction } from '@/features/coupons/form/restrictions'
import { type FormSpec, USUAL_FIELDS } from '@/features/coupons/form/spec'

export const REDUCTION = 1
export const GOODS = 2

/**
 * A draft with identity set needs no channel.
 */
export const lacksIssueChannel = (draft: Draft) => !draft.identity && !draft.isuse_method.length

/**
 * The first item in goods wins; the draft's own goodsid and product count only while that list is
 * empty or undefined.
 */
const goodsOf = ({ goods: [chosen] = [], goodsid, product }: Draft) =>
  chosen ? { goodsid: chosen.id, product: chosen.product } : { goodsid, product }

export const merchantCoupon: FormSpec = {
  isPaid: false,
  defaults: { controltype: REDUCTION, iffective: 30 },
  fields: [...USUAL_FIELDS, ...ISSUED_FIELDS, 'use_method'],
  // The loaded item moves into goods and the two plain fields are reset, so emptying goods later
  // cannot bring the old item back through goodsOf. A record without goodsid gets id 0, which
  // counts as nothing chosen.
  read(record) {
    const { goodsid, product_ids, goods_name } = record
    const goods = [{ id: goodsid ?? 0, product: product_ids ?? '', name: goods_name }]
    return { ...readIssued(record), goods, goodsid: 0, product: '', startendtime: undefined }
  },
  // goodsOf is spread last so that its goodsid and product replace those from writeIssued.
  write: (draft, id) => ({ ...writeIssued(draft, id), ...goodsOf(draft) }),
  checks(draft) {
    const isReduction = draft.controltype === REDUCTION
    return [
      needs(draft.controlcontent, '请输入优惠金额或优惠折扣'),
      needs(draft.limitcontent, '请输入使用门槛', isReduction),
      ...oldCustomerPrice(draft, isReduction),
      thresholdCheck(draft, isReduction),
      needs(Number(goodsOf(draft).goodsid), '请选择商品', draft.controltype === GOODS),
      dailyLimit(draft),
      [lacksIssueChannel(draft), '请选择发放方式'],
      ...bookingAndSlots(draft),
      delayHours(draft),
      referralCount(draft),
    ]
  },
  // Without group_purchase there is nothing to ask. A reduction sends its threshold, a goods
  // coupon its item, with id 0 turned into empty text.
  feeQuery(draft) {
    const { group_purchase, controltype, controlcontent, limitcontent } = draft
    if (!group_purchase) return
    const { goodsid, product } = goodsOf(draft)
    return controltype === REDUCTION
      ? { limitcontent, controlcontent, controltype }
      : { controlcontent, controltype, product, goods: goodsid || '' }
  },
  load: (shopid, id) => activityApi.getSureShopGoods(shopid, id),
  save: activityApi.sureShopGoods,
}

/** An amount of one kind would be read as a discount in the other. */
export const emptiedByKind: Partial<Draft> = {
  controlcontent: '',
  old_customer_cost: '',
  old_customer_limit: '',
}

export const restrictions: Restriction[] = [
  free.promoters,
  free.groupBuy,
  { ...free.pinned, needs: 'group_purchase' },
  free.notAfterScan,
  free.soleSeller,
  free.notForJuniors,
  free.newCustomers,
  free.newShop,
  free.oldCustomerPrice,
  free.referral,
  free.noNewCustomers,
  free.weCom,
]

export const hasIssueChannels = (draft: Draft) =>
  !(draft.identity || draft.is_new_member || draft.is_top || draft.is_store || draft.group_purchase)

/** Issuing after an order (2) and issuing on a scan (6) exclude each other. */
const rivals: Record<string, string> = { 2: '6', 6: '2' }

/**
 * Returns a new list and leaves codes alone. A code without a rival displaces nothing, since
 * rivals[code] is then undefined and matches no entry.
 */
export const toggleIssueChannel = (codes: string[], code: string) =>
  codes.includes(code)
    ? codes.filter((one) => one !== code)
    : [...codes.filter((one) => one !== rivals[code]), code]

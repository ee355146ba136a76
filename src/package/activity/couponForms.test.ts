/*
 * Runs six coupon forms through the shared codec and checks what they send, what they refuse and
 * what they ask the fee with. The tables are keyed by form name, so a change to a shared default
 * or field list can show up in the rows of several forms. typed lays a row's fields over a new
 * draft, and sent turns a draft into the body that goes out. The remaining tests call the price,
 * restriction and issue channel helpers directly.
 */
import dayjs from 'dayjs'
import { describe, expect, test } from 'vitest'
import type { CouponRecord } from '@/common/api/records/coupon'
import { firstError } from '@/common/checks'
import { bodyOf, newDraft, readDraft } from '@/features/coupons/form/codec'
import type { Draft } from '@/features/coupons/form/draft'
import { free, isShown } from '@/features/coupons/form/restrictions'
import type { FormSpec } from '@/features/coupons/form/spec'
import { merchantCoupon, restrictions, toggleIssueChannel } from './businessCircle/index/form'
import { lockInCoupon } from './customers/index/form'
import { afterChoosing, exclusiveCoupon, MEAL } from './exclusive/index/form'
import { fullPrice, priceFields } from './exclusive/index/mealPrice'
import { groupBuyCoupon } from './groupPurchaseCoupon/index/form'
import { reservationCoupon } from './reserve/index/form'
import { offerOf, voucherPack } from './voucher/index/form'

/**
 * The keys double as the form names in the tables, so the compiler rejects a row whose form is not
 * listed here.
 */
const forms = {
  merchantCoupon,
  exclusiveCoupon,
  lockInCoupon,
  reservationCoupon,
  groupBuyCoupon,
  voucherPack,
}
type Name = keyof typeof forms

/**
 * The JSON round trip drops keys whose value is undefined, so the comparisons see just what a
 * request would carry. 1001 comes out as shopid, and id 0 belongs to a coupon that has not been
 * saved yet.
 */
const sent = (spec: FormSpec, draft: Draft, id = 0) =>
  JSON.parse(JSON.stringify(bodyOf(spec, draft, 1001, id))) as object
/**
 * The fields go on after newDraft has run, so a row can set a controltype or status that newDraft
 * would not take over from an unfinished form.
 */
const typed = (name: Name, fields: Partial<Draft>) => ({ ...newDraft(forms[name]), ...fields })

// toEqual compares the whole body, so a field that is added to a form or lost from it fails its
// row, not only a changed value.
describe('a new coupon sends exactly its own fields', () => {
  // A new coupon starts and ends on the current day, so the expected dates have to be computed.
  const today = dayjs().format('YYYY-MM-DD')
  const common = {
    shopid: 1001,
    status: 1,
    starttime: today,
    endtime: today,
    use_time_one: '周一',
    use_time_two: '周日',
    use_time_method: 1,
    part_time: [],
    is_subscribe: 0,
    is_only: 0,
    class_limit: 0,
    is_new_member: 0,
    is_new_shop: 0,
    lx_type: 0,
    lx_method: 1,
    lx_num: '',
    tagline: '',
    content: '',
  }
  // reservationCoupon builds on common instead, as it sends neither the two lx dates nor the
  // consume config. That config is compared as text, so the order of its keys matters.
  const usual = {
    ...common,
    lx_begin_time: today,
    lx_end_time: today,
    user_consume_config:
      '{"need_scan":0,"use_dates":[],"use_time_slots":[{"start":"00:00","end":"00:00"}],"exclude_dates":[],"is_exclusive":0}',
  }
  // Shared by the four forms that build on issued or meal; groupBuyCoupon and voucherPack send
  // only the few of these fields that their own rows name.
  const claimed = {
    controlcontent: '',
    limitcontent: '',
    juan_type: 1,
    take_effect_method: 0,
    take_effect_type: 1,
    take_effect_time: 0,
    identity: 0,
    new_member_limit: 0,
    is_top: 0,
    is_store: 0,
    is_old_member: 0,
    old_customer_cost: '',
    old_customer_limit: '',
    day_per_num: 1,
    limit_per_num: '',
    subscribe_day: '',
  }
  // These forms carry the coupon's id in goodsjuanid, where meal and groupBuy have id. The draft's
  // list of channels goes out as one comma-separated text, with all five codes chosen at first.
  const issued = {
    ...claimed,
    goodsjuanid: 0,
    use_type: 1,
    group_purchase: 0,
    is_care_wx: 0,
    week_per_num: '',
    quannum: '',
    active_limit: '',
    per_use_num: '',
    isuse_method: '1,2,3,4,5',
    channel_ids: '',
    goodsid: 0,
    product: '',
  }
  // Rows spread this first and then override it: lockInCoupon, for instance, replaces the empty
  // limitcontent with 0.
  const meal = {
    ...usual,
    ...claimed,
    id: 0,
    auto_delay: 2,
    iffective: 1,
    name: '',
    coupon_name: '',
    numberofdiners: '',
    goods_json_juan: [],
    imgurl: '',
    choice_type: 1,
    old_choice_type: 1,
    actual_payment: '',
    zekou: '',
    old_actual_payment: '',
    old_zekou: '',
  }
  const groupBuy = { ...usual, id: 0, auto_delay: 1, quannum: '', active_limit: '' }

  test.each<[Name, object]>([
    ['merchantCoupon', { ...usual, ...issued, controltype: 1, auto_delay: 1, iffective: 30, use_method: 1 }],
    [
      'reservationCoupon',
      {
        ...common,
        ...issued,
        controltype: 8,
        auto_delay: 2,
        iffective: 1,
        use_method: 4,
        name: '',
        rev_claim_type: 1,
      },
    ],
    [
      'exclusiveCoupon',
      {
        ...meal,
        controltype: 5,
        use_type: 1,
        use_order_type: 0,
        week_per_num: '',
        channel_ids: '',
        is_care_wx: 0,
      },
    ],
    [
      'lockInCoupon',
      { ...meal, controltype: 6, use_type: 3, limitcontent: 0, juan_money: '', juan_num: '', day_limit: '' },
    ],
    [
      'groupBuyCoupon',
      {
        ...groupBuy,
        use_type: 2,
        name: '',
        numberofdiners: '0~0',
        typeofmeal: 1,
        imgurl: '',
        limitcontent: '',
        controlcontent: '',
        iffective: '',
      },
    ],
    [
      'voucherPack',
      {
        ...groupBuy,
        use_type: 1,
        coupon_name: '',
        juan_money: '',
        juan_num: 1,
        type: 1,
        cost: '',
        day_limit: '',
        yxtime: 1,
        is_ziqu: 1,
        per_use_num: '',
      },
    ],
  ])('%s', (name, body) => expect(sent(forms[name], newDraft(forms[name]))).toEqual(body))
})

// Each row loads a record and saves it again under id 9, and the forms differ in what they keep.
// merchantCoupon turns a quannum of -1 into empty text and an is_top of 2 into 0, whereas
// groupBuyCoupon sends -1 back and lockInCoupon keeps an lx_type of 2. In the row with identity,
// five a day comes back as 1 and the channels come back empty. voucherPack reads type 0 as 2 and
// drops the unknown x from the consume config.
test.each<[Name, CouponRecord, object]>([
  [
    'merchantCoupon',
    { quannum: -1, is_only: '1', is_top: 2, status: 2, lx_type: 2, channel_ids: 7, product_ids: '3,4' },
    {
      quannum: '',
      is_only: 1,
      is_top: 0,
      status: 2,
      lx_type: 0,
      channel_ids: '7',
      product: '3,4',
      goodsjuanid: 9,
    },
  ],
  [
    'merchantCoupon',
    { identity: 1, day_per_num: 5, isuse_method: '1', iffective: 120 },
    { day_per_num: 1, active_limit: '1', per_use_num: '1', isuse_method: '', iffective: 1 },
  ],
  [
    'reservationCoupon',
    { use_method: 1, use_type: 3, take_effect_method: 0, take_effect_time: 5 },
    { use_method: 4, use_type: 3, take_effect_time: 0, id: 9, goodsjuanid: 9 },
  ],
  [
    'exclusiveCoupon',
    { controltype: '4', iffective: 30, limitcontent: '70.00', zekou: '8', number_of_diners: 2 },
    { controltype: 4, iffective: 30, limitcontent: '70.00', zekou: '8', numberofdiners: 2 },
  ],
  ['exclusiveCoupon', { part_time: '', goods_json_juan: '' }, { part_time: [], goods_json_juan: [] }],
  [
    'lockInCoupon',
    { controltype: 7, iffective: 15, limitcontent: '66', lx_type: 2, day_limit: 3 },
    { iffective: 15, limitcontent: '66', lx_type: 2, day_limit: 3 },
  ],
  [
    'groupBuyCoupon',
    { quannum: -1, lx_type: 1, use_type: 0, iffective: 365, type_of_meal: '3' },
    { quannum: -1, lx_type: 0, use_type: 2, iffective: 365, typeofmeal: 3 },
  ],
  [
    'voucherPack',
    { type: 0, yxtime: 30, user_consume_config: '{"use_dates":[3,1],"use_time_slots":[],"x":1}' },
    {
      type: 2,
      yxtime: 30,
      user_consume_config:
        '{"need_scan":0,"use_dates":[3,1],"use_time_slots":[{"start":"00:00","end":"00:00"}],"exclude_dates":[],"is_exclusive":0}',
    },
  ],
])('%s sends a loaded %j back', (name, record, body) => {
  const saved = sent(forms[name], readDraft(forms[name], { ...record, use_time_one: '' }), 9)
  expect(saved).toMatchObject(body)
  // toMatchObject looks only at the listed fields, so the absence needs its own assertion: an
  // empty use_time_one must be left out of the body, not sent as empty text.
  expect(saved).not.toHaveProperty('use_time_one')
})

/**
 * 999 is the highest threshold that passes for a reduction; a row below shows 999.5 being refused.
 */
const reduction = { controlcontent: '5', limitcontent: '999' }
/**
 * juan_money is the original price that cost must stay below: 49.9 passes and 50, being equal,
 * does not.
 */
const pack = { quannum: '9', day_limit: '1', active_limit: '0', juan_money: '50' }

// The message is that of the first failing check, so a row must fill in whatever the earlier
// checks ask for; undefined means that the draft passes. A limitcontent of 1000 with controltype 2
// is not held to the 999 limit and stops at the missing goods instead. The row that goes through
// readDraft shows that an empty isuse_method loads as an empty list; a list holding one empty text
// would count as a channel.
test.each<[Name, Partial<Draft>, string | undefined]>([
  ['merchantCoupon', {}, '请输入优惠金额或优惠折扣'],
  ['merchantCoupon', reduction, undefined],
  ['merchantCoupon', { ...reduction, limitcontent: '999.5' }, '使用门槛上限999'],
  ['merchantCoupon', { ...reduction, limitcontent: '1000', controltype: 2 }, '请选择商品'],
  ['merchantCoupon', { ...reduction, is_old_member: true, old_customer_cost: '2' }, '请输入老客使用门槛'],
  [
    'merchantCoupon',
    { ...reduction, isuse_method: readDraft(merchantCoupon, { isuse_method: '' }).isuse_method },
    '请选择发放方式',
  ],
  ['merchantCoupon', { ...reduction, isuse_method: [], identity: true }, undefined],
  ['merchantCoupon', { ...reduction, use_time_method: 2 }, '请输入添加每日可用时间段'],
  ['merchantCoupon', { ...reduction, lx_type: true, lx_num: 0 }, '请限制拉新人数'],
  ['exclusiveCoupon', { ...reduction, take_effect_method: 1 }, '请输入生效时间'],
  ['exclusiveCoupon', { controltype: 4, name: '套餐', zekou: '0' }, '请输入折扣'],
  ['lockInCoupon', { controltype: 7, name: '套餐' }, '请输入优惠金额'],
  [
    'lockInCoupon',
    { controlcontent: '1', is_old_member: true, day_per_num: 0, take_effect_method: 1 },
    undefined,
  ],
  ['reservationCoupon', { controlcontent: '1' }, '请输入满几次'],
  ['reservationCoupon', { ...reduction, is_old_member: true, lx_type: true }, undefined],
  [
    'groupBuyCoupon',
    { ...reduction, name: '套餐', quannum: '1', active_limit: '1', is_subscribe: true },
    '请输入提前预约天数',
  ],
  ['voucherPack', { ...pack, cost: '49.9' }, undefined],
  ['voucherPack', { ...pack, cost: '50' }, '售价必须小于原价'],
  ['voucherPack', { ...pack, cost: '49.9', type: 2 }, '折扣范围0~10之间'],
])('%s with %j is refused with %s', (name, fields, message) => {
  expect(firstError(forms[name].checks(typed(name, fields)))).toBe(message)
})

// In the second row the chosen item 9 wins over the draft's goodsid 7. exclusiveCoupon sends its
// now_cost of 110 as limitcontent, and lockInCoupon sends 0 there for controltype 6 but empty text
// for 7. Asking for nothing gives undefined, which differs from the empty query of
// reservationCoupon.
test.each<[Name, Partial<Draft>, object | undefined]>([
  ['merchantCoupon', reduction, undefined],
  [
    'merchantCoupon',
    { ...reduction, group_purchase: true, controltype: 2, goodsid: 7, goods: [{ id: 9, product: '91' }] },
    { controlcontent: '5', controltype: 2, product: '91', goods: 9 },
  ],
  [
    'exclusiveCoupon',
    { controltype: 4, now_cost: 110 },
    { limitcontent: 110, controlcontent: '', controltype: 4 },
  ],
  ['lockInCoupon', { controlcontent: '2' }, { limitcontent: 0, controlcontent: '2', controltype: 6 }],
  [
    'lockInCoupon',
    { controlcontent: '2', controltype: 7 },
    { limitcontent: '', controlcontent: '2', controltype: 7 },
  ],
  ['reservationCoupon', { group_purchase: true }, {}],
])('%s with %j asks for the fee with %j', (name, fields, query) => {
  // feeQuery is optional in a spec, so the call also gives undefined for a form that has none.
  expect(forms[name].feeQuery?.(typed(name, fields))).toEqual(query)
})

// zekou counts in tenths of the full price: 88 / 8.8 * 10 is 100, and 100 / 7.5 * 10 is 133.3 to
// one decimal. With choice_type 2 the reduction is added instead, and 88.88 + 11.1 = 99.98 is cut
// to 99.9, not rounded to 100. A zekou of 0 gives empty text, while an empty payment leaves
// now_cost as it was.
test.each<[Partial<Draft>, number | string]>([
  [{ actual_payment: '88', zekou: '8.8' }, 100],
  [{ actual_payment: '100', zekou: '7.5' }, 133.3],
  [{ actual_payment: '88', zekou: '0', now_cost: 110 }, ''],
  [{ actual_payment: '', zekou: '8', now_cost: 110 }, 110],
  [{ actual_payment: '88.88', controlcontent: '11.1', choice_type: 2 }, 99.9],
])('the full price of a set meal with %j is %s', (fields, price) => {
  expect(fullPrice(typed('exclusiveCoupon', fields), priceFields.usual)).toBe(price)
})

test("the old customers' full price is saved also when the coupon is no longer for new customers only", () => {
  // is_new_member stays off here, and old_now_cost goes out under the name old_customer_limit.
  const draft = typed('exclusiveCoupon', { controltype: 4, is_old_member: true, old_now_cost: 80 })
  expect(sent(exclusiveCoupon, draft)).toMatchObject({ old_customer_limit: 80 })
})

// By default cost is the price, and the discount follows from it: 49.9 / 50 * 10 = 9.98. With type
// 2 cost is the discount itself, so 50 * 8 / 10 gives a price of 40.00. An empty juan_money must
// yield zeros instead of a division by zero.
test.each([
  [{ cost: '49.9' }, { price: '49.90', discount: '9.98' }],
  [
    { cost: '8', type: 2 },
    { price: '40.00', discount: '8.00' },
  ],
  [{ juan_money: '' }, { price: '0.00', discount: '0' }],
])('a voucher pack with %j is offered at %j', (fields, offer) => {
  expect(offerOf(typed('voucherPack', { ...pack, ...fields }))).toEqual(offer)
})

test('a coupon for new customers hides the restrictions that contradict it', () => {
  const draft = typed('merchantCoupon', { is_new_member: true })
  // filter and map keep the order of restrictions, so the expected names have to follow that list.
  const hidden = restrictions.filter((row) => !isShown(row, draft)).map(({ field }) => field)
  expect(hidden).toEqual(['identity', 'is_top', 'lx_type', 'new_member_limit'])
})

test('a restriction that is on shows, also beside one that contradicts it', () => {
  const draft = typed('exclusiveCoupon', { identity: true, ...afterChoosing(MEAL) })
  expect([free.promoters, free.soleSeller].map((row) => isShown(row, draft))).toEqual([true, true])
})

test('issuing on a scan replaces issuing after an order', () => {
  // 6 goes to the end of the list, not into the place that 2 leaves.
  expect(toggleIssueChannel(['1', '2', '4'], '6')).toEqual(['1', '4', '6'])
})

test('an unfinished form brings back its inputs, but not its kind', () => {
  // Only name survives from the stored input: status falls back to false, and controltype to 5,
  // the form's default.
  const draft = newDraft(exclusiveCoupon, { name: '套餐', status: 2, controltype: 4 })
  expect(draft).toMatchObject({ name: '套餐', status: false, controltype: 5 })
})

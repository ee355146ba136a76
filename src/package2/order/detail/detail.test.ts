/*
 * These tests pin down the rules behind the order detail page by calling them as plain functions
 * on a made-up order. Order cases start from one baseline, the unpaid `table`, and state just the
 * fields that differ, so a change to the baseline moves the expectations of cases that rely on it.
 * `detailOf` builds the order and `expectAll` puts it through a rule twice, with its codes as
 * numbers and then as texts. Buttons, facts and amounts are flattened into short strings first, so
 * their order and wording are compared along with their presence.
 */
import { describe, expect, it } from 'vitest'
import type { CollectionRow, OrderDetailInfo } from '@/common/api/records/orderDetail'
import type { Fact } from '@/components'
import { amountsOf } from './amounts'
import { barOf, questionOf } from './bar'
import { adjustOf, collectionLink, exceedsLimit, voucherOf, waysOf } from './collection'
import type { Detail } from './detail'
import { contactOf, factsOf, mayReturnDishes, notesOf } from './facts'

/**
 * Fields of the order, the rights and the shop lie side by side here, so a case can override any
 * of them without nesting.
 */
type Changes = Partial<
  OrderDetailInfo & Detail['rights'] & Detail['shop'] & Pick<Detail, 'id' | 'from' | 'isHistory'>
>

/** An accepted, unpaid table, seen by a cashier. */
const table: Changes = {
  id: '7',
  from: 'order',
  identity_authority: 1,
  cash_status: 1,
  order_action_notice: 1,
  show_table_number: 1,
  order_type: 1,
  isbefore: 1,
  orderstatus: 1,
  is_make: 1,
  is_reback: 0,
  ps_way: 0,
  paystatus: 0,
  paystatustype: '未支付',
  allcost: '20.00',
  shopcost: '23.00',
  discount_amount: '3.00',
  pay_amount: '0.00',
  platform_code: 1,
}

/**
 * The changes are spread after the baseline and therefore win over it.
 */
function detailOf(changes: Changes, asTexts = false) {
  const fields = Object.entries({ ...table, ...changes })
  // Only numbers at the top level become texts: `orderstatus: 2` turns into '2', while values
  // nested in `designated_info` or in a list keep their type.
  const all = Object.fromEntries(
    fields.map(([key, value]) => [key, asTexts && typeof value === 'number' ? String(value) : value]),
  )
  // One flat object serves as order, rights and shop at once, so a field has the same value
  // wherever a rule reads it. The cast is needed because the object holds only the fields that the
  // cases care about.
  return { ...all, info: all, rights: all, shop: all } as unknown as Detail
}

/** Each case holds with its codes as numbers and as texts. */
const expectAll = <Result>(rule: (detail: Detail) => Result, cases: [string, Changes, Result][]) =>
  it.each(cases)('%s', (_, changes, result) => {
    expect(rule(detailOf(changes))).toEqual(result)
    // A rule that compared a decisive code with `===` against a number would pass the line above
    // and fail here.
    expect(rule(detailOf(changes, true))).toEqual(result)
  })

/**
 * This address text alone turns the baseline into a bill; its codes stay those of a table,
 * `order_type` 1 and `isbefore` 1 included.
 */
const bill = { buyeraddress: '买单' }
const errand = { order_type: 2 }
/**
 * `order_type_source` 1 picks the group-buy entry of the write-off types and also lets the table
 * number show.
 */
const writeOff = { is_verification: 1, order_type_source: 1 }
/**
 * A paid group-buy order. Going by the cases below, the first code tells who is looking (1 the
 * shop, 2 the pickup point, 3 the sorting point) and the second how far the goods have come.
 */
const through = (designated_name_status: number, designated_status: number): Changes => ({
  is_designated: 1,
  order_type: 2,
  paystatus: 1,
  ziti_beihuo: 0,
  designated_status,
  designated_info: { designated_name_status, user_info: { name: '郭阿姨', phone: '13900002468' } },
})

describe('the bottom bar', () => {
  // Writes a button as its text and its step, or its action if it has no step, or '-' if it has
  // neither. A question mark means that it asks for a destination, as in '发货:shipping?'.
  const written = (detail: Detail) =>
    barOf(detail)
      .map(
        ({ text, step, action = '-', asksDestination }) =>
          `${text}:${step ?? action}${asksDestination ? '?' : ''}`,
      )
      .join(' ')
  const review = '拒绝:refuseRefund 同意:agreeRefund'

  // Neighbouring cases often differ by a single field, which shows what that field decides: with
  // `ps_way` 1, `is_acceptorder` 0 offers 确认送达, while 1 leaves 确认中 without a step or an action. An
  // empty string expects a bar with no buttons.
  expectAll(written, [
    ['new, without the cashier right', { is_make: 0, cash_status: 0 }, '确认无效:unmake 确认接单:domake'],
    ['accepted table', {}, '取消订单:unmake 预打结账单:printBill 商家出餐:send'],
    ['accepted table, no cashier', { cash_status: 0 }, '商家出餐:send'],
    ['accepted errand', errand, '取消订单:unmake 商家出餐:dispatch'],
    ['accepted express', { ...errand, sell_type: 3, cash_status: 0 }, '商家发货:dispatch'],
    ['open bill', { ...bill, orderstatus: 2 }, '取消订单:unmake 预打结账单:printBill'],
    ['served', { orderstatus: 2 }, '打印订单:choosePrint 确认完成:over'],
    ['own delivery', { orderstatus: 2, ps_way: 1, is_acceptorder: 0 }, '打印订单:choosePrint 确认送达:over'],
    [
      'delivery to be confirmed',
      { orderstatus: 2, ps_way: 1, is_acceptorder: 1 },
      '打印订单:choosePrint 确认中:-',
    ],
    ['with a platform', { orderstatus: 2, ps_way: 2 }, '打印订单:choosePrint'],
    ['completed table', { orderstatus: 3 }, '打印订单:choosePrint 反结算:antiSettlement 换桌:changeTable'],
    ['completed table, no cashier', { orderstatus: 3, cash_status: 0 }, '换桌:changeTable'],
    ['corrections switched off', { orderstatus: 3, dish_ready_to_fastdone: 1 }, '打印订单:choosePrint'],
    ['completed bill', { ...bill, orderstatus: 3 }, '打印订单:choosePrint 退款:chargeback'],
    ['cancelled', { orderstatus: 4 }, ''],
    ['write-off', { ...writeOff, orderstatus: 3 }, '撤销核销:backHX'],
    ['revoked write-off', { ...writeOff, orderstatus: 4 }, '已撤销:-'],
    ['refund requested', { is_reback: 1 }, ''],
    ['refund to decide', { is_reback: 4 }, review],
    ['refund refused', { is_reback: 3, cash_status: 0 }, '商家出餐:send'],
    ['for a rider', { from: 'rider', is_reback: 4 }, ''],
    ['in the shop', through(1, 0), '打印订单:printInfo 发货:shipping?'],
    ['rider booked', { ...through(1, 0), zt_send_type: 2 }, '打印订单:printInfo'],
    ['unpaid', { ...through(1, 0), paystatus: 0, ziti_button_status: 1 }, '取消订单:unmake'],
    [
      'paid on delivery',
      { ...through(2, 0), paystatus: 0, cash_on_delivery: 1 },
      '打印订单:printInfo 确认到货:shipping',
    ],
    ['at the pickup point', through(2, 1), '打印订单:printInfo 确认提货:service'],
    [
      'stocked there',
      { ...through(2, 1), ziti_beihuo: 1, ziti_button_status: 1 },
      '打印订单:printInfo 已备货:-',
    ],
    ['at the sorting point', through(3, 1), '打印订单:printInfo 发货:shipping'],
    ['shipped on', through(3, 2), '确认送达:service'],
    ['refundable', { ...through(2, 1), ziti_tk_button_status: 1 }, '退款:chargeback'],
    ['refund for another shop to decide', { ...through(2, 1), is_reback: 4 }, ''],
    ['refund for this shop to decide', { ...through(2, 1), is_reback: 4, is_operace_status: 1 }, review],
  ])

  it('asks before cancelling a sub-order even when the shop wants no questions', () => {
    // `order_action_notice` 0 makes `asksFirst` false, and `cash_on_delivery` 1 makes `refundWord`
    // give 取消 instead of 退款, the word that the expected ending uses.
    const quiet = { order_action_notice: 0, cash_on_delivery: 1 }
    expect(questionOf(detailOf(quiet), 'unmake')).toBeUndefined()
    expect(questionOf(detailOf({ ...quiet, ziti_alert_status: 1 }), 'unmake')?.content).toMatch(
      /整笔取消，是否确认取消！$/,
    )
  })
})

/**
 * A fact without a `when` key is shown, whereas one whose `when` came out undefined, 0 or '' is
 * hidden; testing for the key keeps the two apart. A fact without a value leaves just its label.
 */
const lines = (facts: Fact[]) =>
  facts.filter((fact) => !('when' in fact) || fact.when).map(({ label, value }) => `${label}${value ?? ''}`)

describe('the facts', () => {
  // `address_type` 0 has to hide the suggested destination in the text pass too, where '0' would
  // count as true if it were not converted to a number.
  const known = { shop_name: '周记', buycode: 'A1', address_type: 0 }
  // Times and order numbers are not set, so their labels stand alone. The bill hides table A1
  // because `show_table_number` is 0, and the write-off shows it although `isbefore` is 0.
  expectAll(
    (detail) => lines(factsOf(detail)).join(' '),
    [
      ['table', known, '就餐时间 订单号 类型堂食即时就餐 支付方式未支付 扫码来源：周记 桌号：A1 备注'],
      [
        'bill from another shop',
        { ...known, ...bill, is_external: 2, external_shopname: '老林', show_table_number: 0 },
        '订单号 类型外店买单 支付方式未支付 扫码来源：店铺买单码 买单码来源：老林 备注',
      ],
      [
        'write-off',
        { ...known, ...writeOff, isbefore: 0, paystatus: 1 },
        '核销时间 订单号 类型直接核销团购券 支付方式立即支付 操作员周记 桌号：A1 备注',
      ],
      [
        'group buy to the door',
        {
          ...through(1, 0),
          ziti_method: 1,
          cash_on_delivery_o: 1,
          address_type: 2,
          goods_get_time: '9:00',
          song_mode: 1,
        },
        '订单号 类型团购自提(送货上门) 支付方式货到付款 推荐送达分拣点 送达时间立即送 备注',
      ],
    ],
  )

  // The literal holds a backslash and an n after the a, and a real line break after the b. Only
  // the first of them separates notes.
  it('splits notes at the two characters, not at a line break', () =>
    expect(notesOf(detailOf({ othertext: 'a\\nb\nc' }).info)).toEqual(['a', 'b\nc']))

  it('calls whoever collects a group buy, not its buyer', () => {
    // `buyerphone` is set so that the case fails if the buyer's number is returned instead of the
    // one in `user_info`.
    const { info } = detailOf({ ...through(2, 1), buyerphone: '13800000000' })
    expect(contactOf(info)).toEqual({ label: '提货人', name: '郭阿姨', phone: '13900002468', canChat: false })
  })
})

// The baseline meets every condition, and each further case breaks one of them, so a wrong result
// points to its condition.
describe('returning dishes', () =>
  expectAll(mayReturnDishes, [
    ['at a table', {}, true],
    ['not from the history', { isHistory: true }, false],
    ['not without the order right', { identity_authority: 0 }, false],
    ['not where the shop has switched it off', { dish_ready_to_fastdone: 1 }, false],
    ['not of an errand', errand, false],
  ]))

// Groups are separated by ' | '. The subtotal stays at 23.00, the baseline's `shopcost`, even
// where 3.00 for delivery and 1.00 for packing are listed. A discount of '3.00' is written as
// -3.00, but '0.00' gets no minus sign. These cases run once, with their values exactly as given,
// because they do not go through `expectAll`.
it.each<[Changes, string]>([
  [
    { ...errand, addpscost: '3.00', bagcost: '1.00', dabaofei: '2.00', order_type_source: 2 },
    '配送费￥3.00 打包费￥1.00 小计23.00 订单打包费￥2.00 | 优惠金额￥3.00',
  ],
  [
    { ...bill, paystatus: 1, settlement_cost: '0.00' },
    '消费总额￥23.00 不参与优惠金额￥0 消费小计23.00 | 优惠金额￥3.00 | 支付金额￥0.00 | 结算卡扣费￥0.00',
  ],
  [
    {
      paystatus: 1,
      settlement_cost: 0,
      discount_list: [
        { receive_name: '抹零', money: '3.00' },
        { receive_name: '满减', money: '0.00' },
      ],
    },
    '小计23.00 | 抹零￥-3.00 满减￥0.00 优惠金额￥3.00 | 支付金额￥0.00',
  ],
])('lists the amounts (%#)', (changes, expected) => {
  const groups = amountsOf(detailOf(changes).info).map((group) => lines(group).join(' '))
  expect(groups.join(' | ')).toBe(expected)
})

describe('collecting', () => {
  expectAll(waysOf, [
    ['by either code', { offline_code: 'code.png' }, ['platform', 'offline']],
    ['nothing left to pay', { allcost: '0.00' }, ['close']],
    ['nothing left to pay, cancelled', { allcost: '0.00', orderstatus: 5 }, []],
    ['no cashier', { cash_status: 0 }, []],
    ['paid', { paystatustype: '已支付' }, []],
    ['a bill', bill, []],
  ])

  // With `relation_uid` 0 neither limit applies yet; each case below switches on the one it is
  // about.
  const over = { receiveCost: '100.00', max_discount: '20.00', relation_uid: 0 }
  // The pair holds the result for collecting by platform code and for closing. Amounts have to be
  // compared as numbers, since as texts '100.00' would sort before '20.00'. The last case sets
  // '20' against '20.00': equal amounts do not exceed the limit.
  expectAll(
    (detail) => [exceedsLimit(detail, 'platform'), exceedsLimit(detail, 'close')],
    [
      ['the limit holds for codes with a related member', { ...over, relation_uid: 5 }, [true, false]],
      ['the limit holds for closing by a clerk', { ...over, is_shopkeeper: 2 }, [false, true]],
      [
        'the limit itself is allowed',
        { ...over, receiveCost: '20', relation_uid: 5, is_shopkeeper: 2 },
        [false, false],
      ],
    ],
  )

  it('sends every row: typed text, saved value, or 0 for an emptied field', () => {
    const row = (id: number, type: number, money: string) => ({ id, type, money }) as CollectionRow
    const receive = [
      row(1, 1, ''),
      row(2, 7, '0.00'),
      row(3, 3, '5.00'),
      row(4, 3, '5.00'),
      row(5, 3, '5.00'),
    ]
    // The keys 4 and 5 are row ids. Row 5 was emptied and yields the number 0, while untouched
    // rows yield texts: '0.00' for the empty row of type 1, '0' for type 7 and the saved '5.00'
    // for row 3.
    expect(adjustOf(detailOf({ receive }).info, { 4: '1.5', 5: '' })).toBe(
      '{"1":"0.00","2":"0","3":"5.00","4":"1.5","5":0}',
    )
  })

  // In these cases the id ends at the first '&type=', so other parameters before it stay part of
  // the id. The result is 3 only if exactly 1 follows, up to a further '&type=' or the end;
  // '1&juan_id' therefore gives 999.
  it.each([
    ['88123&type=1', '88123', 3],
    ['88123&type=2', '88123', 999],
    ['88123&x', '88123&x', 999],
    ['88&type=1&juan_id', '88', 999],
    ['88&a=2&type=1', '88&a=2', 3],
    ['88&type=1&type=2', '88', 3],
  ])('writes off %s', (text, id, type) => expect(voucherOf(text)).toEqual({ id, type }))

  // The & and = within the id must arrive encoded, as %26 and %3D. The domain ends in a slash, and
  // the address must not get a second one.
  it('lets no id add parameters to the payment address', () =>
    expect(collectionLink(detailOf({ id: '7&x=1', domain: 'https://a.example/' }))).toBe(
      'https://a.example/api/payment/collectionCode?orderid=7%26x%3D1',
    ))
})

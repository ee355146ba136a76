/*
 * Compares the visible texts of a history card with the expected ones for many combinations of
 * order codes. Tags and buttons are checked together in one string, lines in a list of their own.
 * Every case starts from the same blank order, so a row shows just the fields that matter.
 */
import { expect, it } from 'vitest'
import type { OrderInfo } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { historyCard } from './card'

/**
 * The day number 7 and the time 12:30 are set for all cases and reappear in the expected lines. By
 * default the viewer is an owner outside the refund tab.
 */
const cardOf = (changes: object, context = {}) =>
  historyCard({ ...blankOrder, daycode: 7, posttime: '12:30', ...changes } as OrderInfo, {
    isRefundTab: false,
    isOwner: true,
    ...context,
  })
/**
 * An order under way in the shop, before any rider has been confirmed.
 */
const accepted = { status: '1', is_make: '1' }
const qishou = { psusername: '唐师傅', psphone: '137' }

// is_reback 5 still allows the normal buttons, whereas 3 removes them. The same refund code 2 or 1
// reads as pending or refunded depending on the status.
it.each([
  [{ status: 1 }, {}, '确认无效 确认接单'],
  [{ ...accepted, pstype: 1, isbefore: 1, order_type: 1 }, {}, '打印订单 确认发货 操作'],
  [{ ...accepted, order_type: 2, qishou }, {}, '打印订单 换一个 确认骑手 商家配送'],
  [{ ...accepted, order_type: 3 }, {}, '打印订单 商家出餐'],
  [{ ...accepted, isqueren: 1 }, {}, '打印订单 等待配送员取/发货'],
  [{ status: 2, pstype: '1', is_reback: 5 }, {}, '打印订单 确认完成'],
  [{ status: 2 }, {}, '打印订单 等待配送员送达'],
  [{ status: 3, is_verification: 1 }, {}, '撤销核销 发券'],
  [{ status: 3 }, { isOwner: false }, ''],
  [{ status: 3, is_reback: 3 }, {}, ''],
  [{ status: 2, is_reback: 1 }, { isRefundTab: true }, '待处理 查看申请'],
  [{ status: 4, is_reback: 2 }, { isRefundTab: true }, '已退款 查看申请'],
  [{ status: 4, is_verification: 1 }, {}, '已撤销'],
  [{ status: 3, reservation_id: 9 }, {}, '已完成'],
])('tags and buttons of %j %j', (order, context, shown) => {
  const { tags, buttons } = cardOf(order, context)
  // Tags come before buttons, so the first word of an expected text may be either.
  expect([...tags, ...buttons].map(({ text }) => text).join(' ')).toBe(shown)
})

// The first case is both a bill and a table order and gets two numbered lines. The second is a
// reservation, whose phone lines keep the number outside the text. The third names a person to
// collect, which replaces the buyer's line.
it.each([
  [
    { buyeraddress: '买单', order_type: 1, isbefore: 1, people_number: 2, buycode: 'A1' },
    ['直接买单#7 时间：12:30', '堂食即时就餐#7 时间：12:30', '第1次下单 用餐人数:2 桌号:A1'],
  ],
  [
    { reservation_id: 9, is_auto_status: 1, reservation_time: '18:00', addtime: '09:00', bindPhone: '138' },
    ['取件手机：', '包月代送：18:00', '下单手机：', '订单时间：09:00'],
  ],
  [
    {
      is_designated: 1,
      designated_name_status: 2,
      buyername: '王',
      designated_info: { user_info: { name: '郭', phone: '139' } },
    },
    ['自提#7 时间：12:30', '第1次下单', '提货人—郭', '电话 139'],
  ],
])('lines of %j', (order, lines) => expect(cardOf(order).lines.map(({ text }) => text)).toEqual(lines))

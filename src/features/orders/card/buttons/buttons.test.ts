/*
 * Pins down which buttons a card shows for an order in a given state, and in which order they
 * stand. Each case lays a few fields over a blank order, runs buttonsOf or moreOf and compares the
 * result with short texts. The groups cover ordinary orders, those through a designated place,
 * reservations and the entries of the 更多 menu. Since the whole list is compared, an extra, missing
 * or moved button fails the case.
 */
import { describe, expect, it } from 'vitest'
import type { ShownOrder } from '@/common/api/records/order'
import { blankOrder } from '~demo/domains/orders/blank'
import { type CardContext, freshFlags } from '../context'
import type { Button } from './button'
import { buttonsOf } from './index'
import { moreOf } from './more'

/**
 * The context a case starts from; its optional fourth value replaces single fields, such as
 * variant or userInfo.
 */
const board: CardContext = {
  variant: 'order',
  tabIndex: 0,
  userInfo: { is_clerk: 2 },
  show_table_number: 1,
  dish_ready_to_fastdone: 0,
}

/**
 * Writes a button as one line: its text, then its request, or else its link, or else its notice,
 * then 'disabled' and the badge. Objects and undefined parts are dropped, while false and numbers
 * stay. So ['handleok', false] under 商家出餐 reads '商家出餐 handleok false', and a bare status label is
 * just its text.
 */
const written = ({ text, request, link, notice, isDisabled, badge }: Button) =>
  [text, ...(request ?? link ?? [notice]), isDisabled ? 'disabled' : undefined, badge]
    .filter((part) => part !== undefined && typeof part !== 'object')
    .join(' ')

type Case = [name: string, order: Partial<ShownOrder>, buttons: string[], context?: Partial<CardContext>]

/**
 * Registers one test per case. Pass moreOf as the third argument to check the menu instead of the
 * buttons.
 */
const expectAll = (cases: Case[], shared: Partial<ShownOrder>, list = buttonsOf) =>
  it.each(cases)('%s', (_name, order, buttons, context) => {
    // Later spreads win: a case overrides the fields shared by its group, and those override the
    // blank order. A case with status 3 thus replaces a shared status 1.
    const shown = list({ ...blankOrder, ...freshFlags, ...shared, ...order }, { ...board, ...context })
    expect(shown.map(written)).toEqual(buttons)
  })

/**
 * Refusing stands before accepting. The pair is expected both for a new order and for one with
 * status 1 that is not yet made.
 */
const accept = ['确认无效 handleConfirm unmake', '确认接单 handleConfirm domake']
const finishNow = '快捷完成 collectMoney'
const more = '更多 openMoreList'

describe('ordinary orders', () => {
  // An accepted order that waits to go out. What it offers depends on the fields added: is_goshop
  // brings the quick finish, while pstype 0 changes the label to 商家出餐.
  const made = { order_type_name: 'waitsend', status: 1, is_make: 1 } as const
  // An order already under way. By itself it can be confirmed as delivered; is_acceptorder 1
  // leaves a mere label, and is_reback 1 puts the refund request in place of the usual button.
  const out = { order_type_name: 'is_send', status: 2, is_make: 1 } as const
  // Overrides the group's order_type 1 and pstype 1. Such an order asks for handleok with false,
  // which leads to the choice of couriers; sell_type 3 turns this into true, delivery by the shop,
  // except among reservations.
  const errand = { order_type: 2, pstype: 0 }
  // A proposed courier puts two buttons in front of the usual one: decision 2 asks for another
  // courier, decision 1 confirms this one.
  const courier = { psusername: '唐师傅', psphone: '13700001101' }
  // An unpaid order at the table, which gains a link for adding dishes after the accept pair. Once
  // made, and with dish_ready_to_fastdone 1, it shows the serving button without the quick finish.
  const dishes = { isbefore: 1, is_goshop: 1, paystatus: 0 }

  expectAll(
    [
      ['new', {}, accept],
      ['paid but not accepted', { status: 1 }, accept],
      ['accepted, not yet taken up', { is_make: 1 }, []],
      ['a status that comes as text is none', { status: '1' as unknown as number }, []],
      ['served by the shop', { ...made, is_goshop: 1 }, [finishNow, '确认出餐 handleConfirm send']],
      ['to be fetched', { ...made, pstype: 0 }, ['商家出餐 handleConfirm send']],
      ['errand', { ...made, ...errand }, ['商家出餐 handleok false']],
      ['express', { ...made, ...errand, sell_type: 3 }, ['商家发货 handleok true']],
      [
        'express among reservations',
        { ...made, ...errand, sell_type: 3 },
        ['商家出餐 handleok false'],
        { variant: 'reservation' },
      ],
      [
        'errand with a proposed courier',
        { ...made, ...errand, qishou: courier },
        ['换一个 handleConfirmRider 2', '确认骑手 handleConfirmRider 1', '商家出餐 handleok false'],
      ],
      ['errand whose courier comes', { ...made, ...errand, isqueren: 1 }, ['等待配送员取/发货']],
      ['at the table', { ...out, is_goshop: 1 }, [finishNow, '确认完成 handleConfirm over']],
      ['on its way', out, ['确认送达 handleConfirm over']],
      ['on its way by the shop', { ...out, order_type: 2, ps_way: 1 }, ['确认送达 handleConfirm over']],
      ['on its way by a courier', { ...out, ...errand }, []],
      ['customer still to confirm', { ...out, is_acceptorder: 1 }, ['确认中']],
      ['bill', { ...out, buyeraddress: '买单' }, ['预打结订单 handlePrintOrder 2']],
      ['done', { status: 3, order_type_name: 'over' }, ['发券 issuingCoupons']],
      ['done, for a clerk', { status: 3, order_type_name: 'over' }, [], { userInfo: { is_clerk: 1 } }],
      ['unpaid at the table', dishes, [...accept, '加菜 /package/order/menu/index']],
      [
        'served at once',
        { ...made, ...dishes },
        ['确认出餐 handleConfirm send'],
        { dish_ready_to_fastdone: 1 },
      ],
      ['refund asked', { ...out, is_reback: 1 }, ['查看申请 handleRefund']],
      ['refund asked, in its list', { order_type_name: 'refund', status: 2, is_reback: 1 }, []],
      ['refund refused', { ...out, is_reback: 3 }, ['确认送达 handleConfirm over']],
      ['coupon redeemed', { status: 3, is_verification: 1 }, ['撤销核销 backHX']],
      ['coupon given back', { status: 4, is_verification: 1 }, []],
    ],
    { order_type: 1, pstype: 1 },
  )
})

// The shared designated_name_status 1 stands for the shop's own view. Its shipping request ends in
// true, which makes handleConfirm ask for a destination; at the pickup and sorting points that
// argument is absent.
describe('orders through a designated place', () => {
  const onlyPhotos = '备货 wmOrderStockingOpen'
  // An unpaid order loses 发货 and 更多. With cash_on_delivery 1 the shipping button returns, but not
  // the menu.
  const unpaid = { paystatus: 0 }
  // With 2, the shipping step is the arrival of the goods, and takeStep then opens the storage
  // rack. Once designated_status is 1 the button changes to handing over, or to a plain label if
  // ziti_beihuo is 1.
  const pickup = { designated_name_status: 2 }
  // With 3, designated_status leads through three stages: receive at first, send on at 1, and
  // confirm the delivery at 2.
  const sorting = { designated_name_status: 3 }

  expectAll(
    [
      [
        'shop, no photos yet',
        { photo_list_status: 0 },
        [more, onlyPhotos, '发货 handleConfirm shipping true'],
      ],
      ['shop, stocked', {}, [more, '发货 handleConfirm shipping true']],
      ['shop, unpaid', { ...unpaid, photo_list_status: 0 }, [onlyPhotos]],
      ['shop, cash on delivery', { ...unpaid, cash_on_delivery: 1 }, ['发货 handleConfirm shipping true']],
      ['shop, with a rider', { zt_send_type: 2 }, [more]],
      ['shop, shipped', { designated_status: 1 }, [more, '确认送达 handleConfirm service']],
      [
        'pickup point, arriving',
        { ...pickup, huodaofukuan: 1 },
        [more, '确认收货 handleConfirm shipping 货到付款'],
      ],
      ['pickup point, there', { ...pickup, designated_status: 1 }, [more, '确认提货 handleConfirm service']],
      ['pickup point, stocked', { ...pickup, designated_status: 1, ziti_beihuo: 1 }, [more, '已备货']],
      ['sorting point, arriving', sorting, [more, '确认收货 handleConfirm shipping']],
      ['sorting point, there', { ...sorting, designated_status: 1 }, [more, '发货 handleConfirm shipping']],
      ['sorting point, left', { ...sorting, designated_status: 2 }, ['确认送达 handleConfirm service']],
      ['refund asked', { is_reback: 1 }, []],
      ['cancelled', { status: 4 }, []],
      [
        'among reservations',
        {},
        ['取消订单 handleConfirm unmake', '发货 handleConfirm shipping true'],
        { variant: 'reservation' },
      ],
    ],
    {
      is_designated: 1,
      designated_name_status: 1,
      status: 1,
      photo_list_status: 1,
      order_type_name: 'waitsend',
    },
  )
})

describe('reservation orders', () => {
  // Stocking turns the button from 备货 into 发货 even while the order is still 'waitsend', unless
  // zt_send_type is 2.
  const stocked = { is_stock_up: 1 }
  const sent = { ...stocked, order_type_name: 'is_send' } as const
  // With rev_type 1 the customer collects the parcel, so completion takes the place of the
  // delivery steps. If is_arrears is 1, the button keeps its text but carries a notice instead of
  // the request.
  const collected = { ...sent, rev_type: 1 }
  // Adds the badge to the shipping and delivery buttons, as the last part of the written line.
  const cash = { huodaofukuan: 1 }

  expectAll(
    [
      ['to be stocked', {}, [more, '备货 stocking stocking']],
      ['to be stocked again', { is_again_restock: 1 }, [more, '重新备货 stocking stocking']],
      ['stocked', { ...stocked, ...cash }, [more, '发货 postApiStocking shipping 货到付款']],
      ['stocked, with a rider', { ...stocked, zt_send_type: 2 }, [more, '备货 stocking stocking']],
      ['to be brought', sent, [more, '发货 postApiStocking shipping']],
      [
        'being brought',
        { ...sent, ...cash, designated_status: 1 },
        [more, '点击送达 postApiStocking service 货到付款'],
      ],
      ['in a batch', { ...sent, batch_status: 1 }, [more]],
      ['in arrears', { ...sent, designated_status: 1, is_arrears: 1 }, [more, '点击送达 该用户欠费']],
      ['to be collected', collected, [more, '完成 stocking complete']],
      [
        'being completed',
        collected,
        [more, '完成 stocking complete disabled'],
        { loading: { complete: true } },
      ],
      ['to be collected, in arrears', { ...collected, is_arrears: 1 }, [more, '完成 该用户欠费']],
      ['done', { order_type_name: 'over', status: 3 }, [more]],
      ['cancelled', { order_type_name: 'cancel', status: 4 }, []],
      [
        'cancelled, own card',
        { order_type_name: 'cancel', status: 4 },
        ['查看申请 handleRefund'],
        { variant: 'folded' },
      ],
    ],
    { reservation_id: 5, status: 1, order_type_name: 'waitsend' },
  )
})

describe('更多', () => {
  // Expected at the head of the menu while the order is still to be stocked; a stocked one offers
  // changes and cancellation of the stocking instead.
  const waiting = ['取消 stocking cancelWaitsend', '拒绝 stocking reject']
  // Closes the menu of a reservation in these cases, with one exception: black_status 1 removes
  // 不再打扰 and leaves 创建标签. The designated case, whose reservation_id is 0, has neither.
  const always = ['不再打扰 addBlacklist', '创建标签 addOrderTags']
  // Expected for waiting and folded orders, but neither for a stocked one nor for one in arrears.
  const remark = '备注 remarkOrder'

  expectAll(
    [
      ['waiting', {}, [...waiting, remark, ...always]],
      [
        'folded',
        { zedie: 1 },
        [...waiting, '取消折叠 stocking cancelFold', remark, ...always],
        { variant: 'folded' },
      ],
      [
        'stocked',
        { order_type_name: 'is_send', is_stock_up: 1, black_status: 1 },
        [
          '修改备货 stocking stockingInfo',
          '取消订单 stocking cancel',
          '取消备货 stocking cancelStocking',
          '加收费用 additionalCharges',
          '刷新 refreshOrder',
          '创建标签 addOrderTags',
        ],
      ],
      ['in arrears', { order_type_name: 'is_send', is_arrears: 1 }, always],
      [
        'designated',
        { is_designated: 1, reservation_id: 0, ziti_button_status: 1 },
        ['取消订单 handleConfirm unmake', '打印订单 handlePrintOrder 1'],
      ],
    ],
    { reservation_id: 5, status: 1, order_type_name: 'waitsend' },
    moreOf,
  )
})

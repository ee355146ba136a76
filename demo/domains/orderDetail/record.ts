/*
 * Turns a stored order into the data of its detail page. detailOf spreads the raw order first,
 * lays the computed amounts over it, and then replaces single fields with their display form. The
 * helpers supply the parts: lines grouped by batch, money, pickup point and the other orders of
 * the same purchase. numberOf, lineId and purchaseOf are exported so that other modules derive the
 * same numbers, line ids and groups.
 */
import dayjs from 'dayjs'
import type { OrderDetailInfo, OrderLine } from '@/common/api/records/orderDetail'
import { minuteText } from '@/common/dates'
import { fromCents, sumYuan, toCents } from '@/common/values'
import type { Call } from '../../domain'
import { shopById } from '../../people'
import { collectionRows, discountsOf, goodsCents, sumOf } from '../orders/bill'
import { destinationOf, kmBetween, pickupPoints } from '../orders/places'
import type { DemoOrder } from '../orders/sample'
import { stageOf } from '../orders/stage'
import { ordersOf } from '../orders/store'
import { offlineCodeOf } from '../shopSetup/payment'

/**
 * The minute of creation takes twelve digits and the id is appended as text, so orders made in the
 * same minute still differ.
 */
export const numberOf = ({ created, id }: DemoOrder) => dayjs.unix(created).format('YYYYMMDDHHmm') + id

export const lineId = (order: DemoOrder, index: number) => order.id * 100 + index

function linesOf({ link }: Call, order: DemoOrder) {
  // Indexed by batch number, so it may have holes when a batch has no dishes.
  const groups: OrderLine[][] = []
  // The index runs through the whole order and does not restart per batch, which keeps it in step
  // with lineId as used when dishes are returned.
  order.order_goods.forEach(({ id, goodsname, img, goodscount, goodscost, batch = 0 }, index) => {
    const line = { id: lineId(order, index), goodsid: id, goodsname, img: link(img), goodscount, goodscost }
    ;(groups[batch] ??= []).push(line)
  })
  // Array.from visits holes too, and the default turns them into empty lists: batches 0 and 2 give
  // three groups, the middle one empty.
  return Array.from(groups, (group = []) => group)
}

/** The orders of the same purchase, this one included. */
export const purchaseOf = ({ world }: Call, order: DemoOrder) =>
  order.purchase ? ordersOf(world).filter(({ purchase }) => purchase === order.purchase) : [order]

function amountsOf(order: DemoOrder) {
  // Discounts of zero cents are left out of the list; the sums would not change.
  const discounts = discountsOf(order).filter(({ cents }) => cents)
  const isPaid = order.paystatus === 1
  // The fee is 5% of the total for order type 2 and 1% otherwise, rounded to whole cents. A type 2
  // order of 88.00 yields 440 cents, so the fee is 4.40 and the real income 83.60.
  const fee = Math.round(toCents(order.allcost) * (order.order_type === 2 ? 0.05 : 0.01))
  return {
    shopcost: fromCents(goodsCents(order)),
    dabaofei: '0.00',
    discount_list: discounts.map((row) => ({
      receive_name: row.customize_name,
      money: fromCents(row.cents),
    })),
    discount_amount: fromCents(sumOf(discounts)),
    receiveCost: fromCents(sumOf(discounts.filter(({ type }) => type !== 2))),
    pay_list: isPaid ? [{ receive_name: order.payresult, money: order.allcost }] : [],
    pay_amount: isPaid ? order.allcost : '0.00',
    settlement_list: [{ receive_name: '平台服务费', money: fromCents(fee) }],
    settlement_cost: order.is_verification ? 0 : fromCents(fee),
    real_income: fromCents(toCents(order.allcost) - fee),
    receive: collectionRows.map((row) =>
      row.type === 2
        ? { ...row, money: sumYuan(order.vouchers.map(({ money }) => money)), list: order.vouchers }
        : { ...row, money: order.adjust[row.id] ?? '', list: [] },
    ),
  }
}

function designatedOf(call: Call, order: DemoOrder): OrderDetailInfo['designated_info'] {
  const point = pickupPoints.find(({ id }) => id === order.designated_address_id)
  // Without the flag, or with an address id that matches no pickup point, the page gets no pickup
  // block at all.
  if (!order.is_designated || !point) return undefined
  return {
    designated_name_status: order.designated_name_status,
    user_info: order.designated_info?.user_info ?? { name: order.buyername, phone: order.userphone },
    business_info: {
      logo: call.link(`/uploads/shop/${order.shopid}.svg`),
      name: point.shopname,
      address: point.address,
      type: ['有冷藏', '可代送'],
    },
  }
}

/** An order in the form of its detail page. */
export function detailOf(call: Call, order: DemoOrder): OrderDetailInfo {
  const { link } = call
  // The order's shop must exist in the world; the assertion does not check it, and shop is read
  // below.
  const shop = shopById(call.world, order.shopid)!
  const place = destinationOf(order)
  // A courier called at any time raises orderstatus to at least 2: status 1 is shown as 2, while 3
  // and 4 stay as they are.
  const isWithPlatform = order.courier_since > 0
  const isCounterOrder = order.order_type === 1
  // The order of keys matters, because later ones replace those of the spread order. The result's
  // status is the stage from stageOf, so conditions here read order.status, the stored number.
  // Type 0 is reported as order_type 2 with isbefore 0. When photo_list_status is set but no
  // photos were stored, the pictures of the goods stand in for them.
  return {
    ...order,
    ...amountsOf(order),
    dno: numberOf(order),
    status: stageOf(order),
    orderstatus: isWithPlatform ? Math.max(order.status, 2) : order.status,
    order_type: order.order_type || 2,
    shop_log: call.link(shop.shoplogo),
    isbefore: Number(order.order_type > 0),
    shop_name: order.is_verification ? '周敏' : isCounterOrder ? shop.shopname : '',
    external_shopname: order.is_external ? '老林面馆·南门店' : '',
    addtime1: order.addtime,
    addtime: minuteText(order.created),
    goods_get_time: order.zt_format || (order.order_type === 2 ? order.posttime : ''),
    content: order.buyeraddress === '买单' ? '直接买单' : order.is_verification ? '' : order.content,
    othertext: order.notes.join('\\n'),
    orderUrl: link(`/h5/order?id=${order.id}`),

    logo: link(order.logo),
    buyerphone: order.userphone,
    juli: place.lat ? `${kmBetween(shop, place)}km` : '',
    member_txim_account: `member_${order.buyeruid}`,
    ps_way: isWithPlatform ? 2 : order.ps_way,
    rider_status: Number(order.zt_send_type === 2),
    address_type: order.designated_name_status === 1 ? 1 : 0,

    designated_info: designatedOf(call, order),
    show_ziti_info: Number(order.designated_name_status !== 2),
    ziti_tk_button_status: Number(order.is_designated === 1 && order.status === 3),
    is_operace_status: Number(order.designated_name_status === 1),
    other_orders: purchaseOf(call, order)
      .filter((other) => other !== order)
      .map((other) => ({ id: other.id, dno: numberOf(other) })),
    ziti_desc: order.shop_desc,
    photo_list: (order.photos.length || !order.photo_list_status
      ? order.photos
      : order.order_goods.map(({ img }) => img)
    ).map(link),

    orderdetail: order.buyeraddress === '买单' ? [] : linesOf(call, order),
    juan_list: order.vouchers
      .filter(({ goods_list }) => goods_list)
      .map(({ coupon_name, goods_list }) => ({ name: coupon_name, goods_list })),

    paystatustype: order.paystatus ? '已支付' : order.cash_on_delivery ? '货到付款' : '未支付',
    paytype_name: order.paystatus ? order.payresult : '',
    cash_on_delivery_o: order.cash_on_delivery,
    controltype: order.is_verification ? 2 : 1,
    platform_code: 1,
    domain: link('/'),
    offline_code: offlineCodeOf(call, shop.id),
    relation_uid: order.order_num > 5 ? order.buyeruid : 0,
    max_discount: String(shop.max_discount),
    is_next_day: Number(dayjs.unix(order.created).isBefore(dayjs(), 'day')),
    operating: order.log.toReversed(),
  }
}

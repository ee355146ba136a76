/** A write-off makes an order, and that order is its record. */
import dayjs from 'dayjs'
import type { WriteOffDetail, WriteOffPage, WriteOffRecord } from '@/common/api/records/writeOff'
import { fromCents } from '@/common/values'
import { answer, type Call, type Domain, Refusal, type World } from '../../domain'
import { pageOf } from '../../paging'
import { me } from '../../people'
import { numberOf } from '../orderDetail/record'
import { goodsCents } from '../orders/bill'
import { addOrder, type DemoOrder } from '../orders/sample'
import { ordersOf, ownOrder, storeOf } from '../orders/store'
import { termsOf } from './products'
import { soldOf, UNUSED, USED } from './sold'
import { couponsOf } from './store'

/**
 * The part of the detail that is fixed at the write-off; detailOf reads the rest from the order
 * each time.
 */
type Receipt = Pick<WriteOffDetail, 'coupon_type' | 'username' | 'juan_list'>

const GROUP_BUY = 1
const ORDINARY = 2

/** By order id. They outlive their coupon product. */
const receipts = (world: World) => world.slice('write-off receipts', () => new Map<number, Receipt>())

/** The sample orders have no product behind them: their dishes stand for the set meal. */
const sampleReceipt = (order: DemoOrder): Receipt => ({
  coupon_type: GROUP_BUY,
  username: '周敏',
  juan_list: [
    {
      name: '街坊自选套餐',
      cost: order.allcost,
      limitcost: fromCents(goodsCents(order) + 1200),
      end: dayjs.unix(order.created).add(20, 'day').format('YYYY-MM-DD'),
      goods_list: [
        {
          type: '自选',
          goods: order.order_goods.map((one) => ({ name: one.goodsname, num: one.goodscount })),
        },
      ],
    },
  ],
})

/**
 * An order without a stored receipt gets one made from its own dishes and amounts.
 */
const detailOf = (world: World, order: DemoOrder): WriteOffDetail => ({
  ...(receipts(world).get(order.id) ?? sampleReceipt(order)),
  buycode: order.buycode,
  dno: numberOf(order),
  addtime: order.created,
})

function recordOf(world: World, order: DemoOrder): WriteOffRecord {
  const { buycode, dno, addtime, juan_list } = detailOf(world, order)
  const { id, status, is_verification, allcost } = order
  // Both sources of a receipt put exactly one coupon in the list, so the first entry is there.
  const { name, cost, limitcost } = juan_list[0]!
  return {
    id,
    status,
    is_verification,
    buycode,
    dno,
    addtime,
    allcost,
    coupon: [{ name }],
    zekou: cost,
    oldMoney: limitcost,
  }
}

/** The unused coupon that a code names, and its product. */
function scanned(call: Call) {
  const { id, juan_id, type } = call.params
  // 70103 is the third coupon sold of product 701: 70103 / 100 rounded down is 701, and 70103 %
  // 100 - 1 is index 2. A place of 00 gives index -1, finds nothing and is refused below.
  const code = Number(id ?? juan_id)
  const product = couponsOf(call.world, call.shopId).find(
    (one) => one.id === Math.floor(code / 100) && one.kind === Number(type),
  )
  // soldOf first brings each status in line with its order, so the check below sees a coupon whose
  // write-off was undone as unused.
  const sold = product && soldOf(call.world, product.id)[(code % 100) - 1]
  if (!product || !sold) throw new Refusal('券码无效')
  if (sold.status !== UNUSED) throw new Refusal(sold.status === USED ? '该券已核销' : '该券已失效')
  return { sold, record: product.record, ...termsOf(call, product) }
}

function writeOff(call: Call) {
  const { world, shopId, params } = call
  // Has to come first: it throws for a code that is unknown, used or expired, before an order is
  // made.
  const { sold, record, name, isGroupBuy, paid, worth, meal } = scanned(call)
  const order = addOrder(world, storeOf(world).orders, {
    shopId,
    kind: 'writeoff',
    changes: {
      username: sold.username,
      buyername: sold.username,
      buycode: String(params.code ?? ''),
      order_type_source: isGroupBuy ? GROUP_BUY : ORDINARY,
      order_goods: [
        { id: 0, img: '/uploads/goods/porridge.svg', goodsname: name, goodscost: paid, goodscount: 1 },
      ],
    },
  })
  // The status is not set here. Through this id soldOf looks at the order at each reading, and
  // counts the coupon as used while the order's status is 3 and as unused otherwise.
  sold.orderId = order.id
  // A group-buy coupon records what was paid and what it is worth; the others record their own
  // terms. Coupon 701 gives a cost of 8 and a limitcost of 50. The || also turns an empty
  // limitcontent into 0.
  const amounts = isGroupBuy
    ? { cost: paid, limitcost: worth }
    : { cost: record.controlcontent ?? 0, limitcost: record.limitcontent || 0 }
  // The username here is that of the caller, who writes the coupon off; the customer's stands on
  // the order.
  receipts(world).set(order.id, {
    coupon_type: order.order_type_source,
    username: me(call).username,
    juan_list: [{ name, ...amounts, end: record.endtime ?? '', goods_list: meal }],
  })
  world.refreshOrders(shopId)
  return answer({ msg: '核销成功', data: order.id })
}

export const writeOffOperations: Domain = {
  'GET /api/pos/couponGoods': (call) => {
    // Only looks the coupon up, with the same refusals as the write-off, and leaves it unused.
    const { name, meal } = scanned(call)
    // A coupon without a set meal is shown as one item under its own name.
    return meal.length ? meal : [{ type: '优惠券', goods: [{ name, num: 1 }] }]
  },
  'GET /api/pos/delCouponOrder': writeOff,
  'GET /api/pos/couponDelList': ({ world, shopId, params }): WriteOffPage => {
    // Orders become rows before the search, because the text may match the coupon's name, which is
    // in the receipt. Without a code the text is empty and matches each row.
    const found = ordersOf(world, shopId)
      .filter(({ is_verification }) => is_verification)
      .map((order) => recordOf(world, order))
      .filter(({ buycode, dno, coupon }) =>
        [buycode, dno, coupon[0]!.name].join().includes(String(params.code ?? '')),
      )
      .sort((a, b) => b.addtime - a.addtime)
    // Paging comes after filtering and sorting, so the pages run from the latest write-off to the
    // oldest.
    const { list, count } = pageOf(found, params.page)
    return { list, amount: count }
  },
  'GET /api/pos/couponDelInfo': (call) => detailOf(call.world, ownOrder(call, call.params.id)),
}

/*
 * Fills the order list of a new world. Each row names a kind, an age in minutes and the fields
 * that set it apart; `seedOrders` sorts the rows of a shop by age and hands them to `addOrder`,
 * which supplies the rest. Rows that need a rider, a recurring customer or a clock time come from
 * functions taking the world, the others are constants. Presets are spread into rows, where the
 * later one wins.
 */
import dayjs from 'dayjs'
import type { World } from '../../domain'
import { membersOf } from '../../people'
import { addOrder, couriers, customer, type DemoOrder, type OrderKind } from './sample'
import type { Store } from './store'

type Row = [kind: OrderKind, ago: number, changes?: Partial<DemoOrder>]

/**
 * `is_make` matters at status 1: without it `stageOf` calls a meal order 待接单, and `passTime` may
 * cancel it.
 */
const accepted = { status: 1, is_make: 1 }
const ready = { status: 2, is_make: 1 }
const done = { status: 3, is_make: 1 }
const unpaid = { paystatus: 0, payresult: '餐后付款' }
/**
 * `is_stock_up` moves a parcel order from 待备货 to 已备货, or to 配送中 if `designated_status` is set as
 * well.
 */
const stocked = { is_stock_up: 1, package_num: 2, shelf_number: 'A-06' }
const handedOver = { ...done, designated_status: 2, designated_address_status: 2, sort_status: 3 }
const booked = { zt_send_type: 2, photo_list_status: 1 }

const dish = (
  id: number,
  goodsname: string,
  picture: string,
  goodscost: string,
  goodscount = 1,
  batch = 0,
) => ({
  id,
  goodsname,
  img: `/uploads/goods/${picture}.svg`,
  goodscost,
  goodscount,
  batch,
})

/** A table that has ordered twice. Its id stays the same for the table of pages. */
const longMeal = {
  id: 49001,
  buycode: 'B06',
  content: '有老人，粥煮软一点',
  notes: ['加一把宝宝椅', '离店前打包一份萝卜糕'],
  order_goods: [
    dish(302, '鲜虾砂锅粥', 'porridge', '42.00'),
    dish(305, '虾饺皇', 'dumplings', '18.80', 2),
    dish(308, '蒜蓉时蔬', 'greens', '16.00'),
    dish(309, '冻柠茶', 'drink', '9.90', 3, 1),
  ],
}

const collectedBy = (name: string, phone: string) => ({ designated_info: { user_info: { name, phone } } })

function station(world: World): Row[] {
  // Counts forward from now: 3 lies ahead, -1 a minute back. The ages in the rows run the other
  // way.
  const inMinutes = (minutes: number) => world.time(minutes)
  // 0 when no member rides, which `endRide` treats as no rider.
  const rider = membersOf(world).find(({ is_rider }) => is_rider)?.uid ?? 0
  // Drawn once and spread into several rows, so that those orders belong to one person. The high
  // numbers keep their `buyeruid` apart from those that `addOrder` counts up from 1.
  const [regular, mother, son] = [99001, 99002, 99003].map((number) => customer(world, number))
  // A buyer of her own whose parcels bear the mother's phone, for the row with `is_confirm_friend:
  // 1`.
  const aunt = { ...customer(world, 99004), revphone: mother?.revphone }
  const home = {
    buyeraddress: '金桂苑3栋501',
    get_address_info: { lat: 30.5836, lng: 114.3049 },
    household: 1,
  }
  // Meal orders nobody has accepted stay under 40 minutes here, because `passTime` cancels them 10
  // minutes after `overtime`, by default 30 minutes after `created`. The order with
  // `courier_since` one minute back moves on by itself: to status 2 once more than 3 minutes have
  // passed since then, to 3 after 15.
  return [
    ['dinein', 1],
    ['delivery', 2],
    ['dinein', 4, unpaid],
    ['errand', 6],
    ['delivery', 27, { overtime: inMinutes(3) }],

    ['dinein', 14, accepted],
    ['booking', 50, accepted],
    ['errand', 13, { ...accepted, qishou: couriers[0] }],
    ['errand', 21, { ...accepted, tips: '结算卡余额不足，请先充值后再呼叫骑手' }],
    ['errand', 36, accepted],
    ['express', 32, accepted],
    ['errand', 19, { ...accepted, isqueren: 1, qishou: couriers[1], courier_since: inMinutes(-1) }],

    ['dinein', 41, ready],
    ['dinein', 48, { ...ready, ...unpaid, ...longMeal }],
    ['delivery', 52, ready],
    ['delivery', 66, { ...ready, is_acceptorder: 1 }],
    ['delivery', 58, { ...ready, paystatus: 0, payresult: '在线支付未付' }],
    ['bill', 8, unpaid],
    ['delivery', 61, { ...ready, is_reback: 1 }],

    ['delivery', 75, { ...done, is_reback: 4 }],
    ['dinein', 96, done],
    ['delivery', 110, done],
    ['writeoff', 180, { status: 4 }],
    ['writeoff', 71],
    ['writeoff', 155, { order_type_source: 2 }],
    ['dinein', 205, { status: 4, is_make: 1, is_reback: 2 }],
    ['errand', 250, { status: 4 }],

    ['shop', 34, { ...regular, designated_address_id: 2001 }],
    ['shop', 33, { ...regular, designated_address_id: 2001, photo_list_status: 1 }],
    ['shop', 45, { paystatus: 0, payresult: '货到付款', cash_on_delivery: 1, huodaofukuan: 1 }],
    ['shop', 82, booked],
    ['shop', 88, { ...booked, zt_send_id: rider, zt_send_status: 1 }],
    ['shop', 105, { photo_list_status: 1, designated_status: 1 }],
    ['pickup', 28, { ...regular, purchase: 1, ziti_alert_status: 1 }],
    ['pickup', 29, { ...regular, purchase: 1, ziti_alert_status: 1 }],
    [
      'pickup',
      90,
      { ...mother, designated_status: 1, shelf_number: 'B-12', ...collectedBy('郭阿姨', '13900002468') },
    ],
    ['sorting', 37],
    ['sorting', 140, { designated_status: 2 }],
    ['shop', 260, { ...booked, ...handedOver, zt_send_id: rider, suretime: inMinutes(-190) }],

    ['reservation', 25],
    ['collection', 31, mother],
    ['collection', 36, { ...aunt, is_confirm_friend: 1 }],
    ['reservation', 170, { is_again_restock: 1, package_num: 2 }],
    ['reservation', 300, { revphone: '138****2077', is_auto_status: 1, baoyue: 1, is_new_relation: 1 }],
    ['collection', 320, { zedie: 1 }],
    ['reservation', 112, { ...stocked, ...home, ...regular }],
    ['reservation', 118, { ...stocked, ...home, ...son, designated_status: 1 }],
    ['reservation', 124, { ...stocked, ...home, ...mother, is_arrears: 1, package_rate: 2 }],
    ['collection', 131, { ...stocked, ...home, ...mother, taken_away: inMinutes(3) }],
    ['collection', 133, { ...stocked, ...home, ...mother, shelf_number: 'A-07' }],
    ['collection', 135, { ...stocked, ...home, ...son, shelf_number: 'A-08' }],
    [
      'reservation',
      150,
      { ...stocked, ...booked, zt_send_id: rider, zt_send_status: 2, designated_status: 1 },
    ],
    ['collection', 280, { ...stocked, ...done }],
  ]
}

/** The parcel station of the account `station`. Its ids stay the same for the table of pages. */
function parcelStation(world: World): Row[] {
  const rider = membersOf(world).find(({ is_rider }) => is_rider)?.uid ?? 0
  const regular = customer(world, 99005)
  const content = '有一件是易碎品，请轻拿轻放；下班后大约六点半过来取，到了给你们打电话'
  const underWay = { ...booked, zt_send_id: rider, zt_send_status: 2, designated_status: 1 }
  return [
    ['collection', 20, { ...regular, id: 49101, content }],
    ['collection', 95, { ...regular, ...stocked, id: 49102 }],
    ['reservation', 45, { id: 49103, revphone: '137****6402', is_auto_status: 1, baoyue: 1 }],
    ['shop', 60, { ...underWay, id: 49104, designated_address_id: 2001 }],
    ['pickup', 70, { ...regular, id: 49105 }],
    ['reservation', 130, { ...stocked, ...underWay, id: 49106, is_arrears: 1, package_rate: 2 }],
  ]
}

/**
 * Shop 1004 gets just the first five rows, so the two `shop` rows have to stay last. `addOrder`
 * copies the fields of a row, which lets several shops use the same ones.
 */
const restaurant: Row[] = [
  ['dinein', 2],
  ['delivery', 5],
  ['dinein', 16, accepted],
  ['dinein', 38, ready],
  ['delivery', 90, done],
  ['shop', 40, { ...booked, designated_address_id: 2001 }],
  ['shop', 47, { ...booked, designated_address_id: 2003 }],
]

const DAY = 24 * 60

/** Completed orders of the nine days before today, for the history and the search. */
const formerDays = Array.from({ length: 27 }, (_, index): Row => {
  const kind = (['dinein', 'delivery', 'dinein', 'errand'] as const)[index % 4]!
  // One every 7.5 hours from a full day back: the last, index 26, is 24 + 195 = 219 hours old.
  // None is younger than `DAY`, so `ageOf` leaves them alone.
  return [kind, DAY + index * 7.5 * 60, done]
})

/** Shortly after midnight, the orders of today came at midnight. */
const ageOf = (ago: number) =>
  ago < DAY ? Math.min(ago, dayjs().diff(dayjs().startOf('day'), 'second') / 60) : ago

/**
 * All shops share one list, which keeps ids unique across them. `station` and `parcelStation` draw
 * their customers before the first order is added, so another draw there shifts the random values
 * of every order.
 */
export function seedOrders(world: World): Store {
  const orders: DemoOrder[] = []
  const shops: [shopId: number, rows: Row[]][] = [
    [1001, station(world)],
    [1002, restaurant],
    [1003, restaurant],
    [1004, restaurant.slice(0, 5)],
    [1001, formerDays],
    [1000, parcelStation(world)],
  ]
  for (const [shopId, rows] of shops) {
    // Sorted in a copy, because `sort` works in place and `restaurant` is used again. Larger ages
    // go first so that daily numbers rise with time.
    const oldestFirst = [...rows].sort(([, one], [, other]) => other - one)
    // Ten minutes after midnight an age of 96 is cut to 10. Sorting used the uncut ages, so rows
    // cut to the same moment still follow their intended order.
    for (const [kind, ago, changes] of oldestFirst)
      addOrder(world, orders, { shopId, kind, ago: ageOf(ago), changes })
  }
  return { orders, labels: [] }
}

/*
 * Makes up orders for the demo shops, with all chance taken from the world's `random`. `addOrder`
 * draws a customer, lays the fields of the chosen kind over neutral defaults and the caller's
 * changes over both, then works out the total and the log from the merged result. Ids and daily
 * numbers are read off the list it appends to, so the orders of a shop have to be added oldest
 * first.
 */
import dayjs from 'dayjs'
import type { OrderGoods, OrderInfo } from '@/common/api/records/order'
import type { OrderLogEntry } from '@/common/api/records/orderDetail'
import type { StockingLogEntry } from '@/common/api/records/stocking'
import { Refusal, type World } from '../../domain'
import { SAMPLE_SHOP, type Shop, shopById } from '../../people'
import { totalOf, type Voucher } from './bill'
import { blankOrder } from './blank'
import { pickupPoints } from './places'
import { stageOf } from './stage'

export type OrderKind =
  | 'dinein'
  | 'booking'
  | 'delivery'
  | 'errand'
  | 'express'
  | 'bill'
  | 'writeoff'
  | 'shop'
  | 'pickup'
  | 'sorting'
  | 'reservation'
  | 'collection'

interface DemoGoods extends OrderGoods {
  goodscost: string
  goodscount: number
  /** 1 and up: came with the first, second, … addition of dishes. */
  batch?: number
}

/** An order with what the backend alone keeps of it. Times are unix seconds. */
export interface DemoOrder extends OrderInfo {
  created: number
  revphone: string
  order_goods: DemoGoods[]
  bagcost: string
  addpscost: string
  /** The customer's remark. */
  content: string
  photos: string[]
  /** Kilograms. */
  weight: number
  /** Orders of one purchase share it; 0 for none. */
  purchase: number
  merged_into: number
  /** What the station has stocked since the start, newest first. */
  stockings?: StockingLogEntry[]
  /** Members of one household complete each other's parcels; 0 for none. */
  household: number
  /** The buyer's relation to whom the phone belongs: 1 not confirmed yet, 2 refused. */
  is_confirm_friend: number
  /** When the parcels left the shelf without anybody completing the order. */
  taken_away: number
  /** When a delivery platform got the order. */
  courier_since: number
  /** When a rider was last asked for, if not with the order itself. */
  zt_fadan_time?: number
  /** Pickup time that was reserved with the rider. */
  send_time: string
  /** 2: to the door instead of a pickup point. */
  zt_go_type: number
  /** Asked from the shop before a platform is sent: its balance is too low. */
  tips: string
  /** What the cashier has entered, by the id of the collection row. */
  adjust: Record<string, string>
  vouchers: Voucher[]
  /** 2: the customer cannot pay online until the shop allows it. */
  is_payable: number
  /** The shop's notes. */
  notes: string[]
  /** Oldest first. */
  log: OrderLogEntry[]
}

/**
 * Local time without a year. `addOrder` compares the first five characters as the day, so the date
 * has to stay in front and keep its width.
 */
export const timeText = (seconds: number) => dayjs.unix(seconds).format('MM-DD HH:mm')

/**
 * A whole number from 0 to `limit` - 1, given that `random` stays below 1.
 */
const below = (world: World, limit: number) => Math.floor(world.random() * limit)
const pick = <Item>(world: World, items: readonly Item[]) => items[below(world, items.length)]!

/**
 * Draws of 3, 5 and 1 give 3栋501; the last digit stays within 1 to 4.
 */
const home = (world: World) =>
  `${pick(world, quarters)}${1 + below(world, 18)}栋${1 + below(world, 20)}0${1 + below(world, 4)}`

type Price = readonly [name: string, yuan: number, picture: string]

/**
 * Positions count: `goodsFrom` turns them into ids from 301 on, and the seeded long meal repeats
 * 302, 305, 308 and 309 by hand. A dish inserted in the middle would break that match.
 */
const porridge: Price[] = [
  ['招牌砂锅粥', 28, 'porridge'],
  ['鲜虾砂锅粥', 42, 'porridge'],
  ['皮蛋瘦肉粥', 16, 'porridge'],
  ['生滚鱼片粥', 26.5, 'porridge'],
  ['虾饺皇', 18.8, 'dumplings'],
  ['香煎萝卜糕', 12, 'dumplings'],
  ['豉汁凤爪', 15.5, 'dumplings'],
  ['蒜蓉时蔬', 16, 'greens'],
  ['冻柠茶', 9.9, 'drink'],
]

/**
 * Ids start at 301 here too, so an id names a dish only together with its menu.
 */
const noodles: Price[] = [
  ['招牌牛肉面', 22, 'noodles'],
  ['红烧排骨面', 24.5, 'noodles'],
  ['番茄鸡蛋面', 15, 'noodles'],
  ['酸菜肉丝面', 16.5, 'noodles'],
  ['鲜肉抄手', 14.8, 'dumplings'],
  ['凉拌黄瓜', 8, 'greens'],
  ['酸梅汤', 6, 'drink'],
]

const groupGoods: Price[] = [
  ['烟台红富士苹果5斤', 29.9, 'fruit'],
  ['赣南脐橙10斤', 39.8, 'fruit'],
  ['农家土鸡蛋30枚', 26.8, 'eggs'],
  ['五常大米10斤', 49.9, 'rice'],
  ['手工水饺2斤', 25.8, 'dumplings'],
  ['本地青菜拼盘', 12.6, 'greens'],
]

/**
 * Draws without putting back, so no dish appears twice in an order. `kinds` must not exceed the
 * length of the menu, since destructuring a draw from an empty list throws.
 */
function goodsFrom(world: World, menu: Price[], kinds: number): DemoGoods[] {
  const left = [...menu]
  return Array.from({ length: kinds }, () => {
    const [[goodsname, yuan, picture]] = left.splice(below(world, left.length), 1) as [Price]
    // Looked up in the full menu, because positions in `left` shift with each removal: 虾饺皇 at
    // index 4 is 305 whenever it is drawn.
    const id = 301 + menu.findIndex(([name]) => name === goodsname)
    const goodscount = below(world, 3) ? 1 : 2
    return { id, goodsname, img: `/uploads/goods/${picture}.svg`, goodscost: yuan.toFixed(2), goodscount }
  })
}

const surnames = [...'王李张刘陈杨黄赵周吴徐孙朱胡林郭高罗梁宋']
const names = [
  '雨桐',
  '子涵',
  '建国',
  '秀英',
  '浩然',
  '思琪',
  '志强',
  '晓梅',
  '俊杰',
  '丽华',
  '欣怡',
  '明辉',
  '婉清',
  '海涛',
]
const remarks = [
  '',
  '',
  '少放盐，谢谢',
  '不要葱和香菜',
  '多给一份餐具',
  '孩子吃，别放辣',
  '到了请打电话，别按门铃',
]
const quarters = ['金桂苑', '滨江花园', '柳巷社区', '青石公馆', '梧桐里', '学府雅居']

/** Somebody new; the number tells them apart. */
export function customer(world: World, number: number) {
  // Eleven digits: 1, a drawn prefix, four zeros and a tail from 1000 to 9999. The tail depends on
  // the number alone, 10 giving 1370, and numbers less than 9000 apart get different tails, as 37
  // and 9000 share no factor.
  const userphone = `1${pick(world, [38, 39, 50, 52, 77, 86, 88])}0000${String(1000 + ((number * 37) % 9000))}`
  const username = pick(world, surnames) + pick(world, names)
  return {
    buyeruid: 30000 + number,
    logo: `/uploads/customer/${1 + (number % 4)}.svg`,
    username,
    buyername: username,
    userphone,
    bindPhone: userphone,
    revphone: userphone,
    order_num: 1 + below(world, 12),
    user_label_list: below(world, 4) ? [] : ['老顾客'],
  }
}

export const couriers = [
  { psusername: '唐师傅', psphone: '13700001101' },
  { psusername: '彭师傅', psphone: '13700001102' },
  { psusername: '邱师傅', psphone: '13700001103' },
]

interface Making {
  world: World
  shop: Shop
  created: number
}

const menuOf = (shop: Shop) => (shop.id === SAMPLE_SHOP ? porridge : noodles)
const dishes = ({ world, shop }: Making) => goodsFrom(world, menuOf(shop), 2 + below(world, 3))

const eatIn = (making: Making) => ({
  order_type: 1,
  isbefore: 1,
  is_goshop: 1,
  pstype: 1,
  people_number: 1 + below(making.world, 6),
  buycode: `A${String(1 + below(making.world, 18)).padStart(2, '0')}`,
  order_goods: dishes(making),
})

const near = (world: World, { lat, lng }: Shop) => ({
  lat: lat + below(world, 90) / 1e4,
  lng: lng + below(world, 90) / 1e4,
})

const brought = (making: Making) => {
  // Drawn once for both address fields, which would otherwise name two different homes.
  const address = home(making.world)
  return {
    order_type: 2,
    address,
    buyeraddress: address,
    get_address_info: near(making.world, making.shop),
    posttime: timeText(making.created + 50 * 60),
    order_goods: dishes(making),
    bagcost: '1.00',
    addpscost: '3.00',
  }
}

/**
 * `reservation_id` starts at 1 because `stageOf` recognises parcel orders by its being non-zero.
 */
const parcels = ({ world, created, shop }: Making) => ({
  reservation_id: 1 + below(world, 90000),
  status: 1,
  is_make: 1,
  buyeraddress: home(world),
  get_address_info: near(world, shop),
  reservation_time: `${dayjs.unix(created).format('MM-DD')} 18:00-20:00`,
  to_home: 1 + below(world, 2),
  package_rate: 1,
  weight: 1 + below(world, 40) / 10,
})

/**
 * `place` must be 1, 2 or 3, the keys under which `stageOf` finds its words. The promised hour is
 * three hours after `created` with the minutes cut off, so 10:40 becomes 13:00.
 */
const designated = ({ world, created }: Making, place: number) => ({
  is_designated: 1,
  designated_name_status: place,
  designated_address_id: pick(world, pickupPoints).id,
  status: 1,
  is_make: 1,
  ziti_method: below(world, 2),
  zt_format: `${dayjs.unix(created + 3 * 3600).format('MM-DD HH:00')}前`,
  order_goods: goodsFrom(world, groupGoods, 1 + below(world, 3)),
  weight: 2 + below(world, 60) / 10,
})

/**
 * Functions rather than ready objects, so each order gets fresh draws and its own goods, and only
 * the chosen kind uses up random numbers.
 */
const kinds: Record<OrderKind, (making: Making) => Partial<DemoOrder>> = {
  dinein: eatIn,
  booking: (making) => ({ ...eatIn(making), order_type: 3, is_today: 1 }),
  delivery: (making) => ({ ...brought(making), pstype: 1, ps_way: 1, show_label: '商家配送' }),
  errand: (making) => ({ ...brought(making), isbefore: 2 }),
  express: (making) => ({ ...brought(making), isbefore: 2, sell_type: 3 }),
  // The amount runs from 30.00 to 119.90. `stageOf` tells a bill from a meal by `buyeraddress`, so
  // the word has to be the same in both places.
  bill: (making) => ({
    ...eatIn(making),
    buyeraddress: '买单',
    status: 2,
    is_make: 1,
    order_goods: [
      {
        id: 0,
        img: '',
        goodsname: '买单',
        goodscost: (30 + below(making.world, 900) / 10).toFixed(2),
        goodscount: 1,
      },
    ],
  }),
  writeoff: (making) => ({
    ...eatIn(making),
    is_verification: 1,
    order_type_source: 1,
    status: 3,
    is_make: 1,
    overtime: making.created,
  }),
  shop: (making) => designated(making, 1),
  pickup: (making) => ({ ...designated(making, 2), ziti_button_status: 1 }),
  sorting: (making) => designated(making, 3),
  reservation: parcels,
  // `to_home` has to follow the spread to replace the 1 or 2 that `parcels` draws.
  collection: (making) => ({ ...parcels(making), rev_type: 1, to_home: 0 }),
}

interface Recipe {
  shopId: number
  kind: OrderKind
  /** Age in minutes. */
  ago?: number
  changes?: Partial<DemoOrder>
}

/** Adds a believable order of a kind. */
export function addOrder(world: World, orders: DemoOrder[], { shopId, kind, ago = 0, changes }: Recipe) {
  const shop = shopById(world, shopId)
  if (!shop) throw new Refusal('店铺不存在')
  // Counts the orders of all shops in the list, so ids stay unique as long as none is removed. The
  // fixed ids of the seed lie below 50000, out of the way.
  const number = orders.length + 1
  const created = world.time(-ago)
  const addtime = timeText(created)
  // The latest match supplies the last daily number: after 7 comes 8, and a day without orders
  // starts at 1. Each shop counts for itself.
  const isSameDay = (other: DemoOrder) =>
    other.shopid === shopId && other.addtime.slice(0, 5) === addtime.slice(0, 5)

  const order: DemoOrder = {
    ...blankOrder,
    ...customer(world, number),
    id: 50000 + number,
    shopid: shopId,
    shopname: shop.shopname,
    daycode: (orders.findLast(isSameDay)?.daycode ?? 0) + 1,
    created,
    addtime,
    posttime: addtime,
    overtime: created + 30 * 60,
    meal_time: created + 25 * 60,
    order_goods: [],
    bagcost: '0.00',
    addpscost: '0.00',
    content: pick(world, remarks),
    photos: [],
    weight: 0,
    purchase: 0,
    merged_into: 0,
    household: 0,
    is_confirm_friend: 0,
    taken_away: 0,
    courier_since: 0,
    send_time: '',
    zt_go_type: 0,
    tips: '',
    adjust: {},
    vouchers: [],
    is_payable: 2,
    notes: [],
    log: [],
    ...kinds[kind]({ world, shop, created }),
    ...changes,
  }
  // Worked out after the merge, since the kind or `changes` may replace goods and fees. An
  // `allcost` in `changes` is kept, even 0.
  order.allcost = changes?.allcost ?? totalOf(order)
  order.log = [{ content: '提交订单', username: order.username, create_time: created }]
  // The second entry lies halfway through the order's age: `ago` minutes times 30 seconds, so 20
  // minutes in for an order 40 minutes old.
  if (order.is_make || order.status > 1)
    order.log.push({ content: stageOf(order), username: shop.shopname, create_time: created + ago * 30 })
  orders.push(order)
  return order
}

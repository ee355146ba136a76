/*
 * Handles the shop's actions on reserved parcels: stocking, completing, cancelling, merging,
 * alerts, friends and labels. A deal goes through `dealReservationOrder`, which looks it up in
 * `deals`, tests the order's progress and only then asks for the fields to change. Those change
 * functions return the fields of the order itself, but write straight to the orders that go along
 * with it, namely group-buys and merged ones. Queries derive their rows anew from the store.
 */
import type { ParcelAlert, ParcelOrder } from '@/common/api/records/order'
import type { MergeRevInfo, MergeRevOrder } from '@/common/api/records/stocking'
import { answer, type Call, type Domain, Refusal } from '../../domain'
import { shopById } from '../../people'
import { groupBuyCounts, groupBuysOf, progressOf } from './lists'
import { type DemoOrder, timeText } from './sample'
import { CHANGED, changeOrder, changeOrders, delivered, idsOf, ordersOf, ownOrder, storeOf } from './store'

type Fits = (order: DemoOrder) => boolean

const waits: Fits = (order) => progressOf(order) === 'waitsend'
const isStocked: Fits = (order) => progressOf(order) === 'is_send'
/** Deliveries have to be on their way first. */
const canFinish: Fits = (order) =>
  isStocked(order) && (order.rev_type === 1 || order.designated_status === 1 || order.is_admin === 1)

/**
 * Keyed by the `type` sent. `fits` guards the progress that the deal starts from; type 2 takes
 * stocked orders too, which makes it an edit of the stocking. Status 4 alone closes an order,
 * because `progressOf` looks at the status before anything else.
 */
const deals: Record<string, { fits: Fits; change: (call: Call) => Partial<DemoOrder>; done: string }> = {
  1: { fits: waits, change: () => ({ status: 4 }), done: '已取消预约' },
  2: { fits: (order) => waits(order) || isStocked(order), change: stocking, done: '备货成功' },
  3: { fits: canFinish, change: completion, done: '订单已完成' },
  4: { fits: isStocked, change: unstocking, done: '已取消备货' },
  5: { fits: isStocked, change: () => ({ status: 4 }), done: '订单已取消' },
  6: { fits: waits, change: () => ({ status: 4 }), done: '已拒绝预约' },
}

function stocking(call: Call): Partial<DemoOrder> {
  const { params } = call
  const order = ownOrder(call, params.id)
  const shelf_number = String(params.shelf_number ?? '')
  const groupBuys = idsOf(params.beihuo_ids)
  // The list sent is the full state: a group-buy missing from it goes back to 0, so sending none
  // marks all as not stocked.
  for (const one of groupBuysOf(call, order)) one.ziti_beihuo = Number(groupBuys.includes(one.id))
  // This only marks the other orders and leaves their status as it is. `mergeRevOrder` finds them
  // again by this id.
  for (const other of mergeable(call)) other.merged_into = order.id
  // Text that is no number and negative numbers become 0.
  const package_num = Math.max(0, Number(params.number) || 0)
  // Reads the state before this change, as `changeOrder` gets the returned fields later: the first
  // stocking is headed 备货, a later one 修改备货.
  const title = order.is_stock_up ? '修改备货' : '备货'
  const entry = { title, time: timeText(call.world.time()), kuaidi: package_num, tuan: groupBuys.length }
  return {
    stockings: [entry, ...(order.stockings ?? [])],
    is_stock_up: 1,
    is_again_restock: 0,
    zedie: 0,
    package_num,
    shelf_number,
    shop_desc: String(params.text ?? ''),
    photos: Array.isArray(params.photos) ? params.photos : [],
  }
}

/** The orders to merge into one, as long as nobody has finished them. */
function mergeable(call: Call) {
  // An order cannot merge into itself. Without other ids the check below passes and the result is
  // an empty list.
  const others = idsOf(call.params.ids).filter((id) => id !== Number(call.params.id))
  const orders = others.map((id) => ownOrder(call, id))
  if (!orders.every((order) => waits(order) || isStocked(order))) throw new Refusal(CHANGED)
  return orders
}

function completion(call: Call): Partial<DemoOrder> {
  const done = delivered(call.world)
  for (const one of groupBuysOf(call, ownOrder(call, call.params.id))) {
    // Group-buys that were not stocked stay open at the station.
    if (one.ziti_beihuo) Object.assign(one, done)
  }
  return done
}

function unstocking(call: Call): Partial<DemoOrder> {
  for (const one of groupBuysOf(call, ownOrder(call, call.params.id))) one.ziti_beihuo = 0
  // Takes the order off the riders' lists as well, since these show only `zt_send_type` 2. With
  // `is_stock_up` 0 it is back in 'waitsend'.
  const shipping = { zt_send_type: 0, zt_send_id: 0, zt_send_status: 0, designated_status: 0 }
  return { ...shipping, is_stock_up: 0, package_num: 0, shelf_number: '' }
}

function dealReservationOrder(call: Call) {
  const order = ownOrder(call, call.params.id)
  const deal = deals[String(call.params.type)]
  if (!deal || !order.reservation_id) throw new Refusal('操作非法')
  // Debts block completion only; stocking and cancelling go on.
  if (deal === deals[3] && order.is_arrears) throw new Refusal('该用户欠费')
  // Has to come before `change`, which may already write to other orders.
  if (!deal.fits(order)) throw new Refusal(CHANGED)
  changeOrder(call.world, order, deal.change(call))
  return answer({ msg: deal.done })
}

const parcelOrder = (order: DemoOrder): ParcelOrder => ({
  id: order.id,
  rev_type: order.rev_type,
  is_auto_status: order.is_auto_status,
  daycode: order.daycode,
  maketime: timeText(order.created + 20 * 60),
  shelf_number: order.shelf_number,
  package_num: order.package_num,
  revphone: order.revphone,
})

/** Parcels that left the shelf although nobody completed their order. */
const takenAway = ({ world, shopId }: Call) =>
  ordersOf(world, shopId).filter(
    (order) => isStocked(order) && order.taken_away > 0 && order.taken_away <= world.time(),
  )

function alertKuaidiOrder(call: Call): ParcelAlert {
  const list = takenAway(call).map(parcelOrder)
  const is_ziti = Number(shopById(call.world, call.shopId)?.is_ziti ?? 0)
  return { alert_status: Number(list.length > 0), list, is_ziti }
}

function stopAlert(call: Call) {
  // Only alerts that are due are cleared; a `taken_away` still in the future stays and can show
  // later.
  for (const order of takenAway(call)) order.taken_away = 0
}

/** The orders of the same household. */
export const related = (world: Call['world'], { id, household, shopid, revphone }: DemoOrder) =>
  ordersOf(world, shopid).filter(
    (other) =>
      other.id !== id &&
      other.reservation_id > 0 &&
      (other.revphone === revphone || (household > 0 && other.household === household)),
  )

/**
 * Offers the household's other orders that could be completed now, without those in debt.
 * `is_friend` tells another buyer's orders from the customer's own.
 */
function alertOtherFriendOrder(call: Call): ParcelAlert {
  const order = ownOrder(call, call.params.id)
  const list = related(call.world, order)
    .filter((other) => canFinish(other) && !other.is_arrears)
    .map((other) => ({ ...parcelOrder(other), is_friend: Number(other.buyeruid !== order.buyeruid) }))
  return { alert_status: Number(list.length > 0), list }
}

/** Of a buyer's relation to the customer. */
const REFUSED = 2

/**
 * `tuangou` counts the stocked group-buys once the order is stocked, and all waiting ones before
 * that.
 */
function mergeRow(call: Call, order: DemoOrder): MergeRevOrder {
  const { yuji_tuangou_num, yibei_tuangou_num } = groupBuyCounts(call, order)
  return {
    ...parcelOrder(order),
    buyeruid: order.buyeruid,
    is_confirm_friend: order.is_confirm_friend,
    createtime: order.addtime,
    buyerphone: order.revphone,
    is_stock_up: order.is_stock_up,
    baoyue: order.baoyue,
    addtime: order.addtime,
    pre_package_num: 1,
    tuangou: order.is_stock_up ? yibei_tuangou_num : yuji_tuangou_num,
    desc: order.content,
    bindPhone: order.bindPhone,
  }
}

function mergeRevOrder(call: Call): MergeRevInfo {
  const { world, link } = call
  const order = ownOrder(call, call.params.id)
  // Once orders are merged, `list` shows just those. Until then it proposes the household's open
  // orders that pass `fits`, while `show_list` takes the open ones that do not.
  const merged = storeOf(world).orders.filter(({ merged_into }) => merged_into === order.id)
  const open = related(world, order).filter(({ status }) => status < 3)
  const fits = ({ revphone, rev_type, is_confirm_friend }: DemoOrder) =>
    revphone === order.revphone && rev_type === order.rev_type && is_confirm_friend !== REFUSED
  const { yuji_tuangou_num: kebei, yibei_tuangou_num: yibei } = groupBuyCounts(call, order)
  const rows = (orders: DemoOrder[]) => orders.map((one) => mergeRow(call, one))
  return {
    ...order,
    package_num1: order.package_num,
    shelf_number1: order.shelf_number,
    desc: order.content,
    buyerphone: order.revphone,
    bindphone: order.bindPhone,
    userlogo: link(order.logo),
    kebei,
    yibei,
    is_merge_rev: Number(merged.length > 0),
    info: mergeRow(call, order),
    list: rows(merged.length ? merged : open.filter(fits)),
    show_list: rows(open.filter((other) => !fits(other))),
    zt_show_list: groupBuysOf(call, order).map((one) => ({
      ...one,
      shop_info: { shoplogo: link(String(shopById(world, one.shopid)?.shoplogo)), shopname: one.shopname },
      content_status: Number(one.content !== ''),
      order_goods: one.order_goods.map((goods) => ({ ...goods, img: link(goods.img) })),
      ziti_desc: one.shop_desc,
    })),
  }
}

/**
 * Covers orders of every status, so an answer about a friend or a block reaches the customer's
 * finished ones too.
 */
const ofCustomer = ({ world, shopId }: Call, { buyeruid }: DemoOrder) =>
  ordersOf(world, shopId).filter((order) => order.buyeruid === buyeruid)

export const reservations: Domain = {
  'POST /api/pos/dealReservationOrder': dealReservationOrder,
  'GET /api/pos/mergeRevOrder': mergeRevOrder,
  'POST /api/pos/mergeRevdno': (call) => {
    // Called for its refusal alone: nothing is marked as merged until `stocking` runs.
    mergeable(call)
    return `HB${ownOrder(call, call.params.id).id}`
  },
  'GET /api/pos/shopFriend': (call) => {
    const isFriend = Number(call.params.type) === 1
    const orders = ofCustomer(call, ownOrder(call, call.params.id))
    // `REFUSED` keeps these orders out of the merge proposals of `mergeRevOrder`; 0 lets them in
    // again.
    changeOrders(call.world, orders, () => ({ is_confirm_friend: isFriend ? 0 : REFUSED }))
    return answer({ msg: isFriend ? '已确认亲友关系' : '已拒绝' })
  },

  'GET /api/pos/alertKuaidiOrder': alertKuaidiOrder,
  'GET /api/pos/refusedKuaidiOrder': stopAlert,
  'GET /api/pos/finishKuaidiOrder': (call) => {
    const orders = idsOf(call.params.ids).map((id) => ownOrder(call, id))
    // Orders that are no longer stocked are passed over, not refused.
    changeOrders(call.world, orders.filter(isStocked), () => delivered(call.world))
    return answer({ msg: '操作成功' })
  },
  'GET /api/pos/alertOtherFriendOrder': alertOtherFriendOrder,

  'GET /api/pos/reservationRefresh': (call) => {
    const refresh_time = timeText(call.world.time())
    changeOrder(call.world, ownOrder(call, call.params.id), { refresh_time })
    return answer({ msg: '刷新成功' })
  },
  'POST /api/pos/setReservationDesc': (call) => {
    changeOrder(call.world, ownOrder(call, call.params.id), { shop_desc: String(call.params.desc ?? '') })
    return answer({ msg: '备注成功' })
  },
  'GET /api/pos/orderAdditional': (call) => {
    const order = ownOrder(call, call.params.id)
    const times = Number(call.params.num)
    // This form refuses NaN too, which `times <= 0` would let through.
    if (!(times > 0)) throw new Refusal('加收次数需大于0')
    changeOrder(call.world, order, { package_rate: order.package_rate + times })
    return answer({ msg: '加收成功' })
  },
  'GET /api/pos/pullBlack': (call) => {
    const orders = ofCustomer(call, ownOrder(call, call.params.id))
    changeOrders(call.world, orders, () => ({ black_status: 1 }))
    return answer({ msg: '已不再打扰该用户' })
  },

  'GET /api/pos/reservationLabelList': (call) => {
    const { buyeruid } = ownOrder(call, call.params.id)
    return storeOf(call.world).labels.filter((label) => label.buyeruid === buyeruid)
  },
  'POST /api/pos/reservationLabel': (call) => {
    const { world, shopId, params } = call
    const { buyeruid } = ownOrder(call, params.id)
    const { labels } = storeOf(world)
    const title = String(params.label ?? '').trim()
    if (!title) throw new Refusal('请输入标签')
    // One above the last label's id, or 1 when there is none. New labels have to go at the end for
    // this to hold.
    labels.push({ id: 1 + (labels.at(-1)?.id ?? 0), title, buyeruid, shopid: shopId })
    world.refreshOrders(shopId)
    return answer({ msg: '创建成功' })
  },
  'POST /api/pos/reservationLabelDel': ({ world, shopId, params }) => {
    const store = storeOf(world)
    // Both id and shop must match, so a shop cannot delete another's label. The store gets a new
    // array; one taken from it earlier still has the label.
    store.labels = store.labels.filter(({ id, shopid }) => id !== Number(params.id) || shopid !== shopId)
    world.refreshOrders(shopId)
  },
}

/*
 * Answers requests about a shop's front page, record, opening switches and online state. Most
 * handlers obtain the record through shopOf, which refuses outsiders, and save by assigning to
 * that record, so they rely on it being the live object. Shops waiting to return online are held
 * in a set in the world, which a timer clears.
 */
import { answer, type Call, type Domain, Refusal, type World } from '../domain'
import { isOwner, me, shopById } from '../people'
import { commentsOf } from './comments/store'
import { ordersOf } from './orders/store'

/** The shop that a call names, or else the current one. Only its own people reach it. */
export function shopOf(call: Call, named?: unknown) {
  // A missing, empty or non-numeric name gives NaN or 0, so the current shop is used instead.
  const id = Number(named) || call.shopId
  const shop = shopById(call.world, id)
  if (!shop) throw new Refusal('请申请商家入驻或者加入店铺', 205)
  if (!me(call).shops.includes(id)) throw new Refusal('您不属于该店铺')
  return shop
}

/** The shops that wait to go online again. Their review passes by itself after this many milliseconds. */
const reviewsOf = (world: World) => world.slice('shop reviews', () => new Set<number>())
export const REVIEW_TIME = 10_000

/** Lists travel back as joined texts. */
const readers: Record<string, (value: string, before: unknown) => unknown> = {
  notice_info_imgs: (value) => value.split(',').filter(Boolean),
  labels: (value, before) => {
    // '1,3' gives labels 1, 2 and 3 the statuses 1, 0 and 1; an id that the stored list lacks is
    // ignored.
    const shown = value.split(',').map(Number)
    return (before as { id: number }[]).map((label) => ({
      ...label,
      status: shown.includes(label.id) ? 1 : 0,
    }))
  },
}

export const operations: Domain = {
  'GET /api/pos/shopFirstPage': (call) => {
    const { id } = shopOf(call)
    // setHours returns milliseconds, while created is compared in seconds.
    const midnight = new Date().setHours(0, 0, 0, 0) / 1000
    const today = ordersOf(call.world, id).filter(({ created, status }) => created >= midnight && status < 4)
    // Number keeps textual costs from being concatenated; without orders the result is '0.00'.
    const daycost = today.reduce((sum, { allcost }) => sum + Number(allcost), 0).toFixed(2)
    return {
      shopid: id,
      daycost,
      daycount: today.length,
      noread_comment_num: commentsOf(call.world, id).unread,
    }
  },
  'GET /api/pos/shopInfo': (call) => {
    const { is_rider, shopid } = call.params
    // A rider names an order's destination, which need not be a shop at all.
    if (Number(is_rider) && me(call).is_rider) return shopById(call.world, Number(shopid)) ?? shopOf(call)
    return shopOf(call, shopid)
  },
  'POST /api/pos/shopInfoSave': (call) => {
    const record = shopOf(call, call.params.id)
    for (const [field, value] of Object.entries(call.params)) {
      const read = typeof value === 'string' ? readers[field] : undefined
      // A dine_rate is kept as tomorrow_dine_rate and leaves the present rate alone. The id only
      // selects the shop.
      if (/^(dine|takeaway|group)_rate$/.test(field)) record[`tomorrow_${field}`] = value
      else if (field !== 'id') record[field] = read ? read(value as string, record[field]) : value
    }
    return answer({ msg: '保存成功' })
  },
  'GET /api/pos/setShopOpen': (call) => {
    const field = Number(call.params.type) === 2 ? 'wm_is_open' : 'is_open'
    const record = shopOf(call, call.params.id)
    record[field] = Number(call.params.isopen)
    // Computed after the switch is stored: closing one kind of service leaves 1 while the other is
    // still open.
    record.shopopentype = record.is_open || record.wm_is_open ? 1 : 0
  },
  'GET /api/pos/switchShop': (call) => {
    const is_online = shopById(call.world, call.shopId)?.is_online ?? 0
    const has_check = Number(reviewsOf(call.world).has(call.shopId))
    return answer({ is_online, has_check, shopkeeper: Number(isOwner(me(call))) })
  },
  'POST /api/pos/switchShop': (call) => {
    const record = shopOf(call)
    if (record.is_online) {
      record.is_online = 0
      return answer({ msg: '店铺已下架' })
    }
    const reviews = reviewsOf(call.world).add(record.id)
    // The shop stays offline until this fires. unref lets the Node process exit with the timer
    // still pending.
    setTimeout(() => {
      reviews.delete(record.id)
      record.is_online = 1
    }, REVIEW_TIME).unref()
    return answer({ msg: '已提交上架审核' })
  },
  'GET /api/pos/agreeAgreement': (call) => {
    shopOf(call).preferential_agreement = 0
  },
}

/*
 * Joins the payment and printer handlers with those for commission rates, the photo album and
 * banners into one table. Rates go onto the shop record, while album and banners live in per-shop
 * state seeded on first use. A rate change is stored as tomorrow's value, and a timer then moves
 * its status on.
 */
import type { PlatformBanner } from '@/common/api/records/shop'
import { answer, type Call, type Domain, Refusal, type SamplePage } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { REVIEW_TIME, shopOf } from '../shop'
import { payment } from './payment'
import { perShop } from './perShop'
import { printers } from './printers'

/**
 * Each value names both a request parameter and the shop field that stores the lock period as
 * 'start~end'.
 */
const RATES = { dine: 'activity_time1', takeaway: 'activity_time2', group: 'activity_group_time' }

/** New rates wait for a review, which passes by itself. */
function saveRates(call: Call) {
  const { params, world } = call
  const shop = shopOf(call)
  // This pass only checks, so a refusal for the last kind leaves the earlier ones unwritten.
  for (const [kind, lock] of Object.entries(RATES)) {
    const rate = params[`${kind}_rate`]
    // The negated range also catches NaN from a missing rate. The empty text needs its own test
    // because Number('') is 0.
    if (rate === '' || !(Number(rate) >= 0 && Number(rate) <= 100)) throw new Refusal('提成率需在0到100之间')
    // '100~200' is locked until 200; without a second part the comparison with NaN is false, so
    // nothing is locked. A lock forbids lowering only.
    const isLocked = Number(String(shop[lock]).split('~')[1]) > world.time()
    if (isLocked && Number(rate) < Number(shop[`tomorrow_${kind}_rate`]))
      throw new Refusal('该时间段内不能调低服务费')
  }
  for (const [kind, lock] of Object.entries(RATES)) {
    shop[lock] = `${world.time()}~${Number(params[lock])}`
    shop[`tomorrow_${kind}_rate`] = Number(params[`${kind}_rate`])
    shop[`${kind}_status`] = 0
    setTimeout(() => (shop[`${kind}_status`] = 2), REVIEW_TIME).unref()
  }
  return answer({ msg: '已提交审核' })
}

const albumOf = perShop('album', (shopId) => ({
  photos:
    shopId === SAMPLE_SHOP
      ? ['porridge', 'crab', 'dumplings', 'greens'].map((dish) => `/uploads/goods/${dish}.svg`)
      : undefined,
}))

/**
 * Built inside the seed, so each shop toggles its own objects. Only the first banner starts out
 * shown.
 */
const bannersOf = perShop('banners', (): PlatformBanner[] =>
  ['breakfast', 'delivery', 'weekend'].map((name, index) => ({
    id: index + 1,
    url: `/uploads/banners/${name}.svg`,
    is_show: Number(index === 0),
  })),
)

export const operations: Domain = {
  ...payment,
  ...printers,
  'POST /api/pos/shopRate': saveRates,
  'GET /api/pos/lookShopPhotoAlbum': (call) => ({ shop_album: albumOf(call).photos }),
  'POST /api/pos/shopUpdatePhotoAlbum': (call) => {
    albumOf(call).photos = call.params.photos as string[]
    return answer({ msg: '保存成功' })
  },
  'GET /api/pos/shopBannerList': (call) => ({ list: bannersOf(call) }),
  'POST /api/pos/shopBannerSet': (call) => {
    const banner = bannersOf(call).find(({ id }) => id === Number(call.params.id))
    if (!banner) throw new Refusal('横幅不存在')
    banner.is_show = 1 - banner.is_show
    return answer({ msg: banner.is_show ? '已启用' : '已禁用' })
  },
}

export const pages: SamplePage[] = [
  { address: 'package/shop/info/index/index', text: '江城市青石区柳巷18号' },
  { address: 'package/shop/info/setting/index', text: '周记砂锅粥' },
  { address: 'package/shop/info/setting/album', text: '点击上传' },
  { address: 'package/shop/info/setting/platform-banner', text: '禁用' },
  { address: 'package/shop/info/commissionRate/commissionRate', text: '自提/团购/外卖' },
  { address: 'package/shop/info/paySetup/index', text: '老客优惠' },
  { address: 'package/shop/info/printerSetup/index', text: '192.168.1.60' },
  { address: 'package2/ucenter/setUp/setprinter/setprinter', text: '4004500321' },
]

/*
 * Builds shop lists, a ranking and shareable offers afresh on each request, from the shops and
 * goods of the world plus some made-up entries; it stores nothing itself. `shopsOf` feeds the
 * sharing centre, the name search and the ranking. For one shop, `offersByType` picks the
 * generator for the requested kind, and each offer then gets its own link.
 */
import type {
  RankedShop,
  ShareableShop,
  SharedReview,
  SharedRows,
  SharedSetMeal,
  ShareLinks,
} from '@/common/api/records/referral'
import { type Call, type Domain, Refusal } from '../../domain'
import { pageOf } from '../../paging'
import { shopById } from '../../people'
import { offeredCoupons } from '../coupons/sold'
import { allGoodsOf, coverOf } from '../goods/catalogue'
import { hoursAgo, times } from './samples'

const BRANDS = ['阿婆生煎', '川香小馆', '一品黄焖鸡', '茶山奶茶', '陈记卤味']
const BRANCHES = ['柳巷店', '南门店', '北站店', '大学城店']

/** The shops that have accounts here, then some that exist only in these lists. */
function shopsOf({ world, link }: Call) {
  // Five brands and four branches share no common factor, so the 20 pairs are all different; a
  // 21st would repeat the first. Ids from 2001 stay clear of 1001 to 1004.
  const others = times(20, (index) => ({
    id: 2001 + index,
    shopname: `${BRANDS[index % 5]}·${BRANCHES[index % 4]}`,
  }))
  // Shops 1001 to 1004 must exist in the world, since the lookup result is used unchecked.
  return [...times(4, (index) => shopById(world, 1001 + index)!), ...others].map(
    ({ id, shopname }, index): ShareableShop => ({
      id,
      shopname,
      shoplogo: link(`/uploads/shop/${id}.svg`),
      today_dine_rate: `${1 + (index % 3)}%`,
      today_group_rate: `${3 + (index % 2)}%`,
      today_takeaway_rate: `${5 + (index % 4)}%`,
    }),
  )
}

/**
 * `Number` keeps anything but a number out of the address; other text becomes NaN.
 */
const linksOf = ({ link }: Call, id: unknown) => ({
  url: link(`/m/shop?id=${Number(id)}&from=share`),
  url_link: link(`/m/s/${Number(id)}`),
})

/**
 * At most four meals, fewer if the shop has fewer goods. Sales fall from 126 by 23 and prices from
 * 88.00 by 10.
 */
const setMeals = ({ world, shopId, link }: Call) =>
  allGoodsOf(world, shopId)
    .slice(0, 4)
    .map((goods, index): SharedSetMeal => ({
      imgurl: link(coverOf(goods)),
      name: `${goods.name}双人餐`,
      salenum: 126 - index * 23,
      limitcontent: `${88 - index * 10}.00`,
    }))

const PRAISE = [
  '分量很足，送到还是烫的，已经回购第三次了。',
  '带爸妈来吃的，都说味道正宗。',
  '出餐快，包装也很仔细。',
  '老板人很热情，还送了小菜。',
]

function reviews({ world, shopId, link }: Call) {
  const { shopname, shoplogo } = shopById(world, shopId)!
  return PRAISE.map((content, index): SharedReview => {
    // Each review starts one dish further on: the first shows dishes 0 to 2, the second dish 1,
    // the third 2 to 5, and the last none. In a small catalogue `slice` returns what is there.
    const dishes = allGoodsOf(world, shopId).slice(index, index + [3, 1, 4, 0][index]!)
    // Just the third review gets 4.5 points, and every second one has no reply, so the variants
    // appear in a short list.
    return {
      shopname,
      shoplogo: link(shoplogo),
      pspoint: index % 3 === 2 ? 4.5 : 5,
      addtime: hoursAgo(world, 8 + index * 31).slice(0, 10),
      content,
      goodsimglist: dishes.map((goods) => ({ img: link(coverOf(goods)) })),
      replycontent: index % 2 ? '' : '谢谢支持，欢迎常来！',
      goodsnamelist: dishes.map(({ name }) => ({ goodsname: name })),
    }
  })
}

/**
 * The keys are the `type` values of a request; any other type has no generator and gives an empty
 * list.
 */
const offersByType: Record<number, (call: Call) => SharedRows[keyof SharedRows][]> = {
  1: offeredCoupons,
  2: setMeals,
  3: reviews,
}

export const sharingOperations: Domain = {
  'GET /api/oneself/sharingCenterList': (call) => pageOf(shopsOf(call), call.params.page),
  'GET /api/oneself/searchShopname': (call) => {
    // Without a search text every shop matches.
    const text = String(call.params.search ?? '')
    return pageOf(
      shopsOf(call).filter(({ shopname }) => shopname.includes(text)),
      call.params.page,
    )
  },
  'GET /api/oneself/getShopLink': (call) => {
    const { url, url_link } = linksOf(call, call.params.shopid)
    return { url, link: url_link }
  },
  'GET /api/score/scoreRanking': (call) => {
    // Scores shrink with the place, so list order is already rank order: 3260, 1630, 1087 for
    // `score`, starting at 1227 for `score1`.
    const ranking = shopsOf(call).map(({ id, shopname, shoplogo }, place): RankedShop => ({
      shopid: id,
      shopname,
      shoplogo,
      score: Math.round(3260 / (place + 1)),
      score1: Math.round(1840 / (place + 1.5)),
      ...linksOf(call, id),
    }))
    return pageOf(ranking, call.params.page, 15)
  },
  'GET /api/oneself/sharingLinksList': (call): ShareLinks<keyof SharedRows> => {
    const shop = shopById(call.world, Number(call.params.shopid))
    if (!shop) throw new Refusal('店铺不存在')
    const type = Number(call.params.type)
    // The call is copied with the requested shop's id, so the generators describe that shop and
    // not the caller's. Numbering happens before paging, so an offer keeps its link id on every
    // page.
    const offers = (offersByType[type]?.({ ...call, shopId: shop.id }) ?? []).map((offer, index) => ({
      ...offer,
      copyurl: call.link(`/m/s/${shop.id}?type=${type}&id=${index + 1}`),
    }))
    return {
      ...pageOf(offers, call.params.page),
      ...linksOf(call, shop.id),
      shopid: shop.id,
      shopname: shop.shopname,
      logo: call.link(shop.shoplogo),
    }
  },
}

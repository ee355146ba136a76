/**
 * Maps the key of an empty or failed state to the picture and texts drawn for it. The keys are
 * plain strings, so a lookup can find nothing, and whoever reads the table has to allow for that.
 * Each entry has a picture; titles, tips and buttons are there only where a state needs them.
 */
export interface AbnorState {
  /** On the backend's static host. */
  image?: string
  title?: string
  tip?: string
  button?: string
}

/**
 * The name goes into the path unchanged: `CART` gives `/uploads/image/CART.png`.
 */
const picture = (name: string) => `/uploads/image/${name}.png`

/** What stands in the place of an empty list or a failed screen. */
export const states: Record<string, AbnorState> = {
  REQUEST_ERROR: { image: picture('REQUEST_ERROR'), title: '网络加载失败', button: '点击刷新' },
  NOT_FOUND: { image: picture('NOT_FOUND'), title: '很抱歉，找不到你要访问的页面', button: '返回' },
  DATA: { image: picture('DATA'), title: '没有相关数据哦' },
  DATA1: { image: picture('icon_no_restaurant@3x') },
  FOLLOW: { image: picture('FOLLOW'), title: '关注有趣的人', tip: '不再错过他们每一条动态' },
  FEED: { image: picture('FEED'), title: '还没有任何反馈哦' },
  SHOP: { image: picture('SHOP'), title: '稍后再来试试吧~' },
  WEIBO: { image: picture('WEIBO') },
  SEARCH: { image: picture('SEARCH'), title: '抱歉！没找到相关商品~' },
  TAG: { image: picture('TAG') },
  MESSAGE: { image: picture('MESSAGE'), title: '消息通知空空如也' },
  LIVE: { image: picture('LIVE') },
  ORDER: { image: picture('ORDER'), title: '还没有相关订单哦' },
  CART: { image: picture('CART'), title: '购物车还是空的哦~', button: '去逛逛' },
  FOOTPRINT: { image: picture('FOOTPRINT'), title: '你还没有足迹~' },
  COUPON: { image: picture('COUPON'), title: '你还没有可用的店铺优惠券哦' },
}

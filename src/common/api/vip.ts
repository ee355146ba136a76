import { get, HTTP, type Id, type PageData } from '@/common/lib/http'

/** A customer of the shop. */
export interface VipRow {
  uid: Id
  logo: string
  username: string
  is_new: number
  /** Orders placed. */
  count: number
  /** Days on which they came, and how often. */
  shop_day_num: number
  shop_num: number
  /** Coupons taken and used, and the new customers won by them. */
  juan_num: number
  use_num: number
  push_num: number
  /** When they last bought. */
  end_time: string
}

class Vip extends HTTP {
  /** One page of the shop's customers. */
  list = get<PageData<VipRow>, 'shopid' | 'searchValue' | 'page'>('/api/pos/vipList')
}

export const vipApi = new Vip()

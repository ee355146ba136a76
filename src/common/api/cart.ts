import type { CartContent } from '@/common/api/records/menu'
import { HTTP, type Id } from '@/common/lib/http'

class Cart extends HTTP {
  /** What lies in the counter cart. */
  init(shopid: Id) {
    return this.request<CartContent>({ url: '/api/cart/shopCart', data: { shopid } })
  }

  /** Adds one of a goods item: plain (1) or with the chosen options (2). */
  create(shopid: Id, goods_id: Id, gdtype: number, spec_ids: string, sell_type?: number) {
    return this.request({
      url: '/api/cart/addGoods',
      data: { shopid, goods_id, gdtype, spec_ids, sell_type },
    })
  }

  /** Takes one of a goods item out. */
  reduce(shopid: Id, goods_id: Id, gdtype: number, spec_ids: string) {
    return this.request({ url: '/api/cart/reduceGoods', data: { shopid, goods_id, gdtype, spec_ids } })
  }

  /** Empties the cart. */
  clear(shopid: Id, sell_type?: number) {
    return this.request({ url: '/api/cart/removeShopCart', data: { shopid, sell_type } })
  }
}

export const cartApi = new Cart()

import type { Id } from '@/common/lib/http'
import type { Figure, MaybeList } from '@/common/values'

export interface MenuOption {
  id: Id
  attrname: string
  /** In a required group the whole price, in an optional one a surcharge. */
  cost: Figure
  stock?: Figure | null
}

export interface MenuGroup {
  name: string
  childs: MaybeList<MenuOption>
}

/** A goods item as menus and pickers show it. */
export interface MenuGoods {
  id: Id
  typeid: Id
  name: string
  descgoods: string
  img: string
  cost: Figure
  /** Units sold this month. */
  sellcount: Figure
  /** 1 when it has options. */
  have_det: Figure
  product_attr?: { required?: MaybeList<MenuGroup>; not_required?: MaybeList<MenuGroup> } | null
}

export interface MenuCategory<Goods = MenuGoods> {
  id: Id
  name: string
  det: MaybeList<Goods>
}

/** The menu that the shop's customers see. */
export interface ShopMenu {
  /** `goodattrdefault` is the unit word after each price. */
  shopinfo: { shopname: string; goodattrdefault: string }
  goodstype: MaybeList<MenuCategory>
}

export interface CartLine {
  name: string
  img: string
  /** Of one unit. */
  cost: Figure
  count: Figure
  have_det: Figure
  /** The chosen options. */
  gg?: MaybeList<{ attrname: string }>
}

/** The counter cart as the backend holds it. */
export interface CartContent {
  list?: CartLine[]
  sum: Figure
}

import type { Id } from '@/common/lib/http'
import type { Figure, MaybeList } from '@/common/values'

export interface GoodsCategory {
  id: Id
  name: string
  /** The number of goods in it. */
  shuliang: Figure
  orderid: Figure
}

/** Whether the platform has prepared goods that wait for the owner's confirmation, and how many. */
export interface UpdateNote {
  is_update: Figure
  count: Figure
}

/** A goods item in a list. */
export interface GoodsRow {
  id: Id
  name: string
  /** Picture addresses joined by commas. */
  img: string
  /** 0 not submitted, 1 under review, 2 approved, 3 refused. */
  audit: Figure
  /** The stock. */
  count: Figure
  cost: Figure
  /** '0' is on sale, '1' is off sale. */
  is_live: Figure
  typeName: string
}

/** One choice of a specification or attribute group. */
export interface SpecRow {
  attrname: string
  price: Figure | null
  count: Figure
  /** The id of its group. */
  attrids: Id | null
  /** Grams; in required groups only. */
  weight?: string
}

export interface SpecGroup<Row = SpecRow> {
  /** The template that the group was made from; 0 for a custom one. */
  id: Id | null
  name: string
  /** 1: the customer must choose; 2: optional. */
  is_required: Figure
  child: Row[]
}

export interface SpecTemplate {
  id: Id
  name: string
  /** 0 for the platform's templates. */
  shop_id?: Figure
  is_required: Figure
  child?: MaybeList<{ name: string }>
}

export interface DetailPicture {
  img: string
  text: string
}

/** A goods item as the editor reads it. Keys that are not named here travel back unchanged. */
export interface GoodsInfo {
  id: Id | null
  typeid: Id
  type_name?: string
  name: string
  keywords?: string
  descgoods: string
  /** Picture addresses joined by commas. */
  img: string
  img_desc?: DetailPicture[] | null
  goods_video: string
  cost: Figure | null
  count: Figure
  bagcost: Figure | null
  weight: Figure | null
  /** Limits per order, in all, and per day; only one of them is set. */
  per_limit: Figure
  purchase_limit: Figure
  day_limit: Figure
  have_det: Figure
  product_attr: MaybeList<SpecGroup>
  /** Codes of the sale channels joined by commas. */
  sell_type: string
  /** The stage set-up of self-pickup goods, and the item's own copy of its content as JSON text. */
  site_id: Id
  site_content: string
  /** Recommended. */
  is_good: Figure
  good_order: Figure | null
  /** 'YYYY-MM-DD' or empty. */
  automatic_removal_time: string
}

/** One page of the picture library. */
export interface PicturePage {
  list: string[]
  /** Fewer than `page_size` on the last page. */
  count: number
  page_size: number
  page_count: number
}

/*
 * Describes the data of a shop's reports: the business report, single orders, performance and sold
 * goods. Amounts and counts mostly go through `Figures`, so a reader has to cope with a missing
 * field as well as with null, text or a number. `BusinessReport` carries its `ReportGroup`s under
 * date-like keys, and one of these also nests a `Reconciliation`. These are types only, so nothing
 * here checks a response at run time.
 */
import type { Id } from '@/common/lib/http'
import type { MaybeList } from '@/common/values'

/** A display text such as "￥12.50", or a count. */
export type Figure = string | number | null

/**
 * An amount that brings its own label, where `Figures` fixes the names in the code.
 */
export interface NamedAmount {
  name: string
  money: Figure
}

/**
 * Turns a union of names into optional fields: 'count' | 'cost' gives { count?: Figure; cost?:
 * Figure }. A name that differs from the response still compiles and simply reads as undefined.
 */
type Figures<Field extends string> = { [field in Field]?: Figure }

/** The fields of the report's dated groups. The misspellings are the backend's. */
export interface ReportGroup extends Figures<
  | 'tangshidaodian'
  | 'yingshoupaotui'
  | 'waimaiyingshou'
  | 'tangshi_daodian'
  | 'tangshi_xianshang'
  | 'panpuka_zhifu'
  | 'fuwufeu_jiesuanka'
  | 'tuangouzhifu'
  | 'tuangou_hpp_zhifu'
  | 'shishou_tuangou_fuwufei'
  | 'xianjin_zhifu'
  | 'xianxia_shoukuanma'
  | 'tangshi_paotui'
  | 'tangshi_paotui_xianshang'
  | 'tangshi_paotui_ppk_pay'
  | 'tangshi_peisongfei'
  | 'paotui_fuwufei'
  | 'addpscost'
  | 'zong_youhui'
  | 'tangshi_youhui'
  | 'paotui'
  | 'paotui_manjian_youhui'
  | 'paotui_caiping_zekou'
  | 'waimai'
  | 'waimai_manjian_youhui'
  | 'waimai_caiping_zekou'
  | 'jiesuan_huizong'
  | 'jiesuan_d1'
  | 'd1_tangshi'
  | 'jiesuan_t1'
  | 't1_waimai'
  | 't1_tuangou'
  | 't1_tangshi'
  | 'kuari_t1'
  | 'kr_waimai'
  | 'kr_tuangou'
  | 'kr_tangshi'
  | 'panpu_card'
  | 'panpu_card_kuari'
  | 'jiesuanka_fuweifei'
  | 'jiesuan_peisongfei'
> {
  youhui_arr?: NamedAmount[]
  waimai_youhui?: NamedAmount[]
}

export type Reconciliation = Figures<
  | 'today'
  | 'yesterday'
  | 'd1_arrive'
  | 'd1_total'
  | 'd1_tax'
  | 't1_total'
  | 'no_statement'
  | 'kuari_t1'
  | 't1_tax'
  | 'ppk_pay'
>

export interface BusinessReport extends Figures<
  | 'receivable_cost'
  | 'order_num'
  | 'actual'
  | 'refund_cost'
  | 'refund'
  | 'refund_settlement'
  | 'refund_settlement_num'
  | 'dine_order_num'
  | 'order_capita_consumption'
  | 'dine_people_num'
  | 'per_capita_consumption'
  | 'dine_errands_num'
  | 'order_errands_consumption'
  | 'dine_people_errands'
  | 'per_errands_consumption'
  | 'waimai_order_num'
  | 'waimai_actual'
  | 'waimai_goods_cost'
  | 'waimai_pei_cost'
  | 'waimai_bag_cost'
> {
  /** The shop's own further ways of paying. */
  recieve_log?: NamedAmount[]
  /**
   * Numeric keys need brackets, as in report[20221007]. JavaScript enumerates them in ascending
   * order before the text keys, whatever their order in the response.
   */
  20221007?: ReportGroup
  20221018?: ReportGroup
  20221209?: ReportGroup
  20230201?: ReportGroup
  20230224?: ReportGroup
  /** `status` 1 turns the reconciliation on. */
  20230406?: ReportGroup & { status?: number; data?: Reconciliation }
}

export interface ReportOrder {
  dno: string
  /**
   * Text, so convert it before adding: "10" + "5" gives "105".
   */
  cost: string
  title: string
}

export type Performance = Figures<
  'daycost' | 'daycount' | 'weekcost' | 'weekcount' | 'monthcost' | 'monthcount' | 'commission'
>

/** Orders, turnover and refunded orders. */
export type BusinessFigures = Figures<'count' | 'cost' | 'refund'>

export interface SoldGoods {
  goodsid: Id
  goodsname: string
  goodscount: number
  /** Portions by specification. */
  gg_list?: { name: string; count: number }[]
}

export interface SoldCategory {
  name: string
  goods_list: MaybeList<SoldGoods>
}

/** Portions: all, stocked up, not stocked up. */
export interface GoodsSales extends Figures<'goods' | 'serving' | 'no_meal'> {
  /**
   * Categories hold goods, and goods hold specifications; the outermost and innermost lists may be
   * missing.
   */
  dishes?: SoldCategory[]
}

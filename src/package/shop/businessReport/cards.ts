/*
 * Builds the cards of the business report from the backend's record without calculating any
 * amount. The dated groups are first merged into one flat record, which feeds the settlement card
 * and most of the takings lines; the statistics read the report's own fields. The helper that
 * makes a line decides whether it can be absent: a plain line always stands, while an indented one
 * goes when its figure is not set. Since indented lines belong to the line before them, the order
 * inside each list carries meaning.
 */
import type { BusinessReport, Figure, NamedAmount, ReportGroup } from '@/common/api/records/reports'
import { isSet, listOf } from '@/common/values'

interface Line {
  label: string
  /**
   * Undefined when the record lacks the figure, or on purpose where the line only heads the
   * indented ones below it, as 线上支付 does in the settlement.
   */
  value?: Figure
  /** Indented under the line before it. */
  isSub?: boolean
  /** Charged to the settlement card. */
  isOnCard?: boolean
  /** Lines that a tap unfolds. */
  parts?: Line[]
}

export interface Card {
  title: string
  note?: string
  figure?: Figure
  /** Stands with the large figure. */
  count?: string
  heading?: string
  lines: Line[]
}

/**
 * Must run from oldest to newest, since the merge lets each group overwrite the ones before it. A
 * null in a later group also replaces an earlier figure, while a group that the report lacks
 * changes nothing.
 */
const GROUPS = [20221007, 20221018, 20221209, 20230201, 20230224, 20230406] as const

/** The backend has added figures in dated groups over time; a later group wins. */
const nowDataOf = (report: BusinessReport): ReportGroup =>
  Object.assign({}, ...GROUPS.map((date) => report[date]))

const line = (label: string, value?: Figure): Line => ({ label, value })
/**
 * 12 with 笔 gives '12笔' and 0 gives '0笔'; a missing figure leaves the unit alone.
 */
const withUnit = (value: Figure | undefined, unit: string) => `${value ?? ''}${unit}`
/** An indented line that is left out unless its figure is set. */
const sub = (label: string, value: Figure | undefined, more?: Partial<Line>): Line[] =>
  isSet(value) ? [{ label, value, isSub: true, ...more }] : []
const onCard = (label: string, value?: Figure) => sub(label, value, { isOnCard: true })
/**
 * Unlike `sub`, this keeps rows whose money is 0 or empty; a missing list adds no lines.
 */
const listed = (rows: NamedAmount[] | undefined) =>
  listOf(rows).map(({ name, money }): Line => ({ label: name, value: money, isSub: true }))

/**
 * Labels such as 线上支付 occur twice in one card, first under the eat-in line and then under the
 * errand line, each with a field of its own. Moving a line therefore changes what it is read as
 * part of.
 */
function takings(report: BusinessReport, now: ReportGroup, periodWord: string): Card[] {
  return [
    {
      title: `${periodWord}应收`,
      note: '(今日实收+结算卡扣费+优惠)',
      figure: report.receivable_cost,
      count: withUnit(report.order_num, '笔'),
      lines: [
        line('堂食到店', now.tangshidaodian),
        line('跑腿', now.yingshoupaotui),
        line('外卖', now.waimaiyingshou),
      ],
    },
    {
      title: `${periodWord}实收`,
      note: '(顾客支付+结算卡扣费)',
      figure: report.actual,
      heading: '实收明细',
      lines: [
        line('堂食（到店）', now.tangshi_daodian),
        ...sub('线上支付', now.tangshi_xianshang),
        ...sub('畔铺卡支付', now.panpuka_zhifu),
        ...onCard('堂食服务费', now.fuwufeu_jiesuanka),
        ...sub('团购线上支付', now.tuangouzhifu),
        ...sub('团购畔铺卡支付', now.tuangou_hpp_zhifu),
        ...onCard('团购服务费', now.shishou_tuangou_fuwufei),
        ...sub('现金', now.xianjin_zhifu),
        ...sub('线下收款码', now.xianxia_shoukuanma),
        ...listed(report.recieve_log),
        line('堂食（跑腿）', now.tangshi_paotui),
        ...sub('线上支付', now.tangshi_paotui_xianshang),
        ...sub('畔铺卡支付', now.tangshi_paotui_ppk_pay),
        ...onCard('配送费支出', now.tangshi_peisongfei),
        ...onCard('跑腿服务费', now.paotui_fuwufei),
        ...sub('配送费', now.addpscost),
      ],
    },
    {
      title: '优惠',
      figure: now.zong_youhui,
      heading: '优惠统计',
      lines: [
        line('堂食', now.tangshi_youhui),
        ...listed(now.youhui_arr),
        line('跑腿', now.paotui),
        ...listed(now.waimai_youhui),
        ...sub('满减优惠', now.paotui_manjian_youhui),
        ...sub('菜品折扣', now.paotui_caiping_zekou),
        line('外卖', now.waimai),
        ...sub('满减优惠', now.waimai_manjian_youhui),
        ...sub('菜品折扣', now.waimai_caiping_zekou),
      ],
    },
    {
      title: '异常',
      lines: [
        line('退款', report.refund_cost),
        line('退款单量', report.refund),
        line('反结算', report.refund_settlement),
        line('反结算单量', report.refund_settlement_num),
      ],
    },
  ]
}

/**
 * The T1 and D1 breakdowns hang on their totals as `parts`, so they vanish with a total that is
 * not set, whatever their own figures are.
 */
function settlement(now: ReportGroup): Card {
  const t1 = [line('外卖', now.t1_waimai), line('团购', now.t1_tuangou), ...sub('堂食', now.t1_tangshi)]
  const refunds = [line('外卖', now.kr_waimai), line('团购', now.kr_tuangou)]
  // Compares with the exact text '￥0', so a missing figure still adds the line, just without a
  // value. The T1 list above does the reverse: it shows '￥0' and drops a missing figure.
  if (now.kr_tangshi !== '￥0') refunds.push(line('堂食', now.kr_tangshi))
  return {
    title: '禾畔铺结算汇总',
    figure: now.jiesuan_huizong,
    lines: [
      line('线上支付'),
      ...sub('D1线上支付', now.jiesuan_d1, { parts: [line('堂食', now.d1_tangshi)] }),
      ...sub('T1线上支付', now.jiesuan_t1, { parts: t1 }),
      ...sub('T1跨日退款', now.kuari_t1, { parts: refunds }),
      line('畔铺卡支付'),
      ...sub('畔铺卡支付', now.panpu_card),
      ...sub('畔铺卡收益跨日退款', now.panpu_card_kuari),
      line('结算卡扣费'),
      ...sub('结算卡扣服务费', now.jiesuanka_fuweifei),
      ...sub('结算卡扣配送费', now.jiesuan_peisongfei),
    ],
  }
}

/**
 * Made of plain lines only, so each card keeps its full set of rows even when the backend sends no
 * figure for some of them.
 */
const statistics = (report: BusinessReport): Card[] => [
  {
    title: '堂食（不含跑腿）统计',
    lines: [
      line('账单数', withUnit(report.dine_order_num, '单')),
      line('单均消费', report.order_capita_consumption),
      line('消费人数', withUnit(report.dine_people_num, '人')),
      line('人均消费', report.per_capita_consumption),
    ],
  },
  {
    title: '堂食跑腿统计',
    lines: [
      line('账单数', withUnit(report.dine_errands_num, '单')),
      line('单均消费', report.order_errands_consumption),
      line('消费人数', report.dine_people_errands),
      line('人均消费', report.per_errands_consumption),
    ],
  },
  {
    title: '外卖统计',
    lines: [
      line('订单数', withUnit(report.waimai_order_num, '单')),
      line('实收', report.waimai_actual),
      line('菜品应收', report.waimai_goods_cost),
      line('配送费', report.waimai_pei_cost),
      line('餐盒费', report.waimai_bag_cost),
    ],
  },
]

/** The cards of the report. Every figure is shown as the backend sent it. */
export function reportCards(report: BusinessReport, periodWord: string) {
  // Merged once, so that the takings and the settlement show figures from the same groups.
  const now = nowDataOf(report)
  return {
    takings: takings(report, now, periodWord),
    settlement: settlement(now),
    statistics: statistics(report),
  }
}

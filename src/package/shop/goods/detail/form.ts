/*
 * Converts between the goods record and the form that the editor's sections work on. formOf splits
 * joined texts into lists and turns groups into drafts, checksOf lists what may keep the form from
 * being saved, and bodyOf joins everything again. The record stays whole in between, so keys that
 * no section knows travel back unchanged. Typed but unconfirmed group lines are not part of the
 * body; addTypedLines has to take them over first.
 */
import type { DetailPicture, GoodsInfo } from '@/common/api/records/goods'
import type { Stage, StageBinding } from '@/common/api/records/stage'
import type { Check } from '@/common/checks'
import type { Id } from '@/common/lib/http'
import { isFilled, isYes, listOf, sameCode } from '@/common/values'
import { contentChecks, contentOf, serialiseContent } from '@/features/stages/content'
import { awaitsPrice, draftGroup, type DraftGroup, lineCheck, savedGroups } from './specs'

export const SELF_PICKUP = '4'

/**
 * The order matters: formOf takes the first limit above 0, so 0, 5 and 3 give purchase_limit.
 */
export const limits = [
  { value: 'per_limit', label: '单笔限购' },
  { value: 'purchase_limit', label: '总限购' },
  { value: 'day_limit', label: '当日限购' },
] as const

type Limit = (typeof limits)[number]['value']

/** The goods record, and beside it what the sections edit in another form than it travels in. */
export interface GoodsForm {
  /**
   * Its img, img_desc, product_attr and limits may be out of date while editing; bodyOf overrides
   * them from the fields below.
   */
  record: GoodsInfo
  pictures: string[]
  details: DetailPicture[]
  /** Typed for the detail picture that is added next. */
  nextText: string
  groups: DraftGroup[]
  /** The one purchase limit that applies. */
  limit?: Limit
  /** The bound set-up, with this item's own copy of its content. */
  stage?: Stage
}

export const newGoods = (typeid: Id): GoodsInfo => ({
  have_det: 0,
  id: null,
  img: '',
  typeid,
  name: '',
  count: 1000,
  cost: null,
  bagcost: null,
  weight: null,
  per_limit: '',
  purchase_limit: '',
  day_limit: '',
  descgoods: '',
  good_order: null,
  product_attr: [],
  sell_type: SELF_PICKUP,
  site_id: '',
  site_content: '',
  goods_video: '',
  is_good: 0,
  automatic_removal_time: '',
})

/**
 * The binding calls the id site_id, while a stage calls it id.
 */
export const boundStage = ({ site_id, update_status, site_content }: StageBinding): Stage => {
  return { id: site_id, update_status, content: contentOf(site_content) }
}

export const formOf = (record: GoodsInfo, binding?: StageBinding | null): GoodsForm => ({
  record,
  pictures: record.img ? record.img.split(',') : [],
  details: [...(record.img_desc ?? [])],
  nextText: '',
  groups: listOf(record.product_attr).map(draftGroup),
  limit: limits.find(({ value }) => Number(record[value]) > 0)?.value,
  // The backend has "0" and an empty content for goods without a set-up.
  stage:
    isYes(record.site_id) && binding && listOf(binding.site_content).length ? boundStage(binding) : undefined,
})

/**
 * "4,1" gives "4" and "1". The filter drops the empty entry that splitting '' leaves, so no
 * sell_type means no channels.
 */
export const channelsOf = ({ sell_type }: GoodsInfo) =>
  String(sell_type ?? '')
    .split(',')
    .filter(Boolean)

/**
 * Compares whole entries, so a code that merely contains a 4 does not match.
 */
export const isSelfPickup = (record: GoodsInfo) => channelsOf(record).includes(SELF_PICKUP)

export const hasPrice = ({ cost }: GoodsInfo) => isFilled(cost)

/**
 * A true condition means that the check fails. The order decides which message comes first.
 */
export function checksOf({ record, nextText, groups, stage }: GoodsForm): Check[] {
  return [
    [!record.name, '请输入商品名称'],
    [!hasPrice(record), '请输入商品价格'],
    [Boolean(nextText.trim()), '请为图片细节描述添加详情图'],
    [groups.some(({ child }) => child.some(({ attrname }) => !attrname)), '规格名称不能空!'],
    [groups.some(awaitsPrice), '请输入价格！'],
    ...groups.map(lineCheck),
    [isSelfPickup(record) && !stage, '自提商品请选择开团'],
    ...contentChecks(stage?.content ?? []),
  ]
}

/**
 * The record is spread first so that the later keys win. Limits other than the chosen one are
 * emptied. img_desc is left out unless there are details or the record came with a list, so that
 * removing the last detail still sends [].
 */
export function bodyOf({ record, pictures, details, groups, limit, stage }: GoodsForm) {
  return {
    ...record,
    ...Object.fromEntries(limits.map(({ value }) => [value, value === limit ? record[value] : ''])),
    have_det: groups.length ? 1 : 0,
    product_attr: groups.length ? JSON.stringify(savedGroups(groups)) : [],
    ...((details.length > 0 || Array.isArray(record.img_desc)) && { img_desc: details }),
    ...(stage && { site_content: serialiseContent(stage.content).text }),
    is_good: sameCode(record.is_good, 1) ? 1 : 0,
    img: pictures.join(','),
  }
}

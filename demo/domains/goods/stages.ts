/*
 * Keeps the pickup set-ups of each shop and the stations they can choose from. Set-ups are stored
 * as rows whose content is parsed from the JSON text that the client sends. Goods refer to a
 * set-up by `site_id` and may carry a copy of its content; `bindingOf` decides which of the two
 * applies. Changes to a set-up therefore also look at the goods bound to it.
 */
import dayjs from 'dayjs'
import type { SiteGroup, Stage, StageBinding, StageRow, Station, TimeEntry } from '@/common/api/records/stage'
import { sameCode } from '@/common/values'
import { newSiteGroup, newTimeEntry, serialiseContent, setStations } from '@/features/stages/content'
import { type Call, type Domain, Refusal } from '../../domain'
import { SAMPLE_SHOP } from '../../people'
import { pickupPoints } from '../orders/places'
import { allGoodsOf, type DemoGoods, newId } from './catalogue'

const places = [
  ...pickupPoints.map(({ shopname, address }) => [shopname, address]),
  ['南门菜场驿站', '青石区南门街21号菜场入口右侧'],
  ['梧桐里驿站', '文苑区梧桐路58号梧桐里小区3栋架空层'],
  ['北站新村驿站', '临江区北站路102号'],
  ['码头街便利驿站', '临江区码头街17号'],
  ['大学城西区驿站', '文苑区学府路200号西区生活服务中心一楼快递服务大厅'],
  ['青石分拣中心', '青石区物流园路6号'],
]

/**
 * Ids and distances follow from the position: the third station is 2003 at 0.4 + 2 × 0.7 = 1.8km.
 */
const stations = places.map(([shopname = '', address = ''], index): Station => ({
  id: 2001 + index,
  shopname,
  address,
  shoplogo: `/uploads/shop/${2001 + index}.svg`,
  juli: `${(0.4 + index * 0.7).toFixed(1)}km`,
}))

function weekly(days: number[], cutOff: string): TimeEntry {
  const entry = { ...newTimeEntry(), time_value_two: cutOff, service_type_value: '1' }
  // Sets each day to true or false, so days ticked in a new entry do not stay ticked by accident.
  for (const day of entry.longTimeList) day.check = days.includes(Number(day.id))
  return entry
}

/**
 * Gives new objects on each call, so a stored set-up shares nothing with what it was read from.
 */
const parse = (text: unknown) => JSON.parse(String(text)) as SiteGroup[]

function stageRow(id: number, content: SiteGroup[], daysAgo = 0): StageRow {
  const added = dayjs().subtract(daysAgo, 'day')
  // Ends in the last three digits of the id, padded with zeros: 1 gives 001 and 900012 gives 012.
  const identifier = `KT${added.format('YYMMDD')}${String(id).slice(-3).padStart(3, '0')}`
  return {
    id,
    add_time: added.format('YYYY-MM-DD HH:mm:ss'),
    identifier,
    is_default: 0,
    update_status: 1,
    content,
  }
}

function seed(): StageRow[] {
  const byStation = { ...newSiteGroup(), value: [weekly([1, 2, 3, 4, 5], '20:00')] }
  setStations(
    byStation,
    stations.slice(0, 3).map((station) => ({ ...station, check: true })),
  )
  const byDistance = { ...newSiteGroup(), site_type: 2, type_value: '3', value: [weekly([2, 5], '18:00')] }
  const byAddress = {
    ...newSiteGroup(),
    site_type: 3,
    value: [{ ...weekly([3], '21:30'), sale: '9.5' }],
    custom_address: '江城市文苑区学府路120号',
    custom_lat: '30.5127',
    custom_lng: '114.4136',
    custom_distance: '2',
  }
  // Serialises and parses the group, so a seeded set-up is stored in the written form and not as
  // the editor's working object.
  const saved = (group: SiteGroup) => parse(serialiseContent([group]).text)
  // One row per `site_type` variant. The first is the default, and the third has `update_status`
  // 0, so `changeable` refuses to edit or delete it.
  return [
    { ...stageRow(1, saved(byStation), 40), is_default: 1 },
    stageRow(2, saved(byDistance), 12),
    { ...stageRow(3, saved(byAddress), 5), update_status: 0 },
  ]
}

/** Only the porridge shop starts with set-ups. */
const stagesOf = ({ world, shopId }: Call) =>
  world.slice(`stages ${shopId}`, () => (shopId === SAMPLE_SHOP ? seed() : []))

function stageById(call: Call, id: unknown) {
  const stage = stagesOf(call).find((one) => sameCode(id, one.id))
  if (!stage) throw new Refusal('开团分组不存在')
  return stage
}

/**
 * Guards editing and deleting. Choosing the default does not go through it, so a set-up of the
 * platform can still become the default.
 */
function changeable(call: Call) {
  const stage = stageById(call, call.params.id)
  if (!sameCode(stage.update_status, 1)) throw new Refusal('该分组由平台设置，不能修改')
  return stage
}

/**
 * Includes goods that are off sale, since they keep their set-up too.
 */
const goodsBoundTo = ({ world, shopId }: Call, { id }: Stage) =>
  allGoodsOf(world, shopId).filter(({ site_id }) => sameCode(site_id, id))

/** A goods item follows its set-up until it is saved with a copy of its own. */
export function bindingOf(call: Call, { site_id, site_content }: DemoGoods): StageBinding | null {
  // Both '' and 0 mean that the item has no set-up.
  if (!site_id) return null
  const { update_status, content } = stageById(call, site_id)
  // The item's own copy wins if there is one, but `update_status` still comes from the set-up.
  return { site_id, update_status, site_content: site_content ? parse(site_content) : content }
}

export const stageOperations: Domain = {
  'POST /api/pos/goodset/siteList': stagesOf,
  'POST /api/pos/goodset/findSite': (call) => stageById(call, call.params.id),
  'POST /api/pos/goodset/addSites': (call) => {
    // The content is parsed before the row is inserted, so unreadable text throws and leaves the
    // list unchanged.
    stagesOf(call).unshift(stageRow(newId(call.world), parse(call.params.content)))
  },
  'POST /api/pos/goodset/siteUpdate': (call) => {
    const stage = changeable(call)
    stage.content = parse(call.params.content)
    // Drops the copies, so the bound goods follow the new content instead of keeping the old one.
    for (const goods of goodsBoundTo(call, stage)) goods.site_content = ''
  },
  'POST /api/pos/goodset/setDefault': (call) => {
    // Looked up before the loop, so an unknown id is refused while the old default still stands.
    // The loop then leaves exactly one default.
    const chosen = stageById(call, call.params.id)
    for (const stage of stagesOf(call)) stage.is_default = Number(stage === chosen)
  },
  'POST /api/pos/goodset/deleteSite': (call) => {
    const stage = changeable(call)
    // Without this, goods would point to a set-up that `stageById` no longer finds, and opening
    // them in the editor would be refused.
    if (goodsBoundTo(call, stage).length) throw new Refusal('该分组下还有商品，不能删除')
    stagesOf(call).splice(stagesOf(call).indexOf(stage), 1)
  },
  'POST /api/pos/goodset/findGoodsInfo': (call) => {
    // Without an id the answer is the whole default set-up, or undefined if the shop has none;
    // with one it is the binding of that item.
    if (call.params.id === undefined) return stagesOf(call).find(({ is_default }) => is_default)
    const goods = allGoodsOf(call.world, call.shopId).find(({ id }) => sameCode(call.params.id, id))
    return goods && bindingOf(call, goods)
  },
  'POST /api/pos/goodset/shopStageList': ({ params }) =>
    stations.filter(({ shopname, address }) => (shopname + address).includes(String(params.search ?? ''))),
}

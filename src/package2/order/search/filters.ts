/*
 * Holds the filter groups of the order search and turns a selection into request parameters. A
 * selection starts as `noFilters`, and `afterTap` works out the next ids of one group.
 * `filterChecks` then reports a missing day, and `searchRequest` joins each group's ids into one
 * text. An empty time group is the sign that the pair of days is in use.
 */
import type { Check } from '@/common/checks'

type FilterKey =
  'search_number' | 'search_service' | 'search_order_status' | 'search_time' | 'search_order_type'
type ItemId = number | 'all'

export interface FilterGroup {
  key: FilterKey
  title: string
  isRadio: boolean
  list: { id: ItemId; name: string }[]
}

/** The chosen ids of each group. With no preset chosen in the time group, the pair of days counts. */
export type Filters = Record<FilterKey, ItemId[]> & { start: string; end: string }

/**
 * In the time group 0 is "当日", so "全部" has the id 'all' there.
 */
const ALL = 0
/**
 * Ids are positions counted from 0, so a name inserted in the middle shifts the ids sent for those
 * after it.
 */
const numbered = (...names: string[]) => names.map((name, id) => ({ id, name }))

export const filterOptions: FilterGroup[] = [
  {
    key: 'search_number',
    title: '按号码选择（多选）',
    isRadio: false,
    list: numbered('全部', '手机号', '流水号', '桌号', '订单号'),
  },
  {
    key: 'search_service',
    title: '按服务选择（单选）',
    isRadio: true,
    list: numbered('全部', '本店', '自提'),
  },
  {
    key: 'search_order_status',
    title: '按订单状态选择（多选）',
    isRadio: false,
    list: numbered('全部', '待完成', '已完成', '售后', '待备货/收货'),
  },
  {
    key: 'search_time',
    title: '按时间选择（单选）',
    isRadio: true,
    list: [{ id: 'all', name: '全部' }, ...numbered('当日', '三天内', '一周内')],
  },
  {
    key: 'search_order_type',
    title: '按订单类型选择（多选）',
    isRadio: false,
    list: numbered('全部', '社区团购', '外卖', '堂食', '预约代送', '预约代取'),
  },
]

export const noFilters = (): Filters => ({
  search_number: [ALL],
  search_service: [ALL],
  search_order_status: [ALL],
  search_time: ['all'],
  search_order_type: [ALL],
  start: '',
  end: '',
})

/** The chosen ids of a group after a tap on one. "全部" and the other items exclude each other. */
export function afterTap({ isRadio, list }: FilterGroup, chosen: ItemId[], tapped: ItemId) {
  if (isRadio) return [tapped]
  // May leave the group empty, which is then sent as an empty text.
  if (chosen.includes(tapped)) return chosen.filter((id) => id !== tapped)
  if (tapped === ALL) return [ALL]
  // Going through `list` keeps its order: [3] with 1 tapped gives [1, 3], and [0] with 2 tapped
  // gives [2].
  return list.map(({ id }) => id).filter((id) => id === tapped || (id !== ALL && chosen.includes(id)))
}

/**
 * `afterTap` never empties a radio group, so `search_time` has to be emptied separately for the
 * days to count.
 */
export const usesDays = ({ search_time }: Filters) => !search_time.length

export const filterChecks = (filters: Filters): Check[] => [
  [usesDays(filters) && !filters.end, '请选择终止时间'],
  [usesDays(filters) && !filters.start, '请选择起始时间'],
]

export const searchRequest = (filters: Filters, search_value: string) => ({
  search_number: filters.search_number.join(),
  search_service: filters.search_service.join(),
  search_order_status: filters.search_order_status.join(),
  search_time: (usesDays(filters) ? [filters.start, filters.end] : filters.search_time).join(),
  search_order_type: filters.search_order_type.join(),
  search_value,
})

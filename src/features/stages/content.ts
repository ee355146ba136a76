import dayjs from 'dayjs'
import type { DayTick, SiteGroup, Station, TimeEntry } from '@/common/api/records/stage'
import type { Check } from '@/common/checks'
import { clockText } from '@/common/dates'
import { isFilled, listOf, type MaybeList, sameCode } from '@/common/values'

/** The content of a stage set-up: its defaults, its editing rules, and the check before it is saved. */

const DEFAULT_WINDOW = '17:00-18:30'
const WINDOW_MINUTES = 90
const SATURDAY = 6
const SUNDAY = 7

const ticks = (labels: string[]): DayTick[] =>
  labels.map((key, index) => ({ id: index + 1, key, check: false }))

export const newTimeEntry = (): TimeEntry => ({
  site_time_type: 1,
  time_value: '',
  time_value_two: '',
  temporaryTime: dayjs().format('YYYY-MM-DD HH:mm'),
  service_type: 1,
  service_type_value: '',
  service_type_value_time1: DEFAULT_WINDOW,
  service_type_value_time2: DEFAULT_WINDOW,
  service_type_value_two: DEFAULT_WINDOW,
  remove: '',
  sale: '',
  longTimeList: ticks(['周一', '周二', '周三', '周四', '周五', '周六', '周天']),
  removeTimeList: ticks(['周六', '周天', '假期前几天', '假期后一天']),
})

export const newSiteGroup = (): SiteGroup => ({
  site_type: 1,
  type_value: '',
  shopStageList: [],
  shopStageListShow: false,
  value: [newTimeEntry()],
  address_type: 1,
})

/** The content to show and edit, where the backend may have null for an empty list. */
export const contentOf = (content: MaybeList<SiteGroup>): SiteGroup[] =>
  listOf(content).map((group) => ({
    ...group,
    shopStageList: listOf(group.shopStageList),
    value: listOf(group.value).map((entry) => ({
      ...entry,
      longTimeList: listOf(entry.longTimeList),
      removeTimeList: listOf(entry.removeTimeList),
    })),
  }))

const joinIds = (rows: { id: unknown }[]) => rows.map(({ id }) => id).join(',')
const ticked = (rows: DayTick[]) => rows.filter(({ check }) => check)

export function setStations(group: SiteGroup, stations: Station[]) {
  group.shopStageList = stations
  group.type_value = joinIds(stations)
}

export function setSiteType(group: SiteGroup, type: number) {
  group.site_type = type
  group.type_value = type === 1 ? joinIds(group.shopStageList) : ''
}

export function setTimeType(entry: TimeEntry, type: number) {
  entry.site_time_type = type
  if (type === 2) entry.time_value_two = entry.temporaryTime
  else if (entry.time_value_two?.length > 'HH:mm'.length) entry.time_value_two = ''
}

export type ServiceType = 1 | 2

export const windowKey = (type: ServiceType) => `service_type_value_time${type}` as const

export function setServiceType(entry: TimeEntry, type: ServiceType) {
  entry.service_type = type
  entry.service_type_value_two = entry[windowKey(type)]
}

/** Ninety minutes from the picked 'HH:mm' on, or up to it where they would reach midnight. */
export function deliveryWindow(picked: string) {
  const [hours = 0, minutes = 0] = picked.split(':').map(Number)
  const time = hours * 60 + minutes
  const start = time + WINDOW_MINUTES < 24 * 60 ? time : time - WINDOW_MINUTES
  const text = (at: number) => clockText([Math.floor(at / 60), at % 60])
  return `${text(start)}-${text(start + WINDOW_MINUTES)}`
}

/**
 * Whether a weekly entry delivers on any day that is not excluded. Writes `sendTime` and `time` into the entry,
 * which are saved with it. Delivery days do not wrap: Sunday plus one day is 8, an ordinary day.
 */
function markDeliveryDays(entry: TimeEntry) {
  const days = sameCode(entry.service_type, 1) ? Number(entry.service_type_value) : 0
  for (const day of entry.longTimeList) day.sendTime = Number(day.id) + days
  const deliveries = ticked(entry.longTimeList).map(({ sendTime }) => sendTime)
  if (deliveries.some((day) => day !== SATURDAY && day !== SUNDAY)) return true

  const weekend = entry.removeTimeList.slice(0, 2)
  weekend.forEach((exclusion, index) => (exclusion.time = SATURDAY + index))
  return deliveries.some((day) => !ticked(weekend).some(({ time }) => time === day))
}

function entryError(entry: TimeEntry) {
  const isWeekly = sameCode(entry.site_time_type, 1)
  if (isWeekly && !entry.time_value) return '请选择长期时间周期'
  if (!entry.time_value_two) return isWeekly ? '请选择截至时间' : '请选择临时时间'
  if (sameCode(entry.service_type, 1) && !isFilled(entry.service_type_value)) return '请输入送达时间'
  if (isWeekly && !markDeliveryDays(entry)) return '送达时间不合规'
}

function groupError(group: SiteGroup) {
  if (sameCode(group.site_type, 1) && !group.shopStageList.length) return '请选择站点'
  if (sameCode(group.site_type, 2) && !group.type_value) return '请输入站点距离'
  return group.value.map(entryError).find(Boolean)
}

/** The JSON text that is saved, and the first thing that is wrong with it. Leaves the content as it is. */
export function serialiseContent(content: SiteGroup[]) {
  const copy = JSON.parse(JSON.stringify(content)) as SiteGroup[]
  for (const entry of copy.flatMap(({ value }) => value)) {
    entry.time_value = joinIds(ticked(entry.longTimeList))
    entry.remove = joinIds(ticked(entry.removeTimeList))
  }
  const error = copy.map(groupError).find(Boolean)
  return { text: JSON.stringify(copy), error }
}

export function contentChecks(content: SiteGroup[]): Check[] {
  const { error } = serialiseContent(content)
  return error ? [[true, error]] : []
}

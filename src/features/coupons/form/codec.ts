/*
 * Translates a coupon between the backend's record, the draft that is edited and the request body,
 * using one table of codecs per form. Both ways of making a draft go through readFields, which
 * lays the values read over the blank draft and the form's defaults; bodyOf applies the writing
 * half of the same table. The form's spec decides which fields take part, and its own read and
 * write are applied last, so they win.
 */
import type { ConsumeConfig, CouponRecord } from '@/common/api/records/coupon'
import { WEEKDAYS } from '@/common/dates'
import type { Id } from '@/common/lib/http'
import { listOf, type MaybeList, sameCode } from '@/common/values'
import { safeJsonParse } from '@/common/json'
import {
  all,
  blankConfig,
  blankDraft,
  type Draft,
  type Field,
  MOST_VALID_DAYS,
  PLAIN_SWITCHES,
  type Value,
} from './draft'
import type { FormSpec } from './spec'

type Codec = {
  /** `initial` is the field's value in a new coupon. */
  read: (value: unknown, initial: unknown) => unknown
  /**
   * Without it the draft's value is sent unchanged.
   */
  write?: (value: never) => unknown
}

/**
 * Anything but the on value reads as false. With switchOf(2, 1), 2 is on, and 1 or a missing value
 * is off.
 */
const switchOf = (on: number, off: number): Codec => ({
  read: (value) => sameCode(value, on),
  write: (isOn: boolean) => (isOn ? on : off),
})

/**
 * Fills the gaps of a missing or partial config. An empty slot list becomes one blank slot, so
 * there is at least one to edit.
 */
function readConfig(value: unknown): ConsumeConfig {
  const stored = safeJsonParse<Partial<ConsumeConfig>>(value) ?? {}
  return {
    need_scan: stored.need_scan || 0,
    use_dates: listOf(stored.use_dates),
    use_time_slots: stored.use_time_slots?.length ? stored.use_time_slots : blankConfig().use_time_slots,
    exclude_dates: listOf(stored.exclude_dates),
    is_exclusive: stored.is_exclusive || 0,
  }
}

/**
 * Accepts whole days from 1 to MOST_VALID_DAYS: "30" gives 30, while 0, 2.5 and 91 give 1.
 */
function readValidDays(value: unknown) {
  const days = Number(value)
  return Number.isInteger(days) && days >= 1 && days <= MOST_VALID_DAYS ? days : 1
}

/**
 * Zero and unreadable values fall back to the initial choice, unlike orInitial, which replaces
 * only null and undefined and keeps an empty string.
 */
const choice: Codec = { read: (value, initial) => Number(value) || initial }
const orInitial: Codec = { read: (value, initial) => value ?? initial }
const list: Codec = { read: (value) => listOf(value as MaybeList<unknown>) }
/**
 * "1,3" becomes ['1', '3'] and is joined again on writing. The filter matters because splitting an
 * empty string gives one empty entry.
 */
const codeList: Codec = {
  read: (value) =>
    String(value ?? '')
      .split(',')
      .filter(Boolean),
  write: (codes: string[]) => codes.join(','),
}

/** Fields that are not named here travel as they are. */
const codecsOf = ({ isPaid }: FormSpec): Partial<Record<Field, Codec>> => ({
  status: switchOf(1, 2),
  auto_delay: switchOf(2, 1),
  lx_type: switchOf(isPaid ? 2 : 1, 0),
  ...all(PLAIN_SWITCHES, switchOf(1, 0)),
  ...all(
    [
      'controltype',
      'juan_type',
      'use_type',
      'use_order_type',
      'use_time_method',
      'take_effect_method',
      'take_effect_type',
      'lx_method',
      'choice_type',
      'old_choice_type',
      'typeofmeal',
    ],
    choice,
  ),
  ...all(
    [
      'starttime',
      'endtime',
      'lx_begin_time',
      'lx_end_time',
      'coupon_name',
      'imgurl',
      'numberofdiners',
      'goodsid',
      'product',
    ],
    orInitial,
  ),
  ...all(['part_time', 'goods_json_juan'], list),
  ...all(['isuse_method', 'channel_ids'], codeList),
  ...all(['iffective', 'yxtime'], { read: readValidDays }),
  ...all(['use_time_one', 'use_time_two'], {
    // An unknown day gives undefined, which replaces the initial day.
    read: (value: unknown) => WEEKDAYS.find((day) => day === value),
  }),
  lx_num: { read: (value) => Number(value) || 0 },
  take_effect_time: { read: (value) => Number(value) || '', write: (hours: Value) => Number(hours) || 0 },
  user_consume_config: { read: readConfig, write: (config: ConsumeConfig) => JSON.stringify(config) },
})

/** Three fields come back under other names than they are saved under. */
const loadedAs: Partial<Record<Field, keyof CouponRecord>> = {
  product: 'product_ids',
  numberofdiners: 'number_of_diners',
  typeofmeal: 'type_of_meal',
}

/**
 * Fields outside the list keep their initial value. A listed field without a codec takes the raw
 * value even when it is undefined, so the initial one is lost.
 */
function readFields(spec: FormSpec, fields: Field[], valueOf: (field: Field) => unknown): Draft {
  const initial = { ...blankDraft(), ...spec.defaults }
  const codecs = codecsOf(spec)
  const read = (field: Field) =>
    codecs[field] ? codecs[field].read(valueOf(field), initial[field]) : valueOf(field)
  return { ...initial, ...Object.fromEntries(fields.map((field) => [field, read(field)])) }
}

/** What an unfinished form brings back: its inputs and two switches, but no kind, list or period. */
const RESTORED: Field[] = [
  'status',
  'auto_delay',
  'numberofdiners',
  'typeofmeal',
  'name',
  'coupon_name',
  'controlcontent',
  'limitcontent',
  'actual_payment',
  'zekou',
  'old_actual_payment',
  'old_zekou',
  'old_customer_cost',
  'old_customer_limit',
  'juan_money',
  'juan_num',
  'subscribe_day',
  'quannum',
  'active_limit',
  'day_per_num',
  'week_per_num',
  'limit_per_num',
  'tagline',
  'content',
]

export function newDraft(spec: FormSpec, unfinished: Record<string, unknown> = {}) {
  // Both conditions are needed: an absent key would overwrite the default with undefined, and the
  // form may not use the field.
  const fields = RESTORED.filter((field) => field in unfinished && spec.fields.includes(field))
  return readFields(spec, fields, (field) => unfinished[field])
}

export function readDraft(spec: FormSpec, record: CouponRecord): Draft {
  const draft = readFields(
    spec,
    spec.fields,
    (field) => record[loadedAs[field] ?? (field as keyof CouponRecord)],
  )
  // Replaces whatever daily limit the record holds; the form's own read can still change it on the
  // next line.
  if (draft.identity) draft.day_per_num = 1
  return { ...draft, startendtime: record.startendtime, ...spec.read?.(record) }
}

/** Stock and total limit, in the forms where an empty field means no limit: the backend answers that as -1. */
export function readOpenLimits({ quannum, active_limit }: CouponRecord) {
  const read = (count: Value) => (sameCode(count, -1) ? '' : count)
  return { quannum: read(quannum), active_limit: read(active_limit) }
}

export function bodyOf(spec: FormSpec, draft: Draft, shopid: Id, id: Id) {
  const codecs = codecsOf(spec)
  // The fallback applies to null and undefined only, so a written 0, false or empty string is
  // kept. An empty take_effect_time is therefore sent as 0.
  const write = (field: Field) => codecs[field]?.write?.(draft[field] as never) ?? draft[field]
  return {
    ...Object.fromEntries(spec.fields.map((field) => [field, write(field)])),
    shopid,
    ...spec.write(draft, id),
  }
}

/*
 * Converts a stored activity into the form that edits it and back again, and checks the form in
 * between. `formOf` gathers three time fields into one schedule and sorts the shared amount fields
 * by way to pay. `activityOf` reverses this and blanks whatever the chosen modes do not use.
 * Fields that need no conversion pass through `plainFieldsOf` in both directions.
 */
import type { ShopActivity } from '@/common/api/records/centre'
import type { Check } from '@/common/checks'
import { isSet, isYes, sameCode, toCents } from '@/common/values'

export const PAY = { free: 0, deposit: 1, full: 2 }

/**
 * Days and a date may both be filled in; `mode` decides which of them is sent.
 */
export interface Schedule {
  /**
   * Undefined until a choice is made, which `checksOf` refuses.
   */
  mode?: 'longTerm' | 'weekly' | 'oneDate'
  /** 1 (Monday) to 7. */
  days: number[]
  date: string
}

/** The fields that the form edits and sends as they are. */
const plainFields = {
  type_name: '',
  name: '',
  num_min: '',
  num_max: '',
  man_num: '',
  woman_num: '',
  active_level: '',
  deal_title: '',
  deal: '',
  remark: '',
  phone: '',
  wx_number: '',
  connect_image: '',
  acitve_images: '',
}
type PlainFields = Pick<ShopActivity, keyof typeof plainFields>

/**
 * Copies the listed keys only. Null and undefined become '', while a 0 is kept.
 */
const plainFieldsOf = (source: Partial<PlainFields>) =>
  Object.fromEntries(
    Object.keys(plainFields).map((key) => [key, source[key as keyof PlainFields] ?? '']),
  ) as PlainFields

function scheduleOf({
  active_time_one,
  active_time_two,
  active_time_three,
}: Partial<ShopActivity>): Schedule {
  // '6,7' becomes [6, 7]. An empty text must not get as far as the split, which would turn it into
  // [0], a day that does not exist.
  const days = isYes(active_time_two) ? String(active_time_two).split(',').map(Number) : []
  const schedule = { days, date: active_time_three || '' }
  // Where a record fills several time fields, a date wins over weekdays, and weekdays over long
  // term.
  if (schedule.date) return { ...schedule, mode: 'oneDate' }
  if (days.length) return { ...schedule, mode: 'weekly' }
  return isYes(active_time_one) ? { ...schedule, mode: 'longTerm' } : schedule
}

/** The form for a published activity, or an empty one. Each way to pay keeps its own amounts. */
export function formOf(record: Partial<ShopActivity> = {}) {
  const pay_type = Number(record.pay_type ?? PAY.free)
  const isOffline = !sameCode(record.address_type ?? 0, 0)
  // Only the group of the record's own way to pay gets its amounts; the other reads from {} and
  // starts empty.
  const deposit = pay_type === PAY.deposit ? record : {}
  const full = pay_type === PAY.full ? record : {}
  // A full payment fills just one of the two amounts, and a non-zero on-site amount marks it as
  // paid on site: '28.00' does, '' leaves it online.
  const isOnSite = toCents(full.offline_amount) !== 0
  return {
    ...plainFieldsOf(record),
    isOffline,
    place: isOffline
      ? {
          name: record.address_detail ?? '',
          latitude: record.address_lat ?? '',
          longitude: record.address_lng ?? '',
        }
      : undefined,
    schedule: scheduleOf(record),
    pay_type,
    deposit: {
      online: deposit.online_amount ?? '',
      onSite: deposit.offline_amount ?? '',
      note: deposit.price_note ?? '',
    },
    full: {
      isOnSite,
      price: (isOnSite ? full.offline_amount : full.online_amount) ?? '',
      note: full.price_note ?? '',
    },
  }
}

export type ActivityForm = ReturnType<typeof formOf>

export const scheduleChecks = ({ mode, days, date }: Schedule): Check[] => [
  [mode === 'weekly' && !days.length, '请选择活动周期'],
  [mode === 'oneDate' && !date, '请选择活动日期'],
]

/**
 * The order is that of the messages, since the first failing check is the one reported. Amounts
 * are compared with '' so that a 0 passes.
 */
export const checksOf = (form: ActivityForm): Check[] => [
  [!form.type_name, '请选择活动类型'],
  [!form.name.trim(), '请输入活动名称'],
  [form.isOffline && !form.place, '请选择线下地址'],
  [!isSet(form.num_max), '请输入活动人数'],
  [!form.schedule.mode, '请选择活动时间'],
  [!form.active_level, '请选择参与水平'],
  [sameCode(form.pay_type, PAY.deposit) && form.deposit.online === '', '请输入线上支付金额'],
  [sameCode(form.pay_type, PAY.deposit) && form.deposit.onSite === '', '请输入到场支付金额'],
  [sameCode(form.pay_type, PAY.full) && form.full.price === '', '请输入金额'],
  [!form.phone && !form.wx_number && !form.connect_image, '请输入手机号,微信号或上传二维码'],
  [!form.acitve_images, '请上传活动主图'],
]

/**
 * Expects `pay_type` as a number, as `formOf` makes it; the strict comparisons would not match
 * '1'.
 */
function amountsOf({ pay_type, deposit, full }: ActivityForm) {
  const none = { online_amount: '', offline_amount: '', price_note: '' }
  if (pay_type === PAY.deposit)
    return { online_amount: deposit.online, offline_amount: deposit.onSite, price_note: deposit.note }
  if (pay_type !== PAY.full) return none
  // Only the field for the chosen place of payment is overwritten: 28.00 on site leaves
  // `online_amount` empty.
  return { ...none, [full.isOnSite ? 'offline_amount' : 'online_amount']: full.price, price_note: full.note }
}

export function activityOf(form: ActivityForm): ShopActivity {
  // The form may still hold a place after a switch to online; it is not sent then.
  const place = form.isOffline ? form.place : undefined
  // The days are sorted in a copy, so the form keeps its own order. Sorting as text is enough for
  // single digits.
  const { mode, days, date } = form.schedule
  return {
    shop_id: '',
    ...plainFieldsOf(form),
    address_type: Number(form.isOffline),
    address_detail: place?.name ?? '',
    address_lat: place?.latitude ?? '',
    address_lng: place?.longitude ?? '',
    active_time_one: mode === 'longTerm' ? 1 : '',
    active_time_two: mode === 'weekly' ? [...days].sort().join(',') : '',
    active_time_three: mode === 'oneDate' ? date : '',
    pay_type: form.pay_type,
    ...amountsOf(form),
  }
}

export function participantsText({ num_min, num_max, man_num, woman_num }: ActivityForm) {
  // A 0 counts as filled in: 0, 12, '' and 6 give "0~ 12 男： 女：6".
  const isEmpty = [num_min, num_max, man_num, woman_num].every((number) => number === '')
  return isEmpty ? '' : `${num_min}~ ${num_max} 男：${man_num} 女：${woman_num}`
}

/**
 * Undefined without a mode; a single date is shown as itself.
 */
export const scheduleText = ({ mode, date }: Schedule) =>
  mode && { longTerm: '长期', weekly: '周期', oneDate: date }[mode]

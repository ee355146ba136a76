/** Bottom sheets with wheels. Each resolves with the choice, or with nothing when the user cancels. */
import dayjs from 'dayjs'
import { lazyPopup } from '@/platform/popup'
import {
  dateText,
  dateWheels,
  hours,
  minutes,
  numbersIn,
  type Position,
  seconds,
  startWithin,
  timeText,
  type Wheel,
} from './wheels'

interface Picking<Result> {
  title?: string
  /** Returns a message to refuse the choice: it is shown, and the picker stays open. */
  check?: (choice: Result) => string | false | undefined
}

const openSheet = lazyPopup(() => import('./PickerSheet.vue'))

async function pick<Result>(
  { title = '', check }: Picking<Result>,
  wheels: Wheel[],
  start: Position[],
  read: (positions: Position[]) => Result,
) {
  const refusal = (positions: Position[]) => check?.(read(positions))
  const positions = await openSheet({ title, wheels, start, refusal })
  return positions && read(positions)
}

interface OptionPicking<Option, Result> extends Picking<Result> {
  /** What the wheel shows for an option; by default the option itself. */
  text?: (option: Option) => string
}

const choicesOf = <Option>(options: readonly Option[], text: (option: Option) => string = String) =>
  options.map((option, value) => ({ value, text: text(option) }))

/** One option from each of several independent columns; `value` holds the options to start on. */
export function pickOptions<Option>(
  picking: OptionPicking<Option, Option[]> & {
    columns: (readonly Option[])[]
    value?: (Option | undefined)[]
  },
) {
  const { columns, text, value = [] } = picking
  return pick(
    picking,
    columns.map((options) => () => choicesOf(options, text)),
    columns.map((options, column) => options.indexOf(value[column]!)),
    (positions) => columns.map((options, column) => options[Number(positions[column])]!),
  )
}

/** One option of a list; `value` is the option to start on. */
export function pickOption<Option>(
  picking: OptionPicking<Option, Option> & { options: readonly Option[]; value?: Option },
) {
  const { options, text, value } = picking
  const wheel = () => choicesOf(options, text)
  return pick(picking, [wheel], [options.indexOf(value!)], ([index]) => options[Number(index)]!)
}

/**
 * A path through a tree, such as province, city and district: each column depends on those to its left. The path
 * is shorter than `depth` where an entry has no children.
 */
export function pickPath<Entry>(
  picking: OptionPicking<Entry, Entry[]> & {
    depth: number
    /** The entries below a path (the first column for an empty one). May be a request; asked once for each path. */
    children: (path: Entry[]) => Entry[] | Promise<Entry[]>
    /** Marks the entries to start on. */
    isChosen?: (entry: Entry, column: number) => boolean
  },
) {
  const { depth, children, isChosen, text = String } = picking
  // A position names the whole path ("/2/0"), so none survives a change of the column to its left.
  const entries = new Map<Position, Entry>()
  const lists = new Map<Position, Entry[]>()
  const read = (positions: Position[]) => positions.filter(Boolean).map((position) => entries.get(position)!)

  const wheel: Wheel = async (left) => {
    if (left.includes(undefined)) return []
    const parent = left.at(-1) ?? ''
    const list = lists.get(parent) ?? (await children(read(left)))
    lists.set(parent, list)
    return list.map((entry, index) => {
      const value = `${parent}/${index}`
      entries.set(value, entry)
      return { value, text: text(entry), isPreset: isChosen?.(entry, left.length) }
    })
  }
  return pick(picking, Array<Wheel>(depth).fill(wheel), [], read)
}

interface DatePicking extends Picking<string> {
  /** Where to start, with any separators; now if it is empty. */
  value?: string | null
  /** The first and last day on offer, "YYYY-MM-DD"; 1990 to 2200 by default. */
  min?: string
  max?: string
}

const startAt = ({ value, min, max }: DatePicking) =>
  startWithin(value || dayjs().format('YYYY-MM-DD HH:mm'), min, max)

/** "YYYY-MM-DD" */
export const pickDay = (picking: DatePicking = {}) =>
  pick({ title: '选择日期', ...picking }, dateWheels(picking.min, picking.max), startAt(picking), dateText)

/** "YYYY-MM" */
export const pickMonth = (picking: DatePicking = {}) =>
  pick(
    { title: '选择月份', ...picking },
    dateWheels(picking.min, picking.max).slice(0, 2),
    startAt(picking),
    dateText,
  )

/** "YYYY-MM-DD HH:mm" */
export const pickDayTime = (picking: DatePicking = {}) =>
  pick(
    { title: '选择时间', ...picking },
    [...dateWheels(picking.min, picking.max), hours, minutes],
    startAt(picking),
    (parts) => `${dateText(parts.slice(0, 3))} ${timeText(parts.slice(3))}`,
  )

/** "HH:mm", or "HH:mm:ss" with `withSeconds`. Starts on `value`, else on 00:00. */
export const pickTime = (picking: Picking<string> & { value?: string | null; withSeconds?: boolean } = {}) =>
  pick(
    { title: '选择时间', ...picking },
    picking.withSeconds ? [hours, minutes, seconds] : [hours, minutes],
    numbersIn(picking.value ?? ''),
    timeText,
  )

/** Start and end, each "HH:mm". Starts on `value` ("09:00~21:00", with any separator), else on 00:00 ~ 00:00. */
export function pickTimeRange(
  picking: Picking<[start: string, end: string]> & { value?: string | null } = {},
) {
  const [startHour, startMinute, endHour, endMinute] = numbersIn(picking.value ?? '')
  return pick<[start: string, end: string]>(
    { title: '选择时间', ...picking },
    [hours, minutes, () => [{ value: '~', text: '~' }], hours, minutes],
    [startHour, startMinute, '~', endHour, endMinute],
    (parts) => [timeText(parts.slice(0, 2)), timeText(parts.slice(3))],
  )
}

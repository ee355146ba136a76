import dayjs from 'dayjs'

/** One entry of a wheel. */
export interface Choice {
  text: string
  /** A number for a part of a date or time, so that the nearest one can replace it. */
  value: number | string
  /** The wheel turns here when it has no position yet. */
  isPreset?: boolean
}
export type Position = Choice['value'] | undefined

/** Lists a wheel's entries, given the positions of the wheels to its left. */
export type Wheel = (left: Position[]) => Choice[] | Promise<Choice[]>

/** Keeps the wanted position if it is on offer. The 31st becomes the 30th; another province starts at its first city. */
function nearest(choices: Choice[], wanted: Position) {
  const found =
    typeof wanted === 'number'
      ? choices.findLast(({ value }) => Number(value) <= wanted)
      : (choices.find(({ value }) => value === wanted) ?? choices.find(({ isPreset }) => isPreset))
  return (found ?? choices[0])?.value
}

/** Fills the wheels from left to right. */
export async function fillWheels(wheels: Wheel[], wanted: Position[]) {
  const columns: Choice[][] = []
  const positions: Position[] = []
  for (const [index, wheel] of wheels.entries()) {
    const choices = await wheel([...positions])
    columns.push(choices)
    positions.push(nearest(choices, wanted[index]))
  }
  return { columns, positions }
}

const twoDigits = (part: Position) => String(part).padStart(2, '0')

/** The numbers in a date or time text: "2024-5-01 08:30" gives 2024, 5, 1, 8, 30. */
export const numbersIn = (text: string) => (text.match(/\d+/g) ?? []).map(Number)

const numbers = (from: number, to: number, unit: string): Choice[] =>
  Array.from({ length: to - from + 1 }, (_, step) => ({
    value: from + step,
    text: twoDigits(from + step) + unit,
  }))

const [FIRST, LAST] = ['1990-01-01', '2200-01-01']

/** The numbers of a day, or of the nearest limit: 31 December would else become 31 December of the first year on offer. */
export function startWithin(day: string, min = FIRST, max = LAST) {
  const start = numbersIn(day)
  const limitOf = (limit: number[]) => [...limit, ...start.slice(limit.length)]
  const [first, last] = [limitOf(numbersIn(min)), limitOf(numbersIn(max))]
  if (dateText(start) < dateText(first)) return first
  return dateText(start) > dateText(last) ? last : start
}

/** Year, month and day, between two days or months (both included). */
export function dateWheels(min = FIRST, max = LAST): Wheel[] {
  const [first, last] = [numbersIn(min), numbersIn(max)]
  /** A limit narrows a wheel only while the wheels to its left stand on that limit. */
  const limit = (day: number[], left: Position[]) =>
    left.every((part, index) => part === day[index]) ? day[left.length] : undefined
  const daysIn = ([year, month]: Position[]) => dayjs(`${year}-${month}-1`).daysInMonth()
  return [
    () => numbers(first[0]!, last[0]!, '年'),
    (left) => numbers(limit(first, left) ?? 1, limit(last, left) ?? 12, '月'),
    (left) => numbers(limit(first, left) ?? 1, limit(last, left) ?? daysIn(left), '日'),
  ]
}

export const hours: Wheel = () => numbers(0, 23, '时')
export const minutes: Wheel = () => numbers(0, 59, '分')
export const seconds: Wheel = () => numbers(0, 59, '秒')

export const dateText = (parts: Position[]) => parts.map(twoDigits).join('-')
export const timeText = (parts: Position[]) => parts.map(twoDigits).join(':')

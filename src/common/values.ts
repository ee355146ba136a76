/** Helpers for backend values, since the same field may arrive as a number or as text. */

export type Scalar = string | number | boolean | null | undefined

/** A number as the backend sent it, or the text that was typed in its place. */
export type Figure = number | string

/** A list as the backend sends it: an empty one may also be null, missing or "". */
export type MaybeList<T> = T[] | null | undefined | ''

export const listOf = <T>(list: MaybeList<T>): T[] => list || []

/** Neither null nor missing nor "". */
export const isFilled = (value: unknown) => (value ?? '') !== ''

/** A template tag that gives "" when a value is null, missing or "", so that ifKnown`￥${cost}` is never "￥null". */
export const ifKnown = (texts: TemplateStringsArray, ...values: Scalar[]) =>
  values.every(isFilled) ? String.raw({ raw: texts }, ...values) : ''

/** Not missing, "", 0, false or null. The texts "0" and "0.00" are set. */
export const isSet = <T>(value: T): value is Exclude<T, undefined | null | false | '' | 0> => Boolean(value)

/** Set, and not the text "0" either: whether an id, a flag, a count or a date says that there is something. */
export const isYes = <T>(value: T): value is Exclude<T, undefined | null | false | '' | 0> =>
  isSet(value) && !sameCode(value, 0)

/** True when the value is one of the codes: "1" equals 1, but "", null and a missing value do not equal 0. */
export const sameCode = (value: unknown, ...codes: (string | number)[]) =>
  (typeof value === 'string' || typeof value === 'number') &&
  codes.some((code) => String(code) === String(value))

/** A yuan amount in whole cents; 0 for anything that is no number. */
export function toCents(yuan: Scalar) {
  // Fifteen digits drop the binary error: 1.005 * 100 is 100.49999999999999.
  const cents = Number((Number(yuan) * 100).toPrecision(15))
  return Number.isFinite(cents) ? Math.sign(cents) * Math.round(Math.abs(cents)) || 0 : 0
}

/** Cents as yuan with two decimals: 830 gives "8.30". */
export const fromCents = (cents: number) => (Math.round(cents) / 100).toFixed(2)

/** The exact sum of yuan amounts, with two decimals. */
export const sumYuan = (amounts: Scalar[]) =>
  fromCents(amounts.reduce<number>((sum, amount) => sum + toCents(amount), 0))

/** The list without the item if it holds it, otherwise with the item at its end. */
export const toggled = <T>(list: T[], item: T) =>
  list.includes(item) ? list.filter((one) => one !== item) : [...list, item]

/** A deep copy of lists and plain records. Unlike `structuredClone` it also takes reactive ones. */
export function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T
  if (!value || Object.getPrototypeOf(value) !== Object.prototype) return value
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, copyOf(one)])) as T
}

export const isRecord = (value: unknown): value is { id?: unknown } =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The ids of a list's rows; nothing unless each has one. */
const rowIds = (list: unknown) =>
  Array.isArray(list) && list.every((row) => isRecord(row) && isYes(row.id))
    ? list.map(({ id }) => id).join()
    : ''

/** Records, or lists of the same rows. */
const areAlike = (...values: unknown[]) =>
  values.every(isRecord) || values.every((list) => rowIds(list) && rowIds(list) === rowIds(values[0]))

/** What counts as one value in a row with an id: everything but the lists in it. */
const ownFields = (row: { id?: unknown }) =>
  Object.keys(row).filter((name) => isYes(row.id) && !Array.isArray(row[name as keyof typeof row]))

/**
 * Puts what the user has changed in a form into the same record as it is now. `before` is the form from before the
 * changes. Fields that mean something only `together` count as one value. So do the fields of a row, and a list whose
 * rows are not the same everywhere.
 */
export function keepChanges<T extends object>(
  record: T,
  before: T,
  form: T,
  together: readonly string[] = [],
): T {
  const isChanged = (key: string) =>
    JSON.stringify(form[key as keyof T]) !== JSON.stringify(before[key as keyof T])
  const changed = together.some(isChanged) ? together : []
  for (const key of Object.keys(form) as (keyof T & string)[]) {
    if (!changed.includes(key) && !isChanged(key)) continue
    const [stored, loaded, edited] = [record[key], before[key], form[key]] as object[]
    if (changed.includes(key) || !areAlike(stored, loaded, edited)) record[key] = form[key]
    else keepChanges(stored!, loaded!, edited!, Array.isArray(form) ? ownFields(edited!) : together)
  }
  return record
}

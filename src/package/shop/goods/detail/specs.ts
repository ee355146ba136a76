import type { SpecGroup, SpecRow, SpecTemplate } from '@/common/api/records/goods'
import type { Check } from '@/common/checks'
import { isFilled, isYes, listOf, type MaybeList, sameCode } from '@/common/values'

/** Specification groups (the customer must choose) and attribute groups (optional) while they are edited. */

export const REQUIRED = 1
export const OPTIONAL = 2
export type GroupKind = typeof REQUIRED | typeof OPTIONAL

const MOST_ROWS = 20
const DEFAULT_STOCK = 1000

export interface DraftGroup extends SpecGroup {
  is_required: GroupKind
  /** The line in which the next row is typed. */
  line: SpecRow
  /** Its rows have just been copied from a template, which has no prices. */
  isFromTemplate?: boolean
}

/** A required option sets the price of the dish, so its price starts empty and must be typed. An extra may have none. */
const blankRow = (kind: GroupKind): SpecRow => {
  return { attrname: '', price: kind === REQUIRED ? '' : null, count: DEFAULT_STOCK, attrids: null }
}

const lacksPrice = ({ price }: SpecRow) => price === ''

/** Whether a price has still to be typed. Loaded rows pass as they are. */
export const awaitsPrice = ({ is_required, isFromTemplate = false, child }: DraftGroup) =>
  is_required === REQUIRED && isFromTemplate && child.some(lacksPrice)

export const newGroup = (kind: GroupKind): DraftGroup => {
  return { id: null, name: '', is_required: kind, child: [], line: blankRow(kind) }
}

export const draftGroup = ({ id, name, is_required, child }: SpecGroup): DraftGroup => {
  return {
    ...newGroup(sameCode(is_required, REQUIRED) ? REQUIRED : OPTIONAL),
    id,
    name,
    child: listOf(child),
  }
}

export const isCustom = ({ id }: Pick<SpecGroup, 'id'>) => sameCode(id, 0)

/** What a group can choose from: the shop's own templates, the newest first, and then the custom entry. */
export const templateChoices = (kind: GroupKind, templates?: MaybeList<SpecTemplate>): SpecTemplate[] => [
  ...listOf(templates)
    .filter(({ shop_id }) => !sameCode(shop_id, 0))
    .reverse(),
  { id: 0, name: '自定义', is_required: kind },
]

/** Whether another group of the same kind uses this template already. */
export const isTaken = (template: SpecTemplate, group: DraftGroup, groups: DraftGroup[]) =>
  group.name !== template.name &&
  groups.some(({ name, is_required }) => is_required === group.is_required && name === template.name)

/** Replaces the group's rows by fresh copies of the template's. */
export function applyTemplate(group: DraftGroup, template: SpecTemplate) {
  group.id = template.id
  group.isFromTemplate = true
  group.name = isCustom(template) ? '' : template.name
  group.child = listOf(template.child).map((row) => {
    return { ...row, ...blankRow(group.is_required), attrname: row.name, attrids: template.id }
  })
}

export const isLineComplete = ({ name, line }: DraftGroup) =>
  Boolean(name && line.attrname && !lacksPrice(line))

/** Why the line cannot be added. Of several missing things, the last one is named. */
export function lineError(group: DraftGroup) {
  const { name, line, child } = group
  if (isLineComplete(group)) return child.length >= MOST_ROWS ? '最多设置20个属性!' : undefined
  if (!line.count) return '请输入数量！'
  if (!line.price) return '请输入价格！'
  if (!line.attrname) return '请输入名称！'
  return name ? undefined : '请选择规格类型！'
}

/** Something stands in the line. Its stock is filled in from the start, and reads 0 once it has been emptied. */
const isLineTyped = ({ line: { attrname, price, weight, count } }: DraftGroup) =>
  Boolean(attrname || weight) || isFilled(price) || (isYes(count) && !sameCode(count, DEFAULT_STOCK))

/** Saving adds the line too, so it must be complete or untouched. */
export function lineCheck(group: DraftGroup): Check {
  const error = lineError(group)
  return [isLineTyped(group) && Boolean(error), `${group.name || '规格'}：${error}`]
}

export function addLine(group: DraftGroup) {
  const { line, id } = group
  group.child.push({ ...line, price: Number(line.price), count: Number(line.count), attrids: id })
  group.line = { ...blankRow(group.is_required), ...(group.is_required === REQUIRED && { weight: '' }) }
}

/** Adds what was typed, but not confirmed. */
export const addTypedLines = (groups: DraftGroup[]) => groups.filter(isLineTyped).forEach(addLine)

/** The groups that are saved: required ones first, and only those with rows. */
export const savedGroups = (groups: DraftGroup[]): SpecGroup[] =>
  groups
    .filter(({ child }) => child.length)
    .sort((one, other) => one.is_required - other.is_required)
    .map(({ name, id, is_required, child }) => ({ name, id, is_required, child }))

/*
 * Checks how specification groups are edited: choosing a template, finding out why a typed line is
 * refused, and adding that line as a row. The groups are changed in place, so the cases look at
 * the group itself after each call.
 */
import { expect, it } from 'vitest'
import type { SpecRow, SpecTemplate } from '@/common/api/records/goods'
import {
  addLine,
  applyTemplate,
  isTaken,
  lineError,
  newGroup,
  OPTIONAL,
  REQUIRED,
  templateChoices,
} from './specs'

const template = (id: number, name: string, shop_id = 1001): SpecTemplate => {
  return { id, name, shop_id, is_required: 1, child: [{ name: '小锅' }] }
}
const sizes = template(11, '份量')

it("offers the shop's own templates, the newest first", () => {
  // The template with shop_id 0 is dropped and the rest reversed, so 12 comes before 11; the
  // custom entry closes the list.
  const choices = templateChoices(REQUIRED, [sizes, template(1, '通用', 0), template(12, '杯型')])
  expect(choices.map(({ name }) => name)).toEqual(['杯型', '份量', '自定义'])
})

it('gives each group fresh copies of the rows, and a template to one group of a kind only', () => {
  const groups = [newGroup(REQUIRED), newGroup(REQUIRED), newGroup(OPTIONAL)]
  applyTemplate(groups[0]!, sizes)
  groups[0]!.child[0]!.attrname = '迷你锅'
  // The first group holds the template itself, the second is of the same kind, and the third is of
  // the other kind.
  expect(groups.map((group) => isTaken(sizes, group, groups))).toEqual([false, true, false])

  applyTemplate(groups[0]!, sizes)
  // The renamed row is back to 小锅, so the edit never reached the template.
  expect(groups[0]!.child).toEqual([{ name: '小锅', attrname: '小锅', price: '', count: 1000, attrids: 11 }])
  applyTemplate(groups[0]!, templateChoices(REQUIRED)[0]!)
  expect(groups[0]).toMatchObject({ id: 0, name: '', child: [] })
})

// Without a name and a price typed, the missing row name is reported before the missing type. The
// text "0" is a valid price. The limit counts existing rows: with 19 one more fits, with 20 none.
it.each<[string, Partial<SpecRow>, number, string | undefined]>([
  ['', { attrname: '大', price: '5' }, 0, '请选择规格类型！'],
  ['', { price: '5' }, 0, '请输入名称！'],
  ['份量', { attrname: '大' }, 0, '请输入价格！'],
  ['份量', { attrname: '大', price: '0' }, 0, undefined],
  ['份量', { price: '', count: 0 }, 0, '请输入数量！'],
  ['份量', { attrname: '大', price: '5', count: 0 }, 19, undefined],
  ['份量', { attrname: '大', price: '5' }, 20, '最多设置20个属性!'],
])('group "%s" with the line %o and %i rows: %s', (name, typed, rows, error) => {
  const group = newGroup(REQUIRED)
  const child = Array.from({ length: rows }, () => group.line)
  expect(lineError({ ...group, name, child, line: { ...group.line, ...typed } })).toBe(error)
})

it('adds the line with numbers and starts a new one', () => {
  const group = { ...newGroup(REQUIRED), id: 11, name: '份量' }
  Object.assign(group.line, { attrname: '大锅', price: '12.50', weight: '900' })
  addLine(group)
  // Price becomes a number, while the weight stays text.
  expect(group.child).toEqual([{ attrname: '大锅', price: 12.5, count: 1000, attrids: 11, weight: '900' }])
  expect(group.line).toMatchObject({ attrname: '', price: '', weight: '', count: 1000 })
})

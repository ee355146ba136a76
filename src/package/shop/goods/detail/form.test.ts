/*
 * Follows a goods record through the editor's form: formOf takes it apart, the checks look at the
 * result, and bodyOf puts it together again for sending. The cases pin which keys travel, in which
 * shape and order, and which message comes first when something is missing. Parts that differ from
 * the loaded record are spread over the finished form.
 */
import { describe, expect, it } from 'vitest'
import type { GoodsInfo, SpecRow } from '@/common/api/records/goods'
import { firstError } from '@/common/checks'
import { newSiteGroup } from '@/features/stages/content'
import { bodyOf, checksOf, formOf, type GoodsForm, newGoods } from './form'
import { addTypedLines, applyTemplate, type GroupKind, newGroup, OPTIONAL, REQUIRED } from './specs'

const row = { id: 7, attrname: '大锅', price: '68.00', count: 5, attrids: 11 }
/**
 * Builds a new record for each call. Its per_limit of 0 does not count, so the form picks
 * purchase_limit with 5, the first limit above 0, and day_limit 3 is sent as ''.
 */
const loaded = () =>
  ({
    ...newGoods(3),
    id: 301,
    type_name: '砂锅粥',
    name: '膏蟹粥',
    cost: '1288.50',
    img: 'a.jpg,b.jpg',
    img_desc: [{ img: 'c.jpg', text: '' }],
    per_limit: 0,
    purchase_limit: 5,
    day_limit: 3,
    sell_type: '1,2',
    is_good: '1',
    unknown_key: 'kept',
    product_attr: [
      { id: 21, name: '加料', is_required: 0, child: [row] },
      { id: 11, name: '份量', is_required: '1', child: [row] },
    ],
  }) as GoodsInfo

describe('what is sent', () => {
  it('new goods: null for what was never typed, and no keywords or detail pictures', () => {
    const form = formOf({ ...newGoods('3'), name: '白粥', cost: '4' })
    // The round trip through JSON compares what would really travel, where keys with undefined
    // vanish.
    expect(JSON.parse(JSON.stringify(bodyOf(form)))).toEqual({
      ...{ id: null, typeid: '3', name: '白粥', cost: '4', count: 1000, bagcost: null, weight: null },
      ...{ per_limit: '', purchase_limit: '', day_limit: '', descgoods: '', good_order: null },
      ...{ have_det: 0, product_attr: [], img: '', goods_video: '', is_good: 0 },
      ...{ sell_type: '4', site_id: '', site_content: '', automatic_removal_time: '' },
    })
  })

  it('an untouched record: every key, one limit, and the required groups first', () => {
    // Group 21 comes in first with is_required 0, which becomes 2. Sorting by that number puts
    // group 11 with its 1 in front.
    expect(bodyOf(formOf(loaded()))).toEqual({
      ...loaded(),
      per_limit: '',
      day_limit: '',
      is_good: 1,
      have_det: 1,
      product_attr: JSON.stringify([
        { name: '份量', id: 11, is_required: 1, child: [row] },
        { name: '加料', id: 21, is_required: 2, child: [row] },
      ]),
    })
  })

  it('emptied lists', () => {
    const form = { ...formOf(loaded()), details: [], groups: [newGroup(REQUIRED)], limit: undefined }
    // The empty img_desc is sent because the loaded record had a list there. The group without
    // rows still makes have_det 1, but is left out of product_attr.
    expect(bodyOf(form)).toMatchObject({ img_desc: [], have_det: 1, product_attr: '[]', purchase_limit: '' })
  })
})

function fromTemplate(kind: GroupKind) {
  const group = newGroup(kind)
  applyTemplate(group, { id: 11, name: '份量', is_required: kind, child: [{ name: '小锅' }] })
  return { groups: [group] }
}

/** A group whose next row has been typed, but not taken over. */
const withLine = (line: Partial<SpecRow>, name = '份量') => {
  const group = { ...newGroup(REQUIRED), id: 11, name }
  return { groups: [{ ...group, line: { ...group.line, ...line } }] }
}

it('a complete new row is saved without its 确认', () => {
  const form = { ...formOf(loaded()), ...withLine({ attrname: '小锅', price: '38', weight: '500' }) }
  // Must run before bodyOf, which reads only the finished rows and ignores the typed line.
  addTypedLines(form.groups)
  const child = [{ attrname: '小锅', price: 38, count: 1000, attrids: 11, weight: '500' }]
  expect(JSON.parse(bodyOf(form).product_attr as string)).toEqual([
    { name: '份量', id: 11, is_required: 1, child },
  ])
})

/**
 * These rows come from the record and not from a template, so even an empty price passes the
 * check.
 */
const loadedWithPrice = (price: 0 | null | '') => ({
  product_attr: [{ id: 11, name: '份量', is_required: 1, child: [{ ...row, price }] }],
})

// A set-up is bound only if the id is not "0" and the content has entries.
it.each([
  ['9', [newSiteGroup()], true],
  ['0', [], false],
  ['9', null, false],
])('with site_id %j and the content %j it is bound to a set-up: %s', (site_id, site_content, isBound) => {
  const binding = { site_id, update_status: 1, site_content }
  expect(Boolean(formOf({ ...loaded(), site_id }, binding).stage)).toBe(isBound)
})

// The name and the price are both missing in the first case, and the name is reported. A price of
// 0 counts as typed. A stock of 50 differs from the preset 1000 and makes the line count as begun,
// whereas 0 leaves it untouched.
it.each<[string | undefined, Partial<GoodsInfo>, Partial<GoodsForm>?]>([
  ['请输入商品名称', { name: '', cost: '' }],
  ['请输入商品价格', { cost: null }],
  ['请为图片细节描述添加详情图', {}, { nextText: '现熬' }],
  [undefined, { cost: 0 }],
  ['规格名称不能空!', {}, { groups: [{ ...newGroup(REQUIRED), child: [{ ...row, attrname: '' }] }] }],
  ['请输入价格！', {}, fromTemplate(REQUIRED)],
  [undefined, {}, fromTemplate(OPTIONAL)],
  ['份量：请输入价格！', {}, withLine({ attrname: '小锅' })],
  ['份量：请输入价格！', {}, withLine({ count: 50 })],
  ['规格：请选择规格类型！', {}, withLine({ attrname: '小锅', price: '38' }, '')],
  [undefined, {}, withLine({})],
  [undefined, {}, withLine({ count: 0 })],
  [undefined, loadedWithPrice(0)],
  [undefined, loadedWithPrice(null)],
  [undefined, loadedWithPrice('')],
  ['自提商品请选择开团', { sell_type: '4,1' }],
  ['请选择站点', {}, { stage: { id: 1, update_status: 0, content: [newSiteGroup()] } }],
])('the check says %s for %o', (error, changes, sections = {}) => {
  expect(firstError(checksOf({ ...formOf({ ...loaded(), ...changes }), ...sections }))).toBe(error)
})

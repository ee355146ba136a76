/*
 * Tests how a review order is laid out for display: the order and naming of a chain of superiors,
 * and the rows that `contentsOf` builds for several types. The content tests go through `shown`,
 * which looks rows up by label, so they do not depend on how rows are grouped into cards.
 */
import { expect, it } from 'vitest'
import type { ReviewOrderDetail } from '@/common/api/records/review'
import { chainRows } from './chain'
import { contentsOf } from './contents'

// For `[5, 4, 1, 2, 3]` the first two stay in front and the last three are reversed, giving 5, 4,
// 3, 2, 1 with distances 5 down to 1.
it.each([
  [[], []],
  [
    [1, 2],
    ['上上级id:102 2', '上级id:101 1'],
  ],
  [
    [5, 4, 1, 2, 3],
    ['id:105 5', 'id:104 4', '上上上级id:103 3', '上上级id:102 2', '上级id:101 1'],
  ],
])('lays out the chain %j from the top', (levels, shown) => {
  const rows = chainRows(levels.map((level) => ({ level, relationUid: 100 + level, connection: [] })))
  expect(rows.map(({ title, distance }) => `${title} ${distance}`)).toEqual(shown)
})

/**
 * Returns the values of all rows with this label, in order. A row without a value gives
 * `undefined`, whereas a label that does not occur gives an empty array.
 */
function shown(order: Partial<ReviewOrderDetail>, label: string) {
  const rows = contentsOf({ id: 1, type: 0, uid: 1, status: 0, is_examine: 0, ...order }).flat()
  return rows.filter((row) => row.label === label).map((row) => row.value)
}

const shop = (shopname: string) => ({ shopname, phone: '', address: '', shoplicense: '' })

it('reads the shop of an application from its contents, and that of a licence from the order', () => {
  const order = { shop: shop('outer'), info: { shop: shop('inner') } }
  expect(shown({ ...order, type: 3 }, '店铺名称')).toEqual(['inner'])
  expect(shown({ ...order, type: 16 }, '店铺名称')).toEqual(['outer'])
})

// The city matches although one side is the string `'7'` and the other the number 7. No category
// has the id 2, so that row stays but has no value.
it('finds city and category by value, and leaves an unknown one empty', () => {
  const lists = { citylist: [{ adcode: 7, name: '江城' }], catlist: [{ id: 1, name: '面馆' }] }
  const order = { type: 3, info: { shop: { ...shop(''), admin_id: '7', shoptypeids: 2 }, ...lists } }
  expect([...shown(order, '城市'), ...shown(order, '店铺分类')]).toEqual(['江城', undefined])
})

// Codes 1 and 4 both mean a failed exam; 0 has no text and falls back to `--`.
it('tells passed exams from failed ones', () => {
  const choice = [2, 1, 4, 0].map((adopt) => ({ adopt, create_time: '', get_score: 0, checker_level: 1 }))
  expect(shown({ type: 5, info: { choice } }, '考试结果')).toEqual(['已通过', '未通过', '未通过', '--'])
})

it('formats time ranges at positions 4 to 7 only, and only real ones', () => {
  // Built from local date parts, so the expected text holds in any time zone.
  const range = `${new Date(2030, 0, 2, 9).getTime()}~${new Date(2030, 0, 2, 11).getTime()}`
  const text = '2030-01-02 09:00:00~2030-01-02 11:00:00'
  const info = ['', '', '', range, range, '10~20', '09:00~11:00', range, range].map((value) => ({
    name: 'n',
    value,
  }))
  // The slice starts at position 3. The same range stays raw at 3 and 8, just outside the limits,
  // and is formatted at 4 and 7.
  expect(shown({ type: 19, info }, 'n').slice(3)).toEqual([range, text, '10~20', '09:00~11:00', text, range])
})

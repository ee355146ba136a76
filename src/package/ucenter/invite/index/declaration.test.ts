/*
 * Replays taps from an empty selection and checks either the body that gets sent or the first
 * message that blocks it. Every tap feeds the selection returned by the one before, so the order
 * within a text matters.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { bodyOf, categories, checksOf, type Selection, tapCategory, tapItem } from './declaration'

/** "1" taps category 1, "1.5" its item 5. */
function formAfter(taps: string, uid = '10002') {
  let selection: Selection = {}
  // Without the filter, an empty text would yield one tap on category 0, which does not exist.
  for (const tap of taps.split(' ').filter(Boolean)) {
    const [id, item] = tap.split('.').map(Number)
    const category = categories.find((one) => one.id === id)!
    selection = item ? tapItem(selection, category, item) : tapCategory(selection, category)
  }
  return { uid, selection, desc: '' }
}

// In the last row 1.1 is ignored because category 1 is not open, and the second 3 closes category
// 3 with its item, leaving only 5.2.
test.each([
  ['5 5.1 3 3.2 1 1.5 1.1', '{"1":[1,5],"3":[2],"5":[1]}'],
  ['1 1.2 1.3 1.2', '{"1":[3]}'],
  ['3 3.1 1 1.1 2 2.3', '{"2":[3],"3":[1]}'],
  ['3 3.1 3.2 3.2', '{"3":[2]}'],
  ['1.1 3 3.1 3 5 5.2', '{"5":[2]}'],
])('the taps %s send %s', (taps, type) => {
  const form = formAfter(taps)
  expect(firstError(checksOf(form))).toBeUndefined()
  expect(bodyOf(form)).toStrictEqual({ uid: '10002', type, desc: '' })
})

test.each([
  ['1 1.1', '', '请输入用户id'],
  ['', '7', '关联关系至少选一个'],
  ['3 3.1 3', '7', '关联关系至少选一个'],
  ['2 2.1 2', '7', '其他影响力至少选一个'],
  ['5 1', '7', '超级影响力至少选一个'],
])('the taps "%s" with the id "%s" are refused', (taps, uid, message) =>
  expect(firstError(checksOf(formAfter(taps, uid)))).toBe(message),
)

/*
 * Exercises the category picker against a mocked request whose answers are slow, failing or empty
 * depending on the id. This shows which selection wins when taps overlap, what remains after a
 * failure and how search results are matched to the columns.
 */
import { expect, test, vi } from 'vitest'
import { openApi } from '@/common/api/open'
import { useCategoryTree } from './categoryTree'

const entry = (id: number) => ({ id, name: `类${id}` })
const tree = [
  { ...entry(1), child: [11, 12, 13, 14].map(entry) },
  { ...entry(2), child: null },
]

/** The third level of 12 is slow, that of 13 fails, that of 14 is empty. */
async function openPicker() {
  // Called without an id, the mock returns the tree. Otherwise it returns two children, so 12
  // yields 121 and 122.
  vi.spyOn(openApi, 'shopTypeNext').mockImplementation(async (id) => {
    if (id === 12) await new Promise((resolve) => setTimeout(resolve, 10))
    if (id === 13) throw undefined
    const thirds = id === 14 ? [] : [1, 2].map((last) => entry(Number(id) * 10 + last))
    return { code: 200, msg: '', data: id ? thirds : tree }
  })
  const picker = useCategoryTree()
  await picker.load()
  // The index counts from 0 within the children of type 1: tap(1) selects 12, tap(2) selects 13
  // and tap(3) selects 14.
  const tap = (second: number) => picker.select(tree[0]!, tree[0]!.child![second])
  return { ...picker, tap, ids: () => picker.path.value.map(({ id }) => id) }
}

test('confirming waits for the third level of the type tapped last, and ignores a late one', async () => {
  const { tap, chosen, ids } = await openPicker()
  void tap(1)
  expect(await chosen()).toEqual(entry(121))
  // The answer for 14 arrives while 12 is still waiting. The late answer for 12 must not replace
  // it.
  await Promise.all([tap(1), tap(3)])
  expect(ids()).toEqual([1, 14])
})

test('after a failure nothing is confirmed and the highlight goes back', async () => {
  const { tap, chosen, ids } = await openPicker()
  void tap(2)
  expect(await chosen()).toBeUndefined()
  // This is the selection made by loading, the first entry of each level.
  expect(ids()).toEqual([1, 11, 111])
})

test('a type without further ones below it can be chosen', async () => {
  const { select, chosen } = await openPicker()
  // Type 2 has no children, so no third level is requested and the path ends at the type itself.
  void select(tree[1]!)
  expect(await chosen()).toMatchObject(entry(2))
})

// Ids may be strings. An unknown third id falls back to the first third, while a second that is
// not under the given first leaves the loaded selection unchanged.
test.each([
  { hit: ['1', '12', '122'], path: [1, 12, 122] },
  { hit: [1, 12, 999], path: [1, 12, 121] },
  { hit: [2, 12, 122], path: [1, 11, 111] },
])('the search result $hit selects $path', async ({ hit, path }) => {
  const { selectHit, ids } = await openPicker()
  await selectHit({ text: '', content: hit.map((id) => ({ id })) })
  expect(ids()).toEqual(path)
})

/*
 * Compares entries by their texts: four without a role, a fifth for '1', all fifteen for '2'.
 */
import { expect, it } from 'vitest'
import { entriesFor } from './entries'

const textsFor = (role: unknown) => entriesFor(role, { shopid: 1 }).map(({ text }) => text)

it("keeps the owner's entries from everybody else", () => {
  const forAll = ['菜品', '店铺统计', '财务对账', '营业报表']
  expect(textsFor(undefined)).toEqual(forAll)
  expect(textsFor('1')).toEqual([...forAll, '桌号管理'])
  expect(textsFor('2')).toHaveLength(15)
})

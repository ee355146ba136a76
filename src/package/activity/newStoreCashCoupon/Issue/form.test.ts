/*
 * Checks how an issue of cash coupons is read, checked and divided over morning, noon and night. A
 * split that adds up to the quantity must be kept, and one that doesn't must be replaced by an
 * even one.
 */
import { expect, test } from 'vitest'
import { firstError } from '@/common/checks'
import { bodyOf, checks, type IssueForm, readForm } from './form'

const split = (morning_num: number, noon_num: number, night_num: number) => ({
  morning_num,
  noon_num,
  night_num,
})
/**
 * Merges inputs into `params` and leaves the old split in place, as it is when just the quantity
 * is typed.
 */
const typing = (form: IssueForm, typed: object) => ({ ...form, params: { ...form.params, ...typed } })
const amounts = { cost: '5', limitcost: '30' }

// For 11, a third is 3.67: rounded up 4, to the nearest 4, down 3. For 10 it is 3.33, giving 4, 3
// and 3.
test.each([
  ['1', split(1, 0, 0)],
  ['2', split(1, 1, 0)],
  ['10', split(4, 3, 3)],
  ['11', split(4, 4, 3)],
  ['12', split(4, 4, 4)],
])('a new issue of %s is split evenly', (quannum, parts) => {
  expect(bodyOf(typing(readForm({}, '2'), { quannum, ...amounts }), 1001)).toStrictEqual({
    shopid: 1001,
    quannum,
    quannum1: 0,
    ...parts,
    ...amounts,
    cash_type: '2',
    yxtime: 7,
    is_reserve: 2,
  })
})

// 2 + 5 + 3 matches 10, so the uneven split stays. With 20 it no longer matches, and 6.67 gives 7,
// 7 and 6.
test('a rule goes back unchanged, and is split anew when its quantity changes', () => {
  const rule = { id: 8, num: 10, ...split(2, 5, 3), ...amounts, cash_type: 3, yxtime: 15, is_reserve: 1 }
  const form = readForm(rule, '1')
  expect(bodyOf(form, 1001)).toStrictEqual({ ...rule, quannum: 10, shopid: 1001 })
  expect(bodyOf(typing(form, { quannum: '20' }), 1001)).toMatchObject(split(7, 7, 6))
})

test.each([
  [{}, '请输入数量'],
  [{ quannum: '3' }, '请输入金额'],
  [{ quannum: '3', cost: '5' }, '请输入门槛金额'],
])('a new issue with %j: %s', (typed, error) => {
  expect(firstError(checks(typing(readForm(null), typed)))).toBe(error)
})

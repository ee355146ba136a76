/*
 * Checks the clerk list's rules on plain rows: which buttons or note follow from a clerk's status,
 * which rows remain once certain accounts are taken out, and what is sent when a clerk's recruits
 * and shops pass to others.
 */
import { expect, it } from 'vitest'
import type { ClerkRow } from '@/common/api/clerk'
import { handOverParams, leftBehind, proposedDivision } from './handOver'
import { buttonTexts, clerkOffer, withoutAccounts } from './rows'

const row = (given: object) => ({ adopt: 1, is_stop_service: 1, ...given }) as ClerkRow

it.each([
  [{ apply_status: 1 }, '同意 拒绝'],
  [{ apply_status: '2' }, '关闭服务 查看业绩 设置权限 开除店员'],
  [{ apply_status: 2, is_stop_service: 2 }, '开启服务 查看业绩 设置权限 开除店员'],
  [{ apply_status: 2, adopt: '0' }, '审核中'],
  [{ apply_status: 3 }, '查看 拒绝'],
  [{ apply_status: 6 }, ''],
  [{ apply_status: 7 }, '开除申请审核中……'],
])('a clerk with %o shows "%s"', (given, shown) => {
  // The note is '' by default because one text is compared: the button texts joined by spaces,
  // with the note directly behind them.
  const { actions, note = '' } = clerkOffer(row(given))
  expect(actions.map((action) => buttonTexts[action]).join(' ') + note).toBe(shown)
})

it('leaves out whole accounts only', () => {
  // m_1 stays although m_12 starts with it, and the empty account stays although the list's
  // trailing comma leaves an empty entry.
  const rows = ['m_1', 'm_12', ''].map((txim_merchant_account) => row({ txim_merchant_account }))
  expect(withoutAccounts(rows, 'm_12,m_3,')).toEqual([rows[0], rows[2]])
})

it('hands over what the clerk asked for, and 0 where nobody takes over', () => {
  const recruits = [1, 0, 1].map((clerkischoice, uid) => ({
    uid,
    clerkischoice,
    username: '',
    phone: '',
    juniorcount: 0,
  }))
  const promoters = { ...proposedDivision(recruits), successor: { uid: 9, username: '' } }
  expect(leftBehind(promoters)).toEqual([recruits[1]])
  expect(handOverParams(promoters, proposedDivision(null))).toEqual({
    content: '0,2',
    otherclerk: 9,
    shop_relation: '',
    userclerk: 0,
  })
})

/*
 * Checks the rules of this page through its exported functions: which entries and refusals a
 * member's fields lead to, how the forum link is signed, and what a scanned code yields. The
 * tables pair an input with its expected outcome. For scans, spies stand in for the API, and a
 * refusal is recognised by the title left in the shared notice, because the function itself then
 * returns nothing.
 */
import { createHash } from 'node:crypto'
import { expect, it, vi } from 'vitest'
import type { ScannedCode } from '@/common/api/records/codes'
import type { UserInfo } from '@/common/api/records/member'
import { storeApi } from '@/common/api/store'
import { uCenterApi } from '@/common/api/ucenter'
import { config } from '@/common/config'
import { notice } from '@/platform/notice'
import { type Actions, functionsFor, stationFunctionsFor } from './entries'
import { forumLink } from './forum'
import { settleInMenu } from './menus'
import { shopOfCode } from './quickEntry'
import { invitationCard, referralCodeIn } from './referral'

/**
 * `fields` is spread last, so a row can override a default, as `is_relation: '0'` does.
 */
const member = (fields: object) => ({ uid: 7, username: '周敏', is_relation: 1, ...fields }) as UserInfo
const answer = <Data>(data: Data) => ({ code: 200, msg: '', data })

/**
 * Only these texts are compared; entries outside this list do not affect the table.
 */
const conditional = ['申请成为店员', '申请离职', '申请达人', '输入推荐码', '门禁码', '预约设置']

// Flags occur as numbers and as strings, so '1' must count like 1, and '0' must not pass for true.
it.each([
  [{ is_pass: 0, is_clerk: 1, is_master: 0, is_stage: 1 }, ['申请成为店员', '申请达人']],
  [{ is_pass: '1', is_clerk: '1', is_relation: '0' }, ['申请离职', '输入推荐码']],
  [{ is_pass: 1, is_clerk: 2 }, []],
  [{ is_pass: 1, is_stage: 1 }, ['门禁码', '预约设置']],
  [{ is_pass: 1, is_stage: 1, is_rider: 1 }, ['门禁码']],
])('a member with %o sees %o', (fields, texts) => {
  // The actions are an empty object, so building the entries must not call any of them.
  const entries = [functionsFor, stationFunctionsFor].flatMap((of) => of(member(fields), {} as Actions))
  expect(entries.map(({ text }) => text).filter((text) => conditional.includes(text))).toEqual(texts)
})

it.each([
  [{ shop_review_status: 1 }, []],
  [{ shop_pass: 1, is_stage: 1 }, ['该商家已提交支付入驻']],
  [{ is_courier: 1 }, ['您已提交驿站/快递员入驻', '已是快递员，无法申请骑手']],
  [{ is_rider: 1, is_shop_status: 1 }, ['已是骑手，无法申请快递员', '已是商家，无法申请驿站']],
  [{ is_clerk: 2, is_pass: 1, shop_review_status: 1 }, ['您有新的店铺正在审核，请切换店铺查看结果']],
])('the settle-in menus refuse %o with %o', (fields, refusals) => {
  // Puts the items of a nested menu right behind their parent, which fixes the order in which
  // refusals are compared.
  const items = settleInMenu(member(fields)).items.flatMap((item) => [item, ...(item.menu?.items ?? [])])
  expect(items.map(({ refusal }) => refusal).filter(Boolean)).toEqual(refusals)
})

it('signs the forum link, in which a name cannot add keys', () => {
  const link = forumLink(
    { uid: 7, username: 'a&uid=1' },
    { address: 'https://forum.example/in', signingText: 'salt' },
  )
  // The signature is the MD5 of the uid directly followed by the signing text: 7 and 'salt' give
  // '7salt'.
  const key = createHash('md5').update('7salt').digest('hex')
  expect(link).toBe(`https://forum.example/in?uid=7&key=${key}&platform=2001&username=a%26uid%3D1`)
})

// Type 15 carries an `id` that the API turns into a shop, hence the number 1001; types 16 and 14
// return the `shopid` string from the code itself.
it.each([
  [{ type: '15', id: '3' }, 1001],
  [{ type: '16', id: '3', shopid: '9' }, '9'],
  [{ type: '14', shopid: '9' }, '9'],
  [{ type: '2' }, '二维码无效'],
  [{ type: '3', shopid: '9' }, '请扫卓号码或买单码'],
])('quick entry with %o: %s', async (fields, outcome) => {
  vi.spyOn(uCenterApi, 'getClerkCode').mockResolvedValue(answer({ shopid: 1001 }))
  expect((await shopOfCode(fields)) ?? notice.value?.title).toBe(outcome)
})

it('a member without a referral code shares none', () => {
  expect(invitationCard(null).path).toBe('/pages/ucenter/index/index?scene=invitecode%3D&invitecode=')
})

// In the second row the clerk's code from the API wins over the `code` in the text. ABC12 is
// refused for having five characters instead of six.
it.each([
  [`${config.domain}/m?code=ABC123`, 'ABC123'],
  [`${config.domain}/m?type=15&id=3&code=ABC123`, 'OWNER1'],
  [`${config.domain}/m?code=ABC12`, '二维码无效'],
  ['https://elsewhere.example/?code=ABC123', '请扫达人二维码'],
])('the referral code in %s: %s', async (text, outcome) => {
  vi.spyOn(storeApi, 'getClerkCode').mockResolvedValue(answer({ invitecode: 'OWNER1' } as ScannedCode))
  expect((await referralCodeIn(text)) ?? notice.value?.title).toBe(outcome)
})

/*
 * Checks how forms and lists behave when loading fails, a search is emptied or a button is tapped
 * twice. Replies are arranged before the action that requests them, and the rows or the recorded
 * requests show the outcome.
 */
import { expect, test } from './app'

const FORM = '/package/activity/newCustomers/index/index'
const OPERATION = '/api/pos/newCusReduction'

test('a form cannot be saved before its record is read, and a double tap saves once', async ({ phone }) => {
  await phone.control('next', { operation: OPERATION, status: 502 })
  await phone.signIn('owner', FORM)
  const save = phone.top.getByRole('button', { name: '确认创建' })
  await expect(phone.top.getByText('网络加载失败')).toBeVisible()
  await expect(save).toBeHidden()

  await phone.top.getByText('点击刷新').tap()
  await expect(phone.top.getByLabel('立减金额')).toHaveValue('5.00')
  await phone.top.getByLabel('立减金额').fill('6.5')
  await phone.top.getByText('我已阅读并同意').tap()
  await save.dblclick()
  await phone.expectPage('pages/order/index/index')

  // The first read fails, the second is the retry. The double tap adds one POST, not two.
  expect(await phone.control('requests', { path: OPERATION })).toMatchObject([
    { method: 'GET' },
    { method: 'GET' },
    // Before a save the record is read again.
    { method: 'GET' },
    { method: 'POST', params: { shopid: 1001, controlcontent: '6.5' } },
  ])
})

test('an emptied search box shows all rows again', async ({ phone, page }) => {
  await phone.signIn('owner', '/pages/Vip/index/index?shopid=1001')
  const rows = phone.top.getByRole('listitem')
  const box = phone.top.getByPlaceholder('搜索会员')
  // The box can be emptied by its button or by deleting the text, and both must bring back the
  // first ten rows.
  for (const empty of [() => phone.button('清空').tap(), () => box.clear()]) {
    await box.fill('30021')
    await page.keyboard.press('Enter')
    await expect(rows).toHaveCount(1)
    await empty()
    await expect(rows).toHaveCount(10)
  }
})

test('a list asks again for a page that failed, and a failed search hides the old rows', async ({
  phone,
}) => {
  await phone.signIn('owner', '/pages/Vip/index/index?shopid=1001')
  const rows = phone.top.getByRole('listitem')
  await expect(rows).toHaveCount(10)

  await phone.control('next', { operation: '/api/pos/vipList', msg: '系统繁忙' })
  await rows.last().scrollIntoViewIfNeeded()
  await phone.top.getByText('点击或上拉加载更多').scrollIntoViewIfNeeded()
  await expect(phone.page.getByText('系统繁忙')).toBeVisible()
  await phone.top.getByText('点击或上拉加载更多').tap()
  // Index 10 is the eleventh row, the first of page 2. The retry must neither skip that page nor
  // load the first one again.
  await expect(rows.nth(10)).toContainText('ID: 30011')

  await phone.control('next', { operation: '/api/pos/vipList', status: 502 })
  await phone.top.getByText('搜索会员').or(phone.top.getByPlaceholder('搜索会员')).first().tap()
  await phone.top.getByPlaceholder('搜索会员').fill('30021')
  await phone.page.keyboard.press('Enter')
  // Old rows under a new search word would look like its result.
  await expect(rows).toHaveCount(0)
  await phone.top.getByText('点击刷新').tap()
  // A list with one pattern demands exactly one row, so the retry has kept the search word.
  await expect(rows).toHaveText([/ID: 30021/])
})

test('a short list finds its end without a scroll', async ({ phone }) => {
  await phone.signIn('owner', '/package2/ucenter/account/withdraw/withdrawalsRecord')
  await expect(phone.top.getByText('提现成功')).toBeVisible()
  // The end must be reported although nothing here scrolls.
  await expect(phone.top.getByText('没有更多了')).toBeVisible()
})

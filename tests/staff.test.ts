/*
 * Tests in which staff and owner work on the same shop: a clerk joins and loses a right, a table
 * code is approved and handed over, and a review is answered. For the first two, `secondPhone`
 * opens a page with its own storage against the same address, so both members are signed in at
 * once and what one does shows up for the other. The steps alternate between the phones, and the
 * order counts, since one side has to act before the other looks.
 */
import type { Browser } from '@playwright/test'
import { expect, Phone, test } from './app'

const CENTRE = '/pages/ucenter/index/index'
const MANAGEMENT = '/pages/index/index'

/** Another member's phone, in the same shop world. */
async function secondPhone(browser: Browser, { url }: Phone, account: string) {
  // `browser.newPage()` creates a context of its own, so this sign-in does not replace the one on
  // the first phone. The caller closes the page when the second member is done.
  const phone = new Phone(await browser.newPage(), url)
  await phone.signIn(account, CENTRE)
  return phone
}

test('a newcomer joins, loses the order right and is kept from the orders', async ({
  phone,
  page,
  browser,
}) => {
  await phone.control('change', { member: 'applicant', set: { is_relation: 1 } })
  const clerk = await secondPhone(browser, phone, 'applicant')
  await clerk.press('申请成为店员')
  await clerk.page.getByPlaceholder('店铺编号').fill('1001')
  await clerk.page.getByPlaceholder('姓名').fill('江小北')
  await clerk.press('确定提交', '确定')
  await expect(clerk.page.getByText('申请已提交')).toBeVisible()

  await phone.signIn('owner', MANAGEMENT)
  await phone.press('店员')
  // Found by the applicant's name, so the same locator holds for the request and, once it is
  // approved, for the button that sets the rights.
  const card = page.getByRole('article').filter({ hasText: '江小北' })
  await card.getByRole('button', { name: '同意' }).click()
  await card.getByRole('button', { name: '设置权限' }).click()

  // The reload lets the clerk's page learn of the approval. The visit to the orders proves that
  // the right existed before it is taken away below.
  await clerk.page.reload()
  await clerk.top.getByText('订单', { exact: true }).click()
  await clerk.expectPage('pages/order/index/index')
  await clerk.top.getByText('我的', { exact: true }).click()

  const orderRight = page.getByRole('switch', { name: '订单管理的权限' })
  await orderRight.click()
  await expect(orderRight).not.toBeChecked()
  await expect(orderRight).toBeEnabled()
  // The switch is enabled again before the log is read. One change sends the complete set of
  // rights, so a value missing here would fail as much as a wrong one.
  expect(await phone.sent('/api/pos/clerkAuthorityChange')).toEqual([
    { clerk: '10013', order: 2, cash: 1, entrance: 2, top: 2, manage: 2, goods: 2, exempt_review: 2 },
  ])

  await clerk.top.getByText('订单', { exact: true }).click()
  await expect(clerk.page.getByText('暂无权限管理订单')).toBeVisible()
  await clerk.expectPage('pages/ucenter/index/index')
  await clerk.page.close()
})

test('a table code is scanned, approved and handed to another clerk', async ({ phone, page, browser }) => {
  const clerk = await secondPhone(browser, phone, 'clerk')
  await clerk.press('激活码', '激活桌号二维码')
  await clerk.page.getByLabel('桌号码').fill('C3')
  await clerk.press('确认激活', '手动输入')
  // Typing the content takes the place of scanning the code. Its id 111 is the one that the
  // transfer at the end of the test must send.
  await clerk.page.locator('.modal input').fill('type=15&id=111')
  await clerk.press('确定')
  await expect(clerk.page.getByText('等待店长审核')).toBeVisible()
  await clerk.page.close()

  await phone.signIn('owner', '/package/shop/table/index/index')
  await phone.press('桌号码审核管理', '陈晓燕 审核中')
  await expect(phone.top.getByText('C3 桌')).toBeVisible()
  await phone.press('同意')
  await expect(phone.top.getByText('已通过')).toBeVisible()
  await expect(phone.button('拒绝')).toBeDisabled()

  await phone.open('/package/shop/table/list/attribution?type=1')
  await phone.press(/桌号：C3/)
  // The number next to the table changes from 10005 to 10006 with the transfer, and the request
  // names the new clerk by that same 10006.
  await expect(phone.top.getByText('10005')).toBeVisible()
  await phone.press('移交桌号码')
  await page.getByRole('radio', { name: '刘洋' }).click()
  await phone.press('确定')
  await expect(phone.top.getByText('10006')).toBeVisible()
  expect(await phone.sent('/api/pos/transferClerkCode')).toEqual([
    { id: '111', new_clerk: '10006', type: '1' },
  ])
})

test('a review is answered, also when the first try is refused', async ({ phone, page }) => {
  await phone.signIn('owner', MANAGEMENT)
  await phone.press(/留言评价/)
  // Chosen by position, the second review in the list, so the checks after the reload rely on an
  // unchanged order.
  const card = page.getByRole('article').nth(1)
  await card.getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('输入回复信息').fill('抱歉，下次一定注意')
  await phone.control('next', { operation: '/api/pos/CommentReply', code: 400, msg: '请稍后再试' })
  await phone.press('确定')
  await expect(page.getByText('请稍后再试')).toBeVisible()
  // The text is not typed again: the refusal has to leave the reply in its field for the second
  // press.
  await phone.pause()
  await phone.press('确定')
  await expect(card).toContainText('抱歉，下次一定注意')
  await expect(card.getByRole('button', { name: '回复' })).toBeHidden()
  await page.reload()
  await expect(card).toContainText('抱歉，下次一定注意')
})

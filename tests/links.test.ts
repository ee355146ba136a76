/*
 * Opens the app at addresses such as a link may carry and checks that these neither act for the
 * member nor show false text. An address goes in through phone.open or as the second argument of
 * phone.signIn. The outcome is then read in two places, the visible page and the requests that
 * phone.sent lists for an operation. Two tests share openForum, which leaves the embedded web page
 * as the latest entry of the history.
 */
import { expect, type Phone, test } from './app'
import { BOARD } from './orders'

const SIGN_IN = 'pages/oauth/login/index/index'
const CENTRE = 'pages/ucenter/index/index'
const WEB_PAGE = 'package/webPage/webPage'

/**
 * The whole target is encoded, so that its own ? and & stay inside the one scheme parameter. For
 * example, a?b=1&c=2 becomes hepanpum%3A%2F%2Fa%3Fb%3D1%26c%3D2.
 */
const asScheme = (address: string) => `/?scheme=${encodeURIComponent(`hepanpum://${address}`)}`

test("a link cannot bind a phone to its sender's account", async ({ phone }) => {
  const address = 'package2/oauth/login/bind/index/index?oauth_type=1&openid=sender'
  const expectSignIn = async (link: string) => {
    await phone.open(link)
    await expect(phone.top.getByText('账号登录')).toBeVisible()
    // A count of 0 would also hold on a page that has not drawn yet, hence the wait for the
    // sign-in text first.
    await expect(phone.page.getByText('请绑定手机号')).toHaveCount(0)
  }
  await expectSignIn(`/${address}`)
  await expectSignIn(asScheme(address))
  await phone.signIn('owner')
  // With a member signed in, the same link must still end at the sign-in form and not at the
  // binding one.
  await expectSignIn(`/${address}`)
})

test("a link sends no reset code unasked, and shows the member's own number", async ({ phone, page }) => {
  await phone.signIn('owner', '/package/ucenter/setting/retrieve/index/index?phone=请致电110&setType=user')
  await phone.expectPage('package/ucenter/setting/retrieve/index/index')
  await page.reload()
  // The pattern wants a 1 and ten more digits after the colon, which the text in the phone
  // parameter cannot give.
  await expect(phone.top).toContainText(/验证码将发送到您的手机：1\d{10}/)
  expect(await phone.sent('/api/getCode')).toEqual([])
  await phone.press('获取验证码')
  await expect(phone.top).toContainText('我们已发送了')
  expect(await phone.sent('/api/getCode')).toEqual([{ type: '2', platform: '2001' }])
})

test('a link cannot make the first signing of the fair agreement the final one', async ({ phone, page }) => {
  await phone.control('change', { member: 'clerk', set: { is_sign_fair: 0 } })
  await phone.signIn('clerk', '/package/ucenter/distribution/fairAgreement/index?type=2')
  await phone.press('签订')
  await expect(page.getByText('签约成功')).toBeVisible()
  // The address says type=2, yet type 1 must be sent, since the member was set to is_sign_fair 0.
  expect(await phone.sent('/api/oneself/signFairAgreement')).toEqual([{ type: '1', aid: '35' }])
})

async function openForum(phone: Phone) {
  await phone.signIn('owner', `/${CENTRE}`)
  await phone.press('商家论坛')
  await phone.expectPage(WEB_PAGE)
}

test('the forum works, cannot replace the app, and its key stays out of the address', async ({
  phone,
  page,
}) => {
  phone.expectedErrors.push(/Unsafe attempt to initiate navigation/)
  // The button reads held only if setting top.location throws and the write to localStorage then
  // succeeds, so one text proves both that the frame is confined and that its storage works.
  const body = `<button onclick="try { top.location = '/outside' } catch { this.textContent = localStorage.x = 'held' }">go</button>`
  await page.route('**/forum.html*', (route) => route.fulfill({ contentType: 'text/html', body }))
  // The wait starts before the forum opens, because the request is made during openForum and would
  // otherwise be missed.
  const request = page.waitForRequest('**/forum.html?*key=*')
  await openForum(phone)
  expect((await (await request).allHeaders()).referer).toBeUndefined()
  expect(new URL(page.url()).search).toBe('')

  await page.reload()
  const button = page.frameLocator('iframe').getByRole('button')
  await button.tap()
  await expect(button).toHaveText('held')
})

test("after the sign-in has ended, the forward key opens none of the member's pages", async ({
  phone,
  page,
}) => {
  await openForum(phone)
  // Going back leaves the web page as a forward entry, which the ended sign-in must then remove.
  await page.goBack()
  await phone.expectPage(CENTRE)
  await phone.control('next', { operation: '/api/pos/posMember', code: 401, times: 2 })
  await phone.pageButton('管理').click()
  await phone.expectPage(SIGN_IN)
  expect(await page.evaluate(() => navigation.canGoForward)).toBe(false)
})

test("the order in the board's address opens once, and not again after a reload", async ({ phone, page }) => {
  await phone.signIn('owner', `/${BOARD}?tab=1&order_id=50001`)
  await phone.expectPage('package2/order/detail/index')
  await page.goBack()
  await phone.expectPage(BOARD)
  expect(new URL(page.url()).search).toBe('?tab=1')
  // The order must be gone from the history state as well as from the query, while the tab stays
  // in the address.
  expect(JSON.stringify(await page.evaluate(() => history.state as unknown))).not.toContain('order_id')
})

test('a link cannot show the name of one coupon over the button that deletes another', async ({ phone }) => {
  await phone.signIn('owner', '/package/activity/detailIndex/index?id=703&type=3&name=过期券')
  await expect(phone.button('删除')).toBeVisible()
  await expect(phone.top).not.toContainText('过期券')
})

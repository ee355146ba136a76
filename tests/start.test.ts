import { expect, test } from './app'

test('without a sign-in the app opens the sign-in page', async ({ phone }) => {
  await phone.open()
  await phone.expectPage('pages/oauth/login/index/index')
})

test('a stored sign-in leads to the orders, with the page asked for on top', async ({ phone, page }) => {
  await phone.signIn('owner', '/package/ucenter/setting/password/index')
  await phone.expectPage('package/ucenter/setting/password/index')
  await page.reload()
  await phone.expectPage('package/ucenter/setting/password/index')
  await page.goBack()
  await phone.expectPage('pages/order/index/index')
  expect(new URL(page.url()).pathname).toBe('/pages/order/index/index')
})

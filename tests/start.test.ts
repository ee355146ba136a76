/*
 * Tests of how the app starts, moves between pages and copes with failures: stored and ended
 * sign-ins, the back button, links and pushes, a silent backend, a new deployment, missing scripts
 * and the size of the first load. Faults come from Playwright routes, which abort, hold or replace
 * requests in the browser, and from `phone.control('next')`, which prepares a backend answer.
 * Routes stay active until they are removed, so a test lifts them before it checks that the app
 * recovers. Errors that a test causes on purpose are first added to `phone.expectedErrors`.
 */
import type { Route } from '@playwright/test'
import { expect, test } from './app'

const SIGN_IN = 'pages/oauth/login/index/index'
const BOARD = 'pages/order/index/index'
const MY_CENTRE = 'pages/ucenter/index/index'

test('without a sign-in the app opens the sign-in page', async ({ phone }) => {
  await phone.open()
  await phone.expectPage(SIGN_IN)
})

test('a stored sign-in leads to the orders, with the page asked for on top', async ({ phone, page }) => {
  await phone.signIn('owner', '/package/ucenter/setting/password/index')
  await phone.expectPage('package/ucenter/setting/password/index')
  await page.reload()
  await phone.expectPage('package/ucenter/setting/password/index')
  await page.goBack()
  await phone.expectPage(BOARD)
  expect(new URL(page.url()).pathname).toBe(`/${BOARD}`)
})

for (const [account, reason] of [
  ['clerk-stopped', '服务关闭，请联系店长或申请离职'],
  ['clerk-noorders', '暂无权限管理订单'],
] as const) {
  test(`the board sends ${account} to my centre, once an order above it is closed`, async ({
    phone,
    page,
  }) => {
    await phone.signIn(account)
    await phone.expectPage(MY_CENTRE)
    await expect(page.getByText(reason)).toBeVisible()
    await phone.open('/package2/order/detail/index?id=50001')
    await phone.expectPage('package2/order/detail/index')
    // Going back uncovers the board under the order, and the board has to turn the member away a
    // second time, with the reason shown again.
    await page.goBack()
    await phone.expectPage(MY_CENTRE)
    await expect(page.getByText(reason)).toBeVisible()
  })
}

test('the back button closes pages one by one and stays on the first tab', async ({ phone, page }) => {
  await phone.signIn('owner', `/${MY_CENTRE}`)
  await phone.top.getByText('周').first().click()
  await phone.expectPage('package/ucenter/setting/index/index')
  await phone.top.getByText('账户密码').click()
  await phone.expectPage('package/ucenter/setting/password/index')
  await page.goBack()
  await phone.expectPage('package/ucenter/setting/index/index')
  await page.goBack()
  await phone.expectPage(MY_CENTRE)
  // My centre is the first page here, so a further step back has nothing to close and must not
  // leave the app.
  await page.goBack()
  await phone.expectPage(MY_CENTRE)
})

test('links followed on a page from outside are not in the way back, also on an iPhone', async ({
  phone,
  page,
}) => {
  // Takes the Navigation API away before the app starts, so the way back has to work without it,
  // as in browsers that lack it.
  await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }))
  const body = '<a href="?next">more</a>'
  // The star also covers the address with `?next`, so the page behind the link is answered from
  // here too and links to itself.
  await page.route(`${phone.url}/outside*`, (route) => route.fulfill({ contentType: 'text/html', body }))
  await phone.signIn('owner', `/package/webPage/webPage?src=${phone.url}/outside`)
  await page.frameLocator('iframe').getByText('more').click()
  // The last frame is the embedded page. Its own navigation has to be finished before the back
  // button is pressed, or there would be no additional history entry to skip.
  await expect.poll(() => page.frames().at(-1)?.url()).toContain('next')
  await phone.top.getByRole('button', { name: '返回' }).click()
  await phone.expectPage(BOARD)
})

test('an ended sign-in opens the sign-in page', async ({ phone, page }) => {
  await phone.signIn('owner', `/${MY_CENTRE}`)
  await expect(phone.top.getByText('ID:')).toBeVisible()
  await phone.control('next', { operation: '/api/pos/posMember', code: 401 })
  await phone.top.getByRole('button', { name: '管理', exact: true }).click()
  await phone.expectPage(SIGN_IN)
  expect(await page.evaluate(() => localStorage.getItem('loginInfo'))).toBeNull()
})

test('a backend that does not answer is told, and the user can go on', async ({ phone, page }) => {
  await phone.signIn('owner', `/${MY_CENTRE}`)
  await expect(phone.top.getByText('ID:')).toBeVisible()
  await page.route('**/api/pos/posMember', (route) => route.abort())
  await phone.top.getByRole('button', { name: '管理', exact: true }).click()
  await expect(page.getByText('无网络，请连接网络')).toBeVisible()
  await page.unroute('**/api/pos/posMember')
  // Three different failures are tried on one request: no answer at all, an answer that is not
  // JSON, and further down a code 200 on its own. The first is told as a missing network, the
  // other two as a bad answer.
  await phone.control('next', { operation: '/api/pos/posMember', text: '<html>' })
  await phone.pause()
  await phone.top.getByRole('button', { name: '管理', exact: true }).click()
  await expect(page.getByText('服务器返回异常，请稍后重试')).toBeVisible()
  // The next check looks for the same message, so this one has to disappear first; otherwise the
  // old message would satisfy it.
  await expect(page.getByText('服务器返回异常，请稍后重试')).toBeHidden()
  await phone.control('next', { operation: '/api/pos/posMember', code: 200 })
  await phone.top.getByRole('button', { name: '管理', exact: true }).click()
  await expect(page.getByText('服务器返回异常，请稍后重试')).toBeVisible()
  await phone.top.getByRole('button', { name: '订单' }).click()
  await phone.expectPage(BOARD)
})

test('a push opens its order, and a link of the app its page', async ({ phone, page }) => {
  await phone.signIn('owner')
  await phone.expectPage(BOARD)
  await phone.control('push', { member: 'owner', payload: { type: 6, orderid: 50001 } })
  await phone.expectPage('package2/order/detail/index')
  expect(new URL(page.url()).search).toBe('?id=50001')
  // The inner link is encoded because it has a query of its own, which must arrive as part of the
  // one `scheme` parameter.
  const link = encodeURIComponent('hepanpum://package/ucenter/setting/password/index?from=mail')
  await phone.open(`/?scheme=${link}`)
  await phone.expectPage('package/ucenter/setting/password/index')
})

test('after a new deployment the app offers to open anew', async ({ phone, page }) => {
  phone.expectedErrors.push(/Failed to fetch/)
  await phone.signIn('owner', `/${MY_CENTRE}`)
  await expect(phone.top.getByText('ID:')).toBeVisible()
  await page.route('**/assets/**', (route) => route.fulfill({ status: 404 }))
  const body = '<script type="module" src="/assets/new.js"></script>'
  // The start page now names a script that the running app was not built with, while the old files
  // answer 404. Together this is what an open app meets after a deployment.
  await page.route(`${phone.url}/`, (route) => route.fulfill({ contentType: 'text/html', body }))
  await phone.top.getByText('周').first().click()
  await expect(page.getByText('应用已更新')).toBeVisible()
  // The files must be available again before the app is reopened, or the new start would fail as
  // well. The page that was tapped before the failure is then expected to open.
  await page.unroute('**/assets/**')
  await page.getByRole('button', { name: '重新打开' }).click()
  await expect(phone.top.getByText('账户密码')).toBeVisible()
})

test('a tab whose file does not arrive leads back to the orders', async ({ phone, page }) => {
  phone.expectedErrors.push(/Failed to fetch/)
  await phone.signIn('owner', `/${MY_CENTRE}`)
  await expect(phone.top.getByText('ID:')).toBeVisible()
  await page.route('**/assets/*.js', (script) => script.abort())
  await phone.pageButton('管理').tap()
  await expect(phone.top.getByText('页面加载失败，请检查网络')).toBeVisible()
  await phone.pageButton('返回').tap()
  await phone.expectPage(BOARD)
})

test("a page's scripts are asked for side by side, and again after a failed fetch ahead", async ({
  phone,
  page,
}) => {
  const held: Route[] = []
  // The board has its own files by now, and fetches those of the detail page once it has orders.
  await page.route(
    '**/api/pos/appOrder*',
    async (route) => {
      // The handler keeps the requests without answering them, so they pile up in `held`; `void`
      // drops the number that `push` returns. It is installed when the board asks for its orders,
      // which leaves the board's own files alone.
      await page.route('**/assets/*.js', (script) => void held.push(script))
      await route.continue()
    },
    { times: 1 },
  )
  await phone.signIn('owner')
  // None of the held scripts has been answered, so more than three of them can be waiting only if
  // they were requested side by side.
  await expect.poll(() => held.length, 'scripts on their way at once').toBeGreaterThan(3)
  // Browsers never ask again for a script that such a link has failed to get.
  await expect(page.locator('link[rel$=preload]')).toHaveCount(0)

  // Playwright asks the newest matching route first, so requests from here on fail at once. Those
  // already held never reach this handler and are aborted one by one below.
  await page.route('**/assets/*.js', (script) => script.abort())
  await Promise.all(held.map((script) => script.abort()))
  // That a message does not appear cannot be polled for. The fixed second gives it time to show up
  // before the count is taken.
  await page.waitForTimeout(1000)
  expect(await page.getByText('加载失败').count()).toBe(0)

  // With the routes gone, the push needs the same scripts that failed before. The page opens only
  // if they are fetched again.
  await page.unrouteAll()
  await phone.control('push', { member: 'owner', payload: { type: 6, orderid: 50001 } })
  await phone.expectPage('package2/order/detail/index')
  await expect(phone.top.locator('.nav-back')).toBeVisible()
})

test('a phone without a network at its start goes on when there is one', async ({ phone, page }) => {
  await page.route('**/api/**', (route) => route.abort())
  await phone.signIn('owner')
  await phone.expectPage(BOARD)
  await expect(phone.top.getByText('网络加载失败')).toBeVisible()
  // Nothing is reloaded or tapped after the network returns, so the app has to try again by itself
  // for the cards to appear.
  await page.unroute('**/api/**')
  await expect(phone.top.locator('.order-card').first()).toBeVisible()
})

test('a new order is heard on whatever page the app was reloaded', async ({ phone, page }) => {
  await phone.signIn('owner', '/pages/index/index')
  await phone.expectPage('pages/index/index')
  // The wait for the sound file starts before the order is placed, since the request may follow at
  // once.
  const sound = page.waitForRequest(/newWaiMai/)
  await phone.control('order', { kind: 'delivery' })
  await sound
})

test('signed out, the back key leads from a shared link to the sign-in page for good', async ({
  phone,
  page,
}) => {
  await phone.open('/pages/Search/Search?id=1001')
  await phone.expectPage('pages/Search/Search')
  await expect(page.getByText('打开店铺小程序')).toBeVisible()
  await page.goBack()
  await phone.expectPage(SIGN_IN)
  // A single page in the document means that the shared one was removed and not just covered by
  // the sign-in page.
  await expect(page.locator('.page')).toHaveCount(1)
})

test('the first page takes under 100 KB, and the first order few files', async ({ phone, page }) => {
  const files = () =>
    page.evaluate(() => {
      const asked = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      const assets = asked.filter(({ name }) => /\.(js|css)$/.test(name))
      // A script is fetched, and then imported from the browser's cache.
      return [...new Map(assets.map(({ name, encodedBodySize }) => [name, encodedBodySize])).values()]
    })
  await phone.open()
  await expect(page.getByText('账号登录')).toBeVisible()
  // The limit is 102400 bytes as transferred, still compressed. `reduce` has no starting value and
  // throws on an empty list, so a load without any recorded file fails too.
  expect((await files()).reduce((sum, size) => sum + size)).toBeLessThan(100 * 1024)

  // The board preloads the detail page once it has orders.
  await page.route('**/api/pos/appOrder*', () => {})
  const reading = page.waitForRequest(/pos\/appOrder/)
  await phone.signIn('owner')
  await reading
  expect((await files()).length).toBeLessThanOrEqual(12)
})

test('an error in the app is shown to the user', async ({ phone, page }) => {
  phone.expectedErrors.push(/provoked/)
  await phone.open()
  await phone.expectPage(SIGN_IN)
  // A rejected promise that nobody handles reaches the app through the window and not through its
  // own calls, so this tests the catch-all message.
  await page.addScriptTag({ content: 'Promise.reject(new Error("provoked"))' })
  await expect(page.getByText('出错了，请稍后重试')).toBeVisible()
})

/*
 * Drives the pages for referrals, agreements and posters in a browser, signed in as rider, owner
 * or clerk. The tests find things by their visible text, act on them, then check what the page
 * shows and often the request bodies returned by `phone.sent`. Answers are bent in two ways:
 * `phone.control('next', …)` is set just before the call it is meant for, and `page.route`
 * replaces answers by address.
 */
import { expect, test } from './app'
import { BOARD } from './orders'

/**
 * Written with a leading slash for signing in; `expectPage` takes the path without it, hence the
 * `slice(1)` further down.
 */
const MY_CENTRE = '/pages/ucenter/index/index'
const CENTRE = '/package2/ucenter/distribution/index/index'

test('a rider accepts the proposed level, sets a courier’s fees and shares a shop', async ({
  phone,
  page,
}) => {
  await phone.signIn('rider', CENTRE)
  await expect(page.locator('.modal')).toContainText('是否转换为骑手达人')
  await phone.button('确定').click()
  await expect(page.getByRole('tab', { name: '骑手达人' })).toHaveAttribute('aria-selected', 'true')

  await phone.button('我的达人链').click()
  const courier = page.getByRole('article').filter({ hasText: 'uid:41000' })
  await courier.getByRole('button', { name: '寄件费设置' }).click()
  await expect(phone.button('确认')).toBeDisabled()
  // The texts go in by position, so their order must match the order of the six boxes. The button
  // was disabled while they were untouched.
  for (const [index, text] of ['2.5', '8', '0', '1', '12.5', '4'].entries())
    await page.getByRole('dialog').getByRole('textbox').nth(index).fill(text)
  await phone.button('确认').click()
  await expect(courier).toContainText('修改寄件费')
  // The weight typed as 2.5 is sent as '2', while the fee 12.5 keeps its fraction. A fee of 0 is
  // sent as '0' and not dropped as if it were empty.
  expect(await phone.sent('/api/oneself/courierShippingFee')).toEqual([
    {
      province_first_weight: '2',
      province_first_weight_fee: '8',
      province_overweight_fee: '0',
      outside_first_weight: '1',
      outside_first_weight_fee: '12.5',
      outside_overweight_fee: '4',
      subordinate_uid: 41000,
    },
  ])
  await phone.button('返回').click()

  await phone.button('分享店铺').click()
  await page.getByLabel('请输入搜索内容').fill('砂锅')
  await expect(phone.top.getByRole('article')).toHaveCount(1)
  await phone.button('点击分享').click()
  await phone.button('微信好友').click()
  // The shop address has a `?` and an `&` of its own. Unless it is encoded, its `from=share` would
  // become a parameter of the outer path instead of staying inside `q`.
  const address = encodeURIComponent(`${phone.url}/m/shop?id=1001&from=share`)
  await expect(
    page.getByText(`/pages/Search/Search?id=1001&check=0&clerkuid=0&table=0&q=${address}`),
  ).toBeVisible()
})

// Each row holds a page, the operation whose failure is provoked, and a text that proves the page
// has loaded.
for (const [path, operation, text] of [
  [CENTRE, '/api/dr/distributionCenter', '可用畔铺卡余额'],
  ['/package/open/examine/note/index?type=0', '/api/examine/writeQuestionList', '商家入驻时必须提供哪项证照'],
] as const)
  test(`after a failed load the page closes, but not once it has loaded: ${path}`, async ({
    phone,
    page,
  }) => {
    const fail = () => phone.control('next', { operation, status: 502 })
    // Installed before the page opens, so that the page's timers run on this clock and three
    // seconds pass at once.
    await page.clock.install()
    await fail()
    await phone.signIn('owner', path)
    // Only the first load was made to fail, so the retry succeeds. The three seconds that follow
    // must not close the page any more, although a failure came first.
    await phone.press('点击刷新')
    await expect(phone.top).toContainText(text)
    await page.clock.runFor(3000)
    await expect(phone.top).toContainText(text)

    await fail()
    await phone.open(path)
    // The retry button shows that the failure has been handled. Moving the clock earlier could use
    // up the three seconds before the page has begun to count them.
    await expect(phone.pageButton('点击刷新')).toBeVisible()
    await page.clock.runFor(3000)
    await phone.expectPage(BOARD)
  })

test('the end of a short chain does not replace the message of an action', async ({ phone, page }) => {
  // Cuts the list to one entry, so that its end is in view without scrolling.
  await page.route(/myJuniorList/, async (route) => {
    const json = (await (await route.fetch()).json()) as { data: unknown[] }
    await route.fulfill({ json: { ...json, data: json.data.slice(0, 1) } })
  })
  // Playwright asks the handler registered last first, so page 2 is answered here with an empty
  // list and does not reach the broader pattern above.
  await page.route(/myJuniorList\?page=2/, (route) => route.fulfill({ json: { code: 200, data: [] } }))
  await phone.signIn('owner', '/package/ucenter/distribution/UserSubordinate/index')
  await expect(phone.top.getByText('没有更多了')).toBeInViewport()
  // The handle keeps the set alive in the page, where the observer adds the toast's text at each
  // change of the body. A message that appears and goes between two polls is still recorded.
  const notices = await page.evaluateHandle(() => {
    const texts = new Set<string | null | undefined>()
    const note = () => texts.add(document.querySelector('.toast')?.textContent)
    new MutationObserver(note).observe(document.body, { childList: true, subtree: true })
    return texts
  })
  // Changes made while there is no toast add undefined to the set, which is filtered out here.
  const shown = () => notices.evaluate((texts) => [...texts].filter(Boolean))
  await phone.control('next', { operation: '/api/dr/confirmRelevance', code: 200, msg: '已核实' })
  await phone.press('身份核实')
  await expect.poll(shown).toContain('已核实')
  // Waits out the life of the message, so that one replacing it in the meantime would be in the
  // set by the final check.
  await expect(page.locator('.toast')).toBeHidden()
  expect(await shown()).toEqual(['已核实'])
})

test('a promoter declares a relationship and agrees to an invitation', async ({ phone, page }) => {
  await phone.signIn('owner', CENTRE)
  await phone.button('提交上级达人审核').click()
  await phone.button('去填写').click()
  await page.getByPlaceholder('用户id').fill('10016')
  await page.getByRole('checkbox', { name: '超级影响力' }).click()
  await phone.button('决策超级').click()
  await phone.button('确定').click()
  await expect(phone.top.getByRole('listitem').first()).toContainText('苏晴决策超级')
  // `type` travels as JSON text and not as an object, so it is compared character by character.
  // The untouched description is sent as an empty string.
  expect(await phone.sent('/api/oneself/writeMyConnection')).toEqual([
    { uid: '10016', type: '{"1":[1]}', desc: '' },
  ])

  await phone.button('邀请列表').click()
  await phone.button('同意').click()
  await expect(page.getByRole('article').filter({ hasText: '林国栋' })).toContainText('已同意')
})

test('a clerk revokes the fair agreement and signs it again for good', async ({ phone, page }) => {
  await phone.signIn('clerk', MY_CENTRE)
  await phone.button('公平协议').click()
  await phone.button('撤销').click()
  await phone.button('确认撤销').click()
  await phone.expectPage(MY_CENTRE.slice(1))
  await phone.button('公平协议').click()
  await phone.button('签订').click()
  await expect(page.getByText('签约成功')).toBeVisible()
  // Revoking sends type 2 and signing sends type 3, both for the same agreement, in the order of
  // the clicks.
  expect(await phone.sent('/api/oneself/signFairAgreement')).toEqual([
    { type: '2', aid: '35' },
    { type: '3', aid: '35' },
  ])
})

test('a poster shows although its host allows no cross-origin reads; a missing one is reported', async ({
  phone,
  page,
}) => {
  // The allowed origin 'null' does not match the app's own, so a script may not read the picture,
  // while an image element can still show it. Any other file on this host gets a 404.
  await page.route('https://posters.example/*', (route) =>
    route.request().url().endsWith('/ready.png')
      ? route.fulfill({
          path: 'public/icons/icon-192.png',
          headers: { 'access-control-allow-origin': 'null' },
        })
      : route.fulfill({ status: 404 }),
  )
  async function askFor(file: string) {
    const data = `https://posters.example/${file}`
    await phone.control('next', { operation: '/api/appletsCode', code: 200, data })
    await phone.press('分享顾客端海报')
  }
  await phone.signIn('owner', '/package2/ucenter/distribution/invite/index')
  await askFor('gone.png')
  await expect(page.getByText('下载失败')).toBeVisible()
  await askFor('ready.png')
  // A picture that failed to load has a natural width of 0, so 192 proves that this one was
  // decoded. Coming second, it also shows that a failed download does not block the next.
  await expect(page.getByAltText('推荐海报')).toHaveJSProperty('naturalWidth', 192)
})

/*
 * Plays fast and awkward gestures on real pages: double taps, drags, and the back key during a
 * request. A `tap({ trial: true })` waits until an element can be tapped without tapping it, so
 * the gesture meets a ready page, or the check a finished one. The finger from `fingerOn` then
 * acts, and the tests count what came of it: clicks, popups, pictures or requests.
 */
import { expect, test } from './app'
import { fingerOn } from './finger'

const REGISTRATION = '/package2/shop/applyNetSign/applyNetSign'

for (const { account, path, button, submit, waiting } of [
  { account: 'rider', path: '/package2/qs_netsign/qs_netsign', button: '修改资料', submit: '确认提交资料' },
  {
    account: 'refused',
    path: '/package/shop_netsign/shop_netsign',
    button: '重新填写资料',
    submit: '确认提交资料',
  },
  { account: 'owner', path: REGISTRATION, button: '查看资料', submit: '提交审核', waiting: true },
])
  test(`a double tap on ${button} only opens the form, also on a slow phone`, async ({ phone, page }) => {
    await phone.signIn(account, path)
    // This account has to submit first; only then is the button under test waited for.
    if (waiting) await phone.press('提交修改审核')
    await phone.pageButton(button).tap({ trial: true })
    const finger = await fingerOn(phone)
    await finger.slowDown(20)
    // The handle keeps pointing at the live array in the page, so clicks made later are still
    // found in it. A plain `evaluate` would return a copy taken before the double tap.
    const pressed = await page.evaluateHandle(() => {
      const texts: string[] = []
      document.addEventListener('click', ({ target }) => {
        const text = (target as Element).closest('button')?.textContent
        if (text) texts.push(text.trim())
      })
      return texts
    })
    await finger.doubleTap(phone.pageButton(button))
    await finger.slowDown(1)
    await phone.pageButton(submit).tap({ trial: true })
    // A second tap that fell through to a button of the opened form would add its text here.
    expect(await pressed.jsonValue()).toEqual([button])
  })

for (const [path, button, popup] of [
  ['/package/GroupCancellation/GroupCancellation', '扫码核销', '[role=dialog]'],
  ['/package/ucenter/account/addIdCard/addIdCard', '银行列表', '.van-picker'],
] as const)
  test(`a double tap on ${button} opens one popup, however late its file comes`, async ({ phone, page }) => {
    await phone.signIn('owner', path)
    await phone.pageButton(button).tap({ trial: true })
    let release = () => {}
    // The executor runs at once, so `release` is already the real resolver when it is called
    // below.
    const released = new Promise<void>((resolve) => (release = resolve))
    // Set only after the button is ready, so it holds back just the scripts requested from then
    // on. Both taps thus land while the popup's file is still missing.
    await page.route('**/assets/*.js', (route) => released.then(() => route.continue()))
    await (await fingerOn(phone)).doubleTap(phone.pageButton(button))
    release()
    await expect(phone.top.locator(popup).first()).toBeVisible()
    await expect(phone.top.locator(popup)).toHaveCount(1)
  })

test('a double tap on a delete mark removes one picture', async ({ phone }) => {
  await phone.signIn('owner', '/package/shop/info/setting/album')
  const marks = phone.top.getByRole('button', { name: /^删除/ })
  // `count` does not wait, so the list must be there first. Two marks also ensure that a neighbour
  // can move under the second tap.
  await expect(marks.nth(1)).toBeVisible()
  const before = await marks.count()
  await marks.first().tap({ trial: true })
  await (await fingerOn(phone)).doubleTap(marks.first())
  await phone.pageButton(/保存/).tap({ trial: true })
  await expect(marks).toHaveCount(before - 1)
})

test('a double tap on 排序 chooses the category, and does not move it', async ({ phone, page }) => {
  await phone.signIn('owner', '/package/shop/catalog/index/index')
  await (await fingerOn(phone)).doubleTap(phone.pageButton('排序').nth(2))
  await expect(phone.top.getByText('正在编辑')).toBeVisible()
  // A request that should not happen cannot be awaited, so a late one gets half a second to show
  // up.
  await page.waitForTimeout(500)
  expect(await phone.sent('/api/pos/goodsTypeSortInsert')).toEqual([])
  await expect(phone.top.getByText('正在编辑')).toBeVisible()
})

test('each tap on a plus counts', async ({ phone }) => {
  await phone.signIn('owner', '/package/order/menu/index')
  const plus = phone.top.getByRole('button', { name: /^添加/ }).first()
  // The opposite of the tests above: here both taps are meant, so the guard against double taps
  // must not swallow the second.
  await (await fingerOn(phone)).doubleTap(plus)
  await expect(phone.top.locator('output').first()).toHaveText('2')
})

test('a drag in a popup does not pull the page below', async ({ phone, page }) => {
  await phone.signIn('owner', REGISTRATION)
  // Leaves an unsaved change, so that a pull on the page would raise the question about losing it.
  await phone.top.getByRole('textbox', { name: '店铺名称' }).fill('未保存')
  await phone
    .pageButton(/地址|位置/)
    .first()
    .click()
  const chooser = page.getByRole('dialog', { name: '选择位置' })
  await chooser.tap({ trial: true })
  const finger = await fingerOn(phone)
  const question = page.getByText('未保存的修改将会丢失')
  await finger.dragDown()
  expect(await question.count()).toBe(0)

  await page.goBack()
  await expect(chooser).toBeHidden()
  // Repeats the drag with the popup closed and the page at its top. The question now appears,
  // which proves that the first drag could have raised it.
  await phone.top.locator('.scroll-area').evaluate((area) => area.scrollTo(0, 0))
  await phone.pageButton('提交修改审核').tap({ trial: true })
  await finger.dragDown()
  await expect(question).toBeVisible()
})

test('the back key waits for a withdrawal, but not for a page that is loading', async ({ phone, page }) => {
  const CARD = 'package/shop/voucherBalance/voucherBalance'
  await phone.signIn('owner', `/${CARD}`)
  const balance = page.getByText('结算卡余额（元）').locator('+ p')
  // Counts in whole cents: 1.15 * 100 gives 114.99999999999999, which rounds to 115, and less 100
  // becomes 0.15.
  const after = ((Math.round(Number(await balance.innerText()) * 100) - 100) / 100).toFixed(2)
  await phone.press('提现')
  await expect(phone.button('提现记录')).toBeVisible()
  // A handler that does nothing leaves the requests pending, so the record page is still loading
  // when the back key is pressed.
  await page.route('**/api/**', () => {})
  await phone.press('提现记录')
  await phone.expectPage('package2/ucenter/account/withdraw/withdrawalsRecord')
  await page.unrouteAll()
  await page.goBack()

  await phone.press('请选择提现方式', /^临江农商银行/)
  await page.getByPlaceholder('请输入金额').fill('1')
  // Goes back while the withdrawal is held here: the page must stay until the request is let
  // through.
  await page.route('**/api/payment/master_withdraw', async (route) => {
    await page.goBack()
    await phone.expectPage('package2/ucenter/account/withdraw/index')
    await route.continue()
  })
  await phone.press('确认提现')
  await expect(balance).toHaveText(after)
})

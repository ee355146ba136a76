/*
 * Tests of the ways into the app and out of it: password, SMS code, referral code and WeChat, then
 * sign-out, expiry, a change of member or shop, and the pages for passwords and names. They drive
 * the interface by taps and read back what was sent or stored, through `phone.sent`,
 * `phone.lastSent` and localStorage. Second tabs share localStorage with the first, which is how
 * one member's sign-in reaches the other's open page. Faults are prepared with
 * `phone.control('next')` before the action that is to meet them.
 */
import type { Page } from '@playwright/test'
import { expect, Phone, test } from './app'

const ORDERS = 'pages/order/index/index'
const MY_CENTRE = 'pages/ucenter/index/index'

async function openAccountPage(page: Page) {
  await page.getByText('账号登录').tap()
  await page.getByText('同意并登录').tap()
}

/**
 * The keys are placeholders, filled in the order in which they are written. `getByPlaceholder`
 * matches part of a text, so a placeholder that is contained in another one on the same page
 * cannot be filled this way.
 */
async function fillIn(page: Page, texts: Record<string, string>) {
  for (const [placeholder, text] of Object.entries(texts)) await page.getByPlaceholder(placeholder).fill(text)
}

test('a password leads to the choice of shops, and into the chosen one', async ({ phone, page }) => {
  await phone.open()
  await openAccountPage(page)
  await fillIn(page, { 请输入账号: 'owner3', 请输入登录密码: 'wrong1' })
  await page.getByRole('button', { name: '登 录' }).tap()
  await expect(page.getByText('账号或密码错误')).toBeVisible()
  await expect(page.getByPlaceholder('请输入登录密码')).toHaveValue('')

  // The refusal has emptied the password but not the account, so the second try needs the password
  // alone.
  await fillIn(page, { 请输入登录密码: 'demo123' })
  await phone.pause()
  await page.getByRole('button', { name: '登 录' }).tap()
  await page.getByText('老林面馆·北站店').tap()
  await page.getByText('进入店铺').tap()
  await phone.expectPage(ORDERS)
  // An empty `set` changes nothing; the call is made for the member record it returns. It shows
  // that the choice has reached the backend, where 1003 is the shop just entered.
  const member = (await phone.control('change', { member: 'owner3', set: {} })) as { shopid: number }
  expect(member.shopid).toBe(1003)

  await page.reload()
  await phone.expectPage(ORDERS)
  expect(await page.evaluate(() => localStorage.getItem('loginInfo'))).toContain('"real_shopid":1003')
})

test('remembered names never cover the form, and a reload after the closed shop choice shows the orders', async ({
  phone,
  page,
}) => {
  // An init script runs before the page's own scripts on every load, so the remembered names are
  // there when the app first reads them, and again after the reload.
  await page.addInitScript(() => (localStorage.mobiles = '["clerk","owner3","rider"]'))
  await phone.open()
  await openAccountPage(page)
  const name = page.getByPlaceholder('请输入账号')
  const password = page.getByPlaceholder('请输入登录密码')
  await name.tap()
  await page.getByRole('button', { name: 'owner3', exact: true }).tap()
  // The field already holds owner3 now. Another name still being offered shows that the list is
  // open and not filtered down to the current text.
  await name.tap()
  await expect(page.getByRole('button', { name: 'clerk', exact: true })).toBeVisible()
  // Playwright taps an element only when nothing else would receive the tap, so a list lying over
  // the password field fails here. The focus and the unchanged name show that the tap chose no
  // entry.
  await password.tap()
  await expect(password).toBeFocused()
  await expect(name).toHaveValue('owner3')

  await password.fill('demo123')
  await page.getByRole('button', { name: '登 录' }).tap()
  await page.getByText('老林面馆·北站店').tap()
  // A tap near the top of the screen closes the choice of shops without entering one. The password
  // has been accepted by then, which is why the reload ends at the orders and not at the sign-in.
  await page.touchscreen.tap(195, 60)
  await expect(page.getByText('进入店铺')).toBeHidden()
  await page.reload()
  await phone.expectPage(ORDERS)
})

test('an SMS code makes an account for an unknown number', async ({ phone, page }) => {
  await phone.open()
  await openAccountPage(page)
  await page.getByText('验证码登录').tap()
  await expect(page.getByPlaceholder('请输入手机号')).toHaveAttribute('inputmode', 'tel')
  await fillIn(page, { 请输入手机号: '139 0000 1111' })
  await page.getByText('获取验证码').tap()
  await phone.expectPage('package2/oauth/login/mobile/captcha/index')
  // As when the phone gives up the page while the user looks for the code.
  await page.reload()
  // No button is pressed after the code: the sixth digit alone triggers the check. `fill` replaces
  // the whole text, so the right code below counts as a fresh entry.
  await fillIn(page, { 请输入验证码: '654321' })
  await expect(page.getByText('验证码错误')).toBeVisible()
  await fillIn(page, { 请输入验证码: '123456' })
  await phone.expectPage(MY_CENTRE)
})

test('a referral code shows while a Chinese keyboard composes it, and is sent once for each try', async ({
  phone,
  page,
  context,
}) => {
  const keyboard = await context.newCDPSession(page)
  // Sets text that is still being composed, with the caret at its end, and never commits it.
  // Playwright's `fill` would set the finished value and skip this state; the command needs a CDP
  // session, which exists for Chromium alone.
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  const boxes = page.locator('label').filter({ has: page.getByLabel('推荐码') })
  const codes = async () => (await phone.sent('/api/register')).map(({ invitecode }) => invitecode)

  await phone.open('/package2/oauth/login/bind/referral/index?mobile=13900001111&code=654321')
  await expect(page.getByLabel('推荐码')).toBeFocused()
  // The apostrophes stand for the groups a Chinese keyboard puts between letters and must not take
  // up boxes: hp'00'0 fills five of them with h, p, 0, 0, 0.
  await compose("hp'00'0")
  await expect(boxes).toHaveText(/^\s*h\s*p\s*0\s*0\s*0\s*$/)
  // The sixth character completes the code and sends it without the apostrophes, as hp0001. The
  // log must hold one entry after the first round and two after the second, so a code sent twice
  // in one try fails.
  for (const tries of [1, 2]) {
    await compose("hp'00'01")
    // The refusal empties the boxes for the next try.
    await expect(boxes).toHaveText('')
    await expect(page.getByLabel('推荐码')).toBeFocused()
    expect(await codes()).toEqual(Array(tries).fill('hp0001'))
  }
})

test('a WeChat account without a phone binds one and is in', async ({ phone, page }) => {
  await phone.open()
  await page.getByText('登录即代表您已同意').tap()
  await page.getByText('登录', { exact: true }).tap()
  await page.getByText('尚未绑定手机号').tap()
  // The number is typed with a country code and spaces, and the countdown below shows that it is
  // accepted in this form.
  await fillIn(page, { 请输入手机号: '+86 139 0000 2222' })
  await page.getByText('获取验证码').tap()
  await expect(page.getByText('60s')).toBeVisible()
  await fillIn(page, { 请输入验证码: '123456' })
  await page.getByText('确定').tap()
  await phone.expectPage(ORDERS)
})

test.describe('in the mini-program', () => {
  // The user agent is what sets this group apart from the test above: the same first taps now lead
  // to 授权手机号 instead of a number and a code to type.
  test.use({ userAgent: 'MicroMessenger miniProgram' })

  test('WeChat tells the phone number', async ({ phone, page }) => {
    await phone.open()
    await page.getByText('登录即代表您已同意').tap()
    await page.getByText('登录', { exact: true }).tap()
    await page.getByText('尚未绑定手机号').tap()
    await page.getByText('授权手机号').tap()
    await page.getByText('尚未绑定手机号').tap()
    await page.getByText('确定', { exact: true }).tap()
    await phone.expectPage(ORDERS)
  })
})

/** What a member leaves on the phone in a day's work. */
const leftBehind = {
  adminLogin: 'true',
  dr_confirm: 'true',
  rider_search_filter: '{"distance":3}',
  rider_selected_address: '{"text":"金桂苑"}',
  stocking_post_confirm_data: '{"info":{"buyerphone":"18600001037"}}',
  tableThirdParty: '{"id":1}',
}

/**
 * Each entry starts with a signed-in phone and must end on the sign-in page, where the loop below
 * takes over. The key becomes part of the test's title.
 */
const endings: Record<string, (phone: Phone) => Promise<void>> = {
  async 'a sign-out'(phone) {
    await phone.open('/package/ucenter/setting/index/index')
    await phone.page.getByText('退出当前账号').tap()
    await phone.page.getByText('确定', { exact: true }).tap()
  },
  async 'an expired sign-in'(phone) {
    // The 401 is prepared first, because opening the page is what sends the request that has to
    // receive it.
    await phone.control('next', { operation: '/api/pos/vipList', code: 401 })
    await phone.open('/pages/Vip/index/index')
  },
}

for (const [ending, end] of Object.entries(endings))
  test(`after ${ending}, the next member finds nothing of the former one`, async ({ phone, page }) => {
    const form = '/package2/add_Netsign/add_Netsign'
    const idNumber = phone.top.getByRole('textbox', { name: '法人身份证号' })
    await phone.signIn('owner', form)
    await idNumber.fill('420100197001010000')
    await phone.top.getByRole('button', { name: '保存' }).tap()
    await expect(page.getByText('保存成功')).toBeVisible()
    // The values are put in while the owner is signed in, so whatever clears the storage at the
    // end of the sign-in has to deal with them.
    await page.evaluate((values) => Object.assign(localStorage, values), leftBehind)

    await end(phone)
    await phone.expectPage('pages/oauth/login/index/index')
    // The draft names its owner and waits for them; the other two belong to the phone.
    const kept = await page.evaluate(() => Object.keys(localStorage).sort())
    expect(kept).toEqual(['addNetSignInfo', 'baiduAccessToken', 'pushClientId'])

    await openAccountPage(page)
    await fillIn(page, { 请输入账号: 'owner3', 请输入登录密码: 'demo123' })
    await page.getByRole('button', { name: '登 录' }).tap()
    await page.getByText('老林面馆·北站店').tap()
    await page.getByText('进入店铺').tap()
    await phone.expectPage(ORDERS)
    await expect(phone.top.locator('.order-card')).toHaveCount(7)
    await phone.top.getByText('我的', { exact: true }).tap()
    await expect(phone.top).toContainText('店铺编号:1003')
    // The whole HTML is searched, not just the visible text, so a name of the former member in a
    // hidden page or an attribute fails too.
    expect(await page.content()).not.toMatch(/周敏|周记砂锅粥/)
    await phone.open(form)
    // The owner's draft is still in the storage at this point, as the check of the kept keys
    // showed. The empty field proves that it is not offered to another member.
    await expect(idNumber).toHaveValue('')
  })

test('a tab starts afresh when another member signs in in a second one', async ({ phone, context }) => {
  const form = 'package2/add_Netsign/add_Netsign'
  await phone.signIn('owner', `/${form}`)
  await phone.expectPage(form)
  // The first round signs in the same owner again and must leave the form open in the first tab.
  // The second brings another member, and that tab has to drop the form and go to the orders.
  for (const [account, route] of [
    ['owner', form],
    ['owner3', ORDERS],
  ] as const) {
    // A page of the same context shares localStorage with the first tab. A page from
    // `browser.newPage()` would have a storage of its own and test nothing here.
    const tab = new Phone(await context.newPage(), phone.url)
    await tab.signIn(account)
    // Waiting for a card makes sure that the second tab is fully signed in. Otherwise the first
    // round could pass before the first tab had anything to react to.
    await expect(tab.top.locator('.order-card').first()).toBeVisible()
    await phone.expectPage(route)
  }
  await expect(phone.top.locator('.order-card')).toHaveCount(7)
})

test('a shop chosen on another phone takes over the board and the order channel, and asks for its password', async ({
  phone,
  page,
}) => {
  const cards = phone.top.locator('.order-card')
  // With `count` there is no push.
  const order = (shop: number) => phone.control('order', { shop, count: 1 })
  await phone.signIn('owner3')
  await expect(cards).toHaveCount(7)
  // Marks the management password as already entered. The last line of the test expects the
  // question all the same, so the change of shop has to withdraw this mark.
  await page.evaluate(() => (localStorage.adminLogin = 'true'))

  // What has been begun above the board is finished for its own shop.
  await phone.top.getByText('代客点餐').tap()
  const dish = phone.top.getByRole('button', { name: /^添加/ }).first()
  await expect(dish).toBeVisible()
  await phone.control('change', { member: 'owner3', set: { shopid: 1004 } })
  // The wait is set up before the order that causes the read, or a quick answer could be missed.
  // Afterwards the app has had the chance to learn of shop 1004 while the dishes are still open.
  const read = page.waitForResponse(/shopInfo/)
  await order(1002)
  await read
  await dish.tap()
  // Once it is shown, the refusal cannot replace the next message.
  await expect(page.getByText('店铺不存在')).toBeVisible()
  // The dish is sent for 1002, the shop whose page was opened, although the member is in 1004 by
  // now.
  expect(await phone.lastSent('/api/cart/addGoods')).toMatchObject({ shopid: '1002' })

  await page.goBack()
  await expect(page.getByText('当前店铺：')).toBeVisible()
  await expect(cards).toHaveCount(5)
  // The board has switched to the five orders of 1004. An order placed there must arrive as the
  // sixth, which shows that the channel follows the shop and not just the list.
  await order(1004)
  await expect(cards).toHaveCount(6)

  await phone.control('change', { member: 'owner3', set: { shopid: 1003 } })
  await phone.top.getByText('我的', { exact: true }).tap()
  await expect(phone.top).toContainText('店铺编号:1003')
  await phone.top.getByText('订单', { exact: true }).tap()
  await phone.expectPage(ORDERS)
  // Seven cards were also the count at the start, in another shop. The shop number checked above
  // is therefore what tells 1003 apart.
  await expect(cards).toHaveCount(7)
  await phone.top.getByText('管理', { exact: true }).tap()
  await expect(page.getByText('请输入店铺管理员密码')).toBeVisible()
})

const ACCOUNT = 'package/ucenter/setting/index/index'

test('a password is changed after a refusal, and the new one signs in', async ({ phone, page }) => {
  await phone.signIn('owner', `/${ACCOUNT}`)
  await phone.top.getByText('账户密码').tap()
  // `exact` is needed because 新密码 is also a part of 确认新密码, and two matches make `fill` fail. The
  // characters &, +, = and # have a meaning in form data and the percent sign starts an escape, so
  // careless encoding would alter this password.
  await page.getByPlaceholder('新密码', { exact: true }).fill('a&b+c=#%9')
  await fillIn(page, { 原密码: 'wrong1', 确认新密码: 'a&b+c=#%9' })
  await phone.press('确认修改')
  await expect(page.getByText('原密码错误')).toBeVisible()

  await fillIn(page, { 原密码: 'demo123' })
  await phone.pause()
  await phone.press('确认修改')
  await expect(page.getByText('修改成功')).toBeVisible()
  await phone.expectPage(ACCOUNT)
  // Both tries are listed in full, so the log also shows that the new password stayed in its two
  // fields after the refusal and was not changed on the way.
  expect(await phone.sent('/api/dr/updatePwd')).toEqual([
    { original_pwd: 'wrong1', new_pwd: 'a&b+c=#%9', renew_pwd: 'a&b+c=#%9' },
    { original_pwd: 'demo123', new_pwd: 'a&b+c=#%9', renew_pwd: 'a&b+c=#%9' },
  ])

  await phone.press('退出当前账号', '确定')
  await openAccountPage(page)
  await fillIn(page, { 请输入账号: 'owner', 请输入登录密码: 'a&b+c=#%9' })
  await phone.press('登 录')
  await phone.expectPage(ORDERS)
})

test('a new account and the first management password hold no spaces that other pages would drop', async ({
  phone,
  page,
}) => {
  await phone.signIn('owner', '/package/shop/clerk/index/index?type=1')
  await phone.press('添加')
  const form = { '工号:': '07', '用户名:': ' 早班 01 ', '密码:': 'till 07x', '重复密码:': 'till07x' }
  // Without `exact`, 密码: would match 重复密码: as well.
  for (const [label, text] of Object.entries(form)) await page.getByLabel(label, { exact: true }).fill(text)
  await phone.press('确定')
  await expect(phone.top).toContainText('早班 01')
  // The name loses its outer spaces and keeps the inner one, while the password loses all: 'till
  // 07x' becomes 'till07x' and so agrees with its repetition.
  expect(await phone.sent('/api/pos/addSubAccount')).toEqual([
    { job_num: '07', name: '早班 01', password: 'till07x', password2: 'till07x', uid: '0' },
  ])

  await phone.control('change', { member: 'owner', set: { management: { state: 2, password: '' } } })
  await phone.open('/pages/index/index')
  // The same rule for the management password: ' 88 88 88' has nine characters and is sent as the
  // six of 888888.
  await fillIn(page, { '请输入6-32个字符完成设置': ' 88 88 88' })
  await phone.press('确定')
  await expect.poll(() => phone.lastSent('/api/pos/updateManagePwd')).toMatchObject({ new_pwd: '888888' })
})

test('a reset sends one SMS, also when the page is reloaded while the code is on its way', async ({
  phone,
  page,
}) => {
  await phone.signIn('owner', '/package/ucenter/setting/password/index')
  await phone.press('重置密码', '发送')
  // The reload must come after the SMS has been reported as sent. Then a single entry for
  // `/api/getCode` at the end means that the reloaded page did not ask for another.
  await expect(page.getByText('已发送', { exact: true })).toBeVisible()
  await page.reload()
  await fillIn(page, { 请输入验证码: '123456' })
  await phone.press('下一步')
  await phone.expectPage('package2/oauth/retrieve/password/index')
  expect(await phone.sent('/api/getCode')).toHaveLength(1)
})

test('the back key waits until the management password is saved', async ({ phone, page }) => {
  const MENU = 'package/ucenter/setting/passwordAdminMenu/index'
  await phone.signIn('owner', `/${MENU}`)
  await phone.top.getByText('设置管理密码').tap()
  await page.getByPlaceholder('新密码', { exact: true }).fill('888888')
  await fillIn(page, { 确认新密码: '888888' })
  // The answer is held back for a second, so the back key below falls into the time of saving. The
  // menu then has to offer 修改 instead of 设置, which it can do only if the password was stored
  // first.
  await phone.control('next', { operation: '/api/pos/updateManagePwd', delay: 1000 })
  await phone.press('确认修改')
  await page.goBack()
  await phone.expectPage(MENU)
  await expect(phone.top).toContainText('修改管理密码')
})

test('a user name is sent as typed, and the account page shows it', async ({ phone, page }) => {
  await phone.signIn('owner', `/${ACCOUNT}`)
  await phone.top.getByText('消息昵称').tap()
  await fillIn(page, { 用户名: '周' })
  await phone.press('确认修改')
  // The hint under the field, and the toast.
  await expect(page.getByText('用户名修改字数(2-15字之间)')).toHaveCount(2)

  await fillIn(page, { 用户名: ' 周姐 & 粥' })
  await phone.pause()
  await phone.press('确认修改')
  await phone.expectPage(ACCOUNT)
  await expect(phone.top).toContainText(/消息昵称\s*周姐 & 粥/)
  // One entry in the log shows that the name of one character, below the minimum of two, was never
  // sent. The second went out with its leading space and its &.
  expect(await phone.sent('/api/dr/updateUserName')).toEqual([{ username: ' 周姐 & 粥' }])
})

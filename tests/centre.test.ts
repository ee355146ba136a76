/*
 * Drives the member centre and the pages reached from it as an owner, a newcomer and an applicant.
 * Each test signs in on a page, acts through the labels a user sees, and checks the screen, mostly
 * together with the requests the page sent. Failures, refusals and changes by another phone are
 * arranged through `phone.control`, and each must be in place before the tap or page load that is
 * to meet it. What the screen shows proves what a user learns; the recorded requests prove what
 * was saved.
 */
import { readFile } from 'node:fs/promises'
import { expect, test } from './app'
import { BOARD } from './orders'

const CENTRE = '/pages/ucenter/index/index'

test('an owner closes takeaway and drops one of its hours', async ({ phone, page }) => {
  await phone.signIn('owner', CENTRE)
  await phone.button('外卖 已开启').click()
  await page.getByRole('switch', { name: '开店状态' }).click()
  await page.getByRole('switch', { name: '外卖自动开店' }).click()
  await phone.button('删除07:00~13:30').click()
  // The tab shows what was saved, also when it cannot be read again.
  await phone.control('next', { operation: '/api/pos/posMember', status: 502 })
  // The failed reply is arranged just before this save. The tab can therefore not depend on
  // reading the shop again and must take its new state from what was sent.
  await phone.button('确定').click()
  await page
    .getByRole('dialog')
    .filter({ hasText: '确定保存以上修改' })
    .getByText('确定', { exact: true })
    .click()
  await expect(phone.button('外卖 未开启')).toBeVisible()
  await expect(phone.button('堂食 已开启')).toBeVisible()
  // `toEqual` on the whole list proves that one save went out, with no field beyond these.
  // `postdate` carries the hours that remain, not the one that was deleted.
  expect(await phone.sent('/api/pos/shopInfoSave')).toEqual([
    { id: 1001, wm_is_automatic: 2, postdate: ['17:00~22:30'] },
  ])
})

test('opening hours that arrive as one text are saved as one range, and do not open a shop that another phone has closed', async ({
  phone,
  page,
}) => {
  // This must come before the sign-in, so that the page already loads the hours as plain text. The
  // save below must turn '08:00~22:00' into a list with that one range, not into single characters
  // or pieces.
  await phone.control('change', { shop: 1001, set: { opentime: '08:00~22:00' } })
  await phone.signIn('owner', CENTRE)
  await phone.button('堂食 已开启').click()
  // Waiting for the open switch makes sure that the form holds the old state before the other
  // phone closes the shop. Without it the form might load the closed shop, and there would be no
  // conflict to test.
  await expect(page.getByRole('switch', { name: '开店状态' })).toBeChecked()
  await phone.control('change', { shop: 1001, set: { is_open: 0 } })
  const question = page.getByRole('dialog').filter({ hasText: '确定保存以上修改' })
  // Both the form and the question have a 确定, so the second click is limited to the dialog.
  async function save() {
    await phone.button('确定').click()
    await question.getByText('确定', { exact: true }).click()
  }
  // The first attempt ends in a notice and a corrected switch. The second one sends the hours and
  // leaves the shop closed.
  await save()
  await phone.expectNews()
  await expect(page.getByRole('switch', { name: '开店状态' })).not.toBeChecked()
  await save()
  await expect
    .poll(() => phone.lastSent('/api/pos/shopInfoSave'))
    .toMatchObject({ opentime: ['08:00~22:00'] })
  await expect(phone.button('堂食 未开启')).toBeVisible()
})

test('an approved shop shows without a pull, and the next start leads to its orders', async ({ phone }) => {
  await phone.signIn('newcomer', CENTRE)
  await expect(phone.top).toContainText('店铺编号:—')
  const approved = { shops: [1001], shopid: 1001, is_clerk: 2, is_pass: 1 }
  // The approval arrives while the centre is already open. Going to the orders and back is all the
  // user does before the shop appears.
  await phone.control('change', { member: 'newcomer', set: approved })
  await phone.top.getByText('订单', { exact: true }).tap()
  await phone.expectPage(BOARD)
  await phone.top.getByText('我的', { exact: true }).tap()
  await expect(phone.pageButton('堂食 已开启')).toBeVisible()
  // Opened without a path, the app has to choose its first page itself; for a member with a shop
  // that is the order board.
  await phone.open()
  await phone.expectPage(BOARD)
})

test('a newcomer enters a referral code and asks to join a shop', async ({ phone, page }) => {
  await phone.signIn('applicant', CENTRE)
  await page.getByLabel('推荐码').fill('HP0001')
  await phone.button('确定').click()
  await phone.button('申请成为店员').click()
  await page.getByPlaceholder('店铺编号').fill('1001')
  await page.getByPlaceholder('姓名').fill('江小北')
  await phone.button('确定提交').click()
  // The shop's name appears before the last confirmation, so the applicant can see which shop the
  // number 1001 stands for.
  await expect(page.getByText('店铺名称：周记砂锅粥')).toBeVisible()
  await phone.button('确定').click()
  await expect(page.getByText('申请已提交')).toBeVisible()
  await expect(phone.button('输入推荐码')).toBeHidden()
  // Typed values stay text, hence '1001' and not 1001. The phone number is not entered in this
  // test, so its beginning is all that is checked.
  const form = { id: '1001', username: '江小北', phone: expect.stringMatching(/^155/), uid_idcard: '' }
  expect(await phone.sent('/api/dr/clerk')).toEqual([
    { shop_id: '1001', apply_status: '1', content: '', ...form, idpositive_url: '', idnegative_url: '' },
  ])
})

test('a saved table poster can be scanned, and a new table code is activated', async ({ phone, page }) => {
  await phone.signIn('owner', CENTRE)
  await phone.button('桌号二维码').click()
  await page.getByPlaceholder('输入桌号').fill('A12')
  await phone.button('确定').click()
  // The wait starts before the tap, because a download that begins sooner than the listener would
  // be missed. The same holds for the file chooser below.
  const download = page.waitForEvent('download')
  await phone.button('保存相册').click()
  const buffer = await readFile(await (await download).path())
  await phone.button('返回').click()

  await phone.button('激活码').click()
  await phone.button('激活桌号二维码').click()
  await page.getByLabel('桌号码').fill('C3')
  await phone.button('确认激活').click()
  const chooser = page.waitForEvent('filechooser')
  await phone.button('相册').click()
  await (await chooser).setFiles({ name: 'poster.png', mimeType: 'image/png', buffer })
  // The poster's code was read, but it is not one of the printed kind.
  await expect(page.getByText('当前二维码不是桌号码')).toBeVisible()

  await phone.button('确认激活').click()
  await phone.button('手动输入').click()
  await page.locator('.modal input').fill('type=15&id=111')
  await phone.button('确定').click()
  await expect(page.getByText('激活成功')).toBeVisible()
  // The typed text 'type=15&id=111' is reduced to the id '111' and joined with the table number
  // C3. The single entry also shows that the rejected poster led to no request.
  expect(await phone.sent('/api/pos/bindClerkCode')).toEqual([{ id: '111', clerk: 'C3' }])
})

test('a refused table number can be changed on the next visit, and a long one keeps a margin', async ({
  phone,
  page,
}) => {
  // Two replies are set to refuse, so one refusal is left over after the first attempt.
  await phone.control('next', { operation: '/api/pos/clerkCode', code: 400, msg: '桌号不存在', times: 2 })
  await phone.signIn('owner', '/package2/ucenter/clerkCode/clerkCode?current_master=1')
  const field = page.getByPlaceholder('输入桌号')
  await field.fill('X9')
  await phone.press('确定')
  await expect(page.getByText('桌号不存在')).toBeVisible()

  await page.reload()
  await phone.press('修改桌号')
  await expect(field).toHaveValue('X9')
  await field.fill('牡丹亭包间')
  await phone.press('确定')

  const darkestInMargins = await page
    .getByAltText('桌号二维码')
    .evaluate(async (poster: HTMLImageElement) => {
      // Drawing an image that is not decoded yet would leave the canvas transparent, and its zeros
      // would look like black lettering.
      await poster.decode()
      const pen = new OffscreenCanvas(668, 962).getContext('2d')!
      pen.drawImage(poster, 0, 0, 668, 962)
      // Two strips of 40 by 120 pixels are read, at the left edge and from 628 to 668, the right
      // edge. The data holds four bytes per pixel, red first, so every fourth value is kept. One
      // dark pixel of a name that is too wide pulls the minimum down.
      const pixels = [0, 628].flatMap((left) => [...pen.getImageData(left, 200, 40, 120).data])
      return Math.min(...pixels.filter((_, index) => index % 4 === 0))
    })
  // The background is full of red, and the lettering is nearly black.
  expect(darkestInMargins).toBeGreaterThan(200)
})

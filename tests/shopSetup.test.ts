/*
 * Browser tests that work the pages for a shop's record, payment methods, printers and settings,
 * and check both the page and the requests that reached the demo backend. A test signs a member in
 * on `phone` and acts through Playwright locators. Where a second phone matters, the stored data
 * is changed through `phone.control('change')` or directly through `settingsOf`, while the page
 * still holds what it read before. That order is essential: if the page read the data after the
 * change, there would be no conflict to test.
 */
import { settingsOf } from '../demo/domains/shopSetup/payment'
import { expect, type Phone, test } from './app'

const INFO = 'package/shop/info'

/**
 * The wait for the file chooser begins before the first click and is awaited after the second,
 * because Playwright reports just the choosers that open once the wait is running. Awaiting it at
 * once would block the clicks that open it.
 */
async function upload(phone: Phone, tile: string) {
  const { page } = phone
  const chooser = page.waitForEvent('filechooser')
  await phone.button(tile).click()
  await page.getByText('从相册选择').click()
  await (await chooser).setFiles('public/icons/icon-192.png')
}

/** The shop has been put neither on the platform nor off it. */
async function expectNoSwitch(phone: Phone) {
  // The log is filtered by method, so a read of the same path does not fail the check; a single
  // POST does.
  const requests = (await phone.control('requests', { path: '/api/pos/switchShop' })) as { method: string }[]
  expect(requests.filter(({ method }) => method === 'POST')).toEqual([])
}

test('an owner changes the album and the record, and finds both after a reload', async ({ phone, page }) => {
  await phone.signIn('owner', `/${INFO}/index/index`)
  await phone.button('编辑').click()
  await page.getByLabel('店铺名称').fill('周记粥铺')
  await page.getByRole('switch', { name: 'H5桌号码开关' }).click()
  await phone.button('确定').click()

  await phone.button('店铺相册').click()
  await phone.expectPage(`${INFO}/setting/album`)
  await upload(phone, '点击上传')
  await expect(phone.top.getByAltText('图片5')).toBeVisible()
  await phone.button('保存').click()
  await phone.expectPage(`${INFO}/setting/index`)
  // Saving the album leads back to the record, which has a save of its own. Both are needed before
  // the index page appears and the reload can prove anything.
  await phone.button('保存').click()
  await phone.expectPage(`${INFO}/index/index`)

  await page.reload()
  // The `s` flag lets `.*` run across line breaks, so this one pattern checks the three texts and
  // their order: the new name, the H5 switch as on, and the time span as not chosen.
  await expect(phone.top).toContainText(/周记粥铺.*H5桌号码\s*开启.*不可调低费率时间段\s*未选择/s)
  await phone.open(`/${INFO}/setting/album`)
  // Before saving, the upload appeared as 图片5. After the reload it is looked for as 图片1, so the
  // new picture is expected at the front of the stored album.
  await expect(phone.top.getByAltText('图片1')).toHaveAttribute('src', /uploads\/new/)
})

test('an offline payment code is switched on only with its picture, and off without bringing back a former one', async ({
  phone,
  page,
  demo,
}) => {
  await phone.signIn('station', `/${INFO}/paySetup/index`)
  const offlineCode = page.getByRole('switch', { name: '线下收款码' })
  const preferred = page.getByRole('radio', { name: '商户线下二维码付款（优先）' })
  await offlineCode.click()
  // Closing the sheet without a picture has to undo the switch, and the radio button that prefers
  // the offline code must not be on offer either.
  await phone.button('关闭').click()
  await expect(offlineCode).not.toBeChecked()
  await expect(preferred).toBeHidden()

  await offlineCode.click()
  await upload(phone, '上传线下收款码图片')
  await page.locator('.crop-confirm').click()
  await expect(page.getByAltText('上传线下收款码图片')).toBeVisible()
  await phone.button('确定').click()
  await preferred.click()
  await phone.button('保存设置').click()
  // Polling for exactly one request makes the test wait until the settings have been sent, and
  // also fails if one press sends them twice.
  await expect.poll(() => phone.control('requests', { path: '/api/pos/shopDineSet' })).toHaveLength(1)

  await phone.button('自定义·第三方优惠').click()
  await page.getByPlaceholder('输入名称').fill('邻居')
  // Saving is refused while a new name is still in its input. Once confirmed, the name gets a
  // suffix: 邻居 is entered and the table shows 邻居优惠.
  await phone.button('保存设置').click()
  await expect(page.getByText('请先确定新增的名称')).toBeVisible()
  await phone.button('确定').click()
  await expect(page.getByRole('cell', { name: '邻居优惠' })).toBeVisible()
  await page.reload()
  await expect(offlineCode).toBeChecked()
  await expect(preferred).toBeChecked()

  // Writing into the demo's world leaves the open page with the picture it uploaded itself.
  // Switching off must send the path stored now together with status 2, or the page would put its
  // own former picture back.
  settingsOf({ world: demo.world, shopId: 1000 }).offline_code = '/from-another-phone.png'
  await offlineCode.click()
  await expect(offlineCode).not.toBeChecked()
  expect(await phone.lastSent('/api/pos/saveShopReceive')).toMatchObject({
    status: 2,
    img: '/from-another-phone.png',
  })
})

test('the sheet of the offline payment code sends neither a code that another phone has replaced, nor its text with a new picture', async ({
  phone,
  page,
  demo,
}) => {
  await phone.signIn('owner', `/${INFO}/paySetup/index`)
  const settings = settingsOf({ world: demo.world, shopId: 1001 })
  await phone.button('编辑').last().click()
  await page.getByLabel('H5链接').fill('https://h5.example.com')
  // The sheet was opened before this, so it still shows the former picture, text and status. The
  // member has touched nothing but the H5 link.
  Object.assign(settings, { offline_code: '/from-another-phone.png', code_content: 'new' })
  settings.receive_set.find(({ type }) => type === 9)!.status = 2
  await phone.button('确定').click()
  await phone.expectNews()
  await phone.button('确定').click()
  // The expected body joins both phones: `status`, `img` and `code_content` come from the change
  // above, and `h5_url` from the open sheet. `toEqual` also rejects additional fields with a
  // defined value.
  const body = {
    id: 17,
    type: 9,
    name: '线下收款码',
    status: 2,
    img: '/from-another-phone.png',
    code_content: 'new',
    miniapp_url: '',
    h5_url: 'https://h5.example.com',
    aliapp_url: '',
  }
  await expect.poll(() => phone.lastSent('/api/pos/saveShopReceive')).toEqual(body)
  await expect(page.getByRole('switch', { name: '线下收款码' })).not.toBeChecked()

  await phone.button('编辑').last().click()
  await page.getByRole('dialog').getByRole('button', { name: /删除/ }).click()
  await upload(phone, '上传线下收款码图片')
  await page.locator('.crop-confirm').click()
  await expect(page.getByAltText('上传线下收款码图片')).toBeVisible()
  await phone.button('确定').click()
  // A text belongs to its picture. With a new upload `code_content` goes out empty instead of as
  // 'new', while the H5 link and the other fields stay as they were in `body`.
  await expect
    .poll(() => phone.lastSent('/api/pos/saveShopReceive'))
    .toEqual({ ...body, img: expect.stringMatching(/uploads\/new/), code_content: '' })
})

test('a network printer is added, set up and tested', async ({ phone, page }) => {
  await phone.signIn('station', `/${INFO}/printerSetup/index`)
  await expect(phone.top).toContainText('还没添加打印机哦~')
  await phone.button('新增后厨打印机').click()
  await phone.button('机型').click()
  // The dialogs are picked by a text they contain, because a locator that matches two open dialogs
  // makes Playwright's click fail.
  await page.getByRole('dialog').filter({ hasText: '云标签打印机' }).getByText('确定').click()
  await page.getByPlaceholder('请输入IP地址').fill('10.0.0.8')
  await page.getByRole('dialog').filter({ hasText: '编辑打印机信息' }).getByText('确定').click()

  // A locator is looked up anew at each use, so this one serves before the dialog closes, after
  // the reload and in the reopened dialog.
  const perDish = page.getByRole('checkbox', { name: '单菜品打印' })
  await phone.button('查看/修改').click()
  await perDish.click()
  await phone.button('确定/修改').click()
  // The dialog has to be gone before the reload, which could otherwise cut off a save that is
  // still under way.
  await expect(perDish).toBeHidden()
  await page.reload()
  await phone.button('查看/修改').click()
  await expect(perDish).toBeChecked()
  await phone.button('取消').click()

  await phone.button('测试').click()
  await expect(page.getByRole('dialog')).toContainText(/10\.0\.0\.8:9100.*【厨房总单】/s)
  await phone.button('已出纸').click()
  await expect(page.getByText('打印成功')).toBeVisible()
})

test('what another phone has changed since stays as it is', async ({ phone, page }) => {
  const change = (set: object) => phone.control('change', { shop: 1001, set })
  await phone.signIn('owner', `/${INFO}/setting/index`)
  await page.getByLabel('店铺名称').fill('周记粥铺')
  // The form was read before this change and has an unsaved name in it. The first save must bring
  // in the new phone number and keep the typed name; the second then sends both, with the other
  // phone's opening hours.
  await change({ is_open: 0, opentime: ['10:00~14:00'], shopphone: '5500' })
  await phone.press('保存')
  await phone.expectNews()
  await expect(page.getByLabel('联系电话')).toHaveValue('5500')
  await phone.press('保存')
  await expect
    .poll(() => phone.lastSent('/api/pos/shopInfoSave'))
    .toMatchObject({
      shopname: '周记粥铺',
      shopphone: '5500',
      is_open: 0,
      opentime: ['10:00~14:00'],
    })

  await phone.open('/pages/ucenter/index/index')
  await expect(phone.button(/^外卖/)).toContainText('已开启')
  await change({ wm_is_open: 0, wm_is_automatic: 1, postdate: ['17:00~20:00'] })
  await phone.press(/^外卖/)
  await page.getByRole('switch', { name: '外卖自动开店' }).click()
  await phone.press('确定', '确定')
  // `toEqual` is deliberate here: `wm_is_open` must not travel along with the automatic switch.
  // That switch goes from the 1 just set to 2, and `postdate` has the other phone's hours.
  await expect
    .poll(() => phone.lastSent('/api/pos/shopInfoSave'))
    .toEqual({ id: 1001, wm_is_automatic: 2, postdate: ['17:00~20:00'] })
  expect(await phone.lastSent('/api/pos/setShopOpen')).toEqual({ id: '1001', isopen: '0', type: '2' })

  await change({ is_online: 0 })
  await page.reload()
  await expect(phone.button(/^未上架/)).toBeVisible()
  await change({ is_online: 1 })
  // The button still says 未上架 although the shop has been put online meanwhile. Pressing and
  // confirming it must refresh the page without posting a switch, which would act on an outdated
  // state.
  await phone.press(/^未上架/, '确定')
  await expect(phone.button(/^外卖/)).toBeVisible()
  await expectNoSwitch(phone)
})

test('what is entered for one shop never reaches another that is chosen on a second phone', async ({
  phone,
  page,
}) => {
  // Changes which shop the member has chosen in the backend. The open page is not told and goes on
  // showing the former shop until it next asks.
  const choose = (shopid: number) => phone.control('change', { member: 'owner3', set: { shopid } })
  const note = page.getByText('当前店铺：')
  await phone.signIn('owner3', `/${INFO}/setting/index`)
  await page.getByLabel('店铺名称').fill('新店名')
  await choose(1004)
  await phone.press('保存')
  await expect(note).toBeVisible()
  await expect(page.getByLabel('店铺名称')).toHaveValue('新店名')
  expect(await phone.sent('/api/pos/shopInfoSave')).toEqual([])

  await phone.open('/pages/ucenter/index/index')
  await expect(phone.button(/^外卖/)).toContainText('已开启')
  await choose(1003)
  await phone.press(/^外卖/)
  await expect(note).toBeVisible()
  await expect(phone.top).toContainText('店铺编号:1003')
  // The first press must end with the note and the new shop's number, and no sheet of switches.
  // The sheet opens on the second press, when the page shows shop 1003.
  await expect(page.getByRole('switch')).toHaveCount(0)
  await phone.pause()
  await phone.press(/^外卖/)
  await expect(page.getByRole('switch', { name: '开店状态' })).toBeVisible()

  await phone.open('/package2/ucenter/setUp/setUp')
  await expect(phone.button('关闭店铺')).toBeVisible()
  await choose(1004)
  await phone.press('关闭店铺', '确定')
  await expect(note).toBeVisible()
  await expectNoSwitch(phone)
  // The same two presses again: the first round met a changed shop and posted nothing, this one
  // applies to the shop that is now shown.
  await phone.press('关闭店铺', '确定')
  await expect(phone.button('开启店铺')).toBeVisible()
})

test('a switch of the settings shows what was saved, also after a reload', async ({ phone, page }) => {
  // The query makes the switch start as on. After it is turned off and the page reloaded, the
  // saved value has to show rather than the one from this address.
  await phone.signIn('owner', '/package2/ucenter/setUp/setUp?auto_confirm=1')
  const autoConfirm = page.getByRole('switch', { name: '自动确认骑手接单' })
  await autoConfirm.click()
  await expect(autoConfirm).not.toBeChecked()
  await page.reload()
  await expect(phone.top.getByText('关闭店铺')).toBeVisible()
  await expect(autoConfirm).not.toBeChecked()
})

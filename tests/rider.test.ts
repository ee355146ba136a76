/*
 * Plays a rider's work from grabbing orders to delivering them, with photos, a change of pickup
 * point, a refusal and a missing position. Cards and popups are locators, looked up anew at each
 * use, so one `card` serves on several tabs. The station's test runs two phones against one
 * backend and reads the result from `demo.world` as well as from the pages.
 */
import { orderById } from '../demo/domains/orders'
import { expect, Phone, test } from './app'
import { BOARD, newOrder, openTab, takePhoto } from './orders'

// Holds for each test here, but the browser hands it out only once the permission is granted. The
// last test does not grant it and so has no position.
test.use({ geolocation: { latitude: 30.5825, longitude: 114.302 } })

test('a rider takes orders from grabbed to delivered', async ({ phone, page, context }) => {
  await context.grantPermissions(['geolocation'])
  await phone.signIn('rider')
  const card = phone.top.getByRole('article').filter({ hasText: '老林面馆·南门店' })
  const popup = page.locator('.wm-popup')

  await card.getByRole('checkbox', { name: '全选' }).tap()
  await card.getByRole('button', { name: '抢单' }).tap()
  await expect(card).toHaveCount(0)

  // Both lie at the same place: one is ticked, the other one is left there.
  await openTab(phone, '待取货')
  await card.getByRole('checkbox').first().tap()
  await card.getByRole('button', { name: '点击取货' }).tap()
  await popup.getByRole('checkbox').tap()
  await phone.pause()
  await popup.getByRole('button', { name: '放不下' }).tap()
  await takePhoto(page, () => popup.getByRole('button', { name: '拍照取货' }).tap())
  await expect(popup).toHaveCount(0)
  // Only one of the orders was picked up. The one that did not fit must still be waiting on this
  // tab.
  await expect(card.getByRole('checkbox', { name: /^#/ })).toHaveCount(1)

  await openTab(phone, '配送中')
  await card.getByRole('button', { name: '拍照送达' }).tap()
  await takePhoto(page, () => popup.getByRole('button', { name: '拍照' }).tap())
  await popup.getByRole('button', { name: '确认送达' }).tap()
  await expect(card).toHaveCount(0)

  await openTab(phone, '完成')
  await expect(card).toContainText('学府雅居')
})

test('a station stocks a reservation and books a rider, who delivers it with a photo', async ({
  phone,
  page,
  context,
  browser,
  demo,
}) => {
  // A page opened from the browser gets a context of its own, so the station's sign-in does not
  // disturb the rider's. Both use the same address, and the test closes this page itself.
  const station = new Phone(await browser.newPage(), phone.url)
  await station.signIn('station', `/${BOARD}?tab=2`)
  // The fixed id finds the order in the demo's world, the day code finds its checkbox, and the
  // address finds its card on the rider's phone.
  const reservation = await newOrder(
    station,
    'reservation',
    { id: 7, daycode: 777, buyeraddress: '桂花巷7号' },
    1000,
  )
  await reservation.getByRole('button', { name: '备货', exact: true }).click()
  await station.top.getByLabel('备货快递数量').fill('2')
  await station.press('确认备货')
  await expect(reservation).toHaveCount(0)
  await openTab(station, '待完成')
  await reservation.getByRole('button', { name: '发货' }).click()
  await station.press('预约骑手', '立即预约', '确定')
  // The booking reaches the world some time after the tap, so it is polled. The rider signs in
  // only when the order is there to be grabbed.
  await expect.poll(() => orderById(demo.world, 7)).toMatchObject({ package_num: 2, zt_send_type: 2 })

  await context.grantPermissions(['geolocation'])
  await phone.signIn('rider')
  const card = phone.top.getByRole('article').filter({ hasText: '桂花巷7号' })
  const popup = page.locator('.wm-popup')
  await card.getByRole('checkbox', { name: /^#777/ }).tap()
  await card.getByRole('button', { name: '抢单' }).tap()
  await expect(card).toHaveCount(0)
  await openTab(phone, '待取货')
  await card.getByRole('checkbox', { name: /^#777/ }).tap()
  await card.getByRole('button', { name: '点击取货' }).tap()
  await takePhoto(page, () => popup.getByRole('button', { name: '拍照取货' }).tap())
  await expect(card).toHaveCount(0)
  await openTab(phone, '配送中')
  await card.getByRole('button', { name: '拍照送达' }).tap()
  await takePhoto(page, () => popup.getByRole('button', { name: '拍照' }).tap())
  await popup.getByRole('button', { name: '确认送达' }).tap()

  // The station's page has stayed on 待完成 and is not touched: the order must leave it through the
  // rider's work alone.
  await expect(reservation).toHaveCount(0)
  // A single read is enough, since the station has already seen the order go. The photo list may
  // hold anything but must not be empty.
  expect(orderById(demo.world, 7)).toMatchObject({
    status: 3,
    photos: expect.arrayContaining([expect.anything()]),
  })
  await station.page.close()
})

test('a rider changes the pickup point, and the delivery survives a refusal', async ({
  phone,
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation'])
  await phone.signIn('rider')
  await openTab(phone, '配送中')
  // Several cards belong to this station. The one that mentions a pickup point is delivered, and
  // the one that does not is refused for arrears.
  const cards = phone.top.getByRole('article').filter({ hasText: '柳巷驿站' })
  const card = cards.filter({ hasText: '自提点' })
  const popup = page.locator('.wm-popup')

  const inArrears = cards.filter({ hasNotText: '自提点' })
  await inArrears.getByRole('button', { name: '更多' }).tap()
  await inArrears.getByRole('button', { name: '直接送达' }).tap()
  await expect(page.getByText('该用户欠费')).toBeVisible()

  await card.getByRole('button', { name: '更多' }).tap()
  await card.getByRole('button', { name: '更换自提点送达' }).tap()
  await phone.top.getByRole('button', { name: /滨江花园自提点/ }).tap()
  await expect(popup).toContainText('原自提点：金桂苑自提点')
  await takePhoto(page, () => popup.getByRole('button', { name: '拍照' }).tap())
  // Only the first confirmation is refused. The second succeeds without another photo, so the
  // popup must keep both the photo and the chosen point.
  await phone.control('next', { operation: 'POST /api/pos/dealOrder', msg: '系统繁忙' })
  await popup.getByRole('button', { name: '确认送达' }).tap()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await phone.pause()
  await popup.getByRole('button', { name: '确认送达' }).tap()
  await expect(card).toHaveCount(0)

  await openTab(phone, '完成')
  await expect(card).toContainText('滨江花园自提点')
})

test('without a position a rider chooses an address, and filters by line', async ({ phone, page }) => {
  await phone.signIn('rider')
  await expect(phone.top.getByText('定位失败，请稍后重试')).toBeVisible()
  // The chosen address stands in for the position, and the orders appear only after it.
  await page.getByRole('button', { name: '选择位置' }).tap()
  await page.getByPlaceholder('输入地址或地点').fill('北站路')
  await page.getByRole('button', { name: '搜索' }).tap()
  await page.getByText('北站路1号').tap()
  await expect(phone.top.getByRole('article').first()).toBeVisible()

  await phone.top.getByRole('button', { name: /手机号后四位/ }).tap()
  // Emptied so that the check rests on the line number alone.
  await phone.top.getByPlaceholder('请输入距离').fill('')
  await phone.top.getByLabel('起始线路号').fill('12')
  await phone.top.getByRole('button', { name: '确定' }).tap()
  // A list with one pattern demands exactly one card, so orders of other lines must be gone.
  await expect(phone.top.getByRole('article')).toHaveText([/周记砂锅粥/])
})

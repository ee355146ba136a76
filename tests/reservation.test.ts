/*
 * Takes parcel reservations and collections from new to completed, and checks that none is stocked
 * twice. Orders are made with `newOrder` or opened by id in the stocking form, then followed
 * across the tabs of the board. The later tests make the page's knowledge stale, by a failed read
 * or by `phone.control('change', …)` behind its back, and expect the message 状态已变化 in place of
 * another stocking request.
 */
import { expect, test } from './app'
import { BOARD, newOrder, openTab, takePhoto } from './orders'

/**
 * Has no leading slash, as `expectPage` wants it; signing in adds one. With `_confirm` appended it
 * names the page on which orders are stocked together.
 */
const FORM = 'package2/order/detail/stocking_post'

test('a delivery of parcels goes from new to completed', async ({ phone, page }) => {
  await phone.signIn('owner', `/${BOARD}?tab=2`)
  const card = await newOrder(phone, 'reservation')

  await card.getByRole('button', { name: '备货', exact: true }).tap()
  await expect(phone.pageButton('拨打电话')).toBeEnabled()
  // Tapped without a quantity on purpose: the form must ask for it. The request count at the end
  // also proves that this tap sent nothing.
  await phone.pageButton('确认备货').tap()
  await expect(page.getByText('请输入快递数量')).toBeVisible()
  await phone.top.getByLabel('备货快递数量').fill('2')
  await takePhoto(page, () => phone.top.getByText('拍照').tap())
  await expect(phone.top.getByText('拍照')).toHaveCount(0)

  // Refused once, then tapped twice: stocked once.
  await phone.control('next', { operation: '/api/pos/dealReservationOrder', msg: '系统繁忙' })
  await phone.pageButton('确认备货').tap()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await phone.pause()
  await phone.pageButton('确认备货').dblclick()
  await phone.expectPage(BOARD)
  await expect(card).toHaveCount(0)
  // One request was refused and one came from the double tap. A third would mean that the second
  // tap, or the tap on the empty form, got through.
  expect(await phone.control('requests', { path: '/api/pos/dealReservationOrder' })).toHaveLength(2)

  await openTab(phone, '待完成')
  await expect(card).toContainText(/快递已备货： 2个/)
  await card.getByRole('button', { name: '发货' }).tap()
  await page.getByRole('button', { name: '自配送' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // The tap is handed over as a function, so that `takePhoto` itself sets it off.
  await takePhoto(page, () => card.getByRole('button', { name: '点击送达' }).tap())
  await expect(card).toHaveCount(0)
  await openTab(phone, '完成')
  await expect(card).toBeVisible()
})

test('parcels of one phone are stocked together and collected', async ({ phone, page }) => {
  await phone.signIn('owner', `/${BOARD}?tab=2`)
  const revphone = '13900004321'
  // Shares its phone number with the next order, which is what lets the form offer both together.
  // Its `is_confirm_friend` differs from the other order's.
  const friend = await newOrder(phone, 'collection', { revphone, is_confirm_friend: 1 })
  const card = await newOrder(phone, 'collection', { revphone })

  await card.getByRole('button', { name: '备货', exact: true }).tap()
  await phone.top.getByLabel('备货快递数量').fill('3')
  await phone.top.getByPlaceholder('请输入货架号').fill('C-03')
  await phone.top.getByRole('checkbox', { name: `同号${revphone}` }).tap()
  // This first tap does not stock yet: the station has to confirm and close the dialog, and then
  // the button is tapped again.
  await phone.pageButton('确认备货').tap()
  await page.getByRole('button', { name: '驿站确认' }).tap()
  await expect(page.getByText('已确认', { exact: true })).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).tap()
  await phone.pageButton('确认备货').tap()

  await phone.expectPage(`${FORM}_confirm`)
  // The form said 3 and this page says 4. The board later shows 4, so the count given here is the
  // one that holds.
  await phone.top.getByLabel('合并后包裹数量').fill('4')
  await phone.pageButton('确认备货').tap()
  await phone.expectPage(BOARD)
  await expect(card).toHaveCount(0)
  // Only one card was opened, yet both leave the tab: one confirmation stocks the two orders.
  await expect(friend).toHaveCount(0)

  await openTab(phone, '待完成')
  await expect(card).toContainText(/快递已备货： 4个/)
  await card.getByRole('button', { name: '完成' }).tap()
  await expect(card).toHaveCount(0)
  await openTab(phone, '完成')
  await expect(card).toBeVisible()
})

test('a reservation that is stocked from the search results is not stocked from there again', async ({
  phone,
  page,
}) => {
  await phone.signIn('owner', '/package2/order/search/index')
  const card = await newOrder(phone, 'reservation', { revphone: '13900008642' })
  await phone.top.getByLabel('搜索订单').fill('8642')
  await phone.pageButton('搜索').tap()
  await card.getByRole('button', { name: '备货', exact: true }).tap()
  await phone.top.getByLabel('备货快递数量').fill('2')
  // Set before the stocking is confirmed, so that it hits the search made on the way back and
  // leaves the old results in place.
  await phone.control('next', { operation: '/api/pos/appOrderSearch', status: 502 })
  await phone.pageButton('确认备货').tap()
  await phone.expectPage('package2/order/search/index')
  // The results could not be read again, and still offer it.
  await expect(page.getByText('网络错误')).toBeVisible()
  // The card is out of date and still has its button. The tap must lead to a message and a
  // refreshed card, with the 2 parcels and no button.
  await card.getByRole('button', { name: '备货', exact: true }).tap()
  await expect(page.getByText('状态已变化')).toBeVisible()
  await expect(card).toContainText(/快递已备货： 2个/)
  await expect(card.getByRole('button', { name: '备货', exact: true })).toHaveCount(0)
})

test('parcels whose stocking another phone has cancelled are not stocked again by a change', async ({
  phone,
  page,
}) => {
  await phone.signIn('station', `/${FORM}?id=49102&type=stockUp`)
  await phone.top.getByPlaceholder('请输入货架号').fill('B-07')
  // Cancels the stocking after the form has been opened, so the page still believes the parcels
  // are stocked.
  await phone.control('change', { order: 49102, set: { is_stock_up: 0, package_num: 0, shelf_number: '' } })
  await phone.pageButton('确认修改').tap()
  await expect(page.getByText('状态已变化')).toBeVisible()
  // Empty, because the change was noticed before anything was sent. A request here would have
  // stocked the parcels anew.
  expect(await phone.sent('/api/pos/dealReservationOrder')).toEqual([])
})

test("parcels that are stocked again keep their count after a lost answer, and a colleague's work stays", async ({
  phone,
  page,
}) => {
  const operation = '/api/pos/dealReservationOrder'
  const counts = async () => (await phone.sent(operation)).map(({ number }) => number)
  // Both outcomes used below, `lost` and `cut`, look the same to the user: no network. The outcome
  // must be set before the tap that is to meet it.
  const tap = async (outcome: object) => {
    await phone.control('next', { operation, ...outcome })
    await phone.pageButton('确认备货').tap()
    await expect(page.getByText('无网络')).toBeVisible()
    await phone.pause()
  }
  // Changed before the form opens, so that it starts with the earlier count of 2 already filled
  // in.
  await phone.control('change', { order: 49103, set: { is_again_restock: 1, package_num: 2 } })
  await phone.signIn('station', `/${FORM}?id=49103&type=unStockUp`)
  await expect(phone.top.getByLabel('备货快递数量')).toHaveValue('2')
  await tap({ lost: true })
  await tap({ cut: true })
  // The repeated tap sends 2 again. Adding the new parcels to those already counted would have
  // given 4.
  expect(await counts()).toEqual([2, 2])
  // A colleague now stores 9 parcels on another shelf. The next tap must not overwrite that with
  // 2, so the number of requests stays at two.
  await phone.control('change', { order: 49103, set: { package_num: 9, shelf_number: 'K-01' } })
  await phone.pageButton('确认备货').tap()
  await expect(page.getByText('状态已变化')).toBeVisible()
  expect(await counts()).toHaveLength(2)
})

test('parcels that another phone has stocked meanwhile are not stocked again together', async ({
  phone,
  page,
}) => {
  await phone.signIn('station', `/${FORM}?id=49101&type=unStockUp`)
  await phone.top.getByLabel('备货快递数量').fill('2')
  await phone.top.getByPlaceholder('请输入货架号').fill('B-01')
  await phone.pageButton('确认备货').tap()
  await phone.expectPage(`${FORM}_confirm`)
  // The change comes after the form has passed its order on, so only a check made at the last
  // confirmation can notice it.
  await phone.control('change', {
    order: 49101,
    set: { is_stock_up: 1, package_num: 3, shelf_number: 'C-01' },
  })
  await phone.pageButton('确认备货').tap()
  await expect(page.getByText('状态已变化')).toBeVisible()
  expect(await phone.sent('/api/pos/dealReservationOrder')).toEqual([])
})

/*
 * Drives the order detail page through accepting, returning dishes, discounts, payment and
 * refunds, and checks what it shows and what it sends. Several steps change the stored order with
 * `phone.control('change', …)`, act on the page that has not read it yet, and then look at the
 * screen or the last request. Where timing matters, `holdOrder` keeps the page's reading of the
 * order pending. The steps of a test build on one another and cannot be reordered.
 */
import { expect, type Phone, test } from './app'
import { BOARD, newOrder, openTab } from './orders'

const DETAIL = 'package2/order/detail/index'
/** The sample table that has not paid yet. */
const TABLE = 49001

/**
 * Dialogs can lie on top of each other, so the last one is answered. The exact name keeps 确定 from
 * also matching a longer label such as 确定退菜.
 */
const answer = (phone: Phone, name: string) =>
  phone.page.getByRole('dialog').last().getByRole('button', { name, exact: true }).click()

/** Holds back what the phone reads of the order from now on, until the function that it gives is called. */
async function holdOrder({ page }: Phone) {
  // A promise runs its executor at once, so the real resolver has replaced this empty function
  // before it is returned.
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  // Playwright asks the route added last first: a second hold takes the reads that start after it,
  // while those caught earlier still wait for the first.
  await page.route('**/api/pos/orderDetail*', (route) => released.then(() => route.continue()))
  return release
}

const heading = (phone: Phone) => phone.top.locator('.card h2').first()

test('an errand order is accepted, dispatched, completed and refunded, and the board shows it', async ({
  phone,
}) => {
  await phone.control('change', { shop: 1001, set: { order_action_notice: 0 } })
  await phone.signIn('owner', `/${BOARD}?tab=1`)
  await phone.expectPage(BOARD)
  const card = await newOrder(phone, 'errand')
  await card.locator('header').click()
  await phone.expectPage(DETAIL)

  // A step counts from its tap on, however slow the network is: until it is done, the back key waits.
  await expect(phone.pageButton('确认接单')).toBeVisible()
  const read = await holdOrder(phone)
  await phone.pageButton('确认接单').click()
  await phone.page.goBack()
  read()
  await phone.pageButton('商家出餐').click()
  await phone.top.getByRole('checkbox', { name: /商家自配/ }).click()
  await answer(phone, '确认')
  await phone.pageButton('确认送达').click()
  await phone.pageButton('退款').click()
  await answer(phone, '确定')
  await expect(heading(phone)).toContainText('已退款')

  await phone.page.goBack()
  await phone.expectPage(BOARD)
  await expect(card).toHaveCount(0)
  await openTab(phone, '售后')
  await expect(card).toContainText('已退款')
})

test('a dish is returned, a discount survives a push, and the rest is collected by code', async ({
  phone,
}) => {
  await phone.signIn('owner', `/${DETAIL}?id=${TABLE}`)
  await phone.pageButton('退菜').click()
  await phone.top.getByRole('button', { name: '加' }).first().click()
  await expect(phone.top.getByRole('checkbox', { name: '鲜虾砂锅粥' })).toBeChecked()
  await phone.pageButton('确认提交').click()
  await answer(phone, '确定退菜')
  await phone.expectPage(DETAIL)
  await expect(phone.top).toContainText('待支付￥83.30')

  const discount = phone.top.getByLabel('抹零')
  // 83.30 less 3.3 gives the 80.00 that the collection code must ask for. Enter is withheld until
  // the pushed change is on the page, to show that the typed value outlives the new reading.
  await discount.fill('3.3')
  await phone.control('change', { order: TABLE, set: { content: '再加一副碗筷' } })
  await phone.control('push', { payload: { type: 8 } })
  await expect(phone.top).toContainText('再加一副碗筷')
  await discount.press('Enter')
  await phone.pageButton('禾畔铺收款码').click()
  await expect(phone.top).toContainText('收款金额：￥80.00')

  await phone.control('pay', { order: TABLE })
  await expect(phone.page.getByText('订单支付成功')).toBeVisible({ timeout: 10_000 })
  await expect(phone.top).toContainText('实收商户')
})

test('refusals of the backend and work on another phone leave the page truthful', async ({ phone }) => {
  // 14 is the key under which the 抹零 discount is stored, so 5.00 is what the field must fall back
  // to when 999 is refused.
  await phone.control('change', { order: TABLE, set: { adjust: { 14: '5.00' } } })
  await phone.signIn('owner', `/${DETAIL}?id=${TABLE}`)

  await phone.control('next', { operation: '/api/pos/orderPayable', msg: '暂不可用' })
  await phone.top.getByRole('checkbox').click()
  await expect(phone.page.getByText('暂不可用')).toBeVisible()
  await expect(phone.top.getByRole('checkbox')).not.toBeChecked()

  const discount = phone.top.getByLabel('抹零')
  await discount.fill('999')
  await discount.press('Enter')
  await expect(discount).toHaveValue('5.00')
  // The order has been read again after the refusal.
  await expect(phone.pageButton('核销团购券')).toBeEnabled()

  // No push follows these changes, so the page still offers 确认完成 and shows the refund request only
  // once that is tapped.
  const request = (is_reback: number) => phone.control('change', { order: TABLE, set: { is_reback } })
  await request(4)
  await phone.pageButton('确认完成').click()
  await phone.pageButton('拒绝').click()
  await phone.top.getByPlaceholder('请输入拒绝退款原因').fill('已经做好了')
  await request(3)
  await answer(phone, '确定')
  await answer(phone, '确定')
  await expect(phone.pageButton('拒绝')).toHaveCount(0)
  await answer(phone, '取消')
  await request(4)
  await phone.pageButton('确认完成').click()
  await phone.pageButton('同意').click()
  await expect(phone.page.getByText('确定同意退款？')).toBeVisible()
  await answer(phone, '确定')
  await expect
    .poll(() => phone.lastSent('/api/pos/reviewRefund'))
    .toEqual({ orderid: String(TABLE), status: '2', reason: '' })
  // Both taps on 确认完成 gave way to the refund request, so no completion was sent.
  expect(await phone.lastSent('/api/pos/dealOrder')).toBeUndefined()
})

test('discounts and codes follow what another phone has changed, and no typed discount is left out', async ({
  phone,
}) => {
  await phone.signIn('owner', `/${DETAIL}?id=${TABLE}`)
  const rounding = phone.top.getByLabel('抹零')
  await rounding.fill('0.3')
  const refusal = phone.page.getByText('请先确定“抹零”')
  await phone.pageButton('打印订单').click()
  await phone.page.getByText('预结单打印').click()
  await expect(refusal).toBeVisible()
  // The message has to go before the next tap, or the old one would satisfy the following check.
  await expect(refusal).toBeHidden()
  await phone.top.getByRole('checkbox', { name: '开启此订单用户支付' }).click()
  await expect(refusal).toBeVisible()
  expect(await phone.sent('/api/pos/orderPayable')).toEqual([])
  await expect(refusal).toBeHidden()
  await phone.pageButton('禾畔铺收款码').click()
  await expect(refusal).toBeVisible()

  await phone.control('change', { order: TABLE, set: { adjust: { 15: '5.00' } } })
  const readBefore = await holdOrder(phone)
  await rounding.press('Enter')
  await rounding.fill('0.5')
  // The second hold must stand before the first is released: the read ahead of the save goes
  // through, and the one after it waits. The 0.5 typed in between is no part of the save, which
  // sends 0.3.
  const readAfterwards = await holdOrder(phone)
  readBefore()
  await expect(phone.page.getByText('调整优惠成功')).toBeVisible()
  // The order is read again: until then a tap would be lost.
  await expect(phone.pageButton('核销团购券')).toBeDisabled()
  expect(JSON.parse(String((await phone.lastSent('/api/pos/orderCostAdjust'))?.adjust))).toMatchObject({
    14: '0.3',
    15: '5.00',
  })

  readAfterwards()
  await expect(phone.pageButton('核销团购券')).toBeEnabled()
  await expect(rounding).toHaveValue('0.5')
  // 0.3 is what was saved, so no discount is pending any more and the code opens without a
  // refusal.
  await rounding.fill('0.3')
  await phone.control('change', { order: TABLE, set: { allcost: '200.00' } })
  await phone.pageButton('禾畔铺收款码').click()
  await expect(phone.top).toContainText('收款金额：￥200.00')
  await phone.page.goBack()

  await phone.pageButton('操作').click()
  await phone.top.getByPlaceholder('用餐人数').fill('7')
  // The table changes while the form is open, so the first 确定 brings news instead of saving; the
  // second sends the typed 7 with the new D4.
  await phone.control('change', { order: TABLE, set: { buycode: 'D4' } })
  await answer(phone, '确定')
  await phone.expectNews()
  await answer(phone, '确定')
  await expect(phone.page.getByText('修改成功')).toBeVisible()
  expect(await phone.lastSent('/api/pos/dineSetOrder')).toEqual({
    order_id: String(TABLE),
    number: '7',
    desk: 'D4',
  })
})

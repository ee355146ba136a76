/*
 * Lets a request take effect while its answer is dropped, and checks what the page does at the
 * next try. The control call with lost set arms this for one operation, so it has to precede the
 * tap that sends; the page then reports 无网络. The works table puts four screens through one
 * sequence, in which a second tap may only ask and 确定 sends. The other tests cover orders, values
 * that are put back and a form that is saved twice. What phone.sent counts tells a question from a
 * silent repeat.
 */
import type { SpecGroup } from '@/common/api/records/goods'
import { ordersOf, sampleOrderId } from '../demo/domains/orders/store'
import { expect, type Phone, test } from './app'
import { BOARD } from './orders'

const TABLE = 49001

interface Work {
  /**
   * Written without the leading slash, which the test adds.
   */
  path: string
  /** Up to the button that sends. */
  prepare?: (phone: Phone) => Promise<unknown>
  button: string
  /** The button of the usual question. */
  answer?: string
  /**
   * Names both the request whose answer gets lost and the one that is counted afterwards.
   */
  operation: string
}

const works: Record<string, Work> = {
  'a withdrawal': {
    path: 'package2/ucenter/account/withdraw/index?type=0&cost=100.00',
    async prepare(phone) {
      await phone.press('请选择提现方式', /^临江农商银行/)
      await phone.top.getByPlaceholder('请输入金额').fill('20')
    },
    button: '确认提现',
    operation: '/api/payment/master_withdraw',
  },
  'a coupon for a guest': {
    path: `package/shop/activity/post/index?id=${sampleOrderId(({ status }) => status === 3)}`,
    button: '发送',
    answer: '确定',
    operation: '/api/pos/issuingCoupon',
  },
  'an extra charge': {
    path: `${BOARD}?tab=3`,
    async prepare(phone) {
      await phone.top.getByRole('button', { name: '更多' }).first().click()
      await phone.top.getByRole('button', { name: '加收费用' }).click()
      await phone.page.getByLabel('加收次数').fill('1')
    },
    button: '确认',
    operation: '/api/pos/orderAdditional',
  },
  'one of two dishes that a guest returns': {
    path: `package2/order/detail/retreat?id=${TABLE}`,
    // nth counts from zero, so this is the second 加 on the page.
    prepare: (phone) => phone.top.getByRole('button', { name: '加' }).nth(1).click(),
    button: '确认提交',
    answer: '确定退菜',
    operation: '/api/order/retreatmakeOrder',
  },
}

for (const [name, { path, prepare, button, answer, operation }] of Object.entries(works)) {
  test(`${name} is not sent again unasked when the answer was lost`, async ({ phone, page }) => {
    await phone.signIn('owner', `/${path}`)
    await prepare?.(phone)
    // The exact name keeps 确认 from also matching longer names such as 确认提交. A locator is looked up
    // anew at each use, so it serves for both taps.
    const send = page.getByRole('button', { name: button, exact: true }).first()
    await phone.control('next', { operation, lost: true })
    await send.click()
    // Some works ask a question even before the first sending. On the second tap the question
    // about the lost answer is the one to confirm.
    if (answer) await phone.press(answer)
    await expect(page.getByText('无网络')).toBeVisible()
    await phone.pause()
    await send.click()
    await expect(page.getByText('上次操作没有收到结果')).toBeVisible()
    // Counted while the question is still open: a repeat without consent would already make it
    // two. After 确定 the count must reach two.
    expect(await phone.sent(operation)).toHaveLength(1)
    await phone.press('确定')
    await expect.poll(() => phone.sent(operation)).toHaveLength(2)
  })
}

test('dishes are not entered again when the answer to their order was lost', async ({
  phone,
  page,
  demo,
}) => {
  // The button has this name on the menu and again on the page with guests and table, so one
  // locator serves both.
  const order = phone.button('立即下单')
  await phone.signIn('owner', '/package/order/menu/index?title=代客点餐')
  await phone.press('添加南瓜小米粥')
  await expect(phone.button(/^购物车/)).toContainText('￥9.00')
  await order.click()
  await phone.top.getByLabel('用餐人数').fill('3')
  await phone.top.getByLabel('餐桌号').fill('C8')
  await phone.control('next', { operation: '/api/order/create', lost: true })
  await order.click()
  await expect(page.getByText('无网络')).toBeVisible()
  await phone.pause()
  const hint = page.getByText('可能已下单，请先查看订单')
  await order.click()
  await expect(hint).toBeVisible()
  // The first hint has to go before the next tap, or the later check could be met by the old one.
  await expect(hint).toBeHidden()
  await page.goBack()
  await order.click()
  await expect(hint).toBeVisible()
  // The demo's own store is asked, not the page: after three taps with C8 filled in there must be
  // one order for that table.
  expect(ordersOf(demo.world).filter(({ buycode }) => buycode === 'C8')).toHaveLength(1)

  await phone.open(`/package/order/menu/index?title=加菜&id=${TABLE}`)
  await phone.press('添加南瓜小米粥')
  await expect(phone.button(/^购物车/)).toContainText('￥9.00')
  await phone.control('next', { operation: '/api/order/addcreate', lost: true })
  await phone.press('确认加菜')
  await expect(page.getByText('无网络')).toBeVisible()
  await phone.pause()
  // The guest wants one more before the next try.
  await phone.press('添加南瓜小米粥')
  // The cart has grown from 9.00 to 18.00, so the next request would differ from the lost one. The
  // hint must appear all the same, since the first portion may already be on the order.
  await expect(phone.button(/^购物车/)).toContainText('￥18.00')
  await phone.press('确认加菜')
  await expect(page.getByText('可能已加菜，请先查看订单')).toBeVisible()
})

test('a value that is put back after a lost answer is sent as it is shown', async ({ phone, page }) => {
  await phone.signIn('owner', `/package2/order/detail/index?id=${TABLE}`)
  const rounding = phone.top.getByLabel('抹零')
  const adjust = '/api/pos/orderCostAdjust'
  await phone.control('next', { operation: adjust, lost: true })
  await rounding.fill('3')
  await rounding.press('Enter')
  await expect(page.getByText('无网络')).toBeVisible()
  await expect(rounding).toHaveValue('')
  // The field is empty again, as before the 3 was typed, but the 3 may have been stored. Enter
  // must therefore send 0.00 and not pass over the value as unchanged.
  await rounding.press('Enter')
  await expect(page.getByText('调整优惠成功')).toBeVisible()
  expect(JSON.parse(String((await phone.lastSent(adjust))?.adjust))).toMatchObject({ 14: '0.00' })

  const seats = '/api/pos/dineSetOrder'
  await phone.pageButton('操作').click()
  const guests = phone.top.getByPlaceholder('用餐人数')
  const before = await guests.inputValue()
  await phone.control('next', { operation: seats, lost: true })
  // 17 goes out first and its answer is lost. The former number then equals what the page had
  // loaded, yet it must be sent, because the server may hold 17 by now.
  for (const number of ['17', before]) {
    await guests.fill(number)
    await phone.press('确定')
    await expect.poll(() => phone.lastSent(seats)).toMatchObject({ number })
    await phone.pause()
  }
})

test('an option that was typed but not confirmed is stored once, also when the answer was lost', async ({
  phone,
  page,
}) => {
  const save = '/api/pos/updateOrInsertGoods'
  await phone.signIn('owner', '/package/shop/goods/detail/index?has_goods=1&id=101')
  const sizes = phone.top.getByRole('group', { name: '份量' })
  // The name and price go into the last row and are left there without a confirming tap, so saving
  // has to pick them up.
  await sizes.getByLabel('名称').last().fill('特大锅')
  await sizes.getByLabel('价格').last().fill('88')
  await phone.control('next', { operation: save, lost: true })
  await phone.press('保存商品')
  await expect(page.getByText('无网络')).toBeVisible()
  await phone.pause()
  await phone.press('保存商品')
  await expect.poll(() => phone.sent(save)).toHaveLength(2)
  const [group] = JSON.parse(String((await phone.lastSent(save))?.product_attr)) as SpecGroup[]
  // The list is compared as a whole. If the first try had added 特大锅 to the form and the second had
  // added it again, there would be five names.
  expect(group?.child.map(({ attrname }) => attrname)).toEqual(['小锅', '中锅', '大锅', '特大锅'])
})

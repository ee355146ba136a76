/*
 * Plays the counter: orders for guests, dishes added to an order, a cart shared by two phones, and
 * orders found by search. The steps run through the page, while results are also read straight
 * from the demo's world, which the backend and the tests share. Several tests change an order or
 * the cart behind the page's back, then check that a tap on old data sends nothing wrong. In those
 * tests the page must have shown the old state before the change is made.
 */
import { orderById } from '../demo/domains/orders'
import { ordersOf } from '../demo/domains/orders/store'
import { expect, Phone, test } from './app'
import { BOARD, newOrder } from './orders'

/**
 * Pages and dialogs can hold buttons of the same name at once, such as 立即下单 or 确定. Hidden ones are
 * dropped and the last in the document wins. The locator is evaluated anew at each use, so it
 * follows the page.
 */
const button = (phone: Phone, name: string | RegExp) =>
  phone.page.getByRole('button', { name }).filter({ visible: true }).last()

/**
 * Needs an open menu. One call puts one portion at ￥18.80 into the cart, the amount on which the
 * sums in these tests rest.
 */
async function addDumplings(phone: Phone) {
  await phone.top.getByRole('tab', { name: '广式点心' }).tap()
  await button(phone, '添加虾饺皇').tap()
}

test('a clerk orders for a guest, and the new order opens', async ({ phone, demo }) => {
  await phone.signIn('clerk')
  await phone.top.getByText('代客点餐').tap()
  await phone.top.getByRole('button', { name: '选规格' }).first().tap()
  await button(phone, '中锅').tap()
  await button(phone, /^皮蛋 ￥/).tap()
  await button(phone, '添至购物车').tap()
  await button(phone, '关闭').tap()
  await addDumplings(phone)
  // The porridge with its options makes 51.00 and the dumplings 18.80, together 69.80.
  await expect(button(phone, /^购物车/)).toContainText('￥69.80')

  // The first tap leads from the cart to the form, the second one submits the form, and 确定 answers
  // the question after it.
  await button(phone, '立即下单').tap()
  await phone.top.getByLabel('用餐人数').fill('3')
  await phone.top.getByLabel('餐桌号').fill('C8')
  await button(phone, '立即下单').tap()
  await button(phone, '确定').tap()
  await phone.expectPage('package2/order/detail/index')
  await expect(phone.top).toContainText('招牌砂锅粥(中锅,皮蛋)')

  // The table number picks the new order out of the sample orders. Matching a list also checks its
  // length, so a second order for C8 would fail.
  const orders = ordersOf(demo.world).filter(({ buycode }) => buycode === 'C8')
  expect(orders).toMatchObject([{ allcost: '69.80', people_number: 3 }])
})

test('a dish is added to an order from its card, without what a former guest left in the cart', async ({
  phone,
  demo,
}) => {
  // The dumplings chosen here are left in the cart on purpose and never ordered.
  await phone.signIn('owner', '/package/order/menu/index?title=代客点餐')
  await addDumplings(phone)
  await expect(button(phone, /^购物车/)).toContainText('￥18.80')
  await phone.page.goBack()
  await phone.expectPage(BOARD)

  const card = await newOrder(phone, 'dinein', {
    id: 7,
    status: 1,
    is_make: 1,
    paystatus: 0,
    order_goods: [],
  })
  await card.getByRole('button', { name: '加菜' }).tap()
  await addDumplings(phone)
  await button(phone, '确认加菜').tap()
  await button(phone, '确定').tap()
  // With the leftover portion included, the order would come to 37.60 instead of 18.80.
  await expect(card).toContainText('18.80')
  expect(orderById(demo.world, 7)?.order_goods).toMatchObject([
    { goodsname: '虾饺皇', goodscount: 1, batch: 1 },
  ])
})

test("two phones share the shop's cart, and neither orders what it does not show", async ({
  phone,
  demo,
  browser,
}) => {
  const MENU = '/package/order/menu/index?title=代客点餐'
  await phone.signIn('owner', MENU)
  await addDumplings(phone)
  await expect(button(phone, /^购物车/)).toContainText('￥18.80')
  // A separate browser context keeps the second sign-in apart from the first, while the same
  // address leads both phones to one backend.
  const other = new Phone(await (await browser.newContext()).newPage(), phone.url)
  await other.signIn('clerk', MENU)
  await button(other, '添加南瓜小米粥').tap()
  // The clerk's cart comes to 9.00, not 27.80, so the owner's dumplings are not in it. The owner's
  // phone still shows them.
  await expect(button(other, /^购物车/)).toContainText('￥9.00')

  // The owner orders from an outdated cart. Instead of the form there must be a notice and the
  // dishes that the cart holds now.
  await button(phone, '立即下单').tap()
  const note = phone.page.getByText('购物车已被其他手机更改')
  await expect(note).toBeVisible()
  await expect(phone.top.getByRole('listitem')).toContainText(['南瓜小米粥'])
  await phone.page.goBack()
  await button(phone, '立即下单').tap()
  await phone.top.getByLabel('用餐人数').fill('3')
  await phone.top.getByLabel('餐桌号').fill('C8')

  // The cart changes once more while the owner fills in the form, from one portion to two. The
  // next tap may refresh the list to X2, but must not create an order yet.
  await button(other, '添加南瓜小米粥').tap()
  await expect(button(other, /^购物车/)).toContainText('￥18.00')
  await button(phone, '立即下单').tap()
  await expect(phone.top.getByRole('listitem')).toContainText(['X2'])
  expect(await phone.sent('/api/order/create')).toEqual([])
  await expect(note).toBeHidden()
  await button(phone, '立即下单').tap()
  await button(phone, '确定').tap()
  const orders = ordersOf(demo.world).filter(({ buycode }) => buycode === 'C8')
  expect(orders).toMatchObject([{ order_goods: [{ goodsname: '南瓜小米粥', goodscount: 2 }] }])
})

test('an order is found and accepted by search; a table search of the history keeps its word after a failure and on page 2', async ({
  phone,
  page,
  demo,
}) => {
  await phone.signIn('owner', '/package2/order/search/index')
  await phone.control('order', { kind: 'dinein', changes: { id: 7, buycode: 'Z9' } })
  await button(phone, '桌号').tap()
  await phone.top.getByLabel('搜索订单').fill('Z9')
  await button(phone, /^搜索$/).tap()
  await expect(phone.top.locator('.order-card')).toHaveCount(1)
  // Typed for the next search, which has not begun.
  await phone.top.getByLabel('搜索订单').fill('A01')
  // The card must still be the one of Z9 after this step. If the refresh took the word in the box,
  // A01, the accepted order would vanish from the results.
  await button(phone, '确认接单').tap()
  await button(phone, '确定').tap()
  await expect(phone.top.getByRole('button', { name: '确认出餐' })).toBeVisible()
  await expect(phone.top.locator('.order-card')).toContainText('Z9')
  expect(orderById(demo.world, 7)?.is_make).toBe(1)
  // A step that is taken on the order's own page is not offered again.
  await phone.top.locator('.order-card header').tap()
  await button(phone, '商家出餐').tap()
  await button(phone, '确定').tap()
  await expect(button(phone, '确认完成')).toBeVisible()
  await page.goBack()
  await expect(phone.top.locator('.order-card').getByRole('button', { name: '确认完成' })).toBeVisible()

  // Twelve finished orders are more than one page of ten, so the last two can appear only after a
  // scroll. Order 7 also has table Z9, but it was not completed and is not counted.
  for (let count = 0; count < 12; count++)
    await phone.control('order', { kind: 'dinein', changes: { status: 3, buycode: 'Z9' } })
  await phone.open('/package/order/history/index')
  await expect(phone.top.locator('article')).not.toHaveCount(0)
  // Clearing the start date loads the list again. Waiting for that reply keeps it from using up
  // the failure arranged below.
  const cleared = page.waitForResponse(/appOrder/)
  await button(phone, '清除开始时间').tap()
  await cleared
  await button(phone, '搜索').tap()
  await phone.top.getByPlaceholder('桌号/流水号').fill('Z9')
  await expect(phone.top.locator('article')).not.toHaveCount(0)
  await phone.control('next', { operation: 'GET /api/pos/appOrder', status: 502 })
  await button(phone, '确定').tap()
  // The retry has to repeat the search with its word; a plain reload would bring back other
  // tables.
  await button(phone, '点击刷新').tap()
  const cards = phone.top.locator('article', { hasText: '桌号:Z9' })
  await expect(cards).toHaveCount(10)
  await phone.top.locator('.scroll-area').evaluate((area) => area.scrollTo(0, area.scrollHeight))
  await expect(cards).toHaveCount(12)
  // The total equals the number of Z9 cards, so page 2 brought no order of another table.
  await expect(phone.top.locator('article')).toHaveCount(12)
})

test('old search results neither cancel nor complete an order that another phone has changed', async ({
  phone,
  page,
  demo,
}) => {
  await phone.signIn('owner', '/package2/order/search/index')
  const card = await newOrder(phone, 'dinein', { id: 7, paystatus: 0, allcost: '41.90' })
  await phone.pageButton('搜索').tap()
  const set = (changes: object) => phone.control('change', { order: 7, set: changes })
  const note = page.getByText('状态已变化')

  await expect(card).toBeVisible()
  // The card on the screen still offers to cancel, although the order has been accepted. The tap
  // must lead to the notice and the new buttons, with no request to `dealOrder`.
  await set({ is_make: 1, status: 2 })
  await card.getByRole('button', { name: '确认无效' }).tap()
  await expect(note).toBeVisible()
  await expect(card.getByRole('button', { name: '确认完成' })).toBeVisible()
  expect(await phone.sent('/api/pos/dealOrder')).toEqual([])

  const finish = card.getByRole('button', { name: '快捷完成' })
  // Now the amount alone changes, from 41.90 to 60.70. The first tap shows the new price without
  // the notice about the state.
  await set({ allcost: '60.70' })
  await finish.tap()
  await expect(card).toContainText('60.70')
  await expect(note).toBeHidden()

  // A notification opens another order meanwhile: the question must not seem to be about that one.
  const question = page.getByText('该订单待支付60.70元')
  // The delay of one second leaves time for the notification to open another page before the tap
  // is answered.
  await phone.control('next', { operation: '/api/pos/appOrderSearch', delay: 1000 })
  const isAnswered = page.waitForResponse(/appOrderSearch/)
  await finish.tap()
  await phone.control('push', { member: 'owner', payload: { type: 6, orderid: 50001 } })
  await phone.expectPage('package2/order/detail/index')
  // A hidden question proves something only once the reply has arrived and the page has had a
  // moment to react to it.
  await isAnswered
  await phone.pause()
  await expect(question).toBeHidden()
  await page.goBack()

  await finish.tap()
  await expect(question).toBeVisible()
  await phone.button('确定').tap()
  await expect.poll(() => orderById(demo.world, 7)?.status).toBe(3)
  // The finish button was tapped three times in all, but money is collected once, after the
  // confirmed question.
  expect(await phone.sent('/api/order/collectMoney')).toHaveLength(1)
})

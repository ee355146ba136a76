/*
 * Takes fields out of the server's answers and checks that the screens still load and print no
 * null, undefined or NaN. The rows of two tables go through expectScreen, which sets up blank,
 * signs in, takes the taps in reach if there are any, and then reads the page. blank must be in
 * place before the page asks, because it changes answers on their way and not data already loaded.
 * The remaining tests use blank directly, prepare a whole answer, or change the demo's records,
 * for screens that need steps or results of their own.
 */
import type { Page } from '@playwright/test'
import { expect, type Phone, test } from './app'
import { BOARD, newOrder, openTab } from './orders'

// Pages that ask for the position get this point at once, with no question to the user.
test.use({ geolocation: { latitude: 30.5825, longitude: 114.302 }, permissions: ['geolocation'] })

/** Puts `nothing` in place of these fields, at any depth, in the answers of one operation. */
async function blank(page: Page, operation: string, fields: string[], nothing: null | undefined | '') {
  // With the slash before it, the operation must be the whole last part of the path. A query after
  // it does not matter, since only the pathname is compared.
  await page.route(
    ({ pathname }) => pathname.endsWith(`/${operation}`),
    async (route) => {
      const answer: unknown = await (await route.fetch()).json()
      // The replacer sees each key at each depth. With null, {"list":[1],"a":{"list":[2]}} becomes
      // {"list":null,"a":{"list":null}}; with undefined the key is dropped, which leaves {"a":{}}.
      const body = JSON.stringify(answer, (key, value: unknown) => (fields.includes(key) ? nothing : value))
      await route.fulfill({ body, contentType: 'application/json' })
    },
  )
}
// A request may still be on its way through the handler when a test ends. Its error is ignored, so
// that it cannot fail a test that has passed.
test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }))

/**
 * One screen together with the operation that feeds it and the fields to be emptied in the answer.
 */
interface Case {
  /**
   * Written without the leading slash, which expectScreen adds.
   */
  address: string
  /**
   * The owner signs in where this is left out.
   */
  account?: string
  operation: string
  /**
   * Fields listed together are emptied in the same answer, so a row can also test their
   * combination: without list and yuye_list the board has to say that it is empty.
   */
  fields: string[]
  /** The taps that lead to the screen. */
  reach?: (phone: Phone) => Promise<void>
  /** A text that only the loaded screen has. */
  shows: string | RegExp
}

async function expectScreen(phone: Phone, row: Case, nothing: null | undefined | '') {
  const { address, account = 'owner', operation, fields, reach, shows } = row
  // Comes before the sign-in, because that already opens the address and sets off the requests.
  await blank(phone.page, operation, fields, nothing)
  await phone.signIn(account, `/${address}`)
  await reach?.(phone)
  // The expected text is awaited first. On a page still loading, the check for forbidden words
  // would pass without having seen anything.
  await expect(phone.top).toContainText(shows)
  // NaN betrays a sum with an absent number, and the last text a page that gave up loading.
  await expect(phone.top).not.toContainText(/null|undefined|NaN|网络加载失败/)
  // Without this a row whose operation is misspelt, or no longer asked by the screen, would pass
  // with nothing emptied.
  expect(await phone.control('requests'), 'the operation was asked').toContainEqual(
    expect.objectContaining({ path: expect.stringMatching(`/${operation}$`) }),
  )
}

/**
 * Takes a new errand order from acceptance to 商家出餐, which leads to the choice of delivery that the
 * row on estimatedFreight checks.
 */
async function dispatch(phone: Phone) {
  await phone.expectPage(BOARD)
  const card = await newOrder(phone, 'errand')
  await card.locator('header').click()
  await phone.pageButton('确认接单').click()
  await phone.page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await phone.pageButton('商家出餐').click()
}

/**
 * Ticks an entry before tapping the button, both within the same card.
 */
async function pickUp(phone: Phone) {
  await openTab(phone, '待取货')
  // The tab may hold cards without this button, so they are filtered by its text before the first
  // is taken.
  const card = phone.top.getByRole('article').filter({ hasText: '点击取货' }).first()
  await card.getByRole('checkbox').first().tap()
  await card.getByRole('button', { name: '点击取货' }).tap()
}

/**
 * The row looks for 修改备货, which belongs to the state after stocking, so three parcels are stocked
 * first.
 */
async function stock(phone: Phone) {
  await phone.pageButton('备货').tap()
  await phone.top.getByLabel('备货快递数量').fill('3')
  await phone.pageButton('确认备货').tap()
}

const STOCKING = 'package2/order/detail/stocking?id=49101'
const CODE = 'package/shop/table/detail/attribution'

// prettier-ignore
const lists: Case[] = [
  { address: BOARD, operation: 'appOrder', fields: ['yuye_list'], shows: '确认接单' },
  { address: BOARD, operation: 'appOrder', fields: ['list', 'yuye_list'], shows: /暂无|没有/ },
  { address: `${BOARD}?tab=1`, operation: 'estimatedFreight', fields: ['budget_judan_list', 'budget_judan'], reach: dispatch, shows: '商家自配' },
  { address: BOARD, account: 'rider', operation: 'riderAppOrder', fields: ['list'], shows: /暂无|没有/ },
  { address: BOARD, account: 'rider', operation: 'riderSamePickupList', fields: ['list'], reach: pickUp, shows: '拍照取货' },
  { address: STOCKING, account: 'station', operation: 'mergeRevOrder', fields: ['photos', 'list', 'show_list', 'zt_show_list', 'buyerphone'], reach: stock, shows: '修改备货' },
  { address: 'package/order/menu/index', operation: 'shopShowMenu', fields: ['det'], shows: '招牌砂锅粥' },
  { address: 'package/activity/discount/index/index', operation: 'shopGoodList', fields: ['det'], shows: '招牌砂锅粥' },
  { address: 'package/activity/groupPurchaseCoupon/setMeal/setMeal?id=703', operation: 'choicedDishesList', fields: ['choicedishes'], shows: /暂无|没有/ },
  { address: 'package/activity/groupPurchaseCoupon/setMeal/setMeal?id=703', operation: 'choicedDishesList', fields: ['choice', 'goodsid'], shows: '全部可用' },
  { address: 'package/shop/statistics/statistics', operation: 'shopGoodSales', fields: ['goods_list'], shows: '砂锅粥' },
  { address: 'package/shop/goods/detail/index?has_goods=1&id=101', operation: 'goodsInfo', fields: ['product_attr'], shows: '招牌砂锅粥' },
  { address: 'package/activity/lottery/index/create?id=801', operation: 'drawInfo', fields: ['reward_list', 'channel_ids'], shows: '确定/预览' },
  { address: 'package/activity/lottery/index/create?id=801', operation: 'clerkList', fields: ['coupon_data'], shows: '8.8元红包' },
  { address: 'package/activity/exclusive/index/index?id=704&type=1', operation: 'clerkList', fields: ['coupon_data'], shows: '选择用户UID' },
  { address: 'package/open/audit/index/index', account: 'reviewer', operation: 'examineList', fields: ['list'], shows: /暂无|没有/ },
  { address: 'package/open/train/index/index', operation: 'trainEnlist', fields: ['list'], shows: /暂无|没有/ },
  { address: 'package2/ucenter/guarantor/index/index', account: 'reviewer', operation: 'guaranteeList', fields: ['list'], shows: /暂无|没有/ },
  { address: 'package/ucenter/teacher/index/index', account: 'reviewer', operation: 'traineeList', fields: ['trainee', 'apply'], shows: '暂无学员' },
  { address: 'package/shop/info/index/index', operation: 'shopInfo', fields: ['labels', 'per_person'], shows: '柳巷18号' },
  { address: 'package/shop/info/setting/index', operation: 'shopInfo', fields: ['labels', 'per_person'], shows: '店铺名称' },
]

// The two ways in which a guard can fall short: a default misses null, and `??` misses "".
for (const row of lists)
  for (const nothing of [null, ''] as const)
    test(`${row.address}: ${row.fields.join(', ')} of ${row.operation} as ${JSON.stringify(nothing)}`, ({
      phone,
    }) => expectScreen(phone, row, nothing))

// prettier-ignore
const values: Case[] = [
  { address: BOARD, operation: 'appOrder', fields: ['allcost', 'buyerphone', 'order_num'], shows: '确认接单' },
  { address: 'package2/order/detail/index?id=49001', operation: 'orderDetail', fields: ['receive_name', 'discount_amount', 'pay_amount', 'allcost', 'money', 'username'], shows: '优惠金额' },
  { address: 'package/order/history/index', operation: 'appOrder', fields: ['buycode', 'people_number', 'allcost'], shows: '次下单' },
  { address: 'package/shop/info/index/index', operation: 'shopInfo', fields: ['min_range', 'limitcost', 'dabaofei', 'today_dine_rate'], shows: '起始公里数' },
  { address: 'package/shop/info/paySetup/index', operation: 'shopDineSelect', fields: ['2'], shows: '到店付款' },
  { address: `${CODE}?id=202&type=2`, operation: 'clerkCodeInfo', fields: ['stock_balance'], shows: '剩余存货余额' },
  { address: `${CODE}Log?id=202`, operation: 'externalCodeBalanceLog', fields: ['balance_before', 'balance_after'], shows: '外部买单原余额' },
]

// Null leaves the field in the answer and undefined removes it, and JavaScript would print either
// as a word when it is put into text. The title therefore shows the two as they would be spelled
// out.
for (const row of values)
  for (const nothing of [null, undefined])
    test(`${row.address}: ${row.fields.join(', ')} as ${nothing} are not spelled out`, ({ phone }) =>
      expectScreen(phone, row, nothing))

test('"" in place of the options of a dish, and of the vouchers of a paid bill', async ({ phone, page }) => {
  // gg holds the options and is an empty string here. Two portions at 4 make the sum of 8, which
  // the page shows as ￥8.00.
  const dish = { name: '白粥', img: '', cost: '4', count: 2, have_det: 1, gg: '' }
  const data = { list: [dish], sum: '8' }
  await phone.control('next', { operation: '/api/cart/shopCart', code: 200, data })
  await phone.signIn('owner', '/package/order/payment/index/index?shopId=1001')
  await expect(phone.top).toContainText('￥8.00')

  // The order has to be paid first, as the vouchers are looked for under the payment details.
  await phone.control('change', { order: 49001, set: { paystatus: 1 } })
  await blank(page, 'orderDetail', ['list'], '')
  await phone.open('/package2/order/detail/index?id=49001')
  // Nothing but white space may stand between the heading and 团购券.
  await expect(phone.top).toContainText(/收款信息\s*团购券/)
})

test('a label can be created where there are none yet', async ({ phone, page }) => {
  // The whole data part is null here, not a list within it, so the page has no object to read
  // from.
  await blank(page, 'reservationLabelList', ['data'], null)
  await phone.signIn('owner', `/${BOARD}?tab=2`)
  await phone.top.getByRole('button', { name: '更多' }).first().tap()
  await phone.pageButton('创建标签').tap()
  await expect(page.getByText('暂无创建标签')).toBeVisible()
})

test('a search for pickup points may find none', async ({ phone, page }) => {
  await blank(page, 'pickupList', ['data'], null)
  await phone.signIn('station', '/pages/ucenter/index/index')
  await phone.top.getByText('自提', { exact: true }).tap()
  await phone.press('申请分拣点', '从列表选择')
  await expect(page.getByText('没有找到自提点')).toBeVisible()
})

test('the text "0" says that there is no shop and no binding', async ({ phone }) => {
  // In JavaScript the text "0" counts as true, unlike the number 0. A plain check of the value
  // would take it for a shop number and for existing bindings.
  await phone.control('change', { member: 'newcomer', set: { shopid: '0', isweixin: '0', isalipay: '0' } })
  await phone.signIn('newcomer', '/pages/ucenter/index/index')
  await expect(phone.top).toContainText('店铺编号:—')
  await phone.open('/package/ucenter/setting/index/index')
  // One for each of the two bindings that were set to "0".
  await expect(phone.top.getByText('去绑定')).toHaveCount(2)
})

test('a date says that T+1 is open', async ({ phone }) => {
  // The setting holds a date here instead of 1, so a page that compares it with 1 would keep the
  // voucher campaign shut.
  await phone.control('change', { shop: 1001, set: { t1_pay: '2026-05-01' } })
  await phone.signIn('owner', '/package/activity/index/index')
  await phone.top.getByText('团购代金券').tap()
  await phone.expectPage('package/activity/voucher/index/index')
})

test('a balance is saved with an empty invitation code when the code has none', async ({ phone, page }) => {
  await blank(page, 'clerkCodeInfo', ['external_invitecode'], null)
  await phone.signIn('owner', `/${CODE}Log?id=202`)
  await phone.press('修改')
  await page.getByPlaceholder('请输入存货余额').fill('12')
  await phone.press('确定')
  // The body is compared whole: invitecode must be sent as an empty string, neither left out nor
  // turned into the word null.
  await expect
    .poll(() => phone.lastSent('/api/pos/saveExternalCode'))
    .toEqual({ id: '202', invitecode: '', stock_balance: '12' })
})

test('the sign-in page works without its settings', async ({ phone, page }) => {
  await blank(page, 'getLoginConfig', ['data'], null)
  // Awaited from before the page opens, or the response could pass unnoticed.
  const settings = page.waitForResponse(/getLoginConfig/)
  await phone.open('/pages/oauth/login/index/index')
  // Waits until the body has arrived too, so that the taps meet a page that has been given its
  // null settings.
  await (await settings).finished()
  await phone.top.getByRole('checkbox').tap()
  await phone.top.getByText('账号登录').tap()
  await expect(page.getByPlaceholder(/密码/)).toBeVisible()
})

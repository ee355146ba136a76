/*
 * Plays through the promotion pages against the sample backend: coupons from creation to
 * revocation, flash sales, delivery-fee reductions, lotteries, cash coupons and banners. The tests
 * fill in forms as a user would and compare the recorded requests, or what the page then shows,
 * with the typed values. `phone.control('next', …)` arranges a failed or slow answer, so it has to
 * come before the tap that causes the request. `NEW_ID` counts on a shop in which nothing has been
 * created yet.
 */
import { sampleOrderId } from '../demo/domains/orders/store'
import { expect, type Phone, test } from './app'

/** The id of the first thing that is created in a fresh sample shop. */
const NEW_ID = 900001

/**
 * Returns as soon as the code is confirmed, without waiting for an outcome, so it serves both a
 * code that is accepted and one that is refused.
 */
async function scan(phone: Phone, code: string) {
  await phone.open('/package/GroupCancellation/GroupCancellation')
  await phone.press('扫码核销')
  await phone.press('手动输入')
  await phone.page.getByRole('dialog').getByRole('textbox').fill(code)
  await phone.press('确定')
}

test('a coupon is created, sent, written off by its code, found among the records and revoked', async ({
  phone,
}) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/index/index')
  await phone.press('商家发券(免费领)')
  await top.getByLabel('优惠券抵扣金额').fill('7')
  await top.getByLabel('使用门槛').fill('66')
  await phone.press('确认创建')
  await phone.press('我的优惠')
  await expect(top.getByRole('listitem').first()).toContainText('满66减7元')

  await phone.control('approveCoupons')
  await phone.open(`/package/shop/activity/post/index?id=${sampleOrderId(({ status }) => status === 3)}`)
  await top.getByRole('article').filter({ hasText: '满66减7元' }).getByRole('button').click()
  await phone.press('确定')
  await expect(page.getByText('发送成功')).toBeVisible()

  // Gives 90000101&type=1. The coupon above is the first thing created here; creating anything
  // before it would change its id and break the code.
  const code = `${NEW_ID}01&type=1`
  await scan(phone, code)
  await top.getByLabel('桌号').fill('Z9')
  await phone.press('确认核销')
  await phone.expectPage('package2/order/detail/index')
  await expect(top.getByText('满66减7元')).toBeVisible()
  await scan(phone, code)
  await expect(page.getByText('该券已核销')).toBeVisible()

  await phone.press('用券核销记录')
  await top.getByPlaceholder('搜索记录').fill('Z9')
  await phone.press('搜索')
  // A list of one pattern also demands that exactly one record is found.
  await expect(top.getByRole('article')).toHaveText([/满66减7元/])
  await phone.press('撤销核销')
  await expect(top.getByText('取消核销')).toBeVisible()
  await expect(top.getByRole('button', { name: '撤销核销' })).toBeDisabled()
})

test('that one search found nothing is not said of the next one', async ({ phone, page }) => {
  await phone.signIn('owner', '/package/GroupCancellation/gropNotes')
  const word = phone.top.getByPlaceholder('搜索记录')
  const nothing = phone.top.getByText('暂无核销记录~')
  await word.fill('Z9')
  await word.press('Enter')
  await expect(nothing).toBeVisible()
  // A handler that neither answers nor continues leaves the request pending, so the page stays in
  // its loading state. Set any earlier, it would stall the first search too.
  await page.route('**/api/pos/couponDelList*', () => {})
  await word.fill('A06')
  await word.press('Enter')
  await expect(phone.top.getByText('加载中...')).toBeVisible()
  await expect(nothing).toBeHidden()
})

test('coupons ticked right after a removal join the flash sale', async ({ phone, page }) => {
  await phone.signIn('owner', '/package/activity/flashKilling/index/index')
  const sheet = page.getByRole('dialog')
  await phone.press('我已参与的活动', '全选')
  await phone.control('next', { operation: '/api/pos/choiceCrushedJuan', delay: 1500 })
  // Waiting starts before the tap, or the answer could be missed. The delay leaves time to tick a
  // coupon before the reloaded list arrives, and that tick has to survive it.
  const reloaded = page.waitForResponse(/choiceCrushedJuan\?type=1/)
  await phone.press('删除活动', /点击选择参加/)
  await sheet.getByRole('checkbox').first().tap()
  await reloaded
  await phone.press('确定')
  await phone.top.getByLabel('秒杀后实付').fill('1')
  await phone.top.getByLabel('每日数量').fill('5')
  await phone.press('参与活动')
  await expect(sheet.getByLabel('每日数量')).toHaveValue('5')
  const { set_list } = (await phone.lastSent('/api/pos/setCrushed'))!
  expect(JSON.parse(String(set_list))).toMatchObject([{ money: '1', num: '5' }])
})

test('a delivery-fee reduction is saved under its own way, with the times chosen for it', async ({
  phone,
}) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/deliveryFee/index/index')
  await top.getByText('我已阅读并同意').click()
  // Naming the method limits the failure to reading the settings, since the save uses the same
  // path. While they are unread, 确认创建 must not be offered.
  await phone.control('next', { operation: 'GET /api/pos/deliveryFee', status: 502 })
  await top.getByRole('tab', { name: '满减' }).click()
  await expect(top.getByText('网络加载失败')).toBeVisible()
  await expect(top.getByRole('button', { name: '确认创建' })).toBeHidden()

  await phone.press('点击刷新')
  await top.getByLabel('满', { exact: true }).fill('40')
  await top.getByLabel('减', { exact: true }).fill('2.5')
  await phone.press('生效时间')
  await phone.press('周六')
  await phone.press('完成')
  // 周六 was switched off and confirmed with 完成, so 6 is missing from the saved days. 周一 is tapped
  // here but left with the back key, so it stays: 1,2,3,4,5,7.
  await phone.press('生效时间')
  await phone.press('周一')
  await page.goBack()
  await phone.press('确认创建')
  await expect(page.getByText('保存成功')).toBeVisible()
  // Other requests may be recorded under this path too, so the save is looked for among them.
  expect(await phone.control('requests', { path: '/api/pos/deliveryFee' })).toContainEqual(
    expect.objectContaining({
      params: expect.objectContaining({
        delivery_way: 3,
        limitcontent: '40',
        controlcontent: '2.5',
        time_arr: { time_slot: 999, limittime: '1,2,3,4,5,7' },
      }),
    }),
  )
})

test('a lottery is edited, not created anew, when the channels cannot be read', async ({ phone }) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/lottery/index/index')
  await phone.control('next', { operation: '/api/pos/clerkList', status: 502 })
  await top.getByText('修改/预览').first().click()
  await top.getByLabel('活动名称').fill('五周年抽奖')
  await phone.press('添加')
  // An amount of 99999 with a quantity of 2 is more than the balance covers; the form stays open
  // for a smaller amount.
  await page.getByLabel('红包金额').fill('99999')
  await page.getByLabel('数量').fill('2')
  await phone.press('确定')
  await expect(page.getByText('结算卡余额不足')).toBeVisible()
  await phone.pause()
  await page.getByLabel('红包金额').fill('1')
  await phone.press('确定')
  await expect(top.getByText('1元红包')).toBeVisible()
  await phone.press('确定/预览')
  await phone.press('确定')
  await phone.expectPage('package/activity/lottery/index/index')
  await expect(top.getByRole('article').first()).toContainText('五周年抽奖')
  await expect(top.getByText('当前活动')).toContainText('17')
})

test('two coupons join the flash sale, each with its own price and options', async ({ phone }) => {
  const { page, top } = phone
  await phone.signIn('owner', '/package/activity/flashKilling/index/index')
  await phone.press('点击选择参加秒杀活动的券')
  // Ticked in this order, yet the form and the request put 招牌双人餐 first. Below, `first()` is
  // therefore that coupon and `last()` is 50元代金券, whose limit of 45.00 refuses 46 and empties the
  // field.
  for (const name of ['50元代金券', '招牌双人餐']) await page.getByRole('checkbox', { name }).click()
  await phone.press('确定')
  const prices = top.getByLabel('秒杀后实付')
  await prices.last().fill('46')
  await expect(page.getByText('不能大于原实付金额45.00')).toBeVisible()
  await expect(prices.last()).toHaveValue('')
  await prices.first().fill('49.9')
  await prices.last().fill('39')
  await top.getByLabel('每日数量').first().fill('20')
  await top.getByLabel('每日数量').last().fill('5')
  await phone.press('更多选项')
  await page.getByRole('switch', { name: '新客专享' }).click()
  await phone.press('确定', '参与活动')

  const joined = page.locator('.wm-popup', { hasText: '我参与的' })
  await expect(joined.getByRole('checkbox')).toHaveText(['招牌双人餐', '50元代金券', '粥&小菜 100%现熬'])
  await expect(joined.getByLabel('秒杀后实付').first()).toHaveValue('49.9')
  await expect(top.getByText('参与活动赢更多流量')).toBeVisible()
  const sent = await phone.sent('/api/pos/setCrushed')
  expect(sent).toEqual([{ set_list: expect.any(String) }])
  const ticked = { is_check: true, new_member_limit: 0, is_top: 0 }
  expect(JSON.parse(String(sent[0]!.set_list))).toEqual([
    { ...ticked, id: 703, name: '招牌双人餐', max: '68.00', money: '49.9', num: '20', is_new_member: 0 },
    { ...ticked, id: 710, name: '50元代金券', max: '45.00', money: '39', num: '5', is_new_member: 1 },
  ])

  await joined.getByLabel('秒杀后实付').nth(0).fill('48')
  await joined.getByLabel('秒杀后实付').nth(1).fill('38')
  await joined.getByRole('checkbox', { name: '粥&小菜 100%现熬' }).click()
  // A removal is refused as long as the typed prices 48 and 38 are unconfirmed.
  await phone.press('删除活动')
  await expect(page.getByText('请先确认修改')).toBeVisible()
  const confirm = joined.getByRole('button', { name: '确认修改' })
  // A confirmed row loses its button, so waiting for a count of 1 makes sure that `confirm` then
  // means the second row.
  await confirm.first().click()
  await expect(confirm).toHaveCount(1)
  await confirm.click()
  await expect(joined).toBeHidden()
  expect(await phone.sent('/api/pos/updateCrushed')).toMatchObject([{ money: '48' }, { money: '38' }])
})

test('a removal from the flash sale keeps a half-filled join', async ({ phone, page }) => {
  const coupon = page.getByRole('checkbox', { name: '招牌双人餐' })
  await phone.signIn('owner', '/package/activity/flashKilling/index/index')
  await phone.press(/点击选择参加/)
  await coupon.click()
  await phone.press('确定')
  await phone.top.getByLabel('秒杀后实付').fill('39')
  await phone.press('我已参与的活动', '全选', '删除活动', /点击选择参加/)
  // The removed coupon is back among those to choose from, unticked, while the earlier tick and
  // the price typed for it remain.
  await expect(page.getByRole('checkbox', { name: '粥&小菜 100%现熬' })).not.toBeChecked()
  await expect(coupon).toBeChecked()
  await expect(phone.top.getByLabel('秒杀后实付')).toHaveValue('39')
})

test('cash coupons are issued for the chosen time slot, split by hand, and listed', async ({ phone }) => {
  const { page, top } = phone
  await phone.signIn('owner3', '/package/activity/newStoreCashCoupon/index/index')
  await top.getByText('14:00-16:00').click()
  // The role is needed because a name matches in part, and 设置时间段发放数量 contains this one as well.
  await top.getByRole('textbox', { name: '发放数量' }).fill('10')
  await phone.press('设置时间段发放数量')
  const count = (name: string) => page.getByRole('group', { name }).getByLabel('数量')
  await count('上午').fill('2')
  // 2 and 5 make 7 of the 10 coupons, which is refused; 3 more for 下午 complete them.
  await count('中午').fill('5')
  await phone.press('确定')
  await expect(page.getByText('请先完成分配')).toBeVisible()
  await count('下午').fill('3')
  await phone.pause()
  await phone.press('确定')
  await top.getByLabel('发放面额').fill('6.5')
  await top.getByLabel('金额限制').fill('40')
  await top.getByRole('switch', { name: '是否需要预约使用' }).click()
  await phone.press('立即发放')
  await expect(page.getByText('发放成功')).toBeVisible()
  expect(await phone.sent('/api/pos/cashCouponAdd')).toEqual([
    {
      shopid: 1002,
      quannum: '10',
      quannum1: 0,
      morning_num: '2',
      noon_num: '5',
      night_num: '3',
      cost: '6.5',
      limitcost: '40',
      cash_type: '2',
      yxtime: 7,
      is_reserve: 1,
    },
  ])

  await top.getByText('我发放的').click()
  await expect(top.getByRole('listitem')).toHaveText([/6\.5.*满40元可用.*14:00-16:00.*共发放10张/])
})

// Both switches go through the same steps; `then` lists what has to be pressed after the button,
// and an empty list presses nothing more.
for (const { name, path, operation, button, then } of [
  {
    name: 'a lottery',
    path: '/package/activity/lottery/index/index',
    operation: '/api/pos/shopDrawArrive',
    button: '上架',
    then: ['确定'],
  },
  {
    name: 'a banner',
    path: '/package/shop/info/setting/platform-banner',
    operation: '/api/pos/shopBannerSet',
    button: '启用',
    then: [],
  },
])
  test(`${name} that another phone has switched on meanwhile is not switched off`, async ({
    phone,
    page,
  }) => {
    await phone.signIn('owner', path)
    // The first attempt is refused, so its request is recorded without switching anything on and
    // can be repeated below as the other phone's.
    await phone.control('next', { operation, code: 400, msg: '系统繁忙' })
    const switchOn = async () => {
      await phone.pageButton(button).first().click()
      await phone.press(...then)
    }
    await switchOn()
    await expect(page.getByText('系统繁忙')).toBeVisible()

    const data = await phone.lastSent(operation)
    const headers = { 'api-key': 'demo-10001' }
    // Sent outside the page, so the page goes on showing the old state. The operation ending in
    // Set takes a POST body, the other a GET query.
    await (operation.endsWith('Set')
      ? page.request.post(phone.url + operation, { data, headers })
      : page.request.get(phone.url + operation, { params: data as { id: string }, headers }))
    await phone.pause()
    await switchOn()
    await expect(page.getByText('状态已变化，请确认后再操作')).toBeVisible()
    expect(await phone.sent(operation)).toHaveLength(2)
  })

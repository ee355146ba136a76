/*
 * Follows money through the screens of an owner: binding a card, withdrawing, and reading balance,
 * flow and turnover. The first two tests compare the amount typed with the request that was sent,
 * and the first also with the balance and the lists shown afterwards. The later ones make the
 * server refuse or fail a read through phone.control, and check that old figures vanish while the
 * buttons stay. Such a prepared answer goes to the next request of its operation, so it is set
 * just before the step that makes that request.
 */
import { expect, test } from './app'

const CARD = 'package/shop/voucherBalance/voucherBalance'
const WITHDRAW = 'package2/ucenter/account/withdraw/index'

test('an owner binds a card and withdraws to it at once; balance, flow and record agree', async ({
  phone,
}) => {
  const { page } = phone
  await phone.signIn('owner', `/${CARD}`)
  const balance = page.getByText('结算卡余额（元）').locator('+ p')
  // Reckoned in hundredths, where 1234 stands for the 12.34 withdrawn below: 100.50 gives 10050 -
  // 1234 = 8816, thus 88.16. Rounding is needed because a product such as 1.15 * 100 falls just
  // short of 115. The balance has to be read before the withdrawal.
  const after = ((Math.round(Number(await balance.innerText()) * 100) - 1234) / 100).toFixed(2)

  await phone.press('提现')
  await phone.press('请选择提现方式')
  await phone.press('绑定新卡提现')
  await page.getByLabel('持卡人').fill('周敏')
  await page.getByLabel('卡号').fill('6222000011117777')
  await page.getByLabel('手机号').fill('13800001111')
  await page.getByLabel('银行列表').click()
  await phone.press('确定')
  await page.getByLabel('开户行').click()
  // The bank list before it has a 确定 too, so the region picker must be there before the next
  // press.
  await expect(page.getByText('选择开户地区')).toBeVisible()
  await phone.press('确定')
  await page.getByPlaceholder('输入开户行名称关键字').fill('青石')
  await phone.press('搜索')
  await phone.press(/青石支行/)
  await page.getByText('同意《用户协议》').click()
  await phone.press('下一步')

  await phone.press('获取验证码')
  await expect(page.getByText(/请\d+秒后再试/)).toBeVisible()
  await page.getByPlaceholder('填写验证码').fill('123456')
  await phone.press('下一步')
  await phone.press('完成')
  await phone.expectPage(WITHDRAW)
  await phone.press('请选择提现方式')
  // 7777 are the last four digits of the number typed above, which picks out the new card.
  await phone.press(/青石支行\(尾号7777\)/)
  await page.getByPlaceholder('请输入金额').fill('12.34')
  // The withdrawal itself succeeds, but the next read of the flow fails. The card page must then
  // hide its balance rather than show the one from before, until a refresh brings the new figure.
  await phone.control('next', { operation: '/api/pos/shopCostLog', status: 502 })
  await phone.press('确认提现')

  await phone.expectPage(CARD)
  await expect(balance).toBeHidden()
  await phone.press('点击刷新')
  await expect(balance).toHaveText(after)
  await expect(phone.top.getByRole('listitem').first()).toContainText('-12.34')
  await phone.press('提现')
  await phone.press('提现记录')
  // The s flag lets the dot cross a line break between the amount and the state.
  await expect(phone.top.getByRole('article').first()).toContainText(/￥12\.34.*处理中/s)
  expect(await phone.sent('/api/payment/master_withdraw')).toMatchObject([{ amount: 12.34, bank_id: 3 }])

  expect(await phone.sent('/api/dr/bankAdd')).toEqual([
    {
      name: '周敏',
      cardNumber: '6222000011117777',
      bank_name: expect.stringContaining('青石支行'),
      bank_code: expect.stringMatching(/^\d+$/),
      phone: '13800001111',
      code: '123456',
    },
  ])
  // Looking for the first four digits also finds a shortened card number in either storage.
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain('6222')
})

test('a withdrawal reaches the chosen card after another is deleted, once for a double tap', async ({
  phone,
}) => {
  const { page } = phone
  await phone.signIn('owner', `/${CARD}`)
  await phone.press('提现')
  await phone.press('请选择提现方式')
  await phone.press(/^临江农商银行/)
  // The first tap chose this card and the field now bears its name, so the second opens the list
  // again.
  await phone.press(/^临江农商银行/)
  await phone.press('管理')
  await phone.press(/^删除江城银行/)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('尾号6021')).toHaveCount(0)
  await phone.press('取消')
  await page.getByPlaceholder('请输入金额').fill('12.34')
  // Both taps of the double tap may reach the button, yet the list below allows one request.
  await phone.top.getByRole('button', { name: '确认提现' }).dblclick()

  await phone.expectPage(CARD)
  // The card that was chosen must survive the deletion of the other. A choice kept by its place in
  // the list could now point elsewhere, which bank_id would show.
  expect(await phone.sent('/api/payment/master_withdraw')).toEqual([
    { amount: 12.34, bank_id: 2, master_type: 4, pageType: '0' },
  ])
})

test('report and statistics show the same turnover, and a cancelled custom period keeps the former', async ({
  phone,
}) => {
  const { page } = phone
  await phone.signIn('owner', '/package/shop/businessReport/index')
  await page.getByRole('tab', { name: '7天' }).click()
  const actual = await page.getByRole('heading', { name: '7天实收' }).locator('+ div').innerText()

  await phone.open('/package/shop/statistics/statistics')
  const week = page.getByRole('tab', { name: '7天' }).first()
  await week.click()
  // The report writes the sign before the number and the statistics do not, so ￥88.00 is compared
  // as 88.00.
  await expect(page.getByText('营业额（元）').locator('+ p')).toHaveText(actual.replace('￥', '').trim())
  await page.getByRole('tab', { name: '自定义时间' }).first().click()
  await phone.press('取消')
  // Cancelling must leave 7天 selected, although the tab for a custom period was tapped after it.
  await expect(week).toHaveAttribute('aria-selected', 'true')
})

// In each row, figure is a text that needs a loaded answer, and buttons are the controls that must
// outlast a refusal.
for (const { path, operation, figure, buttons } of [
  { path: CARD, operation: 'shopCostLog', figure: /结算卡总收\s*￥\d/, buttons: ['提现', '明细'] },
  {
    path: 'package/shop/statistics/statistics',
    operation: 'shopGoodSales',
    figure: '营业额（元）',
    buttons: ['未备货'],
  },
]) {
  test(`a refused period takes away the figures, but not the controls: ${path}`, async ({ phone }) => {
    const { top } = phone
    await phone.signIn('owner', `/${path}`)
    await expect(top.getByText(figure)).toBeVisible()
    // The refusal is set only after the figure has shown, so that the first load does not use it
    // up.
    await phone.control('next', { operation: `/api/pos/${operation}`, code: 400, msg: '时间范围过大' })
    await top.getByRole('tab', { name: '30天' }).last().click()
    await expect(phone.pageButton('点击刷新')).toBeVisible()
    await expect(top.getByText(figure)).toBeHidden()
    for (const name of buttons) await expect(phone.pageButton(name)).toBeVisible()

    // The refusal was for one request, so another period has to bring the figures back and take
    // the refresh button away.
    await top.getByRole('tab', { name: '7天' }).last().click()
    await expect(top.getByText(figure)).toBeVisible()
    await expect(phone.pageButton('点击刷新')).toBeHidden()
  })
}

test('the balance follows a withdrawal that was begun under a refused period', async ({ phone }) => {
  const operation = '/api/pos/shopCostLog'
  await phone.signIn('owner', `/${CARD}`)
  await expect(phone.pageButton('提现')).toBeVisible()
  await phone.control('next', { operation, code: 400, msg: '时间范围过大' })
  await phone.top.getByRole('tab', { name: '30天' }).click()
  await expect(phone.pageButton('点击刷新')).toBeVisible()
  await phone.press('提现')
  await phone.expectPage(WITHDRAW)

  // No withdrawal is sent here. The prepared 7.50 stands in for the changed balance, and seeing it
  // proves that the page reads again on return, for 今日 and not for the refused period.
  await phone.control('next', { operation, code: 200, data: { seame_day: '7.50', current_amount: '0.00' } })
  await phone.page.goBack()
  await expect(phone.top.getByText('7.50')).toBeVisible()
  await expect(phone.top.getByRole('tab', { name: '今日' })).toHaveAttribute('aria-selected', 'true')
})

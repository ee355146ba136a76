/*
 * Signs in as a station on one page after another and checks two sides of each action: what the
 * screen shows and what was sent to the server, read back through `phone.sent` and
 * `phone.lastSent`. Several tests then open the same page or popup again, to prove that the values
 * were stored and not merely left on screen. Locators are looked up afresh at each use, so one
 * constant can serve before and after a popup or a reload.
 */
import { expect, test } from './app'

/**
 * Has no leading slash, the form `expectPage` is given; `signIn` gets the slash and the query
 * added.
 */
const DETAIL = 'package2/order/detail/stocking'

test('a station stocks a reservation from its detail, together with an earlier one', async ({
  phone,
  page,
}) => {
  await phone.signIn('station', `/${DETAIL}?id=49101`)
  await phone.pageButton('备货').tap()
  await phone.top.getByLabel('备货快递数量').fill('1')
  await phone.top.getByPlaceholder('请输入货架号').fill('C-03')
  // Enter sends nothing: the count can still be corrected.
  await page.keyboard.press('Enter')
  await phone.top.getByLabel('备货快递数量').fill('3')
  await phone.pageButton('确认备货').tap()
  // The first confirmation only leads to the merged count: 3 were typed and 5 are shown, so the
  // earlier order brings 2. The second tap on the same button completes the stocking.
  await expect(phone.top.getByLabel('合并后包裹数量')).toHaveValue('5')
  await phone.pageButton('确认备货').tap()

  await phone.expectPage(DETAIL)
  await expect(phone.pageButton('修改备货')).toBeVisible()
  await expect(phone.top).toContainText(/合并订单\s*货架号 C-03/)
  await expect(phone.top).toContainText('快递 5')
  expect(await page.evaluate(() => localStorage.getItem('stocking_post_confirm_data'))).toBeNull()

  // The order that was taken in can only be read.
  await phone.top.getByRole('button', { name: /49102/ }).tap()
  // Must come before the count of zero, which would also pass on a page that has not drawn its
  // buttons yet.
  await expect(phone.top).toContainText('已合并')
  await expect(phone.pageButton('修改备货')).toHaveCount(0)
})

test('a station applies as a sorting point and finds its settings again', async ({ phone, page }) => {
  await phone.signIn('station', '/pages/ucenter/index/index')
  // Means whichever popup is last in the document at the moment of use, so it follows the flow
  // when another one opens on top.
  const popup = page.locator('.wm-popup').last()
  const press = (name: string) => popup.getByRole('button', { name, exact: true }).first().tap()

  await phone.top.getByText('自提', { exact: true }).tap()
  await press('申请分拣点')
  await popup.getByLabel('分拣点编号').fill('12')
  // `press` takes the first match, and a confirmed time no longer reads `--:--:--`, so the second
  // round reaches the other end of the range. Both are confirmed unchanged, which gives
  // 00:00:00-00:00:00.
  for (let side = 0; side < 2; side++) {
    await press('--:--:--')
    await press('确定')
  }
  await press('从列表选择')
  await popup.getByPlaceholder('输入自提点ID或者名称关键词搜索').fill('学府')
  await page.keyboard.press('Enter')
  // Waits until the search has narrowed the list to one row; `press` would otherwise take the
  // first row of the full list.
  await expect(popup.getByRole('button', { name: '选择', exact: true })).toHaveCount(1)
  await press('选择')
  await press('确认')
  // Starts listening before the tap, because a response that arrives earlier than the call is
  // missed. Awaiting it below lets the settings be read again before the popup is reopened.
  const memberRead = page.waitForResponse(/posMember/)
  await press('申请成为分拣点')
  await memberRead
  await expect(popup).toHaveCount(0)
  expect(await phone.lastSent('/api/oneself/sortingSettled')).toEqual({
    sorting_num: '12',
    delivery_time: '00:00:00-00:00:00',
    pickup_points: '2003',
    switch: 1,
  })

  await phone.top.getByText('自提', { exact: true }).tap()
  await press('修改分拣点')
  await expect(popup).toContainText('学府雅居自提点')
})

test('the link of the door page is copied by a tap of its own, as an iPhone demands', async ({
  phone,
  page,
}) => {
  // Has to be registered before `signIn`, as it only affects documents loaded afterwards.
  await page.addInitScript(() => {
    let isTapped = false
    const tap = () => {
      isTapped = true
      // Ends the permission in a later task. A copy made directly in the click handler succeeds,
      // while one made after a wait for the network is rejected.
      setTimeout(() => (isTapped = false))
    }
    // Listens in the capture phase, so the flag is set before the page's own click handlers run.
    addEventListener('click', tap, true)
    document.execCommand = () => false
    navigator.clipboard.writeText = () => (isTapped ? Promise.resolve() : Promise.reject(new Error('no tap')))
  })
  await phone.signIn('station', '/package2/pickUpPackage/index?type=mjm')
  await phone.press('点击复制开门页面链接', '复制')
  await expect(page.getByText('已复制')).toBeVisible()
})

test('neither a cancelled entry nor a refused save changes the door', async ({ phone, page }) => {
  await phone.signIn('station', '/package2/pickUpPackage/index?type=mjm')
  const popup = page.locator('.wm-popup')
  await phone.pageButton('录入链接').tap()
  await popup.getByRole('button', { name: '录入链接' }).tap()
  await popup.getByPlaceholder('在此处粘贴链接').fill('https://door.example/7')
  await popup.getByRole('button', { name: '取消' }).tap()

  // Prepares the refusal before the tap that triggers the request.
  await phone.control('next', { operation: '/api/pos/openDoorSet', msg: '门禁离线' })
  await phone.pageButton('加').tap()
  await expect(page.getByText('门禁离线')).toBeVisible()
  await expect(phone.top.getByLabel('开门距离', { exact: true })).toHaveValue('50')
  await phone.pageButton('减').tap()
  // Polls, since the tap can return before its request is recorded. 49 is 50 less 1; had the
  // refused step to 51 been kept, 50 would be sent. The empty link shows that the cancelled text
  // was dropped.
  await expect
    .poll(() => phone.lastSent('/api/pos/openDoorSet'))
    .toEqual({
      door_open_time: '07:30:00|22:00:00',
      open_distance: '49',
      open_door_link: '',
      door_dno: 'MJ20318',
    })
})

test('a station saves its first reservation settings, and finds them after a reload', async ({
  phone,
  page,
}) => {
  const { top } = phone
  await phone.signIn('station', '/package2/ucenter/reserve/setUp/index')
  for (const name of ['开启预约取件', '开启赠送次数', '开启预约代送'])
    await top.getByRole('switch', { name }).tap()
  // The same day names occur more than once, so `first` and `last` pick different groups. The tap
  // on 周六 leaves that day unpressed, as the check after the reload shows.
  await phone.pageButton('周日').first().tap()
  await phone.pageButton('周六').last().tap()
  // A window without times is left out.
  await phone.pageButton('添加时间段').first().tap()
  // Keyed by the accessible name of each field, so the same table fills the form and checks it
  // after the reload.
  const texts = {
    获得金额: '9.5',
    赠送次数: '2',
    每组取件订单包裹数: '3',
    每组取件订单服务费: '1',
    每组取件订单超出服务费: '2',
    消费记录天数: '15',
    开通包月预扣: '30',
    每组代送订单包裹数: '4',
    代送预扣费: '6',
    自定义派送要求: '大件请提前联系',
  }
  // Without `exact`, a name would also match any longer name that contains it.
  const field = (name: string) => top.getByRole('textbox', { name, exact: true })
  for (const [name, text] of Object.entries(texts)) await field(name).fill(text)
  await phone.press('确定')
  await expect(page.getByText('保存成功')).toBeVisible()
  // Comparing the whole list also proves that one press sent one request. Fields left alone go out
  // as empty strings, as in `['4', '', '']`.
  expect(await phone.sent('/api/pos/scheduledSet')).toEqual([
    {
      is_scheduled: 1,
      is_scheduled_rev: 1,
      is_gift: 1,
      gift_money: '9.5',
      gift_number: '2',
      scheduled_require: '大件请提前联系',
      package_monthly: 0,
      new_user_monthly_number: 0,
      reservation_door_monthly: 0,
      reservation_door_monthly_number: '30',
      parcel_chargeback_setting: ['3', '1', '2'],
      door_parcel_chargeback_setting: ['4', '', ''],
      withholding_fee: '',
      door_withholding_fee: '6',
      arrears_amount: ['3', '15'],
      appointment_time: ['08:00-20:00'],
      appointment_not_time: [2],
      reservation_appointment_time: ['19:00-21:30'],
      reservation_appointment_not_time: [3],
    },
  ])

  await page.reload()
  for (const [name, text] of Object.entries(texts)) await expect(field(name)).toHaveValue(text)
  await expect(top.getByRole('button', { pressed: true })).toHaveText(['周日', '节假日前几日'])
})

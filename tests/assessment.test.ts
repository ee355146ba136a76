/*
 * Walks through the assessment pages in a browser: an applicant's written test, a trainer's
 * requests, a reviewer's orders, a clerk's change and guarantees of points. A test signs in on its
 * `phone`, opens the page by its address and taps as a user would. What the backend received is
 * then read back with `phone.sent` and compared as a whole list, so a request sent twice fails as
 * surely as a missing one. Ids and sums come from the sample data, which is new for each test.
 */
import type { Route } from '@playwright/test'
import { expect, type Phone, test } from './app'

/**
 * Answers the question on screen. The button for the next step shows that the answer was taken,
 * and the pause keeps the caller's next tap from counting as half of a double tap.
 */
async function answer(phone: Phone, option: string) {
  await phone.top.getByRole('radio', { name: option, exact: true }).tap()
  await phone.button('提交').tap()
  await expect(phone.top.getByRole('button', { name: /下一题|交卷/ })).toBeVisible()
  await phone.pause()
}

test('an applicant resumes the written test, passes it and applies for the trainer interview', async ({
  phone,
  page,
}) => {
  await phone.signIn('owner', '/package/open/examine/index/index')
  // A locator is looked up again at each use, so `stage` still works after the test has left the
  // list and come back.
  const stage = (title: string) => phone.top.getByRole('article').filter({ hasText: title })
  const apply = (title: string) => stage(title).getByRole('button', { name: '我要申请' }).tap()
  await apply('及格分数')
  await answer(phone, '驾驶证')
  await expect(phone.top.getByText('答案错误')).toBeVisible()
  await phone.button('返回').tap()

  // Questions 102 to 108 are answered elsewhere meanwhile; each id ends in the place of the correct option.
  const elsewhere = [1021, 1032, 1040, 1051, 1062, 1070, 1081]
  for (const option of elsewhere) {
    // An option's id is its question's id with one more digit: 1021 belongs to question 102.
    const params = { type: 0, problem_id: Math.floor(option / 10), answer_id: option }
    await page.request.get(`${phone.url}/api/examine/choiceMultiple`, {
      params,
      headers: { 'api-key': 'demo-10001' },
    })
  }
  // Question 101 was answered here and 102 to 108 elsewhere, so the test must resume at 109.
  await apply('及格分数')
  await answer(phone, '不通过')
  await phone.button('下一题').tap()
  await answer(phone, '拒绝并报告平台')
  await phone.button('完成作答，交卷！').tap()
  await expect(stage('及格分数')).toContainText('已通过')
  // The ten answers in the order of their questions, as `101:1012;102:1021;…;110:1100`. The first
  // is the wrong one from above: it is handed in as it was given, and the test is passed all the
  // same.
  const choice = [1012, ...elsewhere, 1092, 1100]
    .map((option) => `${Math.floor(option / 10)}:${option}`)
    .join(';')
  expect(await phone.sent('/api/examine/choiceAnswer')).toEqual([{ choice, type: '0', audit_id: '0' }])

  await apply('培训老师')
  await phone.button('确认提交').tap()
  await phone.button('查看申请').tap()
  await expect(phone.top.getByText('等待审核员确认')).toBeVisible()
})

test('a trainer answers the next request while the list is read again, and none twice', async ({
  phone,
  page,
}) => {
  await phone.signIn('reviewer', '/package/ucenter/teacher/index/index')
  const agree = phone.pageButton('同意')
  await expect(agree).toHaveCount(2)
  const reloads: Route[] = []
  // Keeps the readings unanswered, so that the old list stays on screen during the taps.
  await page.route(/traineeList/, (route) => void reloads.push(route))
  // The second tap hits the request that was just answered, whose row is still there, and must
  // send nothing. The third answers the other request without waiting for the first reading. Three
  // taps thus make two answers and two readings.
  for (const position of [0, 0, 1]) await agree.nth(position).tap()
  await expect.poll(() => reloads.length).toBe(2)
  await page.unroute(/traineeList/)
  await expect(agree).toHaveCount(0)
  expect(await phone.sent('/api/temporary/reviewApply')).toHaveLength(2)
})

test('a reviewer hands on, passes and fails orders, each exactly once', async ({ phone, page }) => {
  await phone.signIn('reviewer', '/package/open/audit/index/index')
  const card = (id: number) => phone.top.getByRole('article').filter({ hasText: `审核单号：${id}` })
  await card(7002).getByRole('button', { name: '转移审核单' }).tap()
  await expect(card(7002)).toHaveCount(0)

  await card(7003).tap()
  await page.getByRole('checkbox', { name: '下次不再提醒' }).tap()
  await phone.button('确定').tap()
  await phone.top.getByRole('switch', { name: '团购权限' }).tap()
  await expect(phone.top.getByRole('switch', { name: '团购权限' })).toBeChecked()
  // Looked at within the page, since it closes two seconds after the decision.
  const isFailLocked = await phone.top
    .getByRole('button', { name: '通过', exact: true })
    .evaluate(async (pass: HTMLButtonElement) => {
      // Both clicks come in one go, before the page can draw a disabled button, so the app itself
      // has to drop the second. One frame later the button beside it must be locked too, or the
      // opposite decision could still follow.
      pass.click()
      pass.click()
      await new Promise(requestAnimationFrame)
      return pass.previousElementSibling!.matches(':disabled')
    })
  expect(isFailLocked).toBe(true)

  await card(7001).tap()
  await phone.top.getByPlaceholder('请输入备注内容').fill('照片模糊')
  // Opening and closing this popup must not lose the note, which is expected below as the
  // suggested reason.
  await phone.button('扣除积分').tap()
  await phone.button('收起弹窗').tap({ position: { x: 10, y: 10 } })
  await phone.button('不通过').tap()
  await expect(page.getByRole('textbox', { name: '不通过原因' })).toHaveValue('照片模糊')
  await phone.button('确定').tap()
  await phone.top.getByRole('tab', { name: '已完成' }).tap()
  await expect(card(7001)).toBeVisible()
  await expect(card(7003)).toBeVisible()
  await phone.button('筛选(全部)').tap()
  await page.locator('.wm-popup').getByText('个人资料审核').tap()
  await phone.button('确定').tap()
  // A list of patterns asks for exactly these cards in this order, so 7003, visible a moment ago,
  // must be gone with the filter.
  await expect(phone.top.getByRole('article')).toHaveText([/7001/, /7035/])
  expect(await phone.sent('/api/examine/examineOperation')).toEqual([
    { id: '7003', switch: '1', opertype: '5' },
  ])
  // `adopt` is 2 for a pass and 1 for a failure. The single entry for 7003 shows that the second
  // click sent nothing.
  expect(await phone.sent('/api/examine/checkerResult')).toEqual([
    { id: '7003', adopt: '2', note: '' },
    { id: '7001', adopt: '1', note: '照片模糊' },
  ])
})

test("an owner accepts a clerk's change from the list, but not from a link", async ({ phone }) => {
  // This text travels in the address, so it need not match the change that is stored under 803.
  // The page may show it, but must not offer to agree to it.
  const forged = { id: 803, uid: 10005, status: 0, type: 2, msg: '无害的修改' }
  const query = new URLSearchParams({ id: '803', current: '4', item: JSON.stringify(forged) })
  await phone.signIn('owner', `/package/ucenter/reviewDetails/reviewDetails?${query}`)
  await expect(phone.top.getByText('无害的修改')).toBeVisible()
  await expect(phone.top.getByRole('button', { name: '同意' })).toHaveCount(0)

  await phone.open('/package/ucenter/Audit/Audit')
  await phone.button('再等等').tap()
  await phone.top.getByRole('tab', { name: '店员审核' }).tap()
  const request = phone.top.getByRole('article').first()
  await request.getByText('待审核').tap()
  // Unencoded, `&` would end a parameter and `#` the whole query, so these characters show that
  // the text arrives complete.
  await expect(phone.top.getByText('晓燕 & 前台#1')).toBeVisible()
  // A refusal leads back to the list, where the change still waits.
  await phone.control('next', { operation: '/api/examine/examineClerk', msg: '系统繁忙' })
  await phone.button('拒绝').tap()
  await request.getByText('待审核').tap()
  await phone.button('同意').tap()
  await phone.button('确定').tap()
  await expect(request).toContainText('已完成')
  // The last request only, since the failed refusal went to the same path. Here status 2 agrees,
  // whereas in `reviewApply` 1 agrees and 2 refuses.
  expect(await phone.lastSent('/api/examine/examineClerk')).toEqual({ id: 801, status: 2 })
})

test('a trainer refuses one request and agrees to another, whose member becomes a trainee', async ({
  phone,
}) => {
  await phone.signIn('reviewer', '/package/ucenter/teacher/index/index')
  await phone.pageButton('拒绝').last().tap()
  await expect(phone.page.getByText('提交成功')).toBeVisible()
  // The refused request has to leave before the next tap: `pageButton` does not pick among several
  // matches, and with two 同意 buttons the tap would fail.
  await expect(phone.top).not.toContainText('李秀兰')
  await phone.pageButton('同意').tap()
  await expect(phone.top).not.toContainText('申请列表')
  await expect(phone.top.getByRole('listitem').first()).toContainText('王海涛')
  expect(await phone.sent('/api/temporary/reviewApply')).toEqual([
    { id: '902', status: '2' },
    { id: '901', status: '1' },
  ])
})

test('a guarantee is given after a refusal, and shows in the points and the list', async ({
  phone,
  page,
}) => {
  await phone.signIn('reviewer', '/package2/ucenter/guarantor/index/index')
  await expect(phone.top).toContainText(/剩余担保积分\s*400\s*总担保积分：1000/)
  await phone.press('新增担保人')
  await page.getByPlaceholder('请输入需要担保人的ID').fill('10001')
  // One point more than the 400 that are left.
  await page.getByPlaceholder('请输入担保积分').fill('401')
  await page.getByText('次', { exact: true }).tap()
  await phone.press('确定')
  await expect(page.getByText('剩余担保积分不足')).toBeVisible()
  // The next 确定 is on the same spot and must not pass for a double tap.
  await phone.pause()

  await page.getByPlaceholder('请输入担保积分').fill('80.5')
  await phone.press('确定')
  // 400 - 80.5 = 319.5, so the refused 401 has taken nothing and fractions are kept.
  await expect(phone.top).toContainText(/剩余担保积分\s*319\.5\s*总担保积分：1000/)
  await expect(phone.top.getByRole('listitem').first()).toHaveText(/被担保人 10001\s*保积分：80\.5/)
  await expect(page.getByPlaceholder('请输入担保积分')).toBeHidden()
  // The excessive score is sent as well: it is the backend that refuses it, not the form.
  expect(await phone.sent('/api/examine/guaranteeToUid')).toEqual([
    { uid: '10001', score: '401', main_lesser: '1' },
    { uid: '10001', score: '80.5', main_lesser: '1' },
  ])
})

test('after a step on an order, the mask stands until the order has been read again', async ({
  phone,
  page,
}) => {
  await phone.signIn('reviewer', '/package/open/audit/detail/detail?id=7009')
  const sendBack = phone.pageButton('重审')
  await expect(sendBack).toHaveCount(2)
  const mask = page.locator('.notice.loading')
  const readings: Route[] = []
  // Set only after both buttons are there, so the page's first reading is over and the one caught
  // here follows the step. Until it continues, the mask has to stay.
  await page.route(/examineDetail/, (route) => void readings.push(route))
  await sendBack.first().tap()
  await expect.poll(() => readings.length).toBe(1)
  await expect(mask).toBeVisible()
  await readings[0]!.continue()
  await expect(sendBack).toHaveCount(1)
  await expect(mask).toBeHidden()
})

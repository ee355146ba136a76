/*
 * Checks who receives taps and keys while something lies over the page. A message gives the page
 * back after a moment even while it still shows, whereas a dialog or input window takes the focus.
 */
import { expect, test } from './app'

test('a message holds taps back for a moment only', async ({ phone, page }) => {
  await page.clock.install()
  await phone.signIn('owner', '/package/ucenter/setting/password/index')
  await phone.expectPage('package/ucenter/setting/password/index')
  // With the clock stopped, the message stays.
  await page.clock.pauseAt(Date.now() + 60_000)
  await phone.top.getByRole('button', { name: '确认修改' }).tap()
  await expect(page.getByText('请输入当前密码')).toBeVisible()
  await phone.top.getByPlaceholder('原密码').tap()
  await expect(phone.top.getByPlaceholder('原密码')).toBeFocused()
  // The message is still there, so the field got its focus beneath it and not after it.
  await expect(page.getByText('请输入当前密码')).toBeVisible()
})

test('a dialog takes the keyboard from the page behind it', async ({ phone, page }) => {
  await phone.signIn('reviewer', '/package/ucenter/teacher/index/index')
  await phone.pageButton('解除').first().click()
  await expect(page.getByRole('dialog')).toBeFocused()

  await phone.open('/package/GroupCancellation/GroupCancellation')
  await phone.press(/扫码核销/, '手动输入')
  await expect(page.locator('.modal input')).toBeFocused()
})

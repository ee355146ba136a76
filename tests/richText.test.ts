/*
 * Shows an agreement text full of active content in the app and checks that only harmless markup
 * is left.
 */
import { expect, test } from './app'

/**
 * Each piece that could run a script writes its own word to `window.hacked`, so a failure names
 * the culprit.
 */
const content = `
  <h1 style="color: red">协议</h1>
  <script>window.hacked = 'script'</script>
  <img src="/missing.png" onerror="window.hacked = 'picture'">
  <a href="javascript:window.hacked = 'link'">危险</a>
  <a href="https://example.com/">说明</a>
  <form action="/steal"><input name="password"></form>
  <iframe src="/"></iframe>`

test('a text from the backend cannot act in the app', async ({ phone, page }) => {
  await page.route('**/api/getTreatyDetail*', (route) =>
    route.fulfill({ json: { code: 200, msg: '', data: { title: '', content } } }),
  )
  await phone.open()
  await page.getByText('《入驻协议，隐私协议，达人协议》').click()
  const text = page.locator('.wm-rich-text')
  // Plain formatting has to survive the cleaning.
  await expect(text.locator('h1')).toHaveCSS('color', 'rgb(255, 0, 0)')
  await expect(text.locator('script, iframe, form, input, [onerror]')).toHaveCount(0)
  await expect(text.getByText('危险')).not.toHaveAttribute('href')
  await expect(text.getByText('说明')).toHaveAttribute('target', '_blank')
  expect(await page.evaluate('window.hacked')).toBeUndefined()
})

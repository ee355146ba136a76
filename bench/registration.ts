/*
 * Types an address into one field of the bank registration, a letter per frame, and reports the
 * longest frame in whole frames. The three passes share one page, so the text in the field keeps
 * growing.
 */
import type { Browser } from '@playwright/test'
import { framesIn, openPhone, signIn } from './browser'
import type { Measure } from './run'

/** The longest frame while typing in the filled bank registration, the app's longest form. */
export async function measureRegistration(browser: Browser, url: string): Promise<Measure[]> {
  const { page, slowDown, close } = await openPhone(browser)
  await signIn(page, url, 'owner', '/package2/shop/applyNetSign/applyNetSign')
  const field = page.getByRole('textbox', { name: '补充详细地址' })
  await field.click()
  await slowDown()

  const pass = () =>
    field.evaluate(async () => {
      const frame = () => new Promise<number>(requestAnimationFrame)
      for (let wait = 0; wait < 30; wait++) await frame()
      let before = await frame()
      let longest = 0
      for (const letter of '江城市青石区柳巷18号3栋2单元101室'.repeat(3)) {
        // Inserts at the caret and fires input events as typing does. It needs the focus that the
        // click above has given to the field.
        document.execCommand('insertText', false, letter)
        const now = await frame()
        longest = Math.max(longest, now - before)
        before = now
      }
      return longest
    })
  // The best of three leaves out what other processes have cost.
  const longest = Math.min(await pass(), await pass(), await pass())
  // If the field had taken no text, the passes would have timed idle frames and passed the limit.
  if (!(await field.inputValue())) throw new Error('nothing was typed')
  await close()
  return [
    [
      'Longest frame while typing in the bank registration, on a mid-range phone',
      framesIn(longest),
      'frames',
      3,
    ],
  ]
}

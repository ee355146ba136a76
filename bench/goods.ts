/*
 * Measures the list of a category with 500 goods: the time until its first rows show, and the
 * longest frame after one of them is marked. Both start from the categories page on a fresh phone,
 * and openCategories hands the tap on the large category to its caller. So the caller can set up
 * its observer or slow the processor before the list opens.
 */
import type { Browser } from '@playwright/test'
import { createDemo } from '../demo/server'
import { framesIn, median, openPhone, signIn } from './browser'
import type { Measure } from './run'

const COUNT = 500
const ROW = '[data-route$="goods/index/index"] li'

/** Signs in and waits on the categories page; `open` taps the large category. */
async function openCategories(browser: Browser, url: string) {
  const phone = await openPhone(browser)
  await signIn(phone.page, url, 'owner', '/package/shop/catalog/index/index')
  const category = phone.page.getByText('批量商品')
  await category.waitFor()
  return { ...phone, open: () => category.click() }
}

/** From the end of the backend's answer to the frame after the first rows. */
async function firstScreen(browser: Browser, url: string) {
  const { page, slowDown, open, close } = await openCategories(browser, url)
  // The observer must be in place before the tap. Its promise is left on the window, because
  // returning it would make evaluate wait for rows that nobody has asked for yet.
  await page.evaluate((row) => {
    const shown = new Promise<number>((resolve) =>
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector(row)) return
        observer.disconnect()
        const painted = () => {
          const asked = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
          resolve(performance.now() - asked.find(({ name }) => name.includes('/goodsList'))!.responseEnd)
        }
        // A frame callback runs before its frame is painted, so the timer inside it puts the
        // reading after the painting.
        requestAnimationFrame(() => setTimeout(painted))
      }).observe(document, { childList: true, subtree: true }),
    )
    Object.assign(window, { shown })
  }, ROW)
  await slowDown()
  await open()
  const time = await page.evaluate(() => (window as unknown as { shown: Promise<number> }).shown)
  await close()
  return time
}

/** The longest frame after a tap on a row's mark, with every row drawn. */
async function marking(browser: Browser, url: string) {
  const { page, slowDown, open, close } = await openCategories(browser, url)
  await open()
  await page.locator(ROW).first().waitFor()
  await page.getByRole('button', { name: '编辑' }).last().click()
  await page.evaluate(
    async ({ row, count }) => {
      const area = document.querySelector(row)!.closest('.scroll-area')!
      // Scrolling to the end brings further rows. The loop needs all 500 to be reachable, which
      // measureGoods ensures when it fills the demo.
      while (document.querySelectorAll(row).length < count) {
        area.scrollTop = area.scrollHeight
        await new Promise(requestAnimationFrame)
      }
      area.scrollTop = 0
    },
    { row: ROW, count: COUNT },
  )
  await slowDown()
  const longest = await page.evaluate(async (row) => {
    // Reads the clock when the callback is done, instead of using the timestamp that the browser
    // passes to it.
    const frame = () => new Promise(requestAnimationFrame).then(() => performance.now())
    for (let wait = 0; wait < 30; wait++) await frame()
    const runs = []
    for (let run = 0; run < 9; run++) {
      const times = [await frame()]
      // Nine runs go three times through the first three rows, so marks are both set and taken
      // away again.
      document.querySelectorAll<HTMLElement>(`${row} [role=checkbox]`)[run % 3]!.click()
      for (let step = 0; step < 5; step++) times.push(await frame())
      // After the slice, each time meets the one before it at the same index. Times of 0, 17, 50,
      // 67, 84 and 100 give gaps of 17, 33, 17, 17 and 16, so the run counts as 33 ms.
      runs.push(Math.max(...times.slice(1).map((time, index) => time - times[index]!)))
    }
    return runs
  }, ROW)
  await close()
  return median(longest)
}

export async function measureGoods(browser: Browser): Promise<Measure[]> {
  const demo = await createDemo()
  await fetch(`${demo.url}/demo/goods?count=${COUNT}`)
  const starts = []
  for (let run = 0; run < 3; run++) starts.push(await firstScreen(browser, demo.url))
  const longest = await marking(browser, demo.url)
  await demo.close()
  return [
    ['From the answer to the first screen of 500 goods, on a mid-range phone', median(starts), 'ms', 500],
    ['Longest frame when one of 500 goods is marked, on a mid-range phone', framesIn(longest), 'frames', 3],
  ]
}

/*
 * Measures the counter menu with a thousand goods: the time from the backend's answer to the first
 * screen, and the longest frame while dishes are added. The demo's catalogue is refilled in memory
 * once, and then five fresh phones open the menu one after another. The reported values are
 * medians over those five.
 */
import type { Browser } from '@playwright/test'
import { catalogueOf } from '../demo/domains/goods/catalogue'
import { createDemo } from '../demo/server'
import { framesIn, median, openPhone, signIn } from './browser'
import type { Measure } from './run'

const GOODS = 1000

async function openMenu(browser: Browser, url: string) {
  const { page, slowDown, close } = await openPhone(browser)
  await slowDown()
  await signIn(page, url, 'owner', '/pages/ucenter/index/index')
  // Not awaited yet: the page has to be watching before the tap below opens the menu.
  const painted = page.evaluate(async () => {
    const frame = () => new Promise(requestAnimationFrame)
    while (!document.querySelector('.goods-block li')) await frame()
    await frame()
    const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    const answers = calls.filter(({ name }) => /shopShowMenu|removeShopCart/.test(name))
    // Counts from the later of the matching answers. If they end at 800 and 950 ms and the screen
    // stands at 1,200 ms, the result is 250 ms.
    return performance.now() - Math.max(...answers.map(({ responseEnd }) => responseEnd))
  })
  await page.getByText('代客点餐').click()
  const firstScreen = await painted

  await page.waitForTimeout(1000)
  const longestFrame = await page.evaluate(async () => {
    const frame = () => new Promise<number>(requestAnimationFrame)
    let [before, longest] = [await frame(), 0]
    for (let count = 0; count < 200; count++) {
      // Taps at counts 0, 40, 80, 120 and 160, on the first five add buttons in turn. The 40
      // frames from one tap to the next catch the work it causes.
      if (count % 40 === 0) document.querySelectorAll<HTMLElement>('[aria-label^=添加]')[count / 40]!.click()
      const now = await frame()
      longest = Math.max(longest, now - before)
      before = now
    }
    return longest
  })
  await close()
  return { firstScreen, longestFrame }
}

export async function measureCounter(browser: Browser): Promise<Measure[]> {
  const demo = await createDemo()
  const categories = catalogueOf(demo.world, 1001)
  const plain = categories
    .flatMap(({ goods }) => goods)
    .find(({ have_det, is_live }) => !have_det && is_live === '0')!
  // The sample dish must be picked before this, since the lists are emptied here.
  for (const category of categories) category.goods = []
  for (let id = 1; id <= GOODS; id++) {
    // The remainder deals the goods out in turn. With 8 categories, number 9 would go to index 1.
    const category = categories[id % categories.length]!
    category.goods.push({ ...plain, id, typeid: category.id, name: `${plain.name}${id}` })
  }
  const runs = []
  for (let run = 0; run < 5; run++) runs.push(await openMenu(browser, demo.url))
  await demo.close()
  const setting = `counter menu of ${GOODS} goods, on a mid-range phone`
  return [
    [
      `From the answer to the first screen, ${setting}`,
      median(runs.map(({ firstScreen }) => firstScreen)),
      'ms',
      500,
    ],
    [
      `Longest frame while dishes are added, ${setting}`,
      framesIn(median(runs.map(({ longestFrame }) => longestFrame))),
      'frames',
      3,
    ],
  ]
}

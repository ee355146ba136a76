/*
 * Measures how long the detail page takes to appear after a tap on an order card, with the
 * backend's share taken off. The board is first scrolled until 200 cards are drawn, and only then
 * is the processor slowed. Seven openings follow on the same phone, each left by going back. The
 * first is also reported alone, as later ones can profit from what it has loaded.
 */
import type { Browser } from '@playwright/test'
import { createDemo } from '../demo/server'
import { median, openPhone, signIn } from './browser'
import type { Measure } from './run'

const CARD = '.order-card'
const DETAIL = '[data-route="package2/order/detail/index"]'

/** Runs in the page: from a tap on a card to the frame after the detail is drawn, less the backend's time. */
async function openDetail([card, detail]: string[]) {
  // Drops the entries of earlier runs, so that the requests found below belong to this tap.
  performance.clearResourceTimings()
  const start = performance.now()
  document.querySelector<HTMLElement>(`${card} header`)!.click()
  while (!document.querySelector(`${detail} .card`)) await new Promise(requestAnimationFrame)
  // The loop goes on inside a frame callback, before that frame is painted. A timer lets the
  // painting come first.
  await new Promise((resolve) => setTimeout(resolve))
  const end = performance.now()
  const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  // They are sent side by side, so only the longest is waited for.
  const waits = requests
    .filter(({ name }) => name.includes('/api/'))
    .map((one) => one.responseEnd - one.requestStart)
  // With 180 ms in all and requests of 60 and 90 ms, 90 are taken off and 90 remain. The zero
  // covers an opening without requests.
  return end - start - Math.max(0, ...waits)
}

export async function measureDetail(browser: Browser): Promise<Measure[]> {
  const demo = await createDemo()
  await fetch(`${demo.url}/demo/order`, {
    method: 'POST',
    body: JSON.stringify({ count: 200, kind: 'dinein' }),
  })
  const { page, slowDown, close } = await openPhone(browser)
  await signIn(page, demo.url, 'owner', '/pages/order/index/index?tab=1')
  await page.locator(CARD).first().waitFor()
  await page.evaluate(async (card) => {
    const area = document.querySelector('.board .scroll-area')!
    while (document.querySelectorAll(card).length < 200) {
      area.scrollTop = area.scrollHeight
      await new Promise((resolve) => setTimeout(resolve, 30))
    }
    area.scrollTop = 0
  }, CARD)
  await slowDown()
  const times = []
  for (let run = 0; run < 7; run++) {
    await page.waitForTimeout(1500)
    times.push(await page.evaluate(openDetail, [CARD, DETAIL]))
    await page.waitForTimeout(500)
    await page.goBack()
  }
  await close()
  await demo.close()
  return [
    [
      'From a tap on one of 200 cards to the drawn detail page, on a mid-range phone',
      median(times),
      'ms',
      300,
    ],
    ['The same for the first order that is opened', times[0]!, 'ms'],
  ]
}

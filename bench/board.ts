/*
 * Measures the order board in four ways: how costly its cards are to draw, how smoothly it
 * scrolls, how soon a new order shows and how much memory its refreshes leave behind. Drawing gets
 * a demo backend of its own that serves a separately built page. The other three share one
 * backend, so orders added for one are still there for the next. That is why the thousand orders
 * for scrolling are added last: the two measures before it run without them. Each measure opens
 * its own phone and closes it again.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser } from '@playwright/test'
import { build } from 'vite'
import type { OrderList, ShownOrder } from '../src/common/api/records/order'
import { listOf } from '../src/common/values'
import { createDemo } from '../demo/server'
import { freshFlags } from '../src/features/orders/card/context'
import { framesIn, login, median, memory, openPhone, signIn } from './browser'
import type { Measure } from './run'

type Demo = Awaited<ReturnType<typeof createDemo>>

const SHOP = 1001
const CARD = '.order-card'

async function fill(demo: Demo, count: number) {
  await fetch(`${demo.url}/demo/order`, { method: 'POST', body: JSON.stringify({ count, kind: 'dinein' }) })
}

async function readOrders(url: string, pages: number) {
  const { token } = await login(url, 'owner')
  const orders: ShownOrder[] = []
  for (let page = 1; page <= pages; page++) {
    const answer = await fetch(`${url}/api/pos/appOrder?type=all&page=${page}`, {
      headers: { 'api-key': token },
    })
    const { list } = ((await answer.json()) as { data: OrderList }).data
    // The flags come last in the spread, so they win over fields of the same name in the answer.
    orders.push(...listOf(list).map((order) => ({ ...order, ...freshFlags })))
  }
  return orders
}

/** Cards drawn by the app, against the same nodes put on the page by hand. */
async function drawCards(browser: Browser) {
  // The demo server gets this folder as its root, so the folder is removed only after the server
  // is closed.
  const outDir = await mkdtemp(join(tmpdir(), 'cards-'))
  await build({ logLevel: 'error', build: { outDir, rolldownOptions: { input: 'bench/cards.html' } } })
  const demo = await createDemo({ root: outDir })
  await fill(demo, 100)
  const orders = await readOrders(demo.url, 10)
  const { page, close } = await openPhone(browser)
  await page.goto(`${demo.url}/bench/cards.html`)
  // The function runs in the page and can't reach variables out here, so the orders are handed
  // over as an argument.
  const runs = await page.evaluate(async (orders) => {
    const { draw } = window as unknown as {
      draw: (orders: object[]) => Record<'cards' | 'byHand', number>
    }
    const runs = []
    for (let run = 0; run < 40; run++) {
      runs.push(draw(orders))
      // Ends the task between two draws; otherwise all 40 would run as one block.
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
    // The browser makes code fast that has run for a while.
    return runs.slice(20)
  }, orders)
  await close()
  await demo.close()
  await rm(outDir, { recursive: true })
  // Each run is divided by its own counterpart before the median is taken, so a slow spell that
  // hits both halves largely cancels out. Cards in 6 ms against 3 ms by hand count as 2.
  return median(runs.map(({ cards, byHand }) => cards / byHand))
}

/** The longest frame while a thousand orders scroll by. */
async function scroll(browser: Browser, demo: Demo) {
  const { page, slowDown, close } = await openPhone(browser)
  await signIn(page, demo.url, 'owner')
  await page.locator(CARD).first().waitFor()
  await page.evaluate(async (card) => {
    const area = document.querySelector('.board .scroll-area')!
    // Each jump to the end makes the board add more cards. The loop ends only at 1,000, so the
    // backend must hold that many orders before this is called.
    while (document.querySelectorAll(card).length < 1000) {
      area.scrollTop = area.scrollHeight
      await new Promise((resolve) => setTimeout(resolve, 30))
    }
    area.scrollTop = 0
  }, CARD)
  // Only now, so that loading the thousand cards runs at full speed and just the passes are
  // slowed.
  await slowDown()
  const pass = () =>
    page.evaluate(async () => {
      const area = document.querySelector('.board .scroll-area')!
      const frame = () => new Promise<number>(requestAnimationFrame)
      area.scrollTop = 0
      // Lets the work caused by the jump to the top settle before the first frame is timed.
      for (let wait = 0; wait < 30; wait++) await frame()
      let before = await frame()
      let longest = 0
      for (let step = 0; step < 300; step++) {
        area.scrollTop += 180
        const now = await frame()
        longest = Math.max(longest, now - before)
        before = now
      }
      return longest
    })
  // Frames come in steps of 16.7 ms, so one disturbance moves a pass by a whole step. The median repeats.
  const passes = []
  for (let run = 0; run < 9; run++) passes.push(await pass())
  await close()
  return median(passes)
}

/** From the socket's frame to the new card, less the time that the backend takes to answer. */
async function announce(browser: Browser, demo: Demo) {
  const { page, close } = await openPhone(browser)
  // Has to come before signIn, because an init script only affects pages that are opened after it
  // is added.
  await page.addInitScript(() => {
    const listen = WebSocket.prototype
    // The browser's own setter is kept, as the new property hides it. Handlers assigned to
    // onmessage then reach the socket inside a wrapper that notes the time first and calls the
    // handler afterwards.
    const { set } = Object.getOwnPropertyDescriptor(listen, 'onmessage')!
    Object.defineProperty(listen, 'onmessage', {
      set(handler: (event: MessageEvent) => void) {
        set!.call(this, (event: MessageEvent) => {
          if (String(event.data).includes('"refresh":true'))
            Object.assign(window, { announced: performance.now() })
          handler.call(this, event)
        })
      },
    })
  })
  await signIn(page, demo.url, 'owner', '/pages/order/index/index?tab=1')
  await page.locator(CARD).first().waitFor()
  const times = []
  for (let run = 0; run < 7; run++) {
    await page.waitForTimeout(300)
    await page.evaluate((card) => {
      const area = document.querySelector('.board')!
      const first = area.querySelector(card)
      const shown = new Promise<number>((resolve) =>
        new MutationObserver((_changes, observer) => {
          // Other changes on the board leave the same element in first place. Only a different
          // first card counts as the new order.
          if (area.querySelector(card) === first) return
          observer.disconnect()
          const asked = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
          // The list also holds the requests of earlier runs, so the search starts from its end.
          const { duration } = asked.findLast(({ name }) => name.includes('/api/pos/appOrder'))!
          const { announced } = window as unknown as { announced: number }
          // If the frame came at 5,000 ms, the card at 5,140 ms and the request took 90 ms, the
          // result is 50 ms.
          resolve(performance.now() - announced - duration)
        }).observe(area, { childList: true, subtree: true }),
      )
      // Stored on the window instead of returned: evaluate would wait for a returned promise, but
      // the order that fulfils it is sent only after this call.
      Object.assign(window, { shown })
    }, CARD)
    await fetch(`${demo.url}/demo/order`, { method: 'POST', body: JSON.stringify({ kind: 'dinein' }) })
    times.push(await page.evaluate(() => (window as unknown as { shown: Promise<number> }).shown))
  }
  await close()
  return median(times)
}

async function memoryOfRefreshes(browser: Browser, demo: Demo) {
  const { page, close } = await openPhone(browser)
  await signIn(page, demo.url, 'owner')
  await page.locator(CARD).first().waitFor()
  const refresh = async (times: number) => {
    for (let time = 0; time < times; time++) {
      // The wait starts before the refresh is triggered, or a quick answer could slip past unseen.
      const answered = page.waitForResponse((response) => response.url().includes('/api/pos/appOrder'))
      demo.world.refreshOrders(SHOP)
      await answered
    }
    return memory(page)
  }
  // The first ten refreshes fill whatever is kept once, so that it is in both readings. The 190
  // that follow make 200 in all, and only growth between the readings counts.
  const early = await refresh(10)
  const late = await refresh(190)
  await close()
  return late - early
}

export async function measureBoard(browser: Browser): Promise<Measure[]> {
  const ratio = await drawCards(browser)
  const demo = await createDemo()
  const growth = await memoryOfRefreshes(browser, demo)
  const delay = await announce(browser, demo)
  await fill(demo, 1000)
  const longest = await scroll(browser, demo)
  await demo.close()
  return [
    ['Drawing 100 cards against putting the same nodes on the page by hand', ratio, 'times', 3],
    ['Longest frame while 1,000 orders scroll, on a mid-range phone', framesIn(longest), 'frames', 3],
    ["From the socket's frame to the new card, without the request", delay, 'ms', 100],
    ['Memory after 200 refreshes, more than after 10', growth, 'MB', 1],
  ]
}

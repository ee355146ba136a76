/*
 * Checks that long order lists stay cheap to refresh and that a tap cannot hit the wrong order
 * when cards move. Lists are made long with extra orders or a replaced answer, then refreshed by
 * moving the clock or adding an order. Moments too short to poll for are caught by observers
 * inside the page, whose promises are read afterwards through handles.
 */
import type { Locator } from '@playwright/test'
import type { RiderCard, RiderOrderList } from '../src/common/api/records/order'
import { listOf } from '../src/common/values'
import { ordersOf } from '../src/pages/order/index/riderCard/orders'
import { expect, type Phone, test } from './app'
import { BOARD, newOrder } from './orders'

const cardsOf = (phone: Phone) => phone.top.locator('.order-card')
/**
 * `top` is passed in because the callback runs in the browser and cannot see this scope. Values
 * beyond the end, such as 1e6, stop at the end.
 */
const scrollTo = (phone: Phone, top: number) =>
  phone.top.locator('.scroll-area').evaluate((area, top) => area.scrollTo(0, top), top)

/** Opens 新订单 with at least three pages loaded, scrolled to the end. */
async function openLongList(phone: Phone) {
  await phone.control('order', { count: 25 })
  await phone.signIn('owner', `/${BOARD}?tab=1`)
  // A further page is read only when the end comes into view, so the scrolling is repeated until
  // the cards exceed the 25 that were added.
  await expect(async () => {
    await scrollTo(phone, 1e6)
    expect(await cardsOf(phone).count()).toBeGreaterThan(25)
  }).toPass({ intervals: [200] })
}

/** Where a finger would come down on the button, once it takes taps. */
async function aimAt(button: Locator) {
  // A trial on a held card would scroll the list in search of a free spot.
  await expect(button).toHaveCSS('pointer-events', 'auto')
  // The trial scrolls the button into view and checks it without tapping. The box is measured
  // after that, since scrolling would make earlier coordinates wrong.
  await button.tap({ trial: true })
  const { x, y, width, height } = (await button.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

test('a long list reads page 1 alone, until the user scrolls down', async ({ phone, page }) => {
  await page.clock.install()
  await openLongList(phone)
  const pages: string[] = []
  // Attached after the list has been loaded, so that only the later reads are counted.
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname === '/api/pos/appOrder') pages.push(searchParams.get('page')!)
  })
  const laterPages = () => pages.filter((page) => page !== '1')

  // Idle, far down the list.
  await expect(phone.top.getByText('没有更多')).toBeVisible()
  // Emptied in place, because the listener and `laterPages` both hold this very array.
  pages.length = 0
  await page.clock.fastForward(60_000)
  await expect.poll(() => pages).toContain('1')

  await scrollTo(phone, 0)
  await expect(await newOrder(phone, 'dinein')).toHaveCount(1)
  // Covers the idle minute as well as the new order: neither may have read anything beyond page 1.
  expect(laterPages()).toEqual([])

  await scrollTo(phone, 1500)
  await expect.poll(laterPages).toContain('3')
})

test('an order that comes in above does not block the card under the finger', async ({ phone, page }) => {
  await openLongList(phone)
  // The thirteenth card has others above it, so a new order at the top would push it away unless
  // the list keeps its place.
  const button = cardsOf(phone).nth(12).getByRole('button', { name: '确认接单' })
  await button.evaluate((button) => button.scrollIntoView({ block: 'center' }))
  const { x, y } = await aimAt(button)
  // Looks in the very frame in which the card is added, however slow the machine is.
  const hit = await page.evaluateHandle(
    ({ x, y }) => ({
      text: new Promise((resolve) =>
        new MutationObserver(() => resolve(document.elementFromPoint(x, y)?.textContent)).observe(
          document.querySelector('.order-card')!.parentElement!,
          { childList: true },
        ),
      ),
    }),
    { x, y },
  )
  await newOrder(phone, 'dinein')
  expect(await hit.evaluate(({ text }) => text)).toContain('确认接单')
})

test('a tap never reaches the order that has slid under the finger', async ({ phone, page }) => {
  await newOrder(phone, 'dinein')
  await phone.signIn('owner', `/${BOARD}?tab=1`)
  const button = cardsOf(phone).first().getByRole('button', { name: '确认接单' })
  const place = await aimAt(button)
  const dialog = page.getByRole('dialog')

  // The finger comes down on one order, and lifts when another has long been in its place.
  await page.mouse.move(place.x, place.y)
  await page.mouse.down()
  // Notes whether the first card refuses taps at the moment the list changes. Asking from outside
  // could come too late, as the hold soon ends.
  const wasHeld = await page.evaluateHandle(() => {
    const list = document.querySelector('.order-card')!.parentElement!
    const isHeld = () => getComputedStyle(list.firstElementChild!).pointerEvents === 'none'
    return {
      value: new Promise((resolve) =>
        new MutationObserver(() => resolve(isHeld())).observe(list, { childList: true }),
      ),
    }
  })
  await newOrder(phone, 'dinein')
  expect(await wasHeld.evaluate(({ value }) => value)).toBe(true)
  await expect(cardsOf(phone).first()).toHaveCSS('pointer-events', 'auto')
  // A touch screen sends its click to what is there now; a mouse would not.
  await button.dispatchEvent('click', { detail: 1 })
  await page.mouse.up()
  await expect(dialog).toHaveCount(0)

  await phone.pause()
  // A press that starts and ends on the same order must work again, so the refusal above concerned
  // that one press only.
  await button.tap()
  await expect(dialog).toBeVisible()
})

test('a covered board loads without a mask', async ({ phone, page }) => {
  // A handler that does nothing leaves the request open, so the board stays in its loading state
  // for the whole test.
  await page.route('**/api/pos/appOrder*', () => {})
  // Begun before signing in, as the request could otherwise be over before anyone waits for it.
  const reading = page.waitForRequest(/pos\/appOrder/)
  await phone.signIn('owner', '/package/ucenter/setting/password/index')
  await reading
  // Counted once without retrying: an assertion that waits would also pass if a mask had shown and
  // then gone.
  expect(await page.locator('.notice.loading').count()).toBe(0)
})

test("a rider's long list reads page 1 alone at the top, and holds a card that has moved", async ({
  phone,
  page,
  context,
}) => {
  await context.setGeolocation({ latitude: 30.5825, longitude: 114.302 })
  await context.grantPermissions(['geolocation'])
  // The whole list as the replaced answer sees it. Changing it decides what the next read returns.
  let ids = Array.from({ length: 25 }, (_, index) => index + 1)
  let pages: number[] = []
  let sample: RiderCard | undefined
  // The sample shops are too few for several pages of pickup places.
  await page.route('**/api/pos/riderAppOrder*', async (route) => {
    const number = Number(new URL(route.request().url()).searchParams.get('page'))
    pages.push(number)
    const json = (await (await route.fetch()).json()) as { data: RiderOrderList }
    const card = (sample ??= listOf(json.data.list)[0]!)
    json.data.total = ids.length
    // Ten cards a page: page 3 takes positions 20 to 30 and so gets the last 5 of 25. Each card
    // carries one order with an id of its own.
    json.data.list = ids
      .slice(10 * number - 10, 10 * number)
      .map((id) => ({ ...card, order: [{ ...ordersOf(card)[0]!, id }] }))
    await route.fulfill({ json })
  })
  await page.clock.install()
  await phone.signIn('rider')
  const cards = phone.top.getByRole('article')
  await expect(async () => {
    await scrollTo(phone, 1e6)
    expect(await cards.count()).toBe(25)
  }).toPass({ intervals: [200] })
  await scrollTo(phone, 0)
  await expect(cards.first()).toHaveCSS('pointer-events', 'auto')

  // Bound to the element that is first now, not to whichever is first later. Order 99 pushes it
  // down, and it must refuse taps at that moment.
  const wasHeld = await cards.first().evaluateHandle((card) => ({
    value: new Promise((resolve) =>
      new MutationObserver(() => resolve(card.style.pointerEvents === 'none')).observe(card.parentElement!, {
        childList: true,
      }),
    ),
  }))
  ids = [99, ...ids]
  pages = []
  await page.clock.fastForward(60_000)
  expect(await wasHeld.evaluate(({ value }) => value)).toBe(true)
  // Exactly one read, of page 1, although three pages are loaded.
  expect(pages).toEqual([1])

  await scrollTo(phone, 1500)
  await expect.poll(() => pages).toContain(3)

  // Riders have taken all orders: no card of the later pages may stay behind.
  await scrollTo(phone, 0)
  ids = []
  await expect(async () => {
    // Inside the retry, so that each attempt lets another minute pass until the emptied list has
    // been taken over.
    await page.clock.fastForward(60_000)
    expect(await cards.count()).toBe(0)
  }).toPass({ intervals: [500] })
})

test("a rider's covered board does not report that it has no position", async ({ phone, page }) => {
  await phone.signIn('rider', '/package/ucenter/setting/password/index')
  // Attached is enough, since the board lies under another page. The message belongs in the board
  // and must not pop up as a notice over the page in front.
  await expect(page.locator('.page.covered').getByText('定位失败，请稍后重试')).toBeAttached()
  expect(await page.locator('.notice').count()).toBe(0)
})

/*
 * Works the order board in a browser: orders move from tab to tab by their buttons, come and go
 * through another phone's doing, and leave the scroll position alone. `newOrder` places an order
 * and gives the locator of its card, on which `press` then acts. Page scripts that imitate another
 * browser are added before the sign-in, because they run only when a page loads. Routes that break
 * or hold a reading are set just before the step that should meet them.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, Phone, test } from './app'
import { BOARD, newOrder, openTab } from './orders'

/** Presses a button of the card and agrees to what is asked. */
async function press(phone: Phone, card: Locator, button: string) {
  await card.getByRole('button', { name: button, exact: true }).click()
  const agree = phone.page.getByRole('dialog').getByRole('button', { name: '确定' })
  await agree.click()
  // Waits until the dialog has closed, so that the next `press` cannot hit its button.
  await expect(agree).toHaveCount(0)
}

/**
 * A step names the tab where the card lies and the button that moves it on. The two kinds differ
 * only in the last button.
 */
const walks: [kind: string, ...steps: [tab: string, button: string][]][] = [
  ['dinein', ['新订单', '确认接单'], ['待收/备货', '确认出餐'], ['待完成', '确认完成']],
  ['delivery', ['新订单', '确认接单'], ['待收/备货', '确认出餐'], ['待完成', '确认送达']],
]

for (const [kind, ...steps] of walks)
  test(`a ${kind} order goes from new to completed by its card`, async ({ phone }) => {
    await phone.signIn('owner')
    await phone.expectPage(BOARD)
    const card = await newOrder(phone, kind)
    for (const [tab, button] of steps) {
      await openTab(phone, tab)
      await press(phone, card, button)
      // The card must leave the tab before the next one opens, which shows that the step took
      // effect.
      await expect(card).toHaveCount(0)
    }
    await openTab(phone, '完成')
    await expect(card).toBeVisible()
  })

/** Most browsers refuse sounds before the first touch; the one of the tests is told to allow them. */
const refuseSounds = (page: Page) =>
  page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype
    let isTouched = false
    // Listening in the capture phase on the window runs before the handlers of the touched
    // element, so a sound that the app starts in that same touch is already allowed.
    window.addEventListener('touchend', () => (isTouched = true), true)
    HTMLMediaElement.prototype.play = function () {
      return isTouched ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'))
    }
  })

test('a new order appears by itself with its sound, and leaves when another phone accepts it', async ({
  phone,
  browser,
}) => {
  await refuseSounds(phone.page)
  await phone.signIn('owner', `/${BOARD}?tab=1`)
  await expect(phone.top.locator('.order-card').first()).toBeVisible()
  const hint = '点一下屏幕，开启新订单提示音'
  await phone.top.getByText(hint).tap()
  await expect(phone.top.getByText(hint)).toBeHidden()
  // A context of its own keeps the two sign-ins apart, while the same address leads both to one
  // backend. Sounds are not refused here, so the hint must stay away.
  const other = new Phone(await (await browser.newContext()).newPage(), phone.url)
  await other.signIn('clerk', `/${BOARD}?tab=1`)
  await expect(other.top.locator('.order-card').first()).toBeVisible()
  await expect(other.top.getByText(hint)).toBeHidden()
  // Starts to wait before the order is placed, since the sound could otherwise be requested
  // unnoticed.
  const chime = phone.page.waitForRequest(/chime/)
  const card = await newOrder(phone, 'dinein')
  await expect(card).toBeVisible()
  await chime
  // `card` belongs to the first phone, so the other one finds the order by its number.
  const number = await card.locator('b').first().innerText()
  await press(other, other.top.locator('.order-card', { hasText: number }), '确认接单')
  await expect(card).toHaveCount(0)
})

test('an accepted order leaves 新订单 although its own reading fails', async ({ phone, page }) => {
  // The socket would have the board read again.
  await page.routeWebSocket(/\/ws$/, () => {})
  await phone.signIn('owner', `/${BOARD}?tab=1`)
  const card = await newOrder(phone, 'dinein')
  // Fails only readings with an `id` parameter. `\b` leaves names such as `shop_id` out, as an
  // underscore counts as part of the word.
  await page.route(/appOrder\?.*\bid=\d/, (route) => route.fulfill({ status: 502 }))
  // A short message could come and go between two checks of the test. The page therefore looks at
  // each change itself, and `||=` keeps the first sighting.
  const seen = await page.evaluateHandle(() => {
    const seen = { failure: false }
    const look = () => (seen.failure ||= document.body.textContent!.includes('网络错误'))
    new MutationObserver(look).observe(document.body, { childList: true, characterData: true, subtree: true })
    return seen
  })
  await press(phone, card, '确认接单')
  await expect(page.getByText('接单成功')).toBeVisible()
  await expect(phone.top.getByText('网络异常，订单可能不是最新')).toBeVisible()
  await expect(card).toHaveCount(0)
  expect(await seen.jsonValue()).toEqual({ failure: false })
})

test('a tab says that its orders are on their way', async ({ phone, page }) => {
  await phone.signIn('owner3', `/${BOARD}?tab=5`)
  await expect(phone.top.getByText('暂时没有订单~')).toBeVisible()
  // A handler that does nothing leaves the request open, so the loading text stays long enough to
  // be seen.
  await page.route('**/api/pos/appOrder*', () => {})
  await openTab(phone, '取消')
  await expect(phone.top.getByText('加载中...')).toBeVisible()
})

/** Where the browser does not hold a list that changes. */
const actAsIPhone = (phone: Phone) =>
  phone.page.addInitScript(() => {
    // Answers no to any feature query from script, while the style below turns off the browser's
    // own scroll anchoring, so only the app can hold the place.
    CSS.supports = () => false
    // An init script runs before the document has a head to put the style in.
    document.addEventListener('DOMContentLoaded', () =>
      document.head.insertAdjacentHTML('beforeend', '<style>* { overflow-anchor: none !important }</style>'),
    )
  })

test('the card under the finger stays there when an order comes in above, also on an iPhone', async ({
  phone,
}) => {
  await actAsIPhone(phone)
  await phone.signIn('owner', `/${BOARD}?tab=0`)
  const cards = phone.top.locator('.order-card')
  const held = cards.nth(4)
  await held.evaluate((card) => card.scrollIntoView())
  // A handle stays with this very card. Once an order comes in above, `nth(4)` would be the card
  // that was fourth before.
  const before = await held.elementHandle()
  const topOf = async () => (await before!.boundingBox())!.y
  const place = await topOf()
  const card = await newOrder(phone, 'collection')
  await expect(card).toHaveCount(1)
  expect(Math.abs((await topOf()) - place)).toBeLessThan(2)
})

test('what a tap unfolds comes into view, also on an iPhone', async ({ phone }) => {
  await actAsIPhone(phone)
  await phone.signIn('owner', `/${BOARD}?tab=2`)
  const scrolled = () => phone.top.locator('.scroll-area').evaluate((area) => area.scrollTop)
  const more = phone.top.getByRole('button', { name: '更多' }).first()
  await expect(more).toBeVisible()

  await phone.top.locator('.scroll-area').evaluate((area) => (area.scrollTop = 10))
  await phone.top.getByRole('button', { name: '展开' }).click()
  await expect(phone.top.getByRole('button', { name: '收起' })).toBeVisible()
  // What unfolds is in sight already, so the list must not move further down than the 10 pixels
  // set above.
  expect(await scrolled()).toBeLessThanOrEqual(10)

  // Of its card only the foot is left on screen.
  await expect(more).toHaveCSS('pointer-events', 'auto')
  await more.evaluate((button) => button.scrollIntoView())
  const place = await scrolled()
  await more.click()
  const labels = phone.top.getByRole('button', { name: '创建标签' })
  await expect(labels).toBeVisible()
  // The menu fits on the screen here, so opening it must not scroll at all.
  expect(await scrolled()).toBe(place)

  // The menu of the lowest card opens below the edge.
  const lowest = phone.top.getByRole('button', { name: '更多' }).nth(2)
  await expect(lowest).toHaveCSS('pointer-events', 'auto')
  // Puts the button at the lower edge, which leaves no room for its menu until the list scrolls.
  await lowest.evaluate((button) => button.scrollIntoView({ block: 'end' }))
  await lowest.click()
  // The first menu is still open, so the second label button is the one of the lowest card, and it
  // must be in view entirely.
  await expect(labels.nth(1)).toBeInViewport({ ratio: 1 })
})

test('the keyboard leaves the buttons of a form in sight', async ({ phone, page }) => {
  // A low window stands in for the space that the keyboard leaves.
  await page.setViewportSize({ width: 390, height: 420 })
  await phone.signIn('owner', `/${BOARD}?tab=3`)
  await phone.top.getByRole('button', { name: '更多' }).first().click()
  await phone.top.getByRole('button', { name: '加收费用' }).click()
  await expect(page.getByRole('button', { name: '确认', exact: true })).toBeInViewport({ ratio: 1 })
})

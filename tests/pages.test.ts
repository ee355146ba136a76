import { samplePages } from '../demo/registry'
import { expect, test } from './app'

/** What the user can read on the page: its texts and what stands in its fields. */
function readable(page: HTMLElement) {
  const fields = [...page.querySelectorAll<HTMLInputElement>('input, textarea')]
  return [page.innerText, ...fields.map((field) => field.value)].join('\n')
}

/** Texts that run over the phone's edge, other than in something that scrolls or slides sideways. */
function overflowing(page: HTMLElement) {
  const isFrame = (element: Element) => element === page || element.matches('.scroll-area, .wm-container')
  const isClipped = (element: Element | null): boolean =>
    element !== null &&
    !isFrame(element) &&
    (getComputedStyle(element).overflowX !== 'visible' || isClipped(element.parentElement))
  return [...page.querySelectorAll<HTMLElement>('*')]
    .filter((element) => element.innerText && element.getBoundingClientRect().right > innerWidth + 1)
    .filter((element) => !isClipped(element.parentElement))
    .map((element) => element.innerText.slice(0, 30))
}

for (const { domain, address, account = 'owner', text, leadsTo } of samplePages) {
  test(`${domain}: ${address} as ${account || 'a visitor'}`, async ({ phone }) => {
    await (account ? phone.signIn(account, `/${address}`) : phone.open(`/${address}`))
    await expect(phone.top).toHaveAttribute('data-route', leadsTo ?? address.split('?')[0]!)
    await expect.poll(() => phone.top.evaluate(readable)).toContain(text)
    expect(await phone.top.evaluate(readable)).not.toMatch(/undefined|NaN|\bnull\b|\[object |Invalid Date/)
    // The page slides in from the side.
    await expect.poll(() => phone.top.evaluate(overflowing)).toEqual([])
  })
}

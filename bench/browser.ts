import { type Browser, chromium, devices, type Page } from '@playwright/test'
import { executablePath } from '../playwright.config'

export const openBrowser = () =>
  chromium.launch({ executablePath, args: ['--enable-precise-memory-info', '--js-flags=--expose-gc'] })

export async function openPhone(browser: Browser, slowdown = 1) {
  const context = await browser.newContext({ ...devices['Pixel 7'], viewport: { width: 390, height: 844 } })
  // The compiler wraps named functions in this helper, also those that run in the browser.
  await context.addInitScript('globalThis.__name = (named) => named')
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return { page, devtools, close: () => context.close() }
}

export async function login(url: string, account: string) {
  const answer = await fetch(`${url}/api/login?tname=${account}&pwd=demo123&platform=2001`)
  return ((await answer.json()) as { data: { token: string } }).data
}

/** Opens the app as a member who signed in before. */
export async function signIn(page: Page, url: string, account: string, path = '/') {
  const info = JSON.stringify(await login(url, account))
  await page.addInitScript((info) => (localStorage.loginInfo = info), info)
  await page.goto(url + path)
}

/** Megabytes in use after a thorough clean-up. */
export async function memory(page: Page) {
  return page.evaluate(async () => {
    const { gc } = globalThis as unknown as { gc: () => void }
    for (let round = 0; round < 5; round++) {
      gc()
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
    const { memory } = performance as unknown as { memory: { usedJSHeapSize: number } }
    return memory.usedJSHeapSize / 2 ** 20
  })
}

/** A screen draws 60 frames a second, and one that is late takes whole frames more. */
export const framesIn = (milliseconds: number) => Math.round((milliseconds * 60) / 1000)

export const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

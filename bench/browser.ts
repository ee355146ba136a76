import { type Browser, chromium, devices, type Page } from '@playwright/test'
import { executablePath } from '../playwright.config'

/** How many times faster the processor is than a mid-range phone's. */
let speed = 1

/** Runs in the page. Chromium's developer tools calibrate their "mid-tier mobile" by the same test. */
function measureSpeed() {
  const numbers = Array.from({ length: 100_000 }, (_, index) => index)
  const copies = [...numbers]
  const copyNumbers = () => {
    for (let index = 0; index < numbers.length; index++) copies[index] = numbers[index]!
    return copies.length
  }
  const buildText = () => {
    let text = ''
    for (let length = 0; length < 10_000; length++) text += 'a'
    return text.length
  }
  const countRuns = (work: () => number) => {
    const end = performance.now() + 500
    let runs = 0
    while (performance.now() < end && work()) runs++
    // In a tenth of a second, as the developer tools count.
    return runs / 5
  }
  const score = () => (countRuns(buildText) + countRuns(copyNumbers)) / 2
  // Not counted: the browser compiles the code meanwhile.
  score()
  // The phone reaches 1,000.
  return score() / 1000
}

export async function openBrowser() {
  const args = ['--enable-precise-memory-info', '--js-flags=--expose-gc']
  const browser = await chromium.launch({ executablePath, args })
  const { page, close } = await openPhone(browser)
  speed = await page.evaluate(measureSpeed)
  await close()
  return { browser, speed }
}

export async function openPhone(browser: Browser) {
  const context = await browser.newContext({ ...devices['Pixel 7'], viewport: { width: 390, height: 844 } })
  // The compiler wraps named functions in this helper, also those that run in the browser.
  await context.addInitScript('globalThis.__name = (named) => named')
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  /** To the speed of a mid-range phone. */
  const slowDown = () => devtools.send('Emulation.setCPUThrottlingRate', { rate: Math.max(1, speed) })
  return { page, devtools, slowDown, close: () => context.close() }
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

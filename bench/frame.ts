/*
 * Measures the app's start up to a usable sign-in page, in transferred script and style and in
 * time, and the memory left after opening a page again and again. Each start has a new browser
 * context, so nothing comes from the cache of an earlier one. The figures for the start are
 * medians of five.
 */
import type { Browser } from '@playwright/test'
import { memory, median, openPhone, signIn } from './browser'
import type { Measure } from './run'

/** The button that makes the first page usable. */
const FIRST_BUTTON = '账号登录'

async function openSignIn(browser: Browser, url: string) {
  const { page, devtools, slowDown, close } = await openPhone(browser)
  await slowDown()
  // The event that reports the size carries no address, so script and style are remembered by
  // request id when their response arrives.
  const assets = new Set<string>()
  let bytes = 0
  await devtools.send('Network.enable')
  devtools.on('Network.responseReceived', ({ requestId, response }) => {
    if (/\.(js|css)$/.test(response.url)) assets.add(requestId)
  })
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (assets.has(requestId)) bytes += encodedDataLength
  })
  const started = performance.now()
  // Returns as soon as the navigation is under way; the wait for the button decides when the time
  // ends.
  await page.goto(url, { waitUntil: 'commit' })
  await page.getByRole('button', { name: FIRST_BUTTON }).waitFor()
  const time = performance.now() - started
  await close()
  return { bytes, time }
}

async function memoryOfOpenings(browser: Browser, url: string) {
  const { page, close } = await openPhone(browser)
  await signIn(page, url, 'owner', '/pages/ucenter/index/index')
  const open = async (times: number) => {
    for (let time = 0; time < times; time++) {
      await page.getByText('周').first().click()
      await page.getByText('账户密码').waitFor()
      await page.goBack()
      // Without this wait the next tap could meet the page that is still closing.
      await page.getByText('账户密码').waitFor({ state: 'detached' })
    }
    return memory(page)
  }
  const early = await open(10)
  const late = await open(190)
  await close()
  return { early, late }
}

export async function measureFrame(browser: Browser, url: string): Promise<Measure[]> {
  const starts = []
  for (let run = 0; run < 5; run++) starts.push(await openSignIn(browser, url))
  const { early, late } = await memoryOfOpenings(browser, url)
  return [
    ['Script and style before the sign-in page', median(starts.map(({ bytes }) => bytes)) / 1024, 'KB', 100],
    [
      'From opening to the usable sign-in page, on a mid-range phone',
      median(starts.map(({ time }) => time)),
      'ms',
    ],
    ['Memory after opening a page 200 times, more than after 10', late - early, 'MB', 1],
  ]
}

import { existsSync } from 'node:fs'
import { defineConfig, devices } from '@playwright/test'

/** Debian's browser, unless another one is named. Its headless shell opens a page in less than half the time. */
export const executablePath =
  process.env.CHROMIUM ??
  ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium', '/usr/bin/chromium-browser'].find(existsSync)

// The app's users live in China, and some filters count days at UTC+8. The browser and the local backend inherit this.
process.env.TZ = 'Asia/Shanghai'

export default defineConfig({
  testDir: 'tests',
  testMatch: '*.test.ts',
  fullyParallel: true,
  workers: 6,
  // A test that needs its second run is listed as flaky.
  retries: process.env.CI ? 1 : 0,
  // A loaded machine is slow, not broken.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: process.env.CI ? 'line' : 'list',
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 1,
    locale: 'zh-CN',
    launchOptions: { executablePath, args: ['--autoplay-policy=no-user-gesture-required'] },
    actionTimeout: 15_000,
  },
})

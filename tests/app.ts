import { expect, type Page, test as base } from '@playwright/test'
import { createDemo } from '../demo/server'

type Demo = Awaited<ReturnType<typeof createDemo>>

const PASSWORD = 'demo123'

/** The app on a phone of its own, with a sample shop of its own behind it. */
export class Phone {
  /** Errors that the test provokes; any other that the app throws or logs fails it. */
  readonly expectedErrors = [/^Failed to load resource/, /^WebSocket connection/]

  constructor(
    readonly page: Page,
    readonly url: string,
  ) {}

  /** Opens the app as a member who signed in before. */
  async signIn(account: string, path = '/') {
    const answer = await fetch(`${this.url}/api/login?tname=${account}&pwd=${PASSWORD}&platform=2001`)
    const { data } = (await answer.json()) as { data: { shopid: number } }
    await this.page.addInitScript((info) => {
      if (!sessionStorage.signedIn) localStorage.loginInfo = info
      sessionStorage.signedIn = '1'
    }, JSON.stringify(data))
    await this.open(path)
  }

  async open(path = '/') {
    await this.page.goto(this.url + path)
  }

  /** The page on top of the stack. */
  get top() {
    return this.page.locator('.page:not(.covered)').last()
  }

  /** The last button with exactly this name, in a page or in a dialog over it. */
  button(name: string | RegExp) {
    return this.page.getByRole('button', { name, exact: true }).last()
  }

  /** The only button of the top page with exactly this name. */
  pageButton(name: string | RegExp) {
    return this.top.getByRole('button', { name, exact: true })
  }

  /** Presses these buttons one after another. */
  async press(...names: (string | RegExp)[]) {
    for (const name of names) await this.button(name).click()
  }

  /** What another phone has changed is shown first, and goes out with the next try. */
  async expectNews() {
    await expect(this.page.getByText('内容已有更新，请核对后再提交')).toBeVisible()
    await this.pause()
  }

  /** Until a tap on the same spot no longer counts as the second half of a double tap. */
  async pause() {
    await this.page.waitForTimeout(300)
  }

  /** The address follows the page a moment later; a reload before that would open the former page. */
  async expectPage(route: string) {
    await expect(this.top).toHaveAttribute('data-route', route)
    await expect(this.page).toHaveURL(({ pathname }) => pathname === `/${route}`)
  }

  /** Steers the backend; see demo/README.md. */
  async control(path: string, body: object = {}) {
    const answer = await fetch(`${this.url}/demo/${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    })
    return (await answer.json()) as unknown
  }

  /** The parameters of every request that the backend has received at this path, the latest last. */
  async sent(path: string) {
    const requests = (await this.control('requests', { path })) as { params: Record<string, unknown> }[]
    return requests.map(({ params }) => params)
  }

  async lastSent(path: string) {
    return (await this.sent(path)).at(-1)
  }
}

interface Fixtures {
  demo: Demo
  phone: Phone
}

export const test = base.extend<Fixtures>({
  demo: async ({}, use) => {
    const demo = await createDemo()
    await use(demo)
    await demo.close()
  },
  phone: async ({ page, demo }, use) => {
    const errors: string[] = []
    page.on('pageerror', (error) => errors.push(String(error)))
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
    const phone = new Phone(page, demo.url)
    await use(phone)
    const unexpected = errors.filter((error) => !phone.expectedErrors.some((known) => known.test(error)))
    expect(unexpected, 'errors in the app').toEqual([])
    expect([...demo.defects], 'operations that the local backend lacks, or that crashed').toEqual([])
  },
})

export { expect }

import type { Page } from '@playwright/test'
import type { Phone } from './app'

export const BOARD = 'pages/order/index/index'

const picture = { name: 'photo.svg', mimeType: 'image/svg+xml', buffer: Buffer.from('<svg/>') }

/** Above all sample orders. The backend's own numbers restart at midnight, and would then match older cards. */
let lastDaycode = 900

/** A customer orders; gives the order's card. */
export async function newOrder(phone: Phone, kind: string, changes: object = {}, shop = 1001) {
  const order = { shop, kind, changes: { daycode: ++lastDaycode, ...changes } }
  const { daycode } = (await phone.control('order', order)) as { daycode: number }
  return phone.top.locator('.order-card', { hasText: `#${daycode}` })
}

export const openTab = (phone: Phone, name: string) =>
  phone.top.getByRole('tab', { name: new RegExp(`^${name}`) }).tap()

/** Takes a picture with the camera that the tap opens. */
export async function takePhoto(page: Page, tap: () => Promise<void>) {
  const camera = page.waitForEvent('filechooser')
  await tap()
  await (await camera).setFiles(picture)
}

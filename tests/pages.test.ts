import { samplePages } from '../demo/registry'
import { expect, type Phone, test } from './app'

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

/** More than a bar over an empty page. */
function saysSomething(page: HTMLElement) {
  const title = page.querySelector('h1')?.innerText ?? ''
  const content = page.innerText.replace(title, '').replace('下拉刷新', '').trim()
  return Boolean(content || document.querySelector('.notice.toast'))
}

/** What the app asks for at its start, whichever page opens. */
const AT_START = [
  '/api/login',
  '/api/getBaiduAccessToken',
  '/api/im/getTxUsersig',
  '/api/message/saveGetuiCid',
  '/api/wxsite/appVersion',
  '/api/wxsite/getLoginConfig',
]
/** The order board reads the member once, also when it lies under another page. */
const MEMBER = '/api/pos/posMember'
const REFUSAL = '系统维护中'

/** These stay in use when their requests fail, and say so in a toast: none of them saves over a stored record. */
const usableUnread = [
  'pages/index/index',
  'pages/ucenter/index/index',
  'package/GroupCancellation/WriteOffConfirmation?id',
  'package/shop/goods/detail/index?typeId',
  'package/ucenter/Audit/Audit',
  'package/ucenter/account/addIdCard/addIdCard',
  'package/ucenter/account/addIdCard/verify',
  'package/ucenter/setting/retrieve/index/index?phone',
  'package2/add_Netsign/add_Netsign',
  'package2/add_Netsign/add_shopNetsign',
  'package2/order/search/index',
  'package2/ucenter/account/withdraw/index?type',
  'package2/ucenter/setUp/setUp?auto_confirm',
]

/** Nothing lies behind these: a visit begins on them. */
const firstPages = ['pages/oauth/login/index/index', 'pages/oauth/callback/weixin', 'pages/Search/Search']

/** Waits until the page has stopped loading, and checks what must hold however that went. */
async function expectUsable({ page, top }: Phone) {
  await expect(top).toBeAttached()
  await expect(
    top.locator('.page-wait').or(top.getByText('加载中...')).or(page.locator('.notice.loading')),
  ).toHaveCount(0)
  expect(await top.evaluate(readable)).not.toMatch(/undefined|NaN|\bnull\b|\[object |Invalid Date/)
  if (!firstPages.includes((await top.getAttribute('data-route'))!))
    await expect(top.locator('.nav-back, .wm-tab-bar').first(), 'a way back').toBeVisible()
}

async function openBare(phone: Phone, route: string) {
  await phone.open(`/${route}`)
  await expectUsable(phone)
  await expect.poll(() => phone.top.evaluate(saysSomething), 'content or a message').toBe(true)
}

/** The paths that the page has asked for so far. */
async function ownRequests(phone: Phone) {
  const requests = (await phone.control('requests')) as { path: string }[]
  const paths = requests.map(({ path }) => path).filter((path) => !AT_START.includes(path))
  return paths.filter((_, index) => index !== paths.indexOf(MEMBER))
}

async function openRefused(phone: Phone, address: string, requests: string[]) {
  const { page, top } = phone
  // The member is refused only where nothing else is read, so that pages get past their check of rights.
  const except = requests.every((path) => path === MEMBER) ? AT_START : [...AT_START, MEMBER]
  await phone.control('next', { operation: '*', except, msg: REFUSAL, times: 1000 })
  await phone.open(`/${address}`)
  if (usableUnread.includes(address.split('=')[0]!)) {
    await expect(page.getByText(REFUSAL).first()).toBeVisible()
  } else {
    await expect(top.getByText(REFUSAL).or(top.getByText('网络加载失败'))).toBeVisible()
    await expect(
      top.getByRole('button', { name: /保存|提交|确[认定]/, disabled: false }),
      'a save',
    ).toHaveCount(0)
  }
  await expectUsable(phone)
}

async function openWithNulls(phone: Phone, address: string) {
  await phone.control('next', { operation: '*', nulls: true, times: 1000 })
  await phone.open(`/${address}`)
  await expectUsable(phone)
  await expect(phone.top).not.toContainText('网络加载失败')
  await phone.control('reset')
}

const routeOf = (address: string) => address.split('?')[0]!
const hasQuery = (address: string) => address.includes('?')

for (const row of samplePages) {
  const { domain, address, account = 'owner', text, leadsTo } = row
  const route = routeOf(address)
  // Of the rows that open one page, the first with a query and the first without one also try the failures.
  const isFirst =
    row ===
    samplePages.find(
      (other) => routeOf(other.address) === route && hasQuery(other.address) === hasQuery(address),
    )

  test(`${domain}: ${address} as ${account || 'a visitor'}`, async ({ phone }) => {
    await (account ? phone.signIn(account, `/${address}`) : phone.open(`/${address}`))
    await expect(phone.top).toHaveAttribute('data-route', leadsTo ?? route)
    await expect.poll(() => phone.top.evaluate(readable)).toContain(text)
    await expectUsable(phone)
    // The page slides in from the side.
    await expect.poll(() => phone.top.evaluate(overflowing)).toEqual([])
    if (!isFirst) return

    const requests = await ownRequests(phone)
    await test.step('with null for each empty text and list', () => openWithNulls(phone, address))
    if (hasQuery(address)) await test.step('without its query', () => openBare(phone, route))
    if (requests.length)
      await test.step('with its requests refused', () => openRefused(phone, address, requests))
  })
}

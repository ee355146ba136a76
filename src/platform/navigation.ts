import { type Component, computed, shallowReactive } from 'vue'
import { type PageAddress, parseAddress } from './address'
import { closeTopDialog } from './dialog'
import { hideLoading, loading } from './notice'
import { type BackSource, createPage, type Page, run } from './page'

export interface PageRoute {
  /** Path without a leading slash. */
  path: string
  isTabBar?: boolean
  /** The page below stays drawn. */
  transparent?: boolean
  pullDownRefresh?: boolean
  /** Its query holds secrets that the address bar must not show. */
  hidesQuery?: boolean
  /** Once it opens, the browser's forward key no longer leads to the pages that were open before. */
  clearsForward?: boolean
}

/** The route table adds `path` here, since the platform cannot import it. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by declaration merging
export interface RouteTable {}

/** The path of a page in the route table, with a leading slash. Its query is passed apart, as a record. */
export type PagePath = RouteTable extends { path: infer Path extends string } ? `/${Path}` : never

/** A page with its query, for tables of links: `$navTo(...link)`. */
export type PageLink = [path: PagePath, params?: object]

/** For an address that is known only at run time, with or without a query. One that names no page opens nothing. */
export const asPagePath = (address: string) => address as PagePath

interface Setup {
  routes: readonly PageRoute[]
  load: (route: string) => Promise<Component>
  /** What the back key does on the last page of the stack. */
  onRootBack: (page: Page) => void
}

/** Closes an overlay on the back key, before the page itself gets the key. True if it closed one. */
type Closer = () => boolean
const closers: Closer[] = [closeTopDialog]
export const onBackFirst = (closer: Closer) => closers.push(closer)

let setup: Setup = { routes: [], load: () => Promise.reject(new Error('no pages')), onRootBack: () => {} }
let routes = new Map<string, PageRoute>()

export function setupPages(options: Setup) {
  setup = options
  routes = new Map(options.routes.map((route) => [route.path, route]))
}

export const routeOf = (path: string) => routes.get(path)

/** Bottom to top. */
const stack = shallowReactive<Page[]>([])
/** Tab pages stay built until the next relaunch. */
const keptTabs = shallowReactive(new Set<Page>())
let inForeground = true

/** All mounted pages, covered or not, in a stable order: moving an element in the DOM resets its scroll position. */
export const openPages = computed(() => [...new Set([...keptTabs, ...stack])].sort((a, b) => a.id - b.id))
export const getCurrentPages = (): readonly Page[] => stack
export const topPage = () => stack.at(-1)

/** The visible pages: the top one, and those below transparent ones. */
export const visiblePages = computed(() => {
  const visible = new Set<Page>()
  for (const page of [...stack].reverse()) {
    visible.add(page)
    if (!routeOf(page.route)?.transparent) break
  }
  return visible
})

let shown: Page | undefined

/** Runs the hide and show hooks after every change of the stack. */
function settle() {
  const top = inForeground ? topPage() : undefined
  if (shown === top) return
  const before = shown
  shown = top?.mounted ? top : undefined
  if (before && !before.closed) run(before, 'hide')
  if (shown) run(shown, 'show')
}

export function setForeground(isForeground: boolean) {
  inForeground = isForeground
  settle()
}

/** Called when a page has been drawn for the first time. */
export function pageMounted(page: Page) {
  page.mounted = true
  settle()
}

function close(pages: Page[]) {
  for (const page of pages) {
    keptTabs.delete(page)
    page.closed = true
    run(page, 'unload')
  }
}

export async function loadPage(page: Page) {
  page.failed.value = false
  try {
    page.component.value = await setup.load(page.route)
  } catch (error) {
    console.error(error)
    page.failed.value = true
  }
}

/** The errors of files that the user did not ask for. They are not shown. */
export const silentFailures = new WeakSet<Error>()

/** Fetches a page's file ahead of the first tap. If that fails, it is fetched again when the page is opened. */
export function preloadPage(path: PagePath) {
  setup.load(parseAddress(path).route).catch((error: Error) => silentFailures.add(error))
}

function build(address: PageAddress, openedByApp = true) {
  const page = createPage(address, openedByApp)
  void loadPage(page)
  if (routeOf(page.route)?.isTabBar) keptTabs.add(page)
  return page
}

/** Only pages of the route table open; anything else has no effect. */
function target(url: PagePath, params?: object) {
  const address = parseAddress(url, params)
  return routes.has(address.route) ? address : undefined
}

/** Opens a page on top. `params` go into its query, whatever characters they hold. */
export function navigateTo(url: PagePath, params?: object, { openedByApp = true } = {}) {
  const address = target(url, params)
  if (!address || routeOf(address.route)?.isTabBar) return
  stack.push(build(address, openedByApp))
  settle()
}

/** Puts a page in the place of the top one. */
export function redirectTo(url: PagePath, params?: object) {
  const address = target(url, params)
  if (!address || routeOf(address.route)?.isTabBar) return
  close(stack.splice(-1, 1, build(address)))
  settle()
}

/** Closes everything, kept tab pages included, and opens one page. */
export function reLaunch(url: PagePath, params?: object, { openedByApp = true } = {}) {
  const address = target(url, params)
  if (!address) return
  const old = openPages.value
  stack.splice(0, stack.length, build(address, openedByApp))
  close(old)
  hideLoading()
  settle()
}

/** Closes the pages above the tab pages and shows the one named. */
export function switchTab(url: PagePath) {
  const address = target(url)
  if (!address || !routeOf(address.route)?.isTabBar) return
  const kept = [...keptTabs].find((page) => page.route === address.route)
  const covering = stack.splice(0, stack.length, kept ?? build({ ...address, query: {} }))
  close(covering.filter((page) => !keptTabs.has(page)))
  settle()
}

/** Runs the page's `backPress` hooks, which can keep it open. */
const isKeptOpen = (page: Page, source: BackSource) =>
  [...page.hooks.backPress].reverse().some((hook) => hook(source))

/** Stops at the first page when fewer are open. */
export function navigateBack(delta = 1, source: BackSource = 'navigateBack') {
  const top = topPage()
  if (!top || isKeptOpen(top, source) || stack.length < 2) return
  close(stack.splice(Math.max(1, stack.length - delta)))
  settle()
}

/** The phone's back key or the browser's back button. */
export function pressBack() {
  // Like any tap under the mask: the page must stay to receive the result of its action.
  if (loading.value) return
  const top = topPage()
  if (!top || closers.some((close) => close())) return
  if (stack.length > 1) return navigateBack(1, 'backbutton')
  if (!isKeptOpen(top, 'backbutton')) setup.onRootBack(top)
}

/**
 * Leaves a page after a delay. If it is covered by then, it closes when it is shown again. The returned function calls
 * it off.
 */
export function backFrom(page: Page, delay: number, delta = 1) {
  const leave = () => (stack.length > 1 ? navigateBack(delta) : setup.onRootBack(page))
  const timer = setTimeout(() => {
    if (topPage() === page) leave()
    else page.hooks.show.add(leave)
  }, delay)
  return () => clearTimeout(timer)
}

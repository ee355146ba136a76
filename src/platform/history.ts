import { watch } from 'vue'
import { formatAddress, type PageAddress, parseAddress } from './address'
import { asPagePath, getCurrentPages, navigateTo, pressBack, routeOf } from './navigation'
import type { Page } from './page'

/** What it takes to open a page again after a reload or by the forward key. */
export type Visit = Pick<Page, 'route' | 'query' | 'openedByApp'>

interface Entry {
  index: number
  page: number
  address?: Visit
}

const GROUND: Entry = { index: 0, page: 0 }

/** The page id of each history entry, starting with the `GROUND` entry. */
let entries: number[] = [GROUND.page]
/** `history.length` after our last push. Any entries beyond it were added by iframes. */
let length = 0
let travelling: (() => void) | undefined
let isBusy = false

const isEntry = (state: unknown): state is Entry =>
  typeof state === 'object' && state !== null && 'index' in state

/** The page that the browser was opened or reloaded on. */
export function startAddress(): Visit {
  const state: unknown = history.state
  // A link cannot bring a state along, so only the app's own entries have one.
  const visit = isEntry(state) ? state.address : undefined
  return { openedByApp: false, ...(visit ?? parseAddress(location.pathname + location.search)) }
}

/** Moves through the history. False if no `popstate` follows: there is no such entry, or it is an iframe's. */
function travel(steps: number, patience = 2000) {
  return new Promise<boolean>((resolve) => {
    const arrive = (hasArrived: boolean) => {
      clearTimeout(timer)
      travelling = undefined
      resolve(hasArrived)
    }
    const timer = setTimeout(arrive, patience, false)
    travelling = () => arrive(true)
    // Iframes add their own entries among ours. Only the Navigation API's `traverseTo` skips them.
    const entry = window.navigation?.entries()[window.navigation.currentEntry!.index + steps]
    if (entry) window.navigation.traverseTo(entry.key)
    else history.go(steps)
  })
}

/**
 * Fallback without the Navigation API (most iPhones): go back one entry at a time, since iframe entries fire no
 * `popstate`. It stops below `landing`, which is then pushed again, because Safari confuses the entries next to a
 * removed iframe.
 */
async function leaveFrames(landing: number) {
  let frames = history.length - length
  while (entries.length > landing) if ((await travel(-1, 500)) || frames-- <= 0) entries.length--
}

const pageEntries = () =>
  getCurrentPages().map((page, index): Entry => {
    const { route, query, openedByApp } = page
    return { index: index + 1, page: page.id, address: { route, query, openedByApp } }
  })

function shownAddress({ route, query }: PageAddress) {
  return formatAddress({ route, query: routeOf(route)?.hidesQuery ? {} : query })
}

async function follow() {
  // Leave the launch address alone until the first page is open.
  if (isBusy || !getCurrentPages().length) return
  isBusy = true
  for (;;) {
    const wanted = [GROUND, ...pageEntries()]
    const same = wanted.findIndex((entry, index) => entry.page !== entries[index])
    const firstNew = same < 0 ? wanted.length : same
    if (firstNew === wanted.length && entries.length === wanted.length) break

    const entry = wanted[firstNew]
    // Only a push removes the entries ahead.
    const isReplacing = entry && firstNew < entries.length && !routeOf(entry.address!.route)?.clearsForward
    const landing = isReplacing ? firstNew : firstNew - 1
    if (landing < entries.length - 1) {
      if (!window.navigation && history.length > length) await leaveFrames(Math.max(1, landing))
      else {
        await travel(landing - (entries.length - 1))
        entries.length = landing + 1
      }
      continue
    }
    const address = shownAddress(entry!.address!)
    if (isReplacing) history.replaceState(entry, '', address)
    else {
      history.pushState(entry, '', address)
      length = history.length
    }
    entries = [...entries.slice(0, firstNew), entry!.page]
  }
  isBusy = false
}

/** Removes a key from a page's query and address, so that a reload does not act on it again. */
export function dropFromQuery(page: Page, key: string) {
  delete page.query[key]
  entries = entries.map((id) => (id === page.id ? -1 : id))
  void follow()
}

function onTravel(event: PopStateEvent) {
  if (travelling) return travelling()
  const state: unknown = event.state
  if (!isEntry(state)) return
  const last = entries.length - 1
  if (state.index < last) {
    entries.length = state.index + 1
    for (let steps = last - state.index; steps > 0; steps--) pressBack()
  } else if (state.address) {
    // The forward button opens the page anew.
    entries[state.index] = -1
    // An entry from an older version of the app does not say who opened its page.
    const { route, query, openedByApp = false } = state.address
    navigateTo(asPagePath(route), query, { openedByApp })
  }
  void follow()
}

/**
 * Syncs the browser's history with the page stack: one entry per page, above a `GROUND` entry that lets the app
 * detect the back button on its first page.
 */
export function followHistory() {
  length = history.length
  const state: unknown = history.state
  if (isEntry(state)) {
    // After a reload the browser still has the entries of the former run.
    entries = [GROUND.page, ...Array<number>(state.index).fill(-1)]
  } else {
    history.replaceState(GROUND, '')
  }
  window.addEventListener('popstate', onTravel)
  watch(
    () => getCurrentPages().map((page) => page.id),
    () => void follow(),
    { flush: 'post' },
  )
  void follow()
}

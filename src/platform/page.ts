import {
  type Component,
  type ShallowRef,
  inject,
  type InjectionKey,
  onBeforeMount,
  onScopeDispose,
  shallowReactive,
  shallowRef,
} from 'vue'
import { type PageAddress, type Query } from './address'
import { type EventName, type Listener, on, once } from './events'

/** What triggered going back: the phone's back key or a call in the code. */
export type BackSource = 'backbutton' | 'navigateBack'

interface Hooks {
  show: () => void
  hide: () => void
  unload: () => void
  pullDownRefresh: () => void
  /** A true result keeps the page open. */
  backPress: (source: BackSource) => boolean | void
}

type HookLists = { [name in keyof Hooks]: Set<Hooks[name]> }

/** One page in the stack. */
export interface Page extends PageAddress {
  id: number
  /** False if an outside address has opened the page: anybody may have written its query. */
  openedByApp: boolean
  /** Undefined while the page's chunk is loading. */
  component: ShallowRef<Component | undefined>
  failed: ShallowRef<boolean>
  hooks: HookLists
  mounted: boolean
  closed: boolean
}

let lastId = 0

export function createPage(address: PageAddress, openedByApp = true): Page {
  return {
    ...address,
    id: ++lastId,
    openedByApp,
    component: shallowRef(),
    failed: shallowRef(false),
    hooks: {
      show: new Set(),
      hide: new Set(),
      unload: new Set(),
      pullDownRefresh: new Set(),
      backPress: new Set(),
    },
    mounted: false,
    closed: false,
  }
}

export function run(page: Page, name: Exclude<keyof Hooks, 'backPress'>) {
  for (const hook of [...page.hooks[name]]) hook()
}

export const pageKey: InjectionKey<Page> = Symbol('page')

/** Fallback for components mounted outside the page stack, as in unit tests. */
const orphan = createPage({ route: '', query: {} })

/** The page that contains the calling component. */
export const usePage = () => inject(pageKey, orphan)

function hook<Name extends keyof Hooks>(name: Name) {
  return (callback: Hooks[Name]) => {
    const list = usePage().hooks[name]
    list.add(callback)
    onScopeDispose(() => list.delete(callback))
  }
}

/** Runs once, before the first render, with the page's query. */
export function onLoad(callback: (query: Query) => void) {
  const { query } = usePage()
  onBeforeMount(() => callback(query))
}

/** Each time the page comes to the top: opened, back from a page above, tab switched, app in the foreground again. */
export const onShow = hook('show')
export const onHide = hook('hide')
export const onUnload = hook('unload')
/** For routes with `pullDownRefresh`: the page has been pulled down. It calls `stopPullDownRefresh` when it is done. */
export const onPullDownRefresh = hook('pullDownRefresh')
export const onBackPress = hook('backPress')

/** Pages that show the refresh spinner. */
export const refreshingPages = shallowReactive(new Set<Page>())
export const stopPullDownRefresh = () => refreshingPages.clear()

/** Listens to an app-wide event while the page is open. */
export function usePageEvent<Name extends EventName>(event: Name, listener: Listener<Name>) {
  onScopeDispose(on(event, listener))
}

/** Like `usePageEvent`, for subscriptions made later, outside the set-up of a component. */
export function listenOnce<Name extends EventName>(page: Page, event: Name, listener: Listener<Name>) {
  const stop = once(event, listener)
  page.hooks.unload.add(stop)
  return stop
}

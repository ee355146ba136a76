import { type Component, markRaw, shallowReactive } from 'vue'
import { onBackFirst, topPage } from './navigation'
import type { Page } from './page'

/** An open popup. It returns its result through the `done` event, without a value if it is only closed. */
interface Popup {
  id: number
  component: Component
  props: object
  answer: (result?: unknown) => void
}

const popups = shallowReactive(new WeakMap<Page, Popup[]>())
let lastId = 0

/** The popups of a page, the newest on top. */
export const popupsOf = (page: Page) => popups.get(page) ?? []

/** The props of a component, listeners included. A generic component is a function, any other a constructor. */
type PropsOf<View> = View extends new () => { $props: infer Props }
  ? Props
  : View extends (props: infer Props, ...rest: never[]) => unknown
    ? Props
    : never

/** What a popup emits with `done`. */
type ResultOf<View> =
  PropsOf<View> extends { onDone?: (...args: infer Args) => unknown } ? Args[0] | undefined : never

/** The props can be left out when none is required. */
type PropsArgument<View> = object extends PropsOf<View> ? [props?: PropsOf<View>] : [props: PropsOf<View>]

function show<Result>(component: Component, props: unknown, page: Page | undefined) {
  return new Promise<Result>((resolve) => {
    if (!page) return resolve(undefined as Result)
    const id = ++lastId
    const answer = (result?: unknown) => {
      popups.set(
        page,
        popupsOf(page).filter((popup) => popup.id !== id),
      )
      resolve(result as Result)
    }
    popups.set(page, [...popupsOf(page), { id, component: markRaw(component), props: props ?? {}, answer }])
  })
}

/**
 * Shows a new instance of a component over a page (by default the top one) and resolves with what it emits as
 * `done`, or with nothing when it is only closed. Props and result have the component's own types.
 */
export function openPopup<View extends Component>(
  component: View,
  ...[props, page]: [...PropsArgument<View>, page?: Page]
) {
  return show<ResultOf<View>>(component, props, (page as Page | undefined) ?? topPage())
}

/**
 * Like `openPopup`, for a popup whose file is fetched on first use; rejects when the file does not arrive. A second
 * call from the same page meanwhile is a double tap: it resolves as if the popup had been closed.
 */
export function lazyPopup<View extends Component>(load: () => Promise<{ default: View }>) {
  const waiting = new Set<Page | undefined>()
  return async (...[props]: PropsArgument<View>): Promise<ResultOf<View> | undefined> => {
    const page = topPage()
    if (waiting.has(page)) return
    waiting.add(page)
    const { default: view } = await load().finally(() => waiting.delete(page))
    return show<ResultOf<View>>(view, props, page)
  }
}

/** Closes the newest popup of the page on top, as the back key does. */
function closeTopPopup() {
  const page = topPage()
  const newest = page && popupsOf(page).at(-1)
  newest?.answer()
  return Boolean(newest)
}

onBackFirst(closeTopPopup)

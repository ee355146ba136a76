import { type Component, markRaw, shallowReactive } from 'vue'
import { onBackFirst, topPage } from './navigation'
import type { Page } from './page'

/** A popup that a page has open. It answers with its event `done`, without a value when it is only closed. */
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

/**
 * Shows a component over a page, that on top unless another one asks, and waits for its answer. Each opening
 * starts afresh.
 */
export function openPopup<Result>(
  component: Component,
  props: object = {},
  page = topPage(),
): Promise<Result | undefined> {
  if (!page) return Promise.resolve(undefined)
  return new Promise((resolve) => {
    const id = ++lastId
    const answer = (result?: unknown) => {
      popups.set(
        page,
        popupsOf(page).filter((popup) => popup.id !== id),
      )
      resolve(result as Result | undefined)
    }
    popups.set(page, [...popupsOf(page), { id, component: markRaw(component), props, answer }])
  })
}

/** Opens a popup that has a file of its own; rejects when that does not arrive. */
export const lazyPopup =
  <Result>(load: () => Promise<{ default: Component }>) =>
  async (props?: object) => {
    const page = topPage()
    return openPopup<Result>((await load()).default, props, page)
  }

/** Closes the newest popup of the page on top, as the back key does. */
function closeTopPopup() {
  const page = topPage()
  const newest = page && popupsOf(page).at(-1)
  newest?.answer()
  return Boolean(newest)
}

onBackFirst(closeTopPopup)

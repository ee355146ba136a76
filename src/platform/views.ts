import { type Component, shallowReactive } from 'vue'

/** A view of the phone itself that covers the app until the user is done: scanner, map. */
interface View {
  id: number
  component: Component
  params: object
  close: (result?: unknown) => void
}

/** Open views, the newest on top. */
export const views = shallowReactive<View[]>([])
let lastId = 0

/** Shows a component and resolves with what its `close` event carries; with nothing when the user leaves it. */
export function openView<Result>(component: Component, params: object = {}): Promise<Result | undefined> {
  return new Promise((resolve) => {
    const id = ++lastId
    const close = (result?: unknown) => {
      const index = views.findIndex((view) => view.id === id)
      if (index >= 0) views.splice(index, 1)
      resolve(result as Result | undefined)
    }
    views.push({ id, component, params, close })
  })
}

/** True when there was one to close. */
export function closeTopView() {
  const view = views.at(-1)
  view?.close()
  return Boolean(view)
}

import type { EventName, Listener } from '@/platform/events'
import { navigateTo, type PagePath, topPage } from '@/platform/navigation'
import { listenOnce } from '@/platform/page'

/** Opens a page and passes the event that it emits to `then`, which is not called if the user just leaves. */
export function openForResult<Name extends EventName>(
  url: PagePath,
  event: Name,
  { params, then }: { params?: object; then: Listener<Name> },
) {
  const asker = topPage()
  navigateTo(url, params)
  const asked = topPage()
  // Stop listening once it has closed: another page may wait for the same event next.
  if (asker && asked && asked !== asker) {
    const stop = listenOnce(asker, event, then)
    asked.hooks.unload.add(() => setTimeout(stop))
  }
}

import type { EventName, Listener } from '@/platform/events'
import { navigateTo, type PagePath, topPage } from '@/platform/navigation'
import { listenOnce } from '@/platform/page'

/** Opens a page and hands on what it emits. Nothing comes when the user leaves it without a choice. */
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

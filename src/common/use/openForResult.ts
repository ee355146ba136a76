import { navigateTo, topPage } from '@/platform/navigation'
import { listenOnce } from '@/platform/page'

/** Opens a page and hands on what it emits. Nothing comes when the user leaves it without a choice. */
export function openForResult<Result>(
  url: string,
  event: string,
  { params, then }: { params?: object; then: (result: Result) => void },
) {
  const asker = topPage()
  navigateTo(url, params)
  const asked = topPage()
  // Once it is closed nobody waits any more: another page may ask the same.
  if (asker && asked && asked !== asker) {
    const stop = listenOnce(asker, event, then)
    asked.hooks.unload.add(() => setTimeout(stop))
  }
}

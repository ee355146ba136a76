import { navigateTo, topPage } from '@/platform/navigation'
import { listenOnce } from '@/platform/page'

/** Per page, the answers it still waits for: asking again drops the former question. */
const waiting = new WeakMap<object, Map<string, () => void>>()

/** Opens a page and hands on what it emits. Nothing comes when the user leaves it without a choice. */
export function openForResult<Result>(
  url: string,
  event: string,
  { params, then }: { params?: object; then: (result: Result) => void },
) {
  const asker = topPage()
  if (!asker) return
  const events = waiting.get(asker) ?? new Map<string, () => void>()
  waiting.set(asker, events)
  events.get(event)?.()
  events.set(event, listenOnce<Result>(asker, event, then))
  navigateTo(url, params)
}

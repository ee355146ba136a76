import { topPage } from './navigation'
import { type Page, usePage } from './page'
import { type PageCard, sendToChat, type SharedCard } from './services'

const hooks = new WeakMap<Page, () => PageCard | undefined>()

/** Registers the share card of this page. `card` is called at the moment of sharing. */
export function onShare(card: () => PageCard | undefined) {
  hooks.set(usePage(), card)
}

function cardOfTopPage() {
  const page = topPage()
  return page && hooks.get(page)?.()
}

/** Shares a link to a chat, with the page's own card where the service takes one. Rejects when cancelled. */
export const share = (card: SharedCard) => sendToChat(card, cardOfTopPage())

/** Shares the page on top by its own card. */
export async function sharePage() {
  const card = cardOfTopPage()
  if (card) await share({ title: card.title, link: location.origin + card.path, imageUrl: card.imageUrl })
}

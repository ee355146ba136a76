import type { Id } from '@/common/lib/http'
import { formatImage } from '@/common/page'
import type { PageCard } from '@/platform/services'

/** A shop as a card in a chat. It opens the landing page, which hands `id` and `q` to the customers' app. */
export const shopCard = (shop: { id: Id; name: string; logo: string; url: string | null }): PageCard => ({
  title: shop.name,
  imageUrl: formatImage(shop.logo),
  path: `/pages/Search/Search?id=${shop.id}&check=0&clerkuid=0&table=0&q=${encodeURIComponent(shop.url ?? '')}`,
})

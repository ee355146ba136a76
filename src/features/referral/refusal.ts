import { $hide } from '@/common/page'
import { showModal } from '@/platform/dialog'
import { topPage } from '@/platform/navigation'
import type { Page } from '@/platform/page'

/** Shows the message of a refused load as a question in place of its toast. True when the user confirms. */
export async function askInsteadOfToast(page: Page, content: string) {
  // The user has moved on: the question must not appear over another page.
  if (topPage() !== page) return false
  $hide()
  return (await showModal({ content })).confirm
}

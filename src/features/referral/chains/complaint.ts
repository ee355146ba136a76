import type { Id } from '@/common/lib/http'
import { openPopup } from '@/platform/popup'
import ComplaintPopup from './ComplaintPopup.vue'

/** Gives the function that opens the complaint about a member. The page keeps the text for the next one. */
export function useComplaint() {
  const draft = { content: '' }
  return (uid: Id) => openPopup(ComplaintPopup, { uid, draft })
}

import { lazyPopup } from '@/platform/popup'

const open = lazyPopup(() => import('./MustRead.vue'))

/** Gives the opener of the help popup, which comes back on the tab that was read last on this page. */
export function useMustRead() {
  let tab = 0
  return () => open({ firstTab: tab, onTab: (index) => (tab = index) })
}

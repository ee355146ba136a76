import type { Ref } from 'vue'
import { ignoreFailure } from '@/common/failure'

type Renewable = Record<'renew' | 'renewTop' | 'renewRest', () => Promise<void>>

/** Pixels of scrolling within which the screen shows only cards of page 1. */
const NEAR_TOP = 400

/** Refreshes a board's list without a mask. Later pages are read only while the user can see them. */
export function useVisibleRefresh(list: Ref<Renewable>) {
  let isScrolledDown = false

  function refresh(isBackground = false) {
    const { renew, renewTop } = list.value
    return (isScrolledDown && !isBackground ? renew() : renewTop()).catch(ignoreFailure)
  }

  function onScroll(scrollTop: number) {
    isScrolledDown = scrollTop > NEAR_TOP
    if (isScrolledDown) void list.value.renewRest()
  }

  return { refresh, onScroll }
}

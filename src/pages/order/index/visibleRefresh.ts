import { type Ref, ref } from 'vue'
import { ignoreFailure } from '@/common/failure'

type Renewable = Record<'renew' | 'renewTop' | 'renewRest', () => Promise<void>>

/** Pixels of scrolling within which the screen shows only cards of page 1. */
const NEAR_TOP = 400

/**
 * Refreshes a board's list without a mask. Later pages are read only while the user can see them: scrolled down, or
 * while `hasRestOnTop` says that rows of theirs are drawn above those of page 1.
 */
export function useVisibleRefresh(list: Ref<Renewable>, hasRestOnTop = () => false) {
  const isScrolledDown = ref(false)

  function refresh(isBackground = false) {
    const { renew, renewTop } = list.value
    const showsRest = isScrolledDown.value || hasRestOnTop()
    return (showsRest && !isBackground ? renew() : renewTop()).catch(ignoreFailure)
  }

  function onScroll(scrollTop: number) {
    isScrolledDown.value = scrollTop > NEAR_TOP
    if (isScrolledDown.value) void list.value.renewRest()
  }

  return { isScrolledDown, refresh, onScroll }
}

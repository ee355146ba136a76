import { nextTick, useTemplateRef, watch } from 'vue'

/** Scrolls the element with the ref `menu` into view when it opens: below the lowest card it would seem missing. */
export function useMenuInView(isOpen: () => boolean) {
  const menu = useTemplateRef<HTMLElement>('menu')
  watch(isOpen, async () => {
    // The list's scroll anchor, which acts on the same update, would stop the scrolling.
    await nextTick()
    menu.value?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  })
}

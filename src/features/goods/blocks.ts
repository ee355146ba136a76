import type { InjectionKey, Ref } from 'vue'

const BLOCK = 10

/** The goods of a category in blocks of a screenful. */
export const blocksOf = <Goods>(goods: Goods[]) =>
  Array.from({ length: Math.ceil(goods.length / BLOCK) }, (_, index) =>
    goods.slice(index * BLOCK, (index + 1) * BLOCK),
  )

/** The element in which the blocks scroll. */
export const scrollerKey: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('goods scroller')

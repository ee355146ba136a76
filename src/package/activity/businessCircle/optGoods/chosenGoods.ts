import type { MenuGoods } from '@/common/api/records/menu'

/** `product` holds the chosen option ids of a goods item with options. */
export type ChosenGoods = MenuGoods & { product?: string }

declare module '@/platform/events' {
  interface AppEvents {
    setGoods: ChosenGoods
  }
}

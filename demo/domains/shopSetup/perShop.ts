import type { World } from '../../domain'

/** State that each shop has for itself, seeded when it is first asked for. */
export const perShop =
  <State>(name: string, seed: (shopId: number) => State) =>
  ({ world, shopId }: { world: World; shopId: number }) =>
    world.slice(`${name} of shop ${shopId}`, () => seed(shopId))

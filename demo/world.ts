import type { World } from './domain'

/** What lies outside of the shop: the sockets and phones that hear of its changes. */
type Outlets = Pick<World, 'refreshOrders' | 'push'>

/** A repeatable row of numbers from 0 to 1 for each name. */
function dice(name: string) {
  let state = [...name].reduce((hash, letter) => Math.imul(hash ^ letter.charCodeAt(0), 16777619), 2166136261)
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

export class DemoWorld implements World {
  private slices = new Map<string, unknown>()
  private roll = dice('world')
  readonly refreshOrders: World['refreshOrders']
  readonly push: World['push']

  constructor({ refreshOrders, push }: Outlets) {
    this.refreshOrders = refreshOrders
    this.push = push
  }

  random() {
    return this.roll()
  }

  time(minutesFromNow = 0) {
    return Math.floor(Date.now() / 1000 + minutesFromNow * 60)
  }

  slice<State>(name: string, seed: (world: World) => State): State {
    if (!this.slices.has(name)) {
      // Each slice throws dice of its own, so that it is the same whichever is asked for first.
      const before = this.roll
      this.roll = dice(name)
      try {
        this.slices.set(name, seed(this))
      } finally {
        this.roll = before
      }
    }
    return this.slices.get(name) as State
  }

  /** Back to the seed. */
  reset() {
    this.slices.clear()
    this.roll = dice('world')
  }
}

import type { ReviewOrderDetail } from '../../../src/common/api/records/review'
import type { World } from '../../domain'
import { memberByName } from '../../people'
import { sampleOrders } from './samples'

export const REVIEWER_INTERVIEW = 5
export const TRAINER_INTERVIEW = 21
/** A second reviewer, who has no account here. */
export const COLLEAGUE = 20031

/** One reviewer's share of an order. */
export interface Seat {
  uid: number
  isTaken?: boolean
  isHandedOn?: boolean
  /** Interviews: the applicant may start. */
  isConfirmed?: boolean
  /** Interviews: the points of the sheet that was handed in. */
  score?: number
  isPassed?: boolean
}

export interface ReviewOrder {
  id: number
  type: number
  /** The applicant. */
  uid: number
  level: number
  isCancelled?: boolean
  /** Unix seconds of the last step. */
  changed: number
  seats: Seat[]
  contents: Pick<ReviewOrderDetail, 'info' | 'operation' | 'regtime' | 'othercon' | 'shop'>
}

export const uidOf = (world: World, account: string) => memberByName(world, account)!.uid

export const ordersOf = (world: World) =>
  world.slice<ReviewOrder[]>('reviewOrders', () =>
    sampleOrders(world, {
      owner: uidOf(world, 'owner'),
      reviewer: uidOf(world, 'reviewer'),
      candidate: uidOf(world, 'candidate'),
    }),
  )

/** Every new order goes to the account `reviewer`. */
export function openOrder(world: World, given: Pick<ReviewOrder, 'type' | 'uid' | 'contents'>) {
  const orders = ordersOf(world)
  const order: ReviewOrder = {
    id: Math.max(...orders.map(({ id }) => id)) + 1,
    level: 1,
    changed: world.time(),
    seats: [{ uid: uidOf(world, 'reviewer') }],
    ...given,
  }
  orders.unshift(order)
  return order
}

export const hasDecided = (seat: Seat) => seat.isPassed !== undefined
/** The reviewers who still have a say. */
export const seatsOf = (order: ReviewOrder) => order.seats.filter((seat) => !seat.isHandedOn)
export const isPassed = (order: ReviewOrder) => seatsOf(order).every((seat) => seat.isPassed)

/** 0 waiting, 1 under way, 2 completed, 3 cancelled. A reviewer interview needs two decisions. */
export function statusOf(order: ReviewOrder) {
  const seats = seatsOf(order)
  const needed = order.type === REVIEWER_INTERVIEW ? 2 : 1
  if (order.isCancelled) return 3
  if (seats.length >= needed && seats.every(hasDecided)) return 2
  return seats.some((seat) => seat.isTaken) ? 1 : 0
}

/** One state for each member, made when the member first asks for it. */
export function perMember<State>(world: World, name: string, uid: number, seed: () => State) {
  const states = world.slice(name, () => new Map<number, State>())
  if (!states.has(uid)) states.set(uid, seed())
  return states.get(uid)!
}

/** What a member has reached before the orders at hand. */
export const standingOf = (world: World, uid: number) =>
  perMember(world, 'assessmentStanding', uid, () => {
    const isReviewer = uid === uidOf(world, 'reviewer')
    const isPrepared = isReviewer || uid === uidOf(world, 'candidate')
    return { isReviewer, write: isPrepared ? 1 : 0, guarantee: isPrepared ? 2 : 0 }
  })

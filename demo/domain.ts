/** What a domain module of the local backend is made of. */

/** A whole sample shop world in memory; each browser test has one of its own. */
export interface World {
  /** The part of the state that one domain owns, seeded when first asked for. */
  slice<State>(name: string, seed: (world: World) => State): State
  /** Repeatable: the same seed gives the same shop. */
  random(): number
  /** Unix seconds, now plus the given minutes. */
  time(minutesFromNow?: number): number
  /** Tells the phones of a shop that its orders have changed. */
  refreshOrders(shopId: number): void
  /** Sends a push payload to the phones on which this member (or, for a shop, anybody of it) is signed in. */
  push(to: { uid?: number; shopId?: number }, payload: Record<string, unknown>): void
}

export interface Call {
  world: World
  /** Query or JSON body; query values are texts. */
  params: Record<string, unknown>
  /** The signed-in member's id; 0 for public operations without a sign-in. */
  uid: number
  /** The member's current shop; 0 without one. */
  shopId: number
  /** Absolute address of a file that this backend serves. */
  link(path: string): string
  /** The file of an upload. */
  file?: File
}

/** Gives the `data` of the answer, or `answer(…)` for a message or further fields beside it. */
export type Operation = (call: Call) => unknown

/** Keys are verb and path: 'GET /api/pos/posMember'. */
export type Domain = Record<string, Operation>

/** Operations under /demo/ by their name, with which people and tests steer the sample shop. */
export type Controls = Record<string, (world: World, given: Record<string, unknown>) => unknown>

/** A row of the table of pages: CI opens each, and /demo/pages lists them. */
export interface SamplePage {
  /** Path and query, without the leading slash. */
  address: string
  /** `owner` unless named; '' for a visitor who is not signed in. */
  account?: string
  /** Must be readable on the page or in one of its fields: from the sample data, where the page loads any. */
  text: string
  /** The route that ends up on top, for a page that only hands on to another. */
  leadsTo?: string
}

/** What a module in `domains/` exports. */
export interface DomainModule {
  operations?: Domain
  pages?: SamplePage[]
  controls?: Controls
}

const publicOperations = new WeakSet<Operation>()

/** Marks an operation that must work without a sign-in: it never answers 401. */
export function open(operation: Operation) {
  publicOperations.add(operation)
  return operation
}

export const isOpen = (operation: Operation) => publicOperations.has(operation)

export class Answer {
  constructor(readonly body: { code?: number; msg?: string; data?: unknown; [field: string]: unknown }) {}
}

export const answer = (body: Answer['body']) => new Answer(body)

/** Thrown by an operation that refuses: the body's code and message. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 400,
  ) {
    super(message)
  }
}

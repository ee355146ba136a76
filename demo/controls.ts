/*
 * Steers the sample world from outside. `control` takes the operation's name from the path, merges
 * query and body into one `given` object, runs the matching entry of `controls` and answers in
 * JSON. The table holds the operations written here and those of the domain modules, which are
 * added while this module loads. A refusal thrown by an operation becomes a 400 answer.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { type Api, type Fault, readBody, readJson } from './api'
import { Refusal, type World } from './domain'
import { changeOrder, createOrder, fillShop, type NewOrder, orderById } from './domains/orders'
import { memberById, memberByName, shopById } from './people'
import type { Phones } from './phones'
import { domainControls } from './registry'

interface Demo {
  world: World & { reset(): void }
  api: Api
  phones: Phones
}

type Given = Record<string, unknown>

function found<Thing>(thing: Thing | undefined, what: string) {
  if (!thing) throw new Refusal(`no such ${what}`)
  return thing
}

/** By uid, sign-in name or phone number. */
const member = (world: World, name: unknown) =>
  found(memberById(world, Number(name)) ?? memberByName(world, String(name)), 'member')

const shop = (world: World, id: unknown = 1001) => found(shopById(world, Number(id)), 'shop')

/**
 * Changes an order if one is named, else a member, else a shop, which is 1001 by default. Orders
 * go through `changeOrder`; the other two just have the fields of `set` assigned.
 */
function change(world: World, { set, ...target }: Given) {
  if (target.order === undefined) {
    return Object.assign(target.member ? member(world, target.member) : shop(world, target.shop), set)
  }
  const order = found(orderById(world, target.order), 'order')
  changeOrder(world, order, set as Partial<typeof order>)
  return order
}

const controls: Record<string, (demo: Demo, given: Given) => unknown> = {
  reset({ world, api }) {
    world.reset()
    api.reset()
  },
  order({ world }, { shop: id, kind, changes, count }) {
    const { id: shopId } = shop(world, id)
    const order = { shopId, kind, changes } as NewOrder
    // With a count, only the kind is passed on; `changes` reaches `createOrder` alone.
    return count ? fillShop(world, shopId, Number(count), order.kind) : createOrder(world, order)
  },
  push({ world, phones }, { member: name, shop: id, payload }) {
    // A named member takes precedence over a shop.
    const to = name === undefined ? { shopId: shop(world, id).id } : { uid: member(world, name).uid }
    return { phones: phones.push(world, to, payload as Given) }
  },
  change: ({ world }, given) => change(world, given),
  next({ api }, given) {
    if (typeof given.operation !== 'string') throw new Refusal('which operation?')
    api.expect(given as unknown as Fault)
  },
  requests: ({ api }, { path }) => api.received.filter((one) => !path || one.path === path),
}

// A domain control with the name of an entry above replaces it.
for (const [name, control] of Object.entries(domainControls)) {
  controls[name] = ({ world }, given) => control(world, given)
}

/** The operations under /demo/, for people and tests. */
export async function control(demo: Demo, request: IncomingMessage, response: ServerResponse, url: URL) {
  const name = url.pathname.slice('/demo/'.length)
  // Inherited names such as `toString` must not pass for operations.
  const operation = Object.hasOwn(controls, name) ? controls[name] : undefined
  const reply = (status: number, body: unknown) => {
    response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' })
    response.end(`${JSON.stringify(body)}\n`)
  }
  // The body is spread last, so its fields win over query fields of the same name.
  const given = { ...Object.fromEntries(url.searchParams), ...readJson(String(await readBody(request))) }
  try {
    reply(200, found(operation, 'control, see demo/README.md')(demo, given) ?? { done: true })
  } catch (error) {
    // Other errors are left to the caller.
    if (!(error instanceof Refusal)) throw error
    reply(400, { error: error.message })
  }
}

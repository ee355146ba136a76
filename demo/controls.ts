import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Api, Fault } from './api'
import { readBody, readJson } from './api'
import { type World } from './domain'
import { memberByName, memberById, shopById } from './people'
import type { Phones } from './phones'

interface Demo {
  world: World & { reset(): void }
  api: Api
  phones: Phones
}

type Given = Record<string, unknown>
type Control = (demo: Demo, given: Given) => unknown

/** A mistake of whoever steers the backend. */
class Mistake extends Error {}

function found<Thing>(thing: Thing | undefined, what: string) {
  if (!thing) throw new Mistake(`no such ${what}`)
  return thing
}

/** A member by uid, sign-in name or phone number. */
const member = (world: World, name: unknown) =>
  found(memberById(world, Number(name)) ?? memberByName(world, String(name)), 'member')

const controls: Record<string, Control> = {
  'POST /demo/reset': ({ world, api }) => {
    world.reset()
    api.reset()
  },
  'POST /demo/push': ({ world, phones }, { member: name, shop, payload }) => {
    const to = name === undefined ? { shopId: Number(shop) } : { uid: member(world, name).uid }
    return { phones: phones.push(world, to, payload as Given) }
  },
  'POST /demo/change': ({ world }, { member: name, shop, set }) => {
    const record = name === undefined ? found(shopById(world, Number(shop)), 'shop') : member(world, name)
    return Object.assign(record, set)
  },
  'POST /demo/next': ({ api }, given) => {
    if (typeof given.operation !== 'string') throw new Mistake('which operation?')
    api.expect(given as unknown as Fault)
  },
  'GET /demo/requests': ({ api }, { path }) => api.received.filter((one) => !path || one.path === path),
}

/** The operations under /demo/, for people and tests. */
export async function control(demo: Demo, request: IncomingMessage, response: ServerResponse, url: URL) {
  const operation = controls[`${request.method} ${url.pathname}`]
  const reply = (status: number, body: unknown) => {
    response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' })
    response.end(JSON.stringify(body) + '\n')
  }
  if (!operation) return reply(404, { error: 'no such control, see demo/README.md' })
  const given = { ...Object.fromEntries(url.searchParams), ...readJson(String(await readBody(request))) }
  try {
    reply(200, operation(demo, given) ?? { done: true })
  } catch (error) {
    if (!(error instanceof Mistake)) throw error
    reply(400, { error: error.message })
  }
}

import type { ServerResponse } from 'node:http'
import type { World } from './domain'
import { memberById } from './people'

/** Who signed in on which phone, by client id. Outlives a reset, as the phones do. */
const owners = new WeakMap<World, Map<string, number>>()

export function phonesOf(world: World) {
  const known = owners.get(world) ?? new Map<string, number>()
  owners.set(world, known)
  return known
}

/** The push service: every phone listens on an event stream under its client id. */
export class Phones {
  private readonly streams = new Map<string, Set<ServerResponse>>()

  listen(cid: string, response: ServerResponse) {
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' })
    response.write(': here\n\n')
    const streams = this.streams.get(cid) ?? new Set()
    this.streams.set(cid, streams.add(response))
    response.on('close', () => streams.delete(response))
  }

  /** Gives the number of phones reached. */
  push(world: World, { uid, shopId }: Parameters<World['push']>[0], payload: Record<string, unknown>) {
    let reached = 0
    for (const [cid, owner] of phonesOf(world)) {
      const isMeant = uid ? owner === uid : memberById(world, owner)?.shopid === shopId
      if (!isMeant) continue
      for (const stream of this.streams.get(cid) ?? []) {
        stream.write(`data: ${JSON.stringify(payload)}\n\n`)
        reached++
      }
    }
    return reached
  }
}

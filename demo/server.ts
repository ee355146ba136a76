/*
 * Runs the demo backend as one HTTP server that answers the app's API, uploads, demo controls and
 * pages. A world holds the shop's state and reports changes through two outlets, the socket
 * channel and the phones' event streams. Requests are told apart by path, and whatever no branch
 * claims goes to the built app or the development server. The caller gets the address, the world
 * and a way to close it all.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { fileURLToPath } from 'node:url'
import { Api } from './api'
import { Channel } from './channel'
import { control } from './controls'
import { serveSigning } from './domains/onboarding/registrations'
import { createOrder } from './domains/orders'
import { serveFile } from './files'
import { answerMap } from './map'
import { servePageList } from './pageList'
import { Phones } from './phones'
import { DevelopmentSite, Site } from './site'
import { DemoWorld } from './world'

interface Options {
  /** 0 takes any free one. */
  port?: number
  /** Folder of the built app. */
  root?: string
  /** Address of the development server that serves the app instead. */
  proxy?: string
  /** New orders keep coming in to the shops that somebody looks at. */
  live?: boolean
}

/**
 * Relative to this module, so the working directory does not matter.
 */
const BUILT = fileURLToPath(new URL('../dist', import.meta.url))

const BETWEEN_ORDERS = 60_000

/** Starts a backend with a sample shop of its own, for this machine only. */
export async function createDemo({ port = 0, root = BUILT, proxy, live }: Options = {}) {
  const phones = new Phones()
  const channel = new Channel()
  // `push` names `world` before it is assigned. That works because the constructor only stores the
  // function; the written type keeps TypeScript from inferring `world` from itself.
  const world: DemoWorld = new DemoWorld({
    refreshOrders: (shopId) => channel.refresh(shopId),
    push: (to, payload) => phones.push(world, to, payload),
  })
  const api = new Api(world)
  const development = proxy ? new DevelopmentSite(proxy) : undefined
  const site = development ?? new Site(root)
  // Each minute brings one order to every shop listed in the channel at that moment.
  const customers = live
    ? setInterval(() => channel.shops.forEach((shopId) => createOrder(world, { shopId })), BETWEEN_ORDERS)
    : undefined

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://localhost')
    const path = decodePath(url.pathname)
    if (path.startsWith('/api/')) return api.answer(request, response, url)
    if (path.startsWith('/uploads/')) return serveFile(world, path, response)
    // Only a GET listens. A POST to the same path falls through to `control`, which sends the
    // push, so this and the other exact paths must stay above the general `/demo/` branch.
    if (path === '/demo/push' && request.method === 'GET') {
      return phones.listen(url.searchParams.get('cid') ?? '', response)
    }
    if (path === '/demo/speech') return serveFile(world, spoken(url.searchParams.get('tex')), response)
    if (path === '/demo/signing') return serveSigning(world, request.method, url, response)
    if (path === '/demo/pages') return servePageList(response)
    if (path.startsWith('/demo/map/')) return answerMap(response, url)
    if (path.startsWith('/demo/')) return control({ world, api, phones }, request, response, url)
    return site.serve(request, response, path)
  }

  // Some forms send whole lists in the query.
  const server = createServer({ maxHeaderSize: 256 * 1024 }, (request, response) => {
    answer(request, response).catch((error: unknown) => {
      console.error(`${request.method} ${request.url?.split('?')[0]} failed`, error)
      // Once the headers are out, the status can no longer change and the answer can only be
      // ended.
      if (!response.headersSent) response.writeHead(500)
      response.end()
    })
  })
  server.on('upgrade', (request, stream, head) => {
    // Compares the whole address, so `/ws?x=1` is not the app's socket.
    if (request.url === '/ws') channel.accept(request, stream, head)
    else if (development) development.accept(request, stream, head)
    else stream.destroy()
  })
  server.listen(port, '127.0.0.1')
  // With port 0 the real port is known only after this event, and the returned address needs it.
  await once(server, 'listening')

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    defects: api.defects,
    async close() {
      clearInterval(customers)
      channel.close()
      server.close()
      // `server.close()` only stops new connections; open event streams would keep the server
      // alive without this.
      server.closeAllConnections()
    },
  }
}

/** Recorded, as nothing here can speak: a table's call or a payment. */
const spoken = (text: string | null) => `/uploads/static/${text?.includes('呼叫') ? 'call' : 'paid'}.mp3`

function decodePath(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    // A malformed escape such as `%E0%` makes decoding throw; the path is then used as it came.
    return path
  }
}

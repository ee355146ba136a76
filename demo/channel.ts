/*
 * Keeps phone connections open and tells those that follow a shop to reload. An upgrade handed to
 * `accept` becomes a socket that is greeted at once; a later frame from it that names a shop
 * enters it in `subscribed`, the map from which both `refresh` and `shops` work. Heartbeats go to
 * each connected socket, subscribed or not, until `close`.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

interface ClientFrame {
  refresh_order?: { shop_id?: string; cmd?: { info: string } }
}

const HEARTBEAT = 25_000

/** The socket through which phones hear that the orders of their shop have changed. */
export class Channel {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })
  private readonly subscribed = new Map<WebSocket, number>()
  private readonly heartbeat = setInterval(() => {
    for (const socket of this.sockets.clients) socket.send(JSON.stringify({ cmd: 'heartbeat' }))
  }, HEARTBEAT)

  accept(request: IncomingMessage, stream: Duplex, head: Buffer) {
    this.sockets.handleUpgrade(request, stream, head, (socket) => {
      // An 'error' event without a listener would be thrown and could end the process.
      socket.on('error', () => socket.terminate())
      // Otherwise `shops` would go on reporting the shop of a phone that has left.
      socket.on('close', () => this.subscribed.delete(socket))
      socket.on('message', (text) => this.receive(socket, String(text)))
      sendFrame(socket, {})
    })
  }

  private receive(socket: WebSocket, text: string) {
    // "member:shop:platform"; an answer to a heartbeat names no shop.
    const shopId = Number(readFrame(text)?.refresh_order?.shop_id?.split(':')[1])
    // "5:1001:x" subscribes to 1001; a missing or non-numeric part gives NaN and leaves an earlier
    // subscription as it was.
    if (!shopId) return
    this.subscribed.set(socket, shopId)
    sendFrame(socket, { login: true })
  }

  refresh(shopId: number) {
    for (const [socket, shop] of this.subscribed) if (shop === shopId) sendFrame(socket, { refresh: true })
  }

  /** Shops that somebody is looking at. */
  get shops() {
    return new Set(this.subscribed.values())
  }

  close() {
    // The running interval would keep the process alive.
    clearInterval(this.heartbeat)
    for (const socket of this.sockets.clients) socket.terminate()
    this.sockets.close()
  }
}

function sendFrame(socket: WebSocket, flags: { login?: true; refresh?: true }) {
  socket.send(JSON.stringify({ cmd: 'connect', payload: { connected: true, ...flags } }))
}

function readFrame(text: string) {
  try {
    return JSON.parse(text) as ClientFrame | null
  } catch {
    return undefined
  }
}

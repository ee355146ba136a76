import { config } from '@/common/config'
import { safeJsonParse } from '@/common/json'
import { Log } from '@/common/log'
import { Platform } from '@/common/page'
import { openSocket, type SocketTask } from '@/platform/socket'
import type { Id } from './http'

interface SocketFrame {
  cmd?: 'heartbeat' | 'connect'
  payload?: { connected?: boolean; login?: boolean; refresh?: boolean }
}

/** Milliseconds without a frame after which the connection counts as dead. Heartbeats come more often. */
const LONGEST_SILENCE = 90_000

/** The socket on which the backend announces changes to the shop's orders. */
export class OrderChannel {
  /** The server has confirmed the current connection. */
  isConnect = false
  loadingConnect = false
  /** The server has confirmed the shop's subscription on this connection. */
  isUserLogin = false
  isErrorHandling = false
  uid: Id = ''
  shopId: Id = ''
  onRefresh?: () => void
  retriesNumber = 0
  readonly maxRetries = 10
  readonly baseDelay = 2000
  readonly maxDelay = 30_000
  private socket?: SocketTask
  private lastHeard = Date.now()

  constructor(private readonly address = `${config.WebSocketDomain}/ws`) {}

  connectSocket() {
    if (this.loadingConnect || this.isConnect) return
    this.loadingConnect = true
    // Events of a socket that has been replaced no longer count.
    const current = (handle: () => void) => () => this.socket === socket && handle()
    const socket: SocketTask = openSocket(this.address, {
      accepted: current(() => {
        Log.Log('connectSocket success', this.address)
        this.retriesNumber = 0
      }),
      refused: current(() => {
        Log.Log('connectSocketError')
        this.handleError()
      }),
      message: (text) => this.socket === socket && this.receive(text),
      close: (code, reason) => this.socket === socket && this.closed(code, reason),
      error: current(() => {
        Log.Log('connectSocket Error')
        this.handleError()
      }),
    })
    this.socket = socket
  }

  /** No frame has arrived for too long: the connection is closed, or dead without a close event. */
  get isSilent() {
    return Date.now() - this.lastHeard > LONGEST_SILENCE
  }

  /** Closes the current connection and opens a new one. */
  renew() {
    this.down()
    this.socket?.close()
    this.connectSocket()
  }

  private receive(text: string) {
    Log.Log('webSocketOmMessage', text)
    this.lastHeard = Date.now()
    const frame = safeJsonParse<SocketFrame>(text)
    if (frame?.cmd === 'heartbeat') this.heartbeat()
    if (frame?.cmd !== 'connect' || !frame.payload) return
    const { connected, login, refresh } = frame.payload
    if (connected && !this.isConnect) {
      this.loadingConnect = false
      this.isConnect = true
      this.retriesNumber = 0
      this.subscribe()
    }
    // Also refresh after subscribing: orders that arrived before it were never announced.
    const isSubscribed = connected && login && !this.isUserLogin
    if (isSubscribed) this.isUserLogin = true
    if (refresh || isSubscribed) this.onRefresh?.()
  }

  private closed(code: number, reason: string) {
    Log.Log('connectSocket Close', code, reason)
    Log.Log('connectSocket Close 5秒后重新连接')
    this.down()
    setTimeout(() => this.reconnect(), 5000)
  }

  private down() {
    this.isConnect = this.isUserLogin = this.loadingConnect = false
  }

  handleError() {
    this.down()
    if (this.isErrorHandling) return
    this.isErrorHandling = true
    this.reconnect()
  }

  reconnect() {
    if (this.retriesNumber >= this.maxRetries) {
      Log.Log('WebSocket 已达到最大重试次数，停止重试')
      this.isErrorHandling = false
      return
    }
    this.retriesNumber++
    const delay = Math.min(this.baseDelay * 2 ** (this.retriesNumber - 1), this.maxDelay)
    Log.Log(`${delay}ms后重连 Socket 重试 ${this.retriesNumber}`)
    setTimeout(() => {
      this.isErrorHandling = false
      this.connectSocket()
    }, delay)
  }

  /** Subscribes the shop of the signed-in member, on this connection and all that follow. */
  init(uid: Id, shopId: Id) {
    Log.Log('webSocketInit')
    if (!uid || !shopId) return
    this.uid = uid
    this.shopId = shopId
    if (!this.isConnect) this.connectSocket()
    else if (!this.isUserLogin) this.subscribe()
  }

  private subscribe() {
    if (!this.shopId) return
    this.send({ shop_id: `${this.uid}:${this.shopId}:${Platform}`, platform: Platform })
    Log.Log('webSocketInitSuccess')
  }

  /** Forgets the subscription, so that a reconnection does not ask for the former shop. */
  loginOut() {
    this.isUserLogin = false
    this.uid = this.shopId = ''
  }

  heartbeat() {
    this.send({ cmd: { info: 'heartbeat' } })
  }

  private send(record: object) {
    this.socket?.send(JSON.stringify({ refresh_order: record }))
  }
}

export const $WS = new OrderChannel()

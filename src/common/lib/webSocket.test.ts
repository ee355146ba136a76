/*
 * Plays the server's part for OrderChannel: opening a socket is mocked to record the handlers and
 * the texts sent, and a test calls the newest handlers to accept, refuse, speak or close. Fake
 * timers cover the waits before reconnecting and the silence check. The cases follow the channel
 * from subscription through lost connections and sign-out to the point where it stops retrying.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { openSocket } from '@/platform/socket'
import { OrderChannel } from './webSocket'

vi.mock('@/platform/socket')

const sent: string[] = []
const sockets: Parameters<typeof openSocket>[1][] = []
const last = () => sockets.at(-1)!
const say = (payload: object) => last().message(JSON.stringify({ cmd: 'connect', payload }))
const subscription = (member: string) =>
  JSON.stringify({ refresh_order: { shop_id: `${member}:2001`, platform: 2001 } })

beforeEach(() => {
  vi.useFakeTimers()
  sent.length = sockets.length = 0
  vi.mocked(openSocket).mockImplementation((_address, handlers) => {
    sockets.push(handlers)
    return { send: (text) => sent.push(text), close: () => {} }
  })
  return () => vi.useRealTimers()
})

function connected() {
  const channel = new OrderChannel('ws://shop/ws')
  channel.connectSocket()
  last().accepted()
  return channel
}

it('subscribes when the server confirms, and marks, refreshes and answers in order', () => {
  const channel = connected()
  channel.onRefresh = () => sent.push('refresh')
  channel.init(7, 42)
  expect(sent).toEqual([])
  // One frame confirms the connection and the login and asks for a refresh, yet a single refresh
  // must follow, after the subscription.
  say({ connected: true, login: true, refresh: true })
  last().message('{"cmd":"heartbeat"}')
  last().message('no json')
  expect(sent).toEqual([
    subscription('7:42'),
    'refresh',
    JSON.stringify({ refresh_order: { cmd: { info: 'heartbeat' } } }),
  ])
})

it.each([
  ['by itself', () => vi.advanceTimersByTime(7000)],
  ['as the app comes to the foreground', (channel: OrderChannel) => channel.connectSocket()],
])('asks for what came before the subscription, also connected again %s', (_, connect) => {
  const channel = connected()
  channel.onRefresh = vi.fn()
  say({ connected: true })
  channel.init(7, 42)
  say({ connected: true, login: true })
  expect(channel.onRefresh).toHaveBeenCalledOnce()
  last().close(1006, '')
  connect(channel)
  last().accepted()
  say({ connected: true })
  say({ connected: true, login: true })
  expect(sent).toEqual([subscription('7:42'), subscription('7:42')])
  expect(channel.onRefresh).toHaveBeenCalledTimes(2)
})

it('does not ask for the former shop after a sign-out', () => {
  const channel = connected()
  channel.init(7, 42)
  say({ connected: true, login: true })
  channel.loginOut()
  last().close(1006, '')
  vi.advanceTimersByTime(7000)
  last().accepted()
  say({ connected: true })
  expect(sent).toEqual([subscription('7:42')])
  channel.init(8, 43)
  expect(sent.at(-1)).toBe(subscription('8:43'))
})

it('notices by the missing heartbeats that a connection is dead, and makes a new one', () => {
  const channel = connected()
  channel.init(7, 42)
  say({ connected: true, login: true })
  vi.advanceTimersByTime(60_000)
  last().message('{"cmd":"heartbeat"}')
  vi.advanceTimersByTime(60_000)
  // The heartbeat restarted the count: 60 seconds of silence lie below the limit of 90, and 120
  // lie above it.
  expect(channel.isSilent).toBe(false)
  vi.advanceTimersByTime(60_000)
  expect(channel.isSilent).toBe(true)
  sent.length = 0
  channel.renew()
  // The late close event of the replaced socket must be ignored; otherwise it would reset the new
  // connection's flags and schedule another attempt.
  sockets[0]!.close(1006, '')
  last().accepted()
  say({ connected: true })
  expect(sent).toEqual([subscription('7:42')])
})

it('gives up after ten refused calls, until somebody connects again', () => {
  const channel = new OrderChannel('ws://shop/ws')
  channel.connectSocket()
  for (let call = 0; call < 12; call++) {
    last().refused()
    vi.advanceTimersByTime(30_000)
  }
  // The first call and ten retries make eleven; the last two refusals find the limit reached and
  // open nothing. Each step of 30 seconds covers the longest delay.
  expect(sockets).toHaveLength(11)
  channel.init(7, 42)
  expect(sockets).toHaveLength(12)
})

it('goes on trying when a call made while it waits is refused too', () => {
  const channel = new OrderChannel('ws://shop/ws')
  channel.connectSocket()
  last().refused()
  channel.connectSocket()
  // A retry is already waiting, so this refusal schedules no second one, but it must clear the
  // loading flag or the waiting retry would do nothing.
  last().refused()
  vi.advanceTimersByTime(2000)
  expect(sockets).toHaveLength(3)
})

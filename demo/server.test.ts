// @vitest-environment node
import { once } from 'node:events'
import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { createDemo } from './server'

let demo: Awaited<ReturnType<typeof createDemo>>
beforeAll(async () => {
  demo = await createDemo()
})
afterAll(() => demo.close())
// The tests share one backend, so its world goes back to the seed before each of them. Who signed
// in on which phone is kept apart from this and stays.
beforeEach(() => steer('reset'))

const OWNER = 'demo-10001'
const CLERK = 'demo-10005'

interface Body {
  code: number
  msg: string
  data: unknown
}

/**
 * A body makes the call a POST. The HTTP status is ignored: tests compare the `code` inside the
 * JSON, and an answer that is not JSON rejects.
 */
async function call(path: string, token = '', body?: object) {
  const response = await fetch(demo.url + path, {
    method: body ? 'POST' : 'GET',
    headers: token ? { 'api-key': token } : {},
    body: body && JSON.stringify(body),
  })
  return (await response.json()) as Body
}

/**
 * The default `{}` is truthy, so `call` sends a POST even for a control without arguments, such as
 * `reset`.
 */
const steer = (control: string, given = {}) => call(`/demo/${control}`, '', given)

test('only operations that need a member end a sign-in', async () => {
  expect(await call('/api/pos/posMember', 'gone')).toMatchObject({ code: 401 })
  // The sign-in is checked before the operation is looked up: the same unknown path gives 401
  // here, but 404 with the owner's token.
  expect(await call('/api/nobody/wrote/this', 'gone')).toMatchObject({ code: 401 })
  expect(await call('/api/wxsite/appVersion', 'gone', { type: 2 })).toMatchObject({ code: 200 })
})

test('an operation that nobody has written is refused by its name', async () => {
  const msg = expect.stringContaining('GET /api/nobody/wrote/this')
  expect(await call('/api/nobody/wrote/this', OWNER)).toMatchObject({ code: 404, msg })
})

test('a reset brings the same shop back', async () => {
  // The backend runs in this process, so its clock stops too and times counted from now match in
  // both looks. Only `Date` is faked, since requests still need real timers.
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  // Seeds once more, now that the clock stands still.
  await steer('reset')
  const look = () =>
    Promise.all(
      ['posMember', 'shopInfo', 'clerkList', 'appOrder?type=wait'].map((one) =>
        call(`/api/pos/${one}`, OWNER),
      ),
    )
  const before = await look()
  await steer('change', { member: 'clerk', set: { is_stop_service: 2 } })
  const order = (await steer('order', { kind: 'dinein' })) as unknown as { id: number }
  await steer('change', { order: order.id, set: { status: 5 } })
  await steer('change', { shop: 1001, set: { shopname: '改名了' } })
  // Proves that the changes can be seen at all; otherwise the last comparison would pass even if
  // the reset did nothing.
  expect(await look()).not.toEqual(before)
  await steer('reset')
  expect(await look()).toEqual(before)
})

test('the next calls of an operation fail, are refused or take their time', async () => {
  const operation = '/api/pos/posMember'
  // The orders queue up and are used in turn: two refusals, one status 500, one cut connection,
  // one delay. The five calls below must keep this sequence.
  await steer('next', { operation, code: 400, msg: '请稍后', times: 2 })
  await steer('next', { operation, status: 500 })
  await steer('next', { operation, cut: true })
  await steer('next', { operation, delay: 80 })

  expect(await call(operation, OWNER)).toMatchObject({ code: 400, msg: '请稍后' })
  expect(await call(operation, OWNER)).toMatchObject({ code: 400 })
  // Uses `fetch` directly because `call` drops the HTTP status. No token is sent, yet the answer
  // is 500 and not 401, so the queued failure comes before the sign-in check.
  expect((await fetch(demo.url + operation)).status).toBe(500)
  await expect(call(operation, OWNER)).rejects.toThrow()
  const start = Date.now()
  expect(await call(operation, OWNER)).toMatchObject({ code: 200 })
  // Slightly less than the delay of 80, as a timer and `Date` may round to different milliseconds.
  expect(Date.now() - start).toBeGreaterThanOrEqual(75)
})

test('a subscribed phone hears of changes in its own shop only', async () => {
  const socket = new WebSocket(`${demo.url.replace('http', 'ws')}/ws`)
  const frames: unknown[] = []
  socket.on('message', (text) => frames.push((JSON.parse(String(text)) as { payload: unknown }).payload))
  await once(socket, 'message')
  // Text that is not JSON must leave the socket open, or the subscription after it would get no
  // reply.
  socket.send('no frame')
  // The middle part, 1001, is the shop number that `refreshOrders` takes.
  socket.send(JSON.stringify({ refresh_order: { shop_id: '10001:1001:2001', platform: 2001 } }))
  // Waits for the login reply, since a refresh sent before the subscription is known would be
  // lost.
  await once(socket, 'message')
  demo.world.refreshOrders(1002)
  demo.world.refreshOrders(1001)
  await once(socket, 'message')
  const connected = true
  expect(frames).toEqual([{ connected }, { connected, login: true }, { connected, refresh: true }])
})

test('a push reaches the phone on which the member is signed in', async () => {
  const stream = (await fetch(`${demo.url}/demo/push?cid=phone`)).body!.getReader()
  // Takes the `: here` greeting that `listen` writes, so that the next read gets the push itself.
  await stream.read()
  await call('/api/message/saveGetuiCid?cid=phone', CLERK)
  // The phone belongs to the clerk, who signed in on it last. A push to the owner therefore
  // reaches no phone, while one to shop 1001 finds the clerk through the shop.
  expect(await steer('push', { member: 'owner', payload: { type: 8 } })).toEqual({ phones: 0 })
  expect(await steer('push', { shop: 1001, payload: { type: 5, amount: 12.5 } })).toEqual({ phones: 1 })
  const { value } = await stream.read()
  expect(Buffer.from(value!).toString()).toBe('data: {"type":5,"amount":12.5}\n\n')
})

test('the management password is set, changed, asked for and given up', async () => {
  // Each row builds on the state left by the row before, so the order matters. The last number is
  // what `isSetManagePwd` answers afterwards: 1 while a password stands, 3 once it is given up.
  // Refused calls leave it alone, and `first1` stops working as soon as `second` replaces it.
  const steps: [operation: string, code: number, state: number][] = [
    ['setCancelPwd', 200, 3],
    ['updateManagePwd?old_pwd=&new_pwd=first1&renew_pwd=first1', 200, 1],
    ['updateManagePwd?old_pwd=&new_pwd=stolen&renew_pwd=stolen', 400, 1],
    ['setCancelPwd', 400, 1],
    ['managePwdLogin?pwd=', 400, 1],
    ['managePwdLogin?pwd=first1', 200, 1],
    ['updateManagePwd?old_pwd=first1&new_pwd=second&renew_pwd=second', 200, 1],
    ['cancelMangePwd?pwd=first1&re_pwd=first1', 400, 1],
    ['cancelMangePwd?pwd=second&re_pwd=second', 200, 3],
  ]
  expect(await call('/api/pos/isSetManagePwd', CLERK)).toMatchObject({ data: 2 })
  for (const [operation, code, state] of steps) {
    // The operation is passed as the message, so a failure names its step.
    expect(await call(`/api/pos/${operation}`, CLERK), operation).toMatchObject({ code })
    expect(await call('/api/pos/isSetManagePwd', CLERK), operation).toMatchObject({ data: state })
  }
})

test('a code works for the purpose it was sent for, and once', async () => {
  const phone = '15500009999'
  expect(await call(`/api/codeLogin?phone=${phone}&code=123456`)).toMatchObject({ code: 400 })
  await call(`/api/getCode?phone=${phone}&type=1`)
  // The code is right this time, but the phone has no account yet. This answer does not use the
  // code up, as `register` takes it next.
  expect(await call(`/api/codeLogin?phone=${phone}&code=123456`)).toMatchObject({ code: 10002 })
  const register = `/api/register?phone=${phone}&code=123456&pwd=abc123&pwd2=abc123`
  expect(await call(register)).toMatchObject({ code: 200, data: { shop_num: 0 } })
  expect(await call(`/api/yz/savePwd?phone=${phone}&code=123456&pwd=abc456&pwd2=abc456`)).toMatchObject({
    code: 400,
  })
  // The phone now has an account, so the 400 is about the code, which `register` has used up.
  expect(await call(`/api/codeLogin?phone=${phone}&code=123456`)).toMatchObject({ code: 400 })
})

test('every page path opens the app; missing scripts and files outside of it are not found', async () => {
  const root = mkdtempSync(join(tmpdir(), 'app-'))
  writeFileSync(join(root, 'index.html'), 'the app')
  // A second backend with its own root; it takes any free port and so cannot collide with the
  // shared one.
  const { url, close } = await createDemo({ root })
  onTestFinished(close)
  const read = async (path: string) => {
    const response = await fetch(url + path)
    return response.ok ? response.text() : response.status
  }
  expect(await read('/package2/order/detail/index?id=1')).toBe('the app')
  expect(await read('/assets/gone.js')).toBe(404)
  // `fetch` would resolve a plain `../` before sending. Encoded slashes survive until the server
  // decodes the path, so its own check is what gets tested.
  expect(await read('/uploads/..%2f..%2f..%2fpackage.json')).toBe(404)
})

/*
 * Runs the HTTP client against a mocked transport and mocked navigation, and judges it by what the
 * caller receives, which notice shows, what stays in storage and which key was sent. A case first
 * sets the transport's answer through `answer` or `uploaded`, then calls `ask` or `send`. Storage
 * and the notice are shared between cases, so they are put back to a known state before each one.
 * Time is faked because the client delays some messages by 60 ms.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { HTTP } from '@/common/lib/http'
import { $hide } from '@/common/page'
import { reLaunch } from '@/platform/navigation'
import { hideToast, notice } from '@/platform/notice'
import { request, upload } from '@/platform/request'
import { getStorage, setStorage } from '@/platform/storage'

vi.mock('@/platform/request')
vi.mock('@/platform/navigation')

const http = new HTTP()
const ask = (header?: Record<string, string>) => http.request({ url: '/api/pos/shopInfo', header })
const send = () => http.uploadFile({ url: '/api/dr/upload?type=1', filePath: 'blob:1', name: 'image' })
const answer = (statusCode: number, data: unknown) =>
  vi.mocked(request).mockResolvedValue({ statusCode, data })
const uploaded = (statusCode: number, data: string) =>
  vi.mocked(upload).mockResolvedValue({ statusCode, data })
/**
 * Reads the most recent call only, so the request under test must be the last one made.
 */
const sentKey = (transport: typeof request | typeof upload) =>
  vi.mocked(transport).mock.lastCall?.[0].header?.['api-key']
const shown = () => notice.value?.title

// The sign-in with token `now` is the starting point that later expectations compare against. The
// returned function runs after each case and restores real time.
beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(reLaunch).mockReset()
  hideToast()
  setStorage('loginInfo', { token: 'now' })
  return () => vi.useRealTimers()
})

// The body's code may be a number or numeric text, since the client converts it before comparing;
// status 304 passes although it is not 2xx.
it.each([
  [200, { code: 200, data: 1 }],
  [201, { code: '200', data: 1 }],
  [304, { code: 200, data: 1 }],
])('gives the whole body of a good answer: %i %j', async (status, body) => {
  answer(status, body)
  await expect(ask()).resolves.toEqual(body)
})

it.each([
  ['a refusal', 200, { code: 500, msg: '订单已取消' }, '订单已取消'],
  ['a bad status', 502, 'Bad Gateway', '网络错误，code:502'],
  ['an answer that is not JSON', 200, '<html>', '服务器返回异常，请稍后重试'],
])(
  'reports %s after the rejection, so that the caller can take the message back',
  async (_, status, body, message) => {
    answer(status, body)
    // The expectation sits in the rejection handler, the moment at which a caller could still
    // cancel the waiting message.
    const failed = () =>
      ask().then(
        () => expect.unreachable(),
        () => expect(shown()).toBeUndefined(),
      )
    await failed()
    vi.advanceTimersByTime(60)
    expect(shown()).toBe(message)
    hideToast()
    await failed()
    // Cancels the message while it is still waiting; the clock then moves to 61 ms, past the
    // delay, to show that it never appears.
    $hide()
    vi.advanceTimersByTime(61)
    expect(shown()).toBeUndefined()
  },
)

it('reports at once that no answer came', async () => {
  vi.mocked(request).mockRejectedValue(new Error('offline'))
  await expect(ask()).rejects.toBeUndefined()
  expect(shown()).toBe('无网络，请连接网络')
})

// An empty key differs from a missing one: `??` keeps the empty text instead of falling back to
// the stored token, and the header goes out as given.
it.each([
  ['the stored token', { token: 'now' }, undefined, 'now'],
  ['none when the stored sign-in is broken', '{"token', undefined, undefined],
  ["the caller's token before the stored one", { token: 'now' }, { 'api-key': 'new' }, 'new'],
  ['none when the caller asks for none', { token: 'now' }, { 'api-key': '' }, ''],
])('sends %s', async (_, stored, header, expected) => {
  setStorage('loginInfo', stored)
  answer(200, { code: 200 })
  await ask(header)
  expect(sentKey(request)).toBe(expected)
})

it('ends the sign-in on code 401, without a message', async () => {
  setStorage('shopId', 7)
  answer(200, { code: 401, msg: '请登录' })
  await expect(ask()).rejects.toMatchObject({ code: 401 })
  // Goes past the 60 ms delay, so that a message still waiting would show up here.
  vi.advanceTimersByTime(100)
  expect([getStorage('loginInfo'), getStorage('shopId'), shown()]).toEqual([undefined, undefined, undefined])
  expect(reLaunch).toHaveBeenCalledExactlyOnceWith('/pages/oauth/login/index/index')
})

it.each([
  ['has been made meanwhile', { token: 'next' }],
  ['is just being made', {}],
])('a slow refusal leaves a sign-in alone that %s', async (_, stored) => {
  answer(200, { code: 401 })
  const slow = ask()
  // The request took its token, `now`, before its first await. Replacing the sign-in here makes
  // the stored token `next` or undefined by the time the 401 is handled, and the mismatch leaves
  // everything in place.
  setStorage('loginInfo', stored)
  await expect(slow).rejects.toBeDefined()
  expect(getStorage('loginInfo')).toEqual(stored)
  expect(reLaunch).not.toHaveBeenCalled()
})

it('gives the parsed answer of an upload', async () => {
  uploaded(200, '{"code":200,"data":"/a.png"}')
  await expect(send()).resolves.toMatchObject({ data: '/a.png' })
  expect(sentKey(upload)).toBe('now')
})

// Upload messages appear without moving the clock. Code 200 with null data is treated as
// unreadable, so its own `ok` is not shown.
it.each([
  ['a refusal, even 401', 200, '{"code":401,"msg":"图片过大"}', '图片过大'],
  ['an answer that is not JSON', 200, '<html>', '服务器返回异常，请稍后重试'],
  ['a missing address', 200, '{"code":200,"msg":"ok","data":null}', '服务器返回异常，请稍后重试'],
  ['a bad status', 413, '', '网络错误，code:413'],
])('reports %s to an upload at once and stays signed in', async (_, status, text, message) => {
  uploaded(status, text)
  await send().then(
    () => expect.unreachable(),
    () => {},
  )
  expect(shown()).toBe(message)
  expect(getStorage('loginInfo')).toEqual({ token: 'now' })
})

it('reports an upload without an answer', async () => {
  vi.mocked(upload).mockRejectedValue(new Error('offline'))
  await expect(send()).rejects.toBeUndefined()
  expect(shown()).toBe('请求失败')
})

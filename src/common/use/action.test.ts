/*
 * Runs actions in a mounted component and checks what they ask, send, show and read again. The
 * tests play the user by answering `questions`, and the backend by the way the request settles. A
 * run with a dialog stays pending until the dialog is answered, so it is awaited only after that.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { defineComponent, effectScope, nextTick } from 'vue'
import { NOT_SENT, UNREADABLE } from '@/common/failure'
import { questions } from '@/platform/dialog'
import { loading, notice } from '@/platform/notice'
import { useSettling } from '@/platform/settling'
import { useAction } from './action'

type Action = ReturnType<typeof useAction<[row?: number], unknown>>

function actionWith(
  request: (row?: number) => Promise<{ code: number; msg: string; data: unknown }>,
  options = {},
) {
  let action!: Action
  // The comma hands the action to the test, while `setup` still returns a render function.
  mount(defineComponent({ setup: () => ((action = useAction(request, options)), () => null) }))
  return action
}

const done = { code: 200, msg: '已处理', data: undefined }

it('asks, sends once for a double tap, and tells the outcome', async () => {
  const request = vi.fn().mockResolvedValue(done)
  const { run, isBusy } = actionWith(request, { ask: '确认？', toast: true })
  const first = run()
  // The first run has set `isBusy` before its first `await`, so this one returns at once and opens
  // no second dialog.
  void run()
  expect(questions).toHaveLength(1)
  questions[0]!.answer({ confirm: true, cancel: false })
  await first
  expect(request).toHaveBeenCalledOnce()
  expect(notice.value?.title).toBe('已处理')
  expect(isBusy.value).toBe(false)
})

it.each([
  ['refused', { code: 500, msg: '', data: null }],
  ['without an answer', undefined],
])('can be tried again after a request %s', async (_case, reason) => {
  const then = vi.fn()
  // `back: 0` turns `once` on, but only a success may leave the action busy.
  const { run, isBusy } = actionWith(() => Promise.reject(reason), { then, back: 0 })
  await run()
  expect(isBusy.value).toBe(false)
  expect(then).not.toHaveBeenCalled()
  expect(loading.value).toBeUndefined()
})

const tooLate = { code: 400, msg: '该申请已处理' }

const lost = () => Promise.reject(undefined)
const stopped = () => Promise.reject(NOT_SENT)

// Each case lists the answers for row 1, the row tried next and a part of the question expected
// then. A lost answer marks its row as unsure, a refusal clears the mark, and `NOT_SENT` leaves it
// as it was.
it.each([
  ['a lost answer', [lost], 1, '可能已成功'],
  ['an answer that cannot be read', [() => Promise.reject(UNREADABLE)], 1, '可能已成功'],
  ['a lost answer and a check that has failed since', [lost, stopped], 1, '可能已成功'],
  ['a lost answer and a refusal', [lost, () => Promise.reject(tooLate)], 1, '确认？'],
  ['a lost answer for another row', [lost], 2, '确认？'],
  ['a check that has failed', [stopped], 1, '确认？'],
])('what counts twice asks after %s', async (_case, answers, row, question) => {
  const request = vi.fn(() => answers.shift()!())
  const action = actionWith(request, { ask: '确认？', countsTwice: true, perRow: true })
  // `shift` shortens `answers` with each request, so the number of tries is fixed first.
  for (const tries = answers.length; request.mock.calls.length < tries;) {
    const running = action.run(1)
    await vi.waitUntil(() => questions.length)
    questions[0]!.answer({ confirm: true, cancel: false })
    await running
  }
  void action.run(row)
  await vi.waitUntil(() => questions.length)
  expect(questions[0]!.options.content).toContain(question)
  questions[0]!.answer({ confirm: false, cancel: true })
})

// `once` skips `renew` after a success, but not after a refusal.
it.each([
  ['succeeded', () => Promise.resolve(done), {}, 1],
  ['succeeded, and the page is about to close', () => Promise.resolve(done), { once: true }, 0],
  ['been refused, since another phone was faster', () => Promise.reject(tooLate), { once: true }, 1],
  ['had no answer', () => Promise.reject(undefined), {}, 0],
])('reads the page again or not when it has %s', async (_case, request, options, times) => {
  const renew = vi.fn()
  await actionWith(request, { ...options, renew }).run()
  expect(renew).toHaveBeenCalledTimes(times)
})

it.each([
  ['success', () => Promise.resolve(done)],
  ['refusal', () => Promise.reject(tooLate)],
])('while a list is read again after a %s, only the row of the action is locked', async (_case, answer) => {
  const request = vi.fn(answer)
  // This `renew` never ends, so row 1 stays locked, yet with `perRow` the run does not wait for
  // it. Of the taps on 1, 1 and 2, the second is ignored.
  const { run } = actionWith(request, { perRow: true, renew: () => new Promise(() => {}) })
  for (const row of [1, 1, 2]) await run(row)
  expect(request.mock.calls).toEqual([[1], [2]])
})

it('holds taps for a moment once the page shows the outcome', async () => {
  const isSettling = effectScope().run(useSettling)!
  await actionWith(() => Promise.resolve(done)).run()
  await nextTick()
  expect(isSettling.value).toBe(true)
})

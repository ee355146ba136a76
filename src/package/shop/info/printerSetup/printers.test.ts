/*
 * Tests the printer pages' logic without their components: which models are offered, how a printer
 * becomes a draft and a request body, how print settings survive a round trip, and what a test
 * print reports. Most tests vary the one sample `printer` by spreading it. The last test goes
 * through the real dialog queue and replaces only the print plugin.
 */
import { expect, test, vi } from 'vitest'
import type { Printer } from '@/common/api/records/printers'
import { firstError } from '@/common/checks'
import { questions } from '@/platform/dialog'
import { type OutsideServices, provideServices } from '@/platform/services'
import { bodyOf, checks, draftOf, modelsFor, newDraft, shownParameters, withModel } from './printers'
import { chooseMode, momentOf, readSettings, settingsBody } from './printSettings'
import { testPrint } from './testPrint'

/**
 * Type 1 makes it a network printer. `printer_params` and `printer_array` hold the same two
 * values, once as text and once with names.
 */
const printer: Printer = {
  id: 5,
  printer_name: '网口',
  printer_type: 1,
  type: 1,
  printer_params: '10.0.0.2,9100',
  printer_array: [
    { name: 'IP', value: '10.0.0.2' },
    { name: '端口', value: '9100' },
  ],
}
/**
 * The ids are 2, 3 and 4 for the types 0, 1 and 2, so a mix-up of id and type would show.
 */
const models = [0, 1, 2].map((type) => ({ id: type + 2, name: '', type, params_name: ['终端号', '密钥'] }))

// Type 2 serves every use, so use 0 gets types 0 and 2, while use 2 gets only its own.
test('a printer is offered the models of its use and those for all', () => {
  expect([0, 1, 2].map((use) => modelsFor(use, models).map(({ type }) => type))).toEqual([
    [0, 2],
    [1, 2],
    [2],
  ])
})

// `draftOf` already leaves the port out for type 1. With type 3 the same two values both reach the
// body.
test('only a network printer is saved without its second parameter', () => {
  const body = { id: 5, printer_type: 1, printer_use: 1, printer_params: '10.0.0.2' }
  expect(bodyOf(draftOf(printer))).toStrictEqual(body)
  expect(bodyOf(draftOf({ ...printer, printer_type: 3 })).printer_params).toBe('10.0.0.2,9100')
})

test("the list hides a printer's key", () => {
  const printer_array = [
    { name: '终端号', value: '400' },
    { name: '密钥', value: 'abc' },
  ]
  // The second name marks a key, so its value is masked. Without such a name the stored text is
  // shown unchanged.
  expect(shownParameters({ ...printer, printer_array })).toBe('400,******')
  expect(shownParameters(printer)).toBe('10.0.0.2,9100')
})

test('a model is needed, and another one starts with empty parameters', () => {
  expect(firstError(checks(newDraft(0)))).toBe('请选择打印机')
  // `withModel` discards the old values and builds blank ones from the model's names, so the first
  // blank is reported.
  expect(firstError(checks(withModel(draftOf(printer), models[1]!)))).toBe('请输入终端号')
})

test('print settings go back as read until a mode is tapped', () => {
  // The tickets arrive unsorted and of mixed types, and the categories in a different order than
  // in `type`. This shows that the body follows the order of `TICKETS` and of `goods_type`.
  const settings = readSettings({
    goods_type: [13, 1, 12].map((id) => ({ id, name: '' })),
    print_info: { page_out: ['4', 1], print_method: { normal: 1, single: 0, type: '12,13' } },
  })
  // A function, because `chooseMode` changes `settings` in place and each expectation needs a
  // newly built body.
  const modeSent = () => settingsBody(5, settings).print_mode
  expect(settingsBody(5, settings)).toStrictEqual({
    id: 5,
    page_out: '1,4',
    print_mode: '{"normal":1,"single":0,"type":"13,12"}',
    jietuan_print: 0,
  })
  chooseMode(settings, 'single')
  expect(modeSent()).toBe('{"normal":false,"single":true,"type":""}')
  // Coming back to categories ticks all three, not just the 13 and 12 read at the start.
  chooseMode(settings, 'byCategory')
  expect(modeSent()).toBe('{"normal":false,"single":false,"type":"13,1,12"}')
})

test('a printer without parameters, settings or categories', () => {
  expect(shownParameters({ ...printer, printer_array: null })).toBe('10.0.0.2,9100')
  expect(draftOf({ ...printer, printer_array: null }).parameters).toEqual([])
  expect(withModel(newDraft(0), { ...models[0]!, params_name: null }).parameters).toEqual([])
  const body = { id: 5, page_out: '', print_mode: '{"normal":0,"single":0,"type":""}', jietuan_print: 0 }
  // Both shapes of missing settings must give the same empty body: no record at all, and a record
  // whose fields are null.
  for (const print_info of [null, { page_out: null, print_method: null }])
    expect(settingsBody(5, readSettings({ goods_type: null, print_info }))).toStrictEqual(body)
})

test('a group-buy printer with an unknown setting prints after closing', () => {
  expect([0, 1, 2, 7, undefined].map((jietuan_print) => momentOf({ ...printer, jietuan_print }))).toEqual([
    0, 1, 2, 2, 2,
  ])
})

test('a test print tells a missing plugin from a printer that does not answer', async () => {
  async function dialogOfTestPrint() {
    // Not awaited, since `testPrint` itself waits for the dialog to close. The helper polls for
    // the question instead, and `pop` removes it so that the next call finds only its own.
    void testPrint(printer)
    return (await vi.waitUntil(() => questions.pop())).options
  }
  // This has to come before `provideServices`, as it expects the answer of an environment without
  // the plugin. That failure is an `Error`, so no title is set.
  expect(await dialogOfTestPrint()).toEqual({ content: '当前环境不支持局域网打印', showCancel: false })

  // A plain object and not an `Error`, which leads `testPrint` to the title and `errMsg`.
  const printTicket = vi.fn().mockRejectedValue({ errMsg: '超时' })
  provideServices(() => Promise.resolve({ printTicket } as unknown as OutsideServices))
  expect(await dialogOfTestPrint()).toMatchObject({
    title: '打印失败，请查看配置或联系平台',
    content: '超时',
  })
  // The 18 lines of content, the centred closing line and 11 blank feed lines make 30.
  const thirtyLines = /^(\[[LCR]].*\n){18}\[C].*\n(\[L]\n){11}$/
  // The address is the first part of the parameters. The port is the fixed number, not the text
  // '9100' after the comma.
  expect(printTicket).toHaveBeenCalledExactlyOnceWith('10.0.0.2', 9100, expect.stringMatching(thirtyLines))
})

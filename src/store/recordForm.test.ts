/*
 * Runs the record form against readings and saves that the tests control, and checks which values
 * survive when the stored record changes under it. A small component hosts the form, `load` fills
 * it, a test then edits `form.value` like a user, and `submit` or another `load` brings stored and
 * typed values together. Several tests change `stored` between two readings to play a second
 * phone.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { defineComponent } from 'vue'
import type { UserInfo } from '@/common/api/records/member'
import { uCenterApi } from '@/common/api/ucenter'
import { copyOf } from '@/common/values'
import { type RecordForm, useRecordForm } from './recordForm'

/**
 * The form is created inside a component's setup, and the editor is handed out once `mount` has
 * run it. Tests can override the defaults `gate: false` and `stay: true`.
 */
function editorOf<Form extends object>(options: Parameters<typeof useRecordForm<Form, unknown>>[0]) {
  setActivePinia(createPinia())
  let editor!: RecordForm<Form>
  const setup = () => {
    editor = useRecordForm({ gate: false, stay: true, ...options })
    return () => null
  }
  mount(defineComponent({ setup }))
  return editor
}

const answer = { code: 200, msg: '', data: undefined }

it('keeps what is typed while the record is read again, and takes over the rest', async () => {
  let stored = { name: '周记', phone: '1', hours: ['09:00'] }
  let answer = () => {}
  const { form, load, reload } = editorOf({
    load: () => new Promise<typeof stored>((resolve) => (answer = () => resolve(stored))),
    save: () => Promise.reject(new Error('not saved here')),
  })
  // Typing happens between the start of the reading and its answer. `answer` is replaced when the
  // load starts, so it must be called after `again`.
  const read = async (again: () => Promise<void>, typing = () => {}) => {
    const reading = again()
    typing()
    answer()
    await reading
  }
  await read(load)

  stored = { name: '周记粥铺', phone: '2', hours: ['10:00'] }
  await read(load, () => {
    form.value!.phone = '3'
    form.value!.hours.push('17:00')
  })
  // The name comes from the stored record and the phone from typing; the list is kept whole as
  // typed, without the stored '10:00'.
  expect(form.value).toEqual({ name: '周记粥铺', phone: '3', hours: ['09:00', '17:00'] })

  // Other parameters name another record.
  await read(reload, () => (form.value!.phone = '4'))
  expect(form.value).toEqual(stored)
})

it('does not send what no longer passes the checks beside the work of another phone', async () => {
  let stored = { fee: '3', range: '2' }
  const save = vi.fn(() => Promise.resolve(answer))
  const { form, load, submit } = editorOf({
    load: () => copyOf(stored),
    checks: ({ fee, range }: typeof stored) => [[!fee !== !range, '配置必须填完整或全部留空']],
    save,
  })
  await load()
  stored = { fee: '', range: '' }
  form.value!.fee = '4'
  await submit()
  // The first tap has merged the typed fee 4 with the emptied range. That pair fails the check, so
  // a second tap is held back too.
  await submit()
  expect(save).not.toHaveBeenCalled()
  expect(form.value).toEqual({ fee: '4', range: '' })
})

it('does not read again what is new', async () => {
  const read = vi.fn(() => ({ name: '' }))
  const { load, submit } = editorOf({ load: read, save: () => Promise.resolve(answer), isNew: true })
  await load()
  // Forgets the first load, so that only a reading caused by the submit would count.
  read.mockClear()
  await submit()
  expect(read).not.toHaveBeenCalled()
})

it.each([false, true])(
  'shows what is stored after a save that stays, and what was typed since',
  async (countsTwice) => {
    let stored = { fee: '3.00', name: '' }
    const { form, load, submit } = editorOf({
      load: () => Promise.resolve({ ...stored }),
      async save({ fee, name }: typeof stored) {
        stored = { fee: Number(fee).toFixed(2), name }
        await Promise.resolve()
        form.value!.name = '周记'
        return answer
      },
      countsTwice,
    })
    await load()
    form.value!.fee = '4'
    await submit()
    expect(form.value).toEqual({ fee: '4.00', name: '周记' })
  },
)

it.each([true, false])(
  'if the reading after a save fails, the form goes when it counts twice: %s',
  async (countsTwice) => {
    let isOnline = true
    const { isLoaded, load, submit } = editorOf({
      load: () => (isOnline ? {} : Promise.reject(undefined as unknown as Error)),
      save() {
        // Only the reading after the save may fail; the one before it still needs the record.
        isOnline = false
        return Promise.resolve(answer)
      },
      countsTwice,
    })
    await load()
    await submit()
    expect(isLoaded.value).toBe(!countsTwice)
  },
)

it('nothing that is typed for one shop reaches another that a second phone has chosen', async () => {
  const choose = (shopid: number) =>
    vi.spyOn(uCenterApi, 'init').mockResolvedValue({ ...answer, data: { shopid, shop_name: '' } as UserInfo })
  const notes: Record<number, string> = { 1: 'one', 2: 'two' }
  let shop = 1
  choose(shop)
  const sent: string[] = []
  const { form, load, submit } = editorOf({
    ofCurrentShop: true,
    // The note is picked when the reading starts, not when it ends 5 ms later.
    load: () => new Promise<{ note?: string }>((resolve) => setTimeout(resolve, 5, { note: notes[shop] })),
    save: ({ note }) => (sent.push(`${shop} ${note}`), Promise.resolve(answer)),
  })
  await load()
  form.value!.note = 'typed for one'
  choose((shop = 2))
  // Ends at the shop check: the reading answers for shop 2 while shop 1 is shown, and a reload
  // begins.
  await submit()
  // Tapped again while the other shop's is read.
  await submit()
  expect(sent).toEqual([])
  await vi.waitFor(() => expect(form.value).toEqual({ note: 'two' }))
  await submit()
  expect(sent).toEqual(['2 two'])

  choose((shop = 1))
  const reading = load()
  form.value!.note = 'typed for two'
  await reading
  await vi.waitFor(() => expect(form.value).toEqual({ note: 'one' }))
})

import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { defineComponent } from 'vue'
import { copyOf } from '@/common/values'
import { type RecordForm, useRecordForm } from './recordForm'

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
  expect(form.value).toEqual({ name: '周记粥铺', phone: '3', hours: ['09:00', '17:00'] })

  // Other parameters name another record.
  await read(reload, () => (form.value!.phone = '4'))
  expect(form.value).toEqual(stored)
})

const sizes = (small: string, large: string, unit = '元') => [
  { id: 1, price: small, unit },
  { id: 2, price: large, unit: '元' },
]
const voucher = { isOn: true, days: ['周一'], kind: 1, price: '80', sizes: sizes('28', '48') }
const discount = { kind: 2, price: '8.5' }
type Changes = Partial<typeof voucher>

it.each<[name: string, typed: Changes, byOther: Changes, kept?: Changes, refused?: Changes]>([
  ['a promotion that was stopped stays so', { days: ['周二'] }, { isOn: false }],
  ['a list goes out as it was typed', { days: ['周二'] }, { days: ['周一', '周日'] }],
  [
    'each row stays',
    { sizes: sizes('28', '50') },
    { sizes: sizes('30', '48') },
    { sizes: sizes('30', '50') },
  ],
  ['a row goes out as it was typed', { sizes: sizes('8', '48') }, { sizes: sizes('28', '48', '折') }],
  ['so does a shorter list', { sizes: sizes('28', '48').slice(1) }, { sizes: sizes('30', '48') }],
  ['what belongs together follows the other phone', { days: ['周二'] }, discount],
  ['what belongs together goes out as it was typed', { price: '90' }, discount, { kind: 1 }],
  ['also when a part was put back after a refusal', { price: '80' }, discount, { kind: 1 }, { price: '90' }],
])('%s', async (_case, typed, byOther, kept, refused) => {
  let stored = voucher
  const sent: Changes[] = []
  const save = vi.fn((form: typeof voucher) => (sent.push(copyOf(form)), Promise.resolve(answer)))
  const { form, load, submit } = editorOf({
    load: () => copyOf(stored),
    save,
    together: ['kind', 'price'],
  })
  await load()
  if (refused) {
    save.mockRejectedValueOnce({ code: 400 })
    Object.assign(form.value!, refused)
    await submit()
  }
  stored = { ...voucher, ...byOther }
  Object.assign(form.value!, typed)
  await submit()
  expect(sent).toEqual([{ ...stored, ...typed, ...kept }])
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
  expect(save).not.toHaveBeenCalled()
  expect(form.value).toEqual({ fee: '4', range: '' })
})

it('does not read again what is new', async () => {
  const read = vi.fn(() => ({ name: '' }))
  const { load, submit } = editorOf({ load: read, save: () => Promise.resolve(answer), isNew: true })
  await load()
  await submit()
  expect(read).toHaveBeenCalledOnce()
})

import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { defineComponent } from 'vue'
import { type RecordForm, useRecordForm } from './recordForm'

it('keeps what is typed while the record is read again, and takes over the rest', async () => {
  let stored = { name: '周记', phone: '1', hours: ['09:00'] }
  let answer = () => {}
  setActivePinia(createPinia())
  let editor!: RecordForm<typeof stored>
  const setup = () => {
    editor = useRecordForm({
      gate: false,
      load: () => new Promise<typeof stored>((resolve) => (answer = () => resolve(stored))),
      save: () => Promise.reject(new Error('not saved here')),
    })
    return () => null
  }
  mount(defineComponent({ setup }))
  const { form, load, reload } = editor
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

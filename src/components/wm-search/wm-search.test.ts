/*
 * Checks which events the search box raises, and in which order, when text is typed, submitted,
 * cleared or cancelled. `search` mounts the box with listeners that write to one shared log, which
 * `heard` reads and empties.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { WmSearch } from '@/components'

/** Names of the events that the text and the buttons raise, in their order, with the text that they carry. */
function search(value: string) {
  const heard: string[] = []
  // An event with empty text leaves just its name, since `trim` cuts the space after it.
  const note = (name: string) => (content?: string | { value: string }) => {
    heard.push(`${name} ${typeof content === 'string' ? content : (content?.value ?? '')}`.trim())
  }
  const box = mount(WmSearch, {
    props: {
      value,
      onInput: note('input'),
      'onUpdate:value': note('update:value'),
      onSearchInput: note('search-input'),
      onClear: note('clear'),
      onConfirm: note('confirm'),
      onCancel: note('cancel'),
    },
    attachTo: document.body,
  })
  // `splice(0)` hands over the log and empties it, so a check sees just what happened since the
  // last call.
  return { box, field: box.find('input'), heard: () => heard.splice(0) }
}

it('tells each change of the text three times, in order', async () => {
  const { box, field, heard } = search('')
  await field.setValue('红')
  expect(heard()).toEqual(['input 红', 'update:value 红', 'search-input 红'])
  await box.find('form').trigger('submit')
  expect(heard()).toEqual(['confirm 红'])
  await box.find('button').trigger('click')
  expect(heard()).toEqual(['input', 'update:value', 'search-input', 'clear'])
  await field.setValue('鱼')
  // Drops the three entries from typing, so that the next check starts with `cancel`.
  heard()
  box.vm.cancel()
  // `cancel` still carries 鱼; the three events of the emptied text follow it.
  expect(heard()).toEqual(['cancel 鱼', 'input', 'update:value', 'search-input'])
})

it('empties the text of the host at the first tap, and never what was typed', async () => {
  const { box, field } = search('旧的')
  await box.find('label').trigger('click')
  expect(field.element.value).toBe('')
  await field.setValue('新的')
  await box.find('label').trigger('click')
  expect(field.element.value).toBe('新的')
})

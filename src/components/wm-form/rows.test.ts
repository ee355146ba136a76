import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import { WmChoiceRow, WmInput, WmSection, WmSwitchRow, WmTextRow, WmTicksRow } from '@/components'
import { afterTyping } from './typing'

test.each([
  { text: '12.345', rules: { decimals: 2 }, kept: '12.34' },
  { text: '-1.2.', rules: { decimals: 2 }, kept: '1.2' },
  { text: '。５', rules: { decimals: 1 }, kept: '0.5' },
  { text: '12.5', rules: { decimals: 0 }, kept: '125' },
  { text: 'aXYbc', before: 'abc', caret: 3, rules: { maxlength: 4 }, kept: 'aXbc' },
  { text: 'abcde', before: 'abcdef', rules: { maxlength: 3 }, kept: 'abcde' },
  { text: 'ab😀', rules: { maxlength: 3 }, kept: 'ab' },
])('typing $text under $rules keeps $kept', ({ text, before = '', caret = text.length, rules, kept }) => {
  expect(afterTyping({ text, before, caret }, rules)).toBe(kept)
})

test('a loaded value is left alone, and a composition is cut only when it ends', async () => {
  expect(mount(WmInput, { props: { modelValue: 1.234, decimals: 1 } }).element.value).toBe('1.234')

  const field = mount(WmInput, { props: { modelValue: null, maxlength: 2 } })
  await field.trigger('compositionstart')
  field.element.value = 'niuroumian'
  await field.trigger('input')
  expect(field.element.value).toBe('niuroumian')
  field.element.value = '牛肉面'
  await field.trigger('compositionend')
  expect(field.emitted('update:modelValue')).toEqual([['牛肉']])
})

const options = [1, 2].map((value) => ({ label: `第${value}`, value }))

test('switches and ticks compare codes by value', async () => {
  const toggle = mount(WmSwitchRow<unknown>, { props: { modelValue: '1', on: 1, off: 0 } })
  await toggle.get('button').trigger('click')
  expect(toggle.emitted('update:modelValue')).toEqual([[0]])

  const ticks = mount(WmTicksRow<unknown[]>, { props: { modelValue: ['1', '9'], options } })
  for (const button of ticks.findAll('button')) await button.trigger('click')
  expect(ticks.emitted('update:modelValue')).toEqual([[['9']], [['1', '9', 2]]])
})

test('a section locks every row in it', () => {
  const rows = () => [h(WmTextRow), h(WmChoiceRow), h(WmSwitchRow), h(WmTicksRow, { modelValue: 1, options })]
  const section = mount(WmSection, { props: { readonly: true }, slots: { default: rows } })
  expect(section.findAll('[disabled]')).toHaveLength(5)
})

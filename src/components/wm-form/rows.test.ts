/*
 * Checks what form fields keep of the typed text and how rows treat their values and locks. The
 * first table calls `afterTyping` directly; the later tests mount the components, where
 * composition, re-renders and leaving the field also matter. Values come back through
 * `update:modelValue`, and a test that needs them kept has to write them back itself.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import { WmChoiceRow, WmInput, WmSection, WmSwitchRow, WmTextRow, WmTicksRow } from '@/components'
import { afterTyping } from './typing'

// Without `before` and `caret`, a case means typing at the end of an empty field. In `138.00` the
// caret stands behind a new point that would cut off the zeros, so the old text returns. In `2.0`
// the point was there before and a digit was deleted, so `2.` stays. `aXYbc` is one over its limit
// of 4 and loses the `Y` in front of the caret. The emoji takes two units, and half of it must not
// remain.
test.each([
  { text: '12.345', rules: { decimals: 2 }, kept: '12.34' },
  { text: '-1.2元', rules: { decimals: 2 }, kept: '1.2' },
  { text: '1.2.34', before: '12.34', rules: { decimals: 2 }, kept: '12.34' },
  { text: '。５', rules: { decimals: 1 }, kept: '0.5' },
  { text: '1,280 元', rules: { decimals: 2 }, kept: '1280' },
  { text: '１２.5', rules: { decimals: 0 }, kept: '12.' },
  { text: '.5', rules: { decimals: 0 }, kept: '.' },
  { text: '2.50', rules: { decimals: 0 }, kept: '2.' },
  { text: '138.00', before: '13800', caret: 4, rules: { decimals: 0 }, kept: '13800' },
  { text: '2.0', before: '2.50', caret: 2, rules: { decimals: 0 }, kept: '2.' },
  { text: '1280.50元。', rules: { decimals: 2 }, kept: '1280.50' },
  { text: '1,', rules: { decimals: 0 }, kept: '1' },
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
  // Ten letters exceed the limit of 2, but they are only the spelling of a word still being
  // composed.
  field.element.value = 'niuroumian'
  await field.trigger('input')
  expect(field.element.value).toBe('niuroumian')
  field.element.value = '牛肉面'
  await field.trigger('compositionend')
  // A single event also shows that nothing was emitted during the composition.
  expect(field.emitted('update:modelValue')).toEqual([['牛肉']])
})

test.each([
  ['2.5', '2.', '2'],
  ['0.5', '.', ''],
])('a whole number drops what is typed behind its point: %s', async (keys, shown, value) => {
  const field = mount(WmInput, {
    props: {
      modelValue: '',
      decimals: 0,
      // Typing `0` leaves nothing. The point after it is then kept for display while the value
      // stays empty, and the `5` is dropped.
      filter: (text) => text.replace(/^0+/, ''),
      'onUpdate:modelValue': (text) => field.setProps({ modelValue: text }),
    },
  })
  for (const key of keys) {
    field.element.value += key
    await field.trigger('input')
    // A re-render for another reason must not take the point away.
    await field.setProps({ placeholder: key })
  }
  expect([field.element.value, field.props('modelValue')]).toEqual([shown, value])
  // Once typing is over the point has no more use, and the field shows its bare value.
  await field.trigger('blur')
  expect(field.element.value).toBe(value)
})

const options = [1, 2].map((value) => ({ label: `第${value}`, value }))

test('switches and ticks compare codes by value', async () => {
  const toggle = mount(WmSwitchRow<unknown>, { props: { modelValue: '1', on: 1, off: 0 } })
  await toggle.get('button').trigger('click')
  expect(toggle.emitted('update:modelValue')).toEqual([[0]])

  const ticks = mount(WmTicksRow<unknown[]>, { props: { modelValue: ['1', '9'], options } })
  for (const button of ticks.findAll('button')) await button.trigger('click')
  // The prop stays `['1', '9']` for both taps. The first finds 1 ticked as `'1'` and removes it,
  // the second adds 2, and the `'9'` that no option offers survives both.
  expect(ticks.emitted('update:modelValue')).toEqual([[['9']], [['1', '9', 2]]])
})

test('a section locks every row in it', () => {
  const rows = () => [h(WmTextRow), h(WmChoiceRow), h(WmSwitchRow), h(WmTicksRow, { modelValue: 1, options })]
  const section = mount(WmSection, { props: { readonly: true }, slots: { default: rows } })
  // Four rows give five locked controls because the ticks have one for each of their two options.
  // No row is given `readonly` itself.
  expect(section.findAll('[disabled]')).toHaveLength(5)
})

/*
 * Checks how the switch reads its state from `checked` and what a click sends, with default and
 * with custom values. The row with `checked: 1` and no `activeValue` counts as off, so a click
 * sends `true`.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { WmSwitch } from '@/components'

test.each([
  { given: { checked: true }, on: true, sent: false },
  { given: { checked: false }, on: false, sent: true },
  { given: { checked: 1, activeValue: 1, inactiveValue: 0 }, on: true, sent: 0 },
  { given: { checked: 0, activeValue: 1, inactiveValue: 0 }, on: false, sent: 1 },
  { given: { checked: 1 }, on: false, sent: true },
  { given: { checked: true, loading: true }, on: true, sent: undefined },
  { given: { checked: false, disabled: true }, on: false, sent: undefined },
])('$given shows $on and sends $sent', async ({ given, on, sent }) => {
  const control = mount(WmSwitch<unknown>, { props: given })
  expect(control.attributes('aria-checked')).toBe(String(on))
  await control.trigger('click')
  // The native click is listed among the emitted events too, so it is filtered out before the
  // order is compared.
  expect(Object.keys(control.emitted()).filter((name) => name !== 'click')).toEqual(
    sent === undefined ? [] : ['input', 'change', 'update:checked'],
  )
  // A loading or disabled switch emits no `change`, and the optional chain then gives `undefined`.
  expect(control.emitted('change')?.[0]?.[0]).toBe(sent)
})

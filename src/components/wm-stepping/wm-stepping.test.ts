/*
 * Checks what the stepper reports and what its field shows, for typed text and for the two
 * buttons. `stepper` plays a host that feeds a reported value back as a prop, so later steps start
 * from the value last reported.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { WmStepping } from '@/components'

/** A host that takes over what the control reports. */
function stepper(props: { value?: number | string; min?: number; max?: number; decimals?: number }) {
  // The callback refers to `control`, which is assigned when `mount` returns; it therefore relies
  // on updates coming after mounting.
  const control = mount(WmStepping, {
    props: { ...props, 'onUpdate:value': (value: number) => control.setProps({ value }) },
  })
  const [less, more] = control.findAll('button')
  return { control, less: less!, more: more!, field: control.get('input') }
}

test.each([
  { typed: '12', sent: 12, shown: '12' },
  { typed: '12000', sent: 9999, shown: '9999' },
  { typed: '1.5', sent: 1, shown: '1.' },
  { typed: '2.50', decimals: 2, sent: 2.5, shown: '2.50' },
  { typed: '1.0', decimals: 2, sent: 1, shown: '1.0' },
  { typed: '１２个', sent: 12, shown: '12' },
  { typed: '0', sent: 1, shown: '0' },
  { typed: '', sent: 1, shown: '' },
])('"$typed" typed is $sent', async ({ typed, decimals, sent, shown }) => {
  // The field may differ from the value while typing: without decimals, 1.5 reports 1 and shows
  // `1.`, and the blur turns that into `1`.
  const { control, field } = stepper({ value: 7, min: 1, decimals })
  await field.setValue(typed)
  expect(control.props('value')).toBe(sent)
  expect(field.element.value).toBe(shown)
  await field.trigger('blur')
  expect(field.element.value).toBe(String(sent))
})

test('counts on from what was typed, and not beyond the bounds', async () => {
  const { control, more, less, field } = stepper({ value: '3', max: 6 })
  await field.setValue('5')
  await more.trigger('click')
  // The first click goes from the typed 5 to 6; this one meets `max` and changes nothing.
  await more.trigger('click')
  expect(control.props('value')).toBe(6)
  await field.setValue('60')
  expect(field.element.value).toBe('6')
  await field.setValue('0')
  // With no `min` given, the value stays at 0.
  await less.trigger('click')
  expect(control.props('value')).toBe(0)
})

test('a step from between two numbers ends at the bound', async () => {
  // A full step down from 0.5 would give -0.5, so the result is held at 0.
  const { control, less } = stepper({ value: 0.5 })
  await less.trigger('click')
  expect(control.props('value')).toBe(0)
})

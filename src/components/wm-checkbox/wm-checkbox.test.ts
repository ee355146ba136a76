/*
 * Follows a box through a plain tap, a tap that leaves the decision to the host, and an event sent
 * to its group. In each case the box asks for a new state through `update:check`, and what it
 * shows stays with the `check` prop.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { emitEvent } from '@/platform/events'
import { WmCheckbox } from '@/components'

test.each([true, false])(
  'a tap on a box that is %s tells the new state first, then the old one',
  async (check) => {
    const around = vi.fn()
    const calls: unknown[] = []
    const box = mount(WmCheckbox, {
      attachTo: document.body,
      props: {
        check,
        'onUpdate:check': (next: boolean) => calls.push(['update', next]),
        onChange: (before: boolean) => calls.push(['change', before]),
      },
    })
    // The click has to bubble up to the body, which is why the box is attached to the document.
    document.body.addEventListener('click', around, { once: true })
    await box.trigger('click')
    expect(calls).toEqual([
      ['update', !check],
      ['change', check],
    ])
    expect(around).toHaveBeenCalledOnce()
    // This host never writes the new state back, so the box still shows the old one.
    expect(box.attributes('aria-checked')).toBe(String(check))
  },
)

test('an asynchronous box changes only when the host says so', async () => {
  const box = mount(WmCheckbox<true>, { props: { check: false, isAsync: true } })
  await box.trigger('click')
  expect(box.emitted('update:check')).toBeUndefined()
  // Here `change` carries a setter first and then the state wanted, unlike the old state that a
  // plain box reports.
  const [set, next] = box.emitted<[(check: boolean) => void, boolean]>('change')![0]!
  expect(next).toBe(true)
  set(next)
  expect(box.emitted('update:check')).toEqual([[true]])
})

test('boxes of a group are set together, for as long as they stand', () => {
  const update = vi.fn()
  const box = mount(WmCheckbox, { props: { id: '1', name: 'orders', 'onUpdate:check': update } })
  emitEvent('wmCheckboxGroupChange', { name: 'others', value: true })
  emitEvent('wmCheckboxGroupChange', { name: 'orders', value: true })
  // A listener left behind here would add `[false]` to the calls.
  box.unmount()
  emitEvent('wmCheckboxGroupChange', { name: 'orders', value: false })
  expect(update.mock.calls).toEqual([[true]])
})

/*
 * Mounts the control with handlers whose promises the test resolves by hand, and follows the pale
 * class as they end.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import CountControl from './CountControl.vue'

it('is pale until the last of its steps has ended', async () => {
  const ends: (() => void)[] = []
  const step = () => new Promise<void>((resolve) => ends.push(resolve))
  const control = mount(CountControl, { props: { count: 1, name: '粥', onAdd: step, onReduce: step } })
  for (const button of control.findAll('button')) await button.trigger('click')
  const states = [control.classes('opacity-50')]
  // Two steps are pending here: ending the first leaves the control pale, ending the second clears
  // it.
  for (const end of ends) {
    end()
    await flushPromises()
    states.push(control.classes('opacity-50'))
  }
  expect(states).toEqual([true, true, false])
})
